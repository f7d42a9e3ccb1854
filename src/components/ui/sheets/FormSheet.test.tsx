import { act, fireEvent, screen } from '@testing-library/react-native';
import { useForm } from '@/hooks/data/forms/useForm';
import { renderPiece } from '@/testing/renderPiece';
import { ListPick } from '../fields/search/ListPick';
import { TextField } from '../fields/TextField';
import { FormSheet } from './FormSheet';

const submit = jest.fn();
const onFailure = jest.fn();
const onClose = jest.fn();

function NameForm() {
  const form = useForm({
    initial: { name: '' },
    validate: ({ name }) => ({ name: name ? undefined : 'A name is required' }),
    submit,
    onFailure,
    readRefusal: () => ({ name: 'This name is taken' }),
  });
  return (
    <FormSheet title="New Shelf" form={form} submitText="Save" onClose={onClose}>
      <TextField label="Name" {...form.field('name')} />
    </FormSheet>
  );
}

test('a failure leaves the form open with its entries and says what is wrong where', async () => {
  await renderPiece(<NameForm />);
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

  press('Save');
  expect(submit).not.toHaveBeenCalled();
  // Beside the field, and above the button in case the field is out of view.
  expect(screen.getAllByText('A name is required')).toHaveLength(2);

  let fail = (_: Error) => {};
  submit.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  fireEvent.changeText(screen.getByLabelText('Name'), 'Top');
  press('Save');
  press('Save');
  press('Close');
  expect(submit).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();

  await act(async () => fail(new Error('Refused')));
  expect(onFailure).toHaveBeenCalledWith(new Error('Refused'));
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('Top');
  expect(screen.getAllByText('This name is taken')).toHaveLength(2);

  fireEvent.changeText(screen.getByLabelText('Name'), 'Topmost');
  expect(screen.queryByText('This name is taken')).toBeNull();
  submit.mockResolvedValue(undefined);
  await act(async () => press('Save'));
  expect(submit).toHaveBeenLastCalledWith({ name: 'Topmost' });
});

const SHOPS = ['Shop', 'Store'].map((title) => ({ id: title, title }));

function PlaceForm() {
  const form = useForm({ initial: { place: SHOPS[0] }, submit });
  return (
    <FormSheet title="New Shelf" form={form} submitText="Save" onClose={onClose}>
      <ListPick
        noun="facilities"
        placeholder="Search..."
        items={SHOPS}
        searchIn={({ title }) => [title]}
        describe={(place) => place}
        chosen={form.values.place}
        onPick={(place) => form.set('place', place)}
        onRetry={jest.fn()}
      />
    </FormSheet>
  );
}

test.each([
  ['Clear search', 'Shop'],
  ['Store', 'Store'],
])(
  'while another record is only typed, the former one is not sent; after "%s", "%s" is',
  async (next, sent) => {
    submit.mockClear().mockResolvedValue(undefined);
    await renderPiece(<PlaceForm />);
    const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
    fireEvent.changeText(screen.getByLabelText('Search facilities'), 'sto');
    await press('Save');
    const problem = 'Please select the facility from the list, or clear the search';
    expect(screen.getByText(problem)).toBeTruthy();
    expect(submit).not.toHaveBeenCalled();

    await press(next);
    expect(screen.queryByText(problem)).toBeNull();
    await press('Save');
    expect(submit).toHaveBeenCalledWith({ place: { id: sent, title: sent } });
  },
);
