import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { Button } from '@/components/ui/Button';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { LoadingView } from '@/components/ui/screen/LoadingView';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { Page } from '@/components/ui/screen/Page';
import { type Action, ActionBar } from '@/components/ui/sheets/ActionBar';
import { Sheet } from '@/components/ui/sheets/Sheet';
import type { Customer } from '@/domain/customers/customer';
import { may } from '@/domain/session/rights';
import { fullNameOf } from '@/domain/shared/people';
import type { ShownCustomer } from '@/hooks/customers/useShownCustomer';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { afterLayerLeft } from '@/stores/ui/overlays';

const CUSTOMERS = '/(screens)/partners/customers/all-customers';

interface CustomerFrameProps {
  customer?: Customer;
  /** Those of the period's records. */
  documents?: readonly Action[];
  /** Makes it a sheet instead of a screen. */
  onClose?: () => void;
  children: ReactNode;
}

/** The layout of a customer's details: name, documents, and a link to the customer's form. */
export function CustomerFrame({ customer, documents = [], onClose, children }: CustomerFrameProps) {
  const router = useRouter();
  const { role } = useSignedIn();
  const title = customer ? fullNameOf(customer) : 'Customer Details';

  function edit(customerId: string) {
    const openForm = () => router.navigate({ pathname: CUSTOMERS, params: { edit: customerId } });
    if (!onClose) return openForm();
    onClose();
    afterLayerLeft().then(openForm);
  }

  const editing: Action[] =
    customer && may(role, 'editCustomer')
      ? [{ icon: 'create-outline', label: 'Edit', onPress: () => edit(customer.id) }]
      : [];
  const actions = [...documents, ...editing];

  return onClose ? (
    <Sheet
      title={title}
      onClose={onClose}
      maxWidth={1040}
      isFixed
      footer={customer && <ActionBar actions={actions} />}
    >
      {children}
    </Sheet>
  ) : (
    <Page title={title} actions={actions} parent={CUSTOMERS}>
      {children}
    </Page>
  );
}

/** Shown instead of the details if there is no customer. */
export function NoCustomer({ shown, onClose }: { shown: ShownCustomer; onClose?: () => void }) {
  const goBack = useGoBack(CUSTOMERS);
  return (
    <CustomerFrame onClose={onClose}>
      {shown.isLoading ? (
        <LoadingView />
      ) : shown.failure ? (
        <FailureView {...shown.failure} onRetry={shown.reload} />
      ) : (
        <EmptyList icon="person-outline" title="Customer not found">
          <Button title="Go Back" onPress={onClose ?? goBack} />
        </EmptyList>
      )}
    </CustomerFrame>
  );
}
