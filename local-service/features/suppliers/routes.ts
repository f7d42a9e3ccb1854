import { listPage } from '../../http/lists';
import { atEnd, route } from '../../http/router';

export const supplierRoutes = [
  route('GET', atEnd('/suppliers'), ({ place, query }) => {
    const { id: tenantId, subLocationId } = place.tenant;
    return listPage(place.suppliers.values(), {
      query,
      search: (supplier) => [
        supplier.businessName,
        `${supplier.fName} ${supplier.lName}`,
        supplier.email,
        supplier.phone,
      ],
      sortBy: 'businessName',
      show: (supplier) => ({ ...supplier, tenantId, subLocationId }),
    });
  }),
];
