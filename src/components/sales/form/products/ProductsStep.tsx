import { useEffect, useRef } from 'react';
import { Keyboard, type LayoutChangeEvent, View } from 'react-native';
import { ProductFormModal } from '@/components/products/form/ProductFormModal';
import { ProductSearch } from '@/components/shared/search/ProductSearch';
import { Badge } from '@/components/ui/Badge';
import { fieldFrame } from '@/components/ui/fields/Field';
import { BarcodeScanner } from '@/components/ui/fields/search/BarcodeScanner';
import type { SearchHandle } from '@/components/ui/fields/search/SearchPick';
import type { Facility } from '@/domain/facilities/facility';
import type { Product } from '@/domain/products/product';
import { addSaleItem } from '@/domain/sales/form/basket';
import { useProducts } from '@/hooks/products/useProducts';
import { useLowWindow } from '@/hooks/ui/useKeyboard';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { failureText } from '@/utils/failures/failures';
import { ActionCard } from '../ActionCard';
import { StepTitle } from '../StepTitle';
import { useCreation } from '../useCreation';
import type { SaleForm } from '../useSaleForm';
import { BasketLines } from './BasketLines';
import { BasketTotals } from './BasketTotals';
import { ProductRow } from './ProductRow';

interface ProductsStepProps {
  form: SaleForm;
  facilities: Facility[];
  isScanning: boolean;
  onScanning: (isScanning: boolean) => void;
  scrollTo: (y: number) => void;
}

/** The matches have to leave the screen before the field can take the focus from them. */
const FOCUS_DELAY = 100;

export function ProductsStep({ form, facilities, isScanning, onScanning, scrollTo }: ProductsStepProps) {
  const { entries, changeBasket, showAlert, rowEntries } = form;
  const { formType, defaultFacility } = entries;
  const search = useRef<SearchHandle<Product>>(null);
  const { createProduct } = useProducts({ autoFetch: false });
  const creation = useCreation('Product', createProduct, search, showAlert);

  // On a phone the keyboard would hide the basket from somebody who came to look at it.
  const isWide = useWideWindow();
  const isLow = useLowWindow();
  const hasRoom = isWide && !isLow;
  useEffect(() => {
    if (hasRoom) search.current?.focus();
  }, [hasRoom]);

  /** Above a phone's keyboard there is room for the matches only once the search stands at the top. */
  function showMatches({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (!isWide && layout.height > 2 * fieldFrame.height) scrollTo(layout.y - 8);
  }

  function add(product: Product, quantity: number) {
    const { saleItems } = changeBasket((basket) => addSaleItem(basket, product, quantity, facilities));
    if (saleItems) search.current?.clear();
    return Boolean(saleItems);
  }

  /** Whoever types goes on typing; whoever scans wants to see the basket. */
  function addTyped(product: Product, quantity: number) {
    const isTyping = Keyboard.isVisible() || !isLow;
    if (add(product, quantity) && isTyping) setTimeout(() => search.current?.focus(), FOCUS_DELAY);
  }

  function handleBarCodeScanned(code: string) {
    search.current?.find(code).then(
      (products) => {
        const product = products.find(({ barcode }) => barcode === code);
        if (product) add(product, 1);
        else showAlert('warning', `No product found with barcode: ${code}`);
      },
      (failure) => showAlert('error', failureText(failure, 'Failed to search products')),
    );
  }

  return (
    <>
      <StepTitle title="Select Products">
        {defaultFacility && (
          <Badge icon="location-outline" color="primary" label={`Default: ${defaultFacility.name}`} />
        )}
      </StepTitle>
      <ActionCard
        icon="barcode-outline"
        title="Scan Barcode"
        text="Use camera to scan product barcode"
        onPress={() => onScanning(true)}
      />
      <View onLayout={showMatches}>
        <ProductSearch
          ref={search}
          limit={50}
          onCreate={creation.open}
          renderRow={(product) => (
            <ProductRow
              product={product}
              formType={formType}
              defaultFacility={defaultFacility}
              kept={rowEntries}
              onAdd={addTyped}
            />
          )}
        />
      </View>
      {entries.saleItems.length > 0 && (
        <>
          <BasketLines form={form} facilities={facilities} />
          <BasketTotals form={form} />
        </>
      )}
      {isScanning && (
        <BarcodeScanner hasGallery onScan={handleBarCodeScanned} onClose={() => onScanning(false)} />
      )}
      {creation.isOpen && <ProductFormModal {...creation.form} />}
    </>
  );
}
