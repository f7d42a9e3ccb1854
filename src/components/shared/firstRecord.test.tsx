import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reloadWhatIsShown } from '@/hooks/data/forms/reloadWhatIsShown';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../local-service/testing/testing';
import { WithExpenseTypes } from './expenses/WithExpenseTypes';
import { FacilityChoice } from './search/FacilityChoice';

const service = testing(API_CONFIG.BASE_URL);
const onCreated = jest.fn();

const FIRSTS = [
  {
    noun: 'Facility',
    path: '/facilities',
    name: 'Facility Name *',
    submit: 'Create Facility',
    host: <FacilityChoice onPick={onCreated} />,
  },
  {
    noun: 'Expense Type',
    path: '/expense.*types',
    name: 'Name *',
    submit: 'Create',
    host: (
      <WithExpenseTypes label="Expense Type" missingText="None" onCreated={onCreated}>
        {null}
      </WithExpenseTypes>
    ),
  },
];

test.each(FIRSTS)(
  'the form of a shop’s first $noun outlasts a refusal and a failed reload, and closes at the service’s answer',
  async ({ noun, path, name, submit, host }) => {
    onCreated.mockClear();
    const business = await service.createBusiness({ empty: true });
    const { email, password } = userOf(business, 'admin');
    await useAuthStore.getState().login(email, password);
    await renderPiece(host);
    fireEvent.press(await screen.findByRole('button', { name: `Create ${noun}` }));
    fireEvent.changeText(screen.getByLabelText(name), 'Corner');
    if (noun === 'Facility') fireEvent.changeText(screen.getByLabelText('Facility Type *'), 'shop');

    // The error message may cover the form.
    const anywhere = { includeHiddenElements: true };
    const press = () =>
      act(async () => {
        for (const button of screen.getAllByLabelText(submit, anywhere)) fireEvent.press(button);
      });
    await service.addFault({
      email,
      method: 'POST',
      path,
      kind: 'refuse',
      status: 400,
      body: { message: 'Closed' },
    });
    await press();
    await screen.findAllByText('Closed');
    const stayAway = await service.addFault({ email, method: 'GET', path, kind: 'lost before', share: 1 });
    await act(async () => reloadWhatIsShown());
    await screen.findByRole('button', { name: 'Try Again' });
    expect(screen.getByLabelText(name, anywhere).props.value).toBe('Corner');

    await stayAway();
    await press();
    await waitFor(() =>
      expect(onCreated).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'Corner' })),
    );
    await waitFor(() => expect(screen.queryByLabelText(name, anywhere)).not.toBeOnTheScreen());
  },
);
