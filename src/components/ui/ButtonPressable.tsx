import { Pressable, type PressableProps } from 'react-native';

export interface ButtonPressableProps extends Omit<PressableProps, 'disabled'> {
  disabled?: boolean;
  /** The press is being handled, and the button is disabled. */
  isBusy?: boolean;
}

/** The touch and accessibility behaviour that all buttons share. */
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
