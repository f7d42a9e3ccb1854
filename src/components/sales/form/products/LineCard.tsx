import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { RemoveButton } from '@/components/ui/RemoveButton';
import { Text } from '@/components/ui/Text';
import type { Facility } from '@/domain/facilities/facility';
import {
  changeItemFacility,
  removeSaleItem,
  toggleWholesalePrice,
  updateItemQuantity,
} from '@/domain/sales/form/basket';
import type { SaleFormType } from '@/domain/sales/form/saleEntries';
import {
  getQuantityDisplay,
  isSoldInPacks,
  looseUnits,
  packsName,
  type SaleLine,
  toggleUnitMode,
  type UnitMode,
} from '@/domain/sales/form/saleLine';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { SaleForm } from '../useSaleForm';
import { FacilityChips } from './FacilityChips';
import { QuantityEditor } from './QuantityEditor';

interface LineCardProps extends Pick<SaleForm, 'change' | 'changeBasket'> {
  line: SaleLine;
  /** For a base unit. */
  price: number;
  amount: number;
  /** Why it can't be sent as it stands. */
  problem?: string;
  mode: UnitMode;
  formType: SaleFormType;
  facilities: Facility[];
  isHighlighted: boolean;
  onTouch: (productId: string) => void;
}

/** One line of the basket, with all that can be changed in it. It isn't drawn anew for a change of another. */
export const LineCard = memo(function LineCard(props: LineCardProps) {
  const { line, price, amount, problem, mode, formType, facilities } = props;
  const { isHighlighted, onTouch, change, changeBasket } = props;
  const { product, useWholesalePrice } = line;
  const { name } = product;
  const { colors } = useTheme();
  const { formatCurrency } = useCurrency();

  return (
    <View
      // It only hears of a touch: what was touched in it still gets it.
      onStartShouldSetResponderCapture={() => {
        onTouch(product.id);
        return false;
      }}
      style={[
        styles.card,
        { backgroundColor: colors.cardBg, borderColor: isHighlighted ? colors.primary : colors.border },
        isHighlighted && styles.highlighted,
      ]}
    >
      <View style={styles.row}>
        <View style={styles.grown}>
          <Text style={styles.strong}>{product.allowFractionalQuantity ? `${name} (fractional)` : name}</Text>
          <Text preset="caption" color="primary">
            {line.facilityName}
          </Text>
        </View>
        <RemoveButton
          subject={name}
          onPress={() => changeBasket((basket) => removeSaleItem(basket, line))}
          style={styles.remove}
        />
      </View>

      <View style={[styles.row, styles.wrapping, styles.quantity]}>
        <View style={styles.editor}>
          <QuantityEditor
            line={line}
            mode={mode}
            problem={problem}
            onChange={(entered) => changeBasket((basket) => updateItemQuantity(basket, line, entered))}
          />
        </View>
        <View style={styles.total}>
          <Text preset="caption" color="medium" style={styles.right}>
            {getQuantityDisplay(line, mode)}
          </Text>
          <Text color="primary" style={[styles.right, styles.amount]}>
            {formatCurrency(amount)}
          </Text>
        </View>
      </View>

      <View style={[styles.row, styles.wrapping]}>
        <Text preset="bodySmall" color="medium" style={styles.price}>
          {'Price '}
          <Text preset="bodySmall" style={styles.strong}>
            {formatCurrency(price)}
          </Text>
        </Text>
        {formType === 'sale' && product.wholesalePrice !== 0 && (
          <Flip
            subject={`Price of ${name}`}
            label={useWholesalePrice ? 'Wholesale' : 'Retail'}
            isTinted={useWholesalePrice}
            onPress={() => changeBasket((basket) => toggleWholesalePrice(basket, line))}
          />
        )}
        {isSoldInPacks(product) && (
          <Flip
            subject={`Entry of ${name}`}
            label={mode === 'display' ? packsName(product, 1) : looseUnits(product)}
            isTinted={mode === 'display'}
            onPress={() => change(({ unitModes }) => ({ unitModes: toggleUnitMode(unitModes, product) }))}
          />
        )}
      </View>

      <FacilityChips
        line={line}
        facilities={facilities}
        needsStock={formType === 'sale'}
        onPick={(facility) => changeBasket((basket) => changeItemFacility(basket, line, facility))}
      />
    </View>
  );
});

interface FlipProps {
  subject: string;
  label: string;
  isTinted: boolean;
  onPress: () => void;
}

/** Names the one of two ways that holds, and changes to the other. */
function Flip({ subject, label, isTinted, onPress }: FlipProps) {
  const { ink, ground } = useAccent(isTinted ? 'primary' : 'text');
  return (
    <Pressable
      role="button"
      accessibilityLabel={`${subject}: ${label}`}
      onPress={onPress}
      style={[styles.flip, { backgroundColor: ground }]}
    >
      <Icon name="swap-horizontal" size={16} color={ink} />
      <Text preset="bodySmall" style={{ color: ink }}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: 8, padding: 12, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  // What the border gains, the inside gives: nothing moves.
  highlighted: { borderWidth: 2, padding: 11 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wrapping: { flexWrap: 'wrap' },
  grown: { flex: 1 },
  price: { flexGrow: 1 },
  strong: { fontWeight: '600' },
  remove: { marginRight: -8 },
  flip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  // A long total has a line of its own under the counter.
  quantity: { alignItems: 'flex-end' },
  editor: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
  total: { marginLeft: 'auto' },
  right: { textAlign: 'right' },
  amount: { fontSize: 18, fontWeight: '700' },
});
