import { IconBubble } from '@/components/ui/cards/IconBubble';
import type { ActivityKind } from '@/domain/home/activity';

export function ActivityIcon({ kind }: { kind: ActivityKind }) {
  return kind === 'sale' ? (
    <IconBubble icon="cart-outline" />
  ) : (
    <IconBubble icon="construct-outline" color="success" />
  );
}
