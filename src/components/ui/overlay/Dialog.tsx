import type { Answer, DialogItem } from '@/stores/ui/overlays';
import { DialogCard } from './DialogCard';
import { Layer } from './Layer';

/** A question or message above everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, likely = true, isDestructive, icon } = dialog;
  const buttonFor = (given: Answer) => ({
    title: (given === 'other' ? otherText : given ? confirmText : cancelText) ?? '',
    onPress: () => dialog.answer(given),
    isColoured: given === likely,
  });
  // Browsers focus the first button, which Enter presses. If "other" becomes the likely answer in the next
  // question, every button changes its place: no repeated press hits one.
  const order: Answer[] = likely === 'other' ? ['other', true, false] : [false, 'other', true];
  return (
    <Layer label={title} onDismiss={() => dialog.answer(false)} isQuestion>
      <DialogCard
        title={title}
        message={message}
        icon={icon}
        accent={isDestructive ? 'danger' : 'primary'}
        answers={order.map(buttonFor).filter(({ title }) => title)}
      />
    </Layer>
  );
}
