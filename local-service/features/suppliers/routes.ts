/*
 * Lists, shows, adds, changes and deletes suppliers, and lists the supplies and returns of one
 * supplier. Handlers that concern a single supplier look it up by the id in the path first, so an
 * unknown id is refused before anything else happens. Deleting also needs settled accounts, which
 * are judged from the place's supplies and credit notes. Supplier data goes out with the owner's
 * fields added, which aren't stored with the supplier.
 */
import { listPage } from '../../http/lists';
import { type Body, Refusal, requiredText } from '../../http/refusal';
import { at, atEnd, atPlural, type Call, LEADERS, OFFICE, route } from '../../http/router';
import { fullName } from '../../ledgers';
import { ownerOf, type Place } from '../../world';
import { type GoodsRecord, listGoods } from '../inventory/goods';
import { isOpen } from '../supplies/deliveries';
import { isOwed } from '../supplies/orders';
import { expireCreditNotes } from './creditNotes';
import type { Supplier } from './records';
import { addSupplier, type SupplierInput, supplierOf } from './suppliers';

export const supplierRoutes = [
  route('GET', atEnd('/suppliers'), ({ place, query }) =>
    listPage(place.suppliers.values(), {
      query,
      search: (supplier) => [supplier.businessName, fullName(supplier), supplier.email, supplier.phone],
      sortBy: 'businessName',
      show: (supplier) => supplierView(place, supplier),
    }),
  ),

  route(
    'POST',
    at('/suppliers'),
    ({ place, body, user }) => supplierView(place, addSupplier(place, readContact(body), { by: user })),
    OFFICE,
  ),

  route('GET', at('/suppliers/:supplierId'), (call) => ({
    supplier: supplierView(call.place, supplierAsked(call)),
  })),

  route(
    'PUT',
    [
      '/api/tenants/:tenantId/suppliers/:supplierId',
      '/api/tenants/:tenantId/sub-location/:subLocationId/update/supplier/:supplierId',
    ],
    (call) => supplierView(call.place, Object.assign(supplierAsked(call), readContact(call.body))),
    OFFICE,
  ),

  // Its settled supplies, returns and credit notes are kept, with its name.
  route(
    'DELETE',
    [
      '/api/tenants/:tenantId/remove/supplier/:supplierId',
      '/api/tenants/:tenantId/sub-location/:subLocationId/delete/supplier/:supplierId',
    ],
    (call) => {
      const { id } = supplierAsked(call);
      // Throws while anything is unsettled, so it has to precede the deletion.
      checkSettled(call.place, id);
      call.place.suppliers.delete(id);
      return { success: true, message: 'Supplier deleted' };
    },
    LEADERS,
  ),

  route('GET', atPlural('/suppliers/:supplierId/supplies'), (call) => dealings(call, call.place.supplies)),
  route('GET', atPlural('/suppliers/:supplierId/returns'), (call) =>
    dealings(call, call.place.supplyReturns),
  ),
];

function supplierAsked({ place, params }: Call<'supplierId'>): Supplier {
  return supplierOf(place, params.supplierId);
}

/** Rejects the deletion if there are still debts, orders or credit notes. */
function checkSettled(place: Place, supplierId: string): void {
  // Has to run first, as only the status is looked at below: a note past its last day would
  // otherwise still block the deletion.
  expireCreditNotes(place);
  const own = (record: { supplierId: string }) => record.supplierId === supplierId;
  // Collects the unsettled supplies of all suppliers; `own` narrows them down afterwards. Either
  // condition is enough, so goods still to be delivered block the deletion even if nothing is owed
  // for them.
  const supplies = [...place.supplies.values()].filter((supply) => isOwed(supply) || isOpen(supply));
  const notes = [...place.creditNotes.values()].filter((note) => note.status === 'active');
  if (supplies.some(own) || notes.some(own)) {
    throw new Refusal(409, 'There are unpaid supplies, open orders or credit notes with this supplier');
  }
}

function supplierView(place: Place, supplier: Supplier) {
  // Builds a new object for the answer and leaves the stored supplier unchanged. The owner's
  // fields come last and win over fields of the same name.
  return { ...supplier, ...ownerOf(place) };
}

/**
 * Used for new suppliers and for updates, so an update has to send all contact fields, not just
 * the changed ones. A missing field is refused before the stored supplier is touched.
 */
function readContact(body: Body): SupplierInput {
  return {
    businessName: requiredText(body, 'businessName', 'Business name'),
    fName: requiredText(body, 'fName', 'First name'),
    lName: requiredText(body, 'lName', 'Last name'),
    email: requiredText(body, 'email', 'Email'),
    phone: requiredText(body, 'phone', 'Phone'),
    address: requiredText(body, 'address', 'Address'),
  };
}

/**
 * Serves supplies and returns alike, since it only needs records with a `supplierId`.
 */
function dealings(call: Call<'supplierId'>, records: ReadonlyMap<string, GoodsRecord>) {
  // Looking the supplier up makes an unknown or deleted one a refusal rather than an empty list.
  const { id } = supplierAsked(call);
  return listGoods(
    [...records.values()].filter((record) => record.supplierId === id),
    call.query,
  );
}
