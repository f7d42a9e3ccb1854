import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The paths are the same for the main location and branches, except for the prefix. */
function pathsUnder<Where extends Identifier[]>(assets: (...where: Where) => string) {
  const all =
    (tail: string) =>
    (...where: Where) =>
      assets(...where) + tail;
  const one =
    (tail: (id: Identifier) => string) =>
    (...given: [...Where, Identifier]) =>
      assets(...(given.slice(0, -1) as Where)) + tail(given.at(-1) ?? '');
  return {
    CREATE: all('/new'),
    GET_ALL: all(''),
    GET_ONE: one((id) => path`/${id}`),
    UPDATE: one((id) => path`/${id}`),
    DELETE: one((id) => path`/${id}`),
    ADJUST: one((id) => path`/${id}/adjust`),
    HISTORY: all('/history'),
    HISTORY_BY_ID: one((id) => path`/history/${id}`),
    AUTO_CONTRIBUTE: all('/auto-contribute'),
    CONTRIBUTION_HISTORY: one((id) => path`/${id}/contributions`),
    ALL_CONTRIBUTIONS: all('/contributions'),
    UPDATE_CONTRIBUTION_DATES: one((id) => path`/${id}/contribution-dates`),
  };
}

export const ASSET_API_CONFIG = {
  MAIN: pathsUnder((tenantId: Identifier) => path`/api/tenants/${tenantId}/assets`),
  SUB: pathsUnder(
    (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/assets`,
  ),
};
