import type { Answer, DialogItem } from '@/stores/core/overlays';
import { DialogCard } from './DialogCard';
import { Layer } from './Layer';

/** A question or message above everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, likely = true, isDestructive, icon } = dialog;
  const texts = new Map<Answer, string | undefined>([
    [true, confirmText],
    [false, cancelText],
    ['other', otherText],
  ]);
  const buttonFor = (given: Answer) => ({
    title: texts.get(given) ?? '',
    onPress: () => dialog.answer(given),
  });
  // If the next question has another likely answer, every button changes its place: no repeated press hits one.
  const answers = [...texts.keys()];
  const place = answers.indexOf(likely);
  const others = [...answers.slice(place + 1), ...answers.slice(0, place)].filter((given) =>
    texts.get(given),
  );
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
