import { StyleSheet, View } from 'react-native';
import { SearchPick, type SearchPickProps } from '@/components/ui/fields/search/SearchPick';
import { Text } from '@/components/ui/Text';
import { creditFigures } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf } from '@/domain/shared/people';
import { searchCustomers } from '@/hooks/customers/useCustomers';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';

/** Searches for a customer by name, and shows phone and credit. */
export function CustomerSearch(pick: Partial<SearchPickProps<Customer>>) {
  return (
    <SearchPick
      noun="customers"
      placeholder="Search by name..."
      icon="person-outline"
      search={searchCustomers}
      describe={describeCustomer}
      {...pick}
    />
  );
}

/** Customers may share a name, so that their phone numbers stand below it. */
export function describeCustomer(customer: Customer) {
  return {
    title: fullNameOf(customer),
    note: customer.phone || 'No phone',
    details: <Credit customer={customer} />,
  };
}

function Credit({ customer }: { customer: Customer }) {
  const { formatCurrency } = useCurrency();
  const warning = useAccent('warning');
  const success = useAccent('success');
  const { limit, used, available } = creditFigures(customer);
  if (limit <= 0) return null;
  return (
    <View style={styles.figures}>
      <Text preset="caption" style={{ color: warning.ink }}>{`Used: ${formatCurrency(used)}`}</Text>
      <Text preset="caption" style={{ color: success.ink }}>{`Available: ${formatCurrency(available)}`}</Text>
      <Text preset="caption" color="medium">{`Limit: ${formatCurrency(limit)}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 } });
