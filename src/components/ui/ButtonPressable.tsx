import { Pressable, type PressableProps } from 'react-native';

export interface ButtonPressableProps extends Omit<PressableProps, 'disabled'> {
  disabled?: boolean;
  /** Its press is being worked on: it is dead meanwhile. */
  isBusy?: boolean;
}

/** What every button is for the finger and for assistive technology, however it looks. */
export function ButtonPressable({ disabled, isBusy, ...props }: ButtonPressableProps) {
  const isDead = Boolean(disabled || isBusy);
  return (
    <Pressable
      role="button"
      accessibilityState={{ disabled: isDead, busy: Boolean(isBusy) }}
      disabled={isDead}
      {...props}
    />
  );
}
