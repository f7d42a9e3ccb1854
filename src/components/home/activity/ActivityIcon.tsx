import type { ActivityKind } from '@/domain/home/activity';
import { IconBubble } from '../IconBubble';

export function ActivityIcon({ kind }: { kind: ActivityKind }) {
  return kind === 'sale' ? (
    <IconBubble icon="cart-outline" />
  ) : (
    <IconBubble icon="construct-outline" color="success" />
  );
}
