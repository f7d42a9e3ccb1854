import { forChange } from '@/services/core/lookFirst';
import { overtaken } from '@/utils/failures/failures';
import { useLoad } from './useLoad';

/**
 * Checks whether other records prevent a change: shown in advance, and checked again right before the change.
 *
 * @param question as in `useLoad`; null if nothing can prevent the change
 * @param ask returns why the change isn't possible, or undefined if it is
 */
export function useObstacle(
  question: string | null,
  ask: () => Promise<string | undefined>,
  fallback: string,
) {
  const read = async () => ({ obstacle: await ask() });
  const { data, failure, reload } = useLoad(question, read, fallback);
  return {
    obstacle: data?.obstacle,
    failure,
    reload,
    isClear: question === null || (data !== undefined && !data.obstacle && !failure),
    /** Call this before the change. Throws if something prevents it now. */
    async look() {
      if (question === null) return;
      const { obstacle } = await forChange(read);
      if (obstacle) throw overtaken(obstacle);
    },
  };
}
