import { renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { useOverlays } from '@/stores/ui/overlays';
import { useCreditorsReport } from './creditors/list/useCreditorsReport';
import { useWriteOffDocuments } from './damages/useWriteOffDocuments';
import { useListReport } from './supplies/list/useListReport';

/** No document can render its row. */
const LIST = { filters: {}, readAll: async () => ({ data: [null], total: 1 }) } as never;

function useWriteOffs() {
  const { printList, exportList } = useWriteOffDocuments('damage');
  return [() => printList(LIST, {}), () => exportList(LIST, {})];
}

function useSupplies() {
  const { handlePrint, handleExportCSV } = useListReport('supplies', LIST, {});
  return [handlePrint, handleExportCSV];
}

function useCreditors() {
  const lists = { view: 'regular', records: LIST, groups: LIST, shown: LIST } as never;
  const { handlePrint, handleExport } = useCreditorsReport(lists);
  return [handlePrint, handleExport];
}

beforeEach(() => useAuthStore.setState({ user: { tenantId: 't' } as never }));

test.each([useWriteOffs, useSupplies, useCreditors])(
  'a document that fails is told of in the words of its screen: %p',
  async (useDocuments) => {
    useOverlays.setState({ toasts: [], dialogs: [] });
    const { result } = renderHook(useDocuments);
    for (const send of result.current) await send();
    const { toasts, dialogs } = useOverlays.getState();
    expect([...toasts, ...dialogs].map(({ message }) => message)).toEqual([
      'Failed to print',
      'Failed to export',
    ]);
  },
);
