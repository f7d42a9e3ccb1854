import type { DialogItem } from '@/stores/core/overlays';
import { DialogCard } from './DialogCard';
import { Layer } from './Layer';

/** A question or message above everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, isDestructive, icon, answer } = dialog;
  const others = [
    { title: cancelText ?? '', onPress: () => answer(false) },
    { title: otherText ?? '', onPress: () => answer('other') },
  ];
  return (
    <Layer label={title} onDismiss={() => answer(false)} isQuestion>
      <DialogCard
        title={title}
        message={message}
        icon={icon}
        accent={isDestructive ? 'danger' : 'primary'}
        others={others.filter((other) => other.title !== '')}
        confirm={{ title: confirmText, onPress: () => answer(true) }}
      />
    </Layer>
  );
}
