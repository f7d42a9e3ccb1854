/*
 * Lists, shows, issues, checks and closes the credit notes of suppliers over HTTP. The handlers
 * read and validate the input, while the rules for balances and statuses are left to the functions
 * of `creditNotes`. The lists and the summary start from the same filter by supplier. Answers show
 * a note without its transactions, which have a route of their own, and issuing or closing a note
 * is limited to the `OFFICE` roles.
 */
import { asked, listPage } from '../../http/lists';
import { oneOf, optionalText, Refusal, requiredNumber, requiredText } from '../../http/refusal';
import { atPlural, type Call, OFFICE, route } from '../../http/router';
import {
  closeCreditNote,
  creditNoteOf,
  creditNoteSummary,
  expireCreditNotes,
  issueCreditNote,
  whyUnusable,
} from './creditNotes';
import { CREDIT_NOTE_STATUSES, type CreditNote } from './records';
import { supplierOf } from './suppliers';

const NEWEST_FIRST = { sortBy: 'createdAt', sortOrder: 'desc' } as const;

export const creditNoteRoutes = [
  route('GET', atPlural('/credit-notes'), (call) => {
    // Only notes that can be used.
    expireCreditNotes(call.place);
    // Relies on the expiry run just before, because the filter looks at the status and not at the
    // expiry date.
    const available = notesAsked(call).filter(
      (note) => note.status === 'active' && note.availableBalance > 0,
    );
    return listNotes(available, call.query);
  }),

  route('GET', atPlural('/credit-notes/all'), (call) => listNotes(notesAsked(call), call.query)),

  route(
    'GET',
    [
      '/api/tenants/:tenantId/summary/credit-notes',
      '/api/tenants/:tenantId/sub-locations/:subLocationId/credit-notes/summary',
    ],
    (call) => ({ success: true, data: creditNoteSummary(notesAsked(call)) }),
  ),

  route('GET', atPlural('/credit-notes/:id'), ({ place, params }) => answer(creditNoteOf(place, params.id))),

  route('GET', atPlural('/credit-notes/:id/status'), ({ place, params }) => {
    // Picks single fields, so polling the status doesn't transfer the whole note.
    const { id, status, availableBalance, usedAmount, expiryDate } = creditNoteOf(place, params.id);
    return { success: true, data: { id, status, availableBalance, usedAmount, expiryDate } };
  }),

  route(
    'PATCH',
    atPlural('/credit-notes/:id/status'),
    ({ place, params, body, user }) => {
      const note = creditNoteOf(place, params.id);
      // "active" passes this check, as it is a known status, but `closeCreditNote` then refuses
      // it.
      const status = oneOf(body, 'status', CREDIT_NOTE_STATUSES, 'Status');
      closeCreditNote(note, { status, reason: optionalText(body, 'reason') }, { by: user });
      return answer(note);
    },
    OFFICE,
  ),

  route('GET', atPlural('/credit-notes/:id/transactions'), ({ place, params, query }) =>
    listPage(creditNoteOf(place, params.id).transactions.toReversed(), {
      ...NEWEST_FIRST,
      query,
      search: (transaction) => [transaction.description],
      show: (transaction) => transaction,
    }),
  ),

  route('POST', atPlural('/credit-notes/update-expired'), ({ place }) => ({
    success: true,
    data: { updated: expireCreditNotes(place) },
  })),

  route('POST', atPlural('/credit-notes/validate'), ({ place, body }) => {
    const note = creditNoteOf(place, requiredText(body, 'creditNoteId'));
    // Only a trial: nothing is deducted, and a note that can't pay is a normal answer with `valid:
    // false` and the reason, not a refusal.
    const reason = whyUnusable(note, requiredNumber(body, 'amount'));
    return { valid: !reason, message: reason ?? 'The credit note can be used', creditNote: noteView(note) };
  }),

  route(
    'POST',
    atPlural('/credit-notes'),
    ({ place, body, user }) => {
      const supplier = supplierOf(place, requiredText(body, 'supplierId', 'Supplier'));
      // The supplier's name is copied into the note, so it can still be shown after the supplier
      // was deleted. The expiry date is cut to its first 10 characters, YYYY-MM-DD, because it is
      // later compared as text with a day.
      const issue = {
        supplierId: supplier.id,
        supplierName: supplier.businessName,
        amount: requiredNumber(body, 'totalAmount'),
        expiryDate: optionalText(body, 'expiryDate')?.slice(0, 10),
        description: optionalText(body, 'description'),
      };
      // A note over 0 would be active without anything to spend.
      if (issue.amount === 0) throw new Refusal(400, 'totalAmount must be above 0');
      return answer(issueCreditNote(place, issue, { by: user }));
    },
    OFFICE,
  ),
];

/**
 * Takes the transactions out by destructuring into a new object, so the stored note keeps them.
 */
const noteView = ({ transactions: _, ...note }: CreditNote) => note;

const answer = (note: CreditNote) => ({ success: true, data: noteView(note) });

/**
 * The result is a new array, but its notes are the stored objects themselves.
 */
function notesAsked({ place, query }: Pick<Call, 'place' | 'query'>): CreditNote[] {
  return [...place.creditNotes.values()].filter((note) => asked(query, 'supplierId', note.supplierId));
}

function listNotes(notes: readonly CreditNote[], query: URLSearchParams) {
  // `toReversed` returns a copy, which the readonly parameter requires.
  return listPage(notes.toReversed(), {
    ...NEWEST_FIRST,
    query,
    search: (note) => [note.noteNumber, note.supplierName, note.description],
    show: noteView,
  });
}
