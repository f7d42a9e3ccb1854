import { forChange } from '@/services/core/oneRecord';
import { overtaken } from '@/utils/failures/failures';
import { useLoad } from './useLoad';

/**
 * What stands in the way of a change in other records than the one that is changed: shown before it is tried, and asked
 * for anew right before it is sent.
 *
 * @param question as `useLoad` takes it; null where nothing can stand in the way
 * @param ask answers why the change can't be made, and nothing where it can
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
    /** Comes before the change, and fails when something has come in its way since. */
    async look() {
      if (question === null) return;
      const { obstacle } = await forChange(read());
      if (obstacle) throw overtaken(obstacle);
    },
  };
}
