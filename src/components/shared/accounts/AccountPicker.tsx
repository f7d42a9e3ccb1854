import { Keyboard, StyleSheet, View } from 'react-native';
import { Chip } from '@/components/ui/fields/choices/Chip';
import { ChipRow } from '@/components/ui/fields/choices/ChipRow';
import { ChoiceGroup } from '@/components/ui/fields/choices/ChoiceGroup';
import { ChoiceRow, type ChoiceTexts } from '@/components/ui/fields/choices/ChoiceRow';
import { Field } from '@/components/ui/fields/Field';
import { Text } from '@/components/ui/Text';
import type { AccountKind } from '@/domain/accounts/account';
import { accountsOfKind, isShort, type KindedAccount } from '@/domain/accounts/accountChoice';
import { useAccounts } from '@/hooks/accounts/useAccounts';
import { useCurrency } from '@/hooks/session/useCurrency';
import { WithAccounts } from './WithAccounts';

interface AccountPickerProps {
  label: string;
  kinds: AccountKind[];
  /** The id of the chosen account; empty for none. */
  value: string;
  /** The chosen account's kind. Required if money moves: a bank account and a terminal may share an id. */
  chosenKind?: AccountKind | null;
  onChange: (id: string, account: KindedAccount) => void;
  /** Shown if the business has no account of these kinds. */
  emptyText: string;
  failedText?: string;
  /** By default shows name, number and balance. Chips only show the title. */
  describe?: (account: KindedAccount, balance: string) => ChoiceTexts;
  /** Shows chips in a scrolling line instead of rows. */
  isChips?: boolean;
  /** Adds the option "None". */
  onNone?: () => void;
  /** An amount to pay: each balance shows whether it is sufficient. */
  needed?: number;
  /** For sales, returns and services: see `WithAccounts`. */
  isBill?: boolean;
  isLabelHidden?: boolean;
  error?: string;
  readOnly?: boolean;
}

const SINGLE_NAMES: Partial<Record<AccountKind, string>> = { cash: 'Cash Account', debt: 'Credit Account' };

function describePlainly({ kind, name, accountNumber }: KindedAccount, balance: string): ChoiceTexts {
  return { title: SINGLE_NAMES[kind] ?? name, note: accountNumber, value: balance };
}

/** Selects one of the accounts that the form has loaded with `useAccountSummary` or `useLoadedAccounts`. */
export function AccountPicker(props: AccountPickerProps) {
  const {
    label,
    kinds,
    value,
    chosenKind,
    onChange,
    describe = describePlainly,
    onNone,
    needed,
    isBill,
    readOnly,
  } = props;
  const { accountSummary, loadedAccounts } = useAccounts();
  const { formatCurrency } = useCurrency();
  const accounts = kinds.flatMap((kind) =>
    accountsOfKind(isBill ? loadedAccounts.accounts : accountSummary, kind),
  );
  const isMeant = (account: KindedAccount) => chosenKind === undefined || account.kind === chosenKind;
  const chosen =
    value === '' ? undefined : accounts.find((account) => account.id === value && isMeant(account));

  const choices = accounts.map((account) => {
    const texts = describe(account, formatCurrency(account.balance));
    const choice = {
      isChosen: account === chosen,
      disabled: readOnly,
      onPress: () => {
        Keyboard.dismiss();
        onChange(account.id, account);
      },
    };
    const key = `${account.kind} ${account.id}`;
    if (props.isChips) return <Chip key={key} label={texts.title} {...choice} />;
    const color = needed === undefined ? undefined : isShort(account, needed) ? 'danger' : 'success';
    return <ChoiceRow key={key} {...texts} valueColor={color} {...choice} />;
  });

  return (
    <Field label={label} isLabelHidden={props.isLabelHidden} error={props.error}>
      <WithAccounts failedText={props.failedText} billed={isBill ? kinds[0] : undefined}>
        <View style={styles.rows}>
          {props.isChips ? (
            <ChipRow label={label}>{choices}</ChipRow>
          ) : (
            (onNone || choices.length > 0) && (
              <ChoiceGroup label={label} style={styles.rows}>
                {onNone && (
                  <ChoiceRow title="None" isChosen={value === ''} disabled={readOnly} onPress={onNone} />
                )}
                {choices}
              </ChoiceGroup>
            )
          )}
          {accounts.length === 0 && (
            <Text preset="bodySmall" color={onNone ? 'medium' : 'danger'}>
              {props.emptyText}
            </Text>
          )}
        </View>
      </WithAccounts>
    </Field>
  );
}

const styles = StyleSheet.create({ rows: { gap: 8 } });
