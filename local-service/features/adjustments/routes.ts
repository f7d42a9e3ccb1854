import { found, requiredText } from '../../http/refusal';
import { at, atEnd, route } from '../../http/router';
import { listGoods, readGoods, readLines, submission } from '../inventory/goods';
import { adjustStock } from './adjustments';

export const adjustmentRoutes = [
  // Only the lines' signs matter, whichever of the two paths is used.
  route('POST', [...at('/stockAdjustment/increase'), ...at('/stockAdjustment/decrease')], (call) => {
    const { place, body } = call;
    const entered = {
      ...readGoods(body),
      facilityId: requiredText(body, 'facilityId', 'Facility'),
      adjustedList: readLines(body, 'adjustedList'),
    };
    return { success: true, data: adjustStock(place, entered, submission(call)) };
  }),

  route('GET', atEnd('/stockAdjustments'), ({ place, query }) => {
    const { data, page, limit, total, totalPages } = listGoods(place.adjustments.values(), query);
    return { data, pagination: { page, limit, total, totalPages } };
  }),

  route('GET', at('/stockAdjustments/:adjustmentId'), ({ place, params }) => ({
    success: true,
    data: found(place.adjustments.get(params.adjustmentId), 'Adjustment'),
  })),
];
