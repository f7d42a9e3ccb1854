import type { Answer, DialogItem } from '@/stores/core/overlays';
import { DialogCard } from './DialogCard';
import { Layer } from './Layer';

/** A question or message above everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, likely = true, isDestructive, icon } = dialog;
  const texts = new Map<Answer, string | undefined>([
    [false, cancelText],
    ['other', otherText],
    [true, confirmText],
  ]);
  const buttonFor = (given: Answer) => ({
    title: texts.get(given) ?? '',
    onPress: () => dialog.answer(given),
  });
  const others = [...texts.keys()].filter((given) => texts.get(given) && given !== likely);
  return (
    <Layer label={title} onDismiss={() => dialog.answer(false)} isQuestion>
      <DialogCard
        title={title}
        message={message}
        icon={icon}
        accent={isDestructive ? 'danger' : 'primary'}
        others={others.map(buttonFor)}
        confirm={buttonFor(likely)}
      />
    </Layer>
  );
}
