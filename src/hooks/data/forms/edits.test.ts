import { act, renderHook } from '@testing-library/react-native';
import { ServiceError } from '@/utils/failures/failures';
import { useJoinReload } from './reloadWhatIsShown';
import { useForm } from './useForm';

const opened = { id: 1, name: 'Tea', cost: 2, price: 3 };
const valuesOf = ({ name, cost, price }: typeof opened) => ({ name, cost, price });
const read = jest.fn();
const submit = jest.fn(async () => undefined);

function openForm(sendsFigures = true) {
  const { result } = renderHook(() =>
    useForm({
      initial: valuesOf(opened),
      edits: { shown: opened, read, valuesOf, together: ['cost', 'price'], sendsFigures },
      validate: ({ cost, price }) => ({ price: price < cost ? 'Below the cost' : undefined }),
      submit,
      onFailure: () => undefined,
    }),
  );
  return result;
}

beforeEach(() => submit.mockClear());

test.each([
  ['what was touched is sent over what others have changed', { name: 'Green tea' }, { cost: 4, price: 5 }],
  ['what belongs together is sent together', { price: 2.5 }, { cost: 2, name: 'Black tea' }],
  ['what was set back is sent, too', { name: 'Tea' }, { cost: 4, price: 5 }],
])('%s', async (_rule, typed, others) => {
  const newest = { id: 1, name: 'Black tea', cost: 4, price: 5 };
  read.mockResolvedValueOnce(newest);
  const form = openForm();
  for (const [name, value] of Object.entries(typed))
    act(() => form.current.set(name as 'name', value as never));
  await act(form.current.submit);
  expect(submit).toHaveBeenCalledWith({ ...typed, ...others }, newest);
});

test.each([
  [
    'a record that can’t be read',
    () => Promise.reject(new ServiceError('Too slow', 'timeout')),
    'Too slow. Nothing was changed.',
    0,
  ],
  ['a record that has gone', async () => null, 'This record no longer exists. Nothing was changed.', 1],
  ['entries that no longer go together', async () => ({ ...opened, cost: 9 }), 'Below the cost', 0],
])('%s: nothing is sent, and the form says so', async (_case, answer, problem, reloads) => {
  const reload = jest.fn();
  renderHook(() => useJoinReload(reload));
  read.mockImplementationOnce(answer);
  const form = openForm();
  act(() => form.current.set('name', 'Green tea'));
  await act(form.current.submit);
  expect(submit).not.toHaveBeenCalled();
  expect(form.current).toMatchObject({ problem, isBusy: false, values: { name: 'Green tea' } });
  // The list must not keep showing a deleted record.
  expect(reload).toHaveBeenCalledTimes(reloads);
});

test('without figures among what is sent, a record that can’t be read stops no edit', async () => {
  read.mockRejectedValueOnce(new ServiceError('Not for you', 'http_error', 403));
  const form = openForm(false);
  act(() => form.current.set('name', 'Green tea'));
  await act(form.current.submit);
  expect(submit).toHaveBeenCalledWith({ name: 'Green tea', cost: 2, price: 3 }, opened);
});

test('entries are checked against the record as others have left it', async () => {
  const { result: form } = renderHook(() =>
    useForm({
      initial: valuesOf(opened),
      edits: { shown: opened, read, valuesOf },
      validate: ({ cost }, stored) => ({ cost: cost === stored?.cost ? undefined : 'Changed' }),
      submit,
      onFailure: () => undefined,
    }),
  );
  read.mockResolvedValue({ ...opened, cost: 4 });
  submit.mockRejectedValueOnce(new Error('Not today'));
  act(() => form.current.set('name', 'Green tea'));
  await act(form.current.submit);
  expect(form.current.problem).toBe('Not today');
  await act(form.current.submit);
  expect(submit).toHaveBeenCalledTimes(2);
});
