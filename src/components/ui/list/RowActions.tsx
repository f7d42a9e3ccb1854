import { IconButton } from '../IconButton';
import type { Action } from '../sheets/ActionBar';

interface RowActionsProps {
  /** What the record is called, so that each button says whom it concerns. */
  name: string;
  actions: readonly Action[];
}

export function RowActions({ name, actions }: RowActionsProps) {
  return (
    <>
      {actions.map(({ icon, label, onPress, color = 'primary' }) => (
        <IconButton
          key={label}
          icon={icon}
          label={`${label} ${name}`}
          size={20}
          color={color}
          onPress={onPress}
        />
      ))}
    </>
  );
}
