import { READING_TIME } from '@/hooks/ui/useLayer';
import type { DialogItem } from '@/stores/core/overlays';
import { DialogCard, DialogText } from './DialogCard';
import { Layer } from './Layer';

/** A question or message over everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, isDestructive, icon, answer } = dialog;
  const others = [
    { title: cancelText ?? '', onPress: () => answer(false) },
    { title: otherText ?? '', onPress: () => answer('other') },
  ];
  return (
    <Layer label={title} onDismiss={() => answer(false)} entrance={READING_TIME}>
      <DialogCard
        title={title}
        icon={icon}
        accent={isDestructive ? 'danger' : 'primary'}
        others={others.filter((other) => other.title !== '')}
        confirm={{ title: confirmText, onPress: () => answer(true) }}
      >
        {message ? <DialogText>{message}</DialogText> : null}
      </DialogCard>
    </Layer>
  );
}
