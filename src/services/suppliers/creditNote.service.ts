import type { Identifier } from '@/domain/identifier';
import {
  type CreditNoteStatus,
  readCreditNote,
  readCreditNoteSummary,
  readCreditNoteTransaction,
  returnCredit,
} from '@/domain/suppliers/creditNote';
import { change, nullIfMissing, read } from '@/services/core/client';
import { readAllPages, readPage } from '@/services/core/listPage';
import { findOne, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { AtPlace, Branch } from '@/services/core/place';
import { readFlag, readRecord, readText } from '@/utils/values/records';
import { CREDIT_NOTE_API_CONFIG } from './creditNote.endpoints';

const PATHS = CREDIT_NOTE_API_CONFIG.ENDPOINTS.CREDIT_NOTES;
const LIST_FALLBACK = 'Failed to fetch credit notes';

export interface CreditNoteFilters {
  page?: number;
  limit?: number;
  /** Never sent: available notes are always active. */
  status?: CreditNoteStatus;
  searchTerm?: string;
}

/** Other fields are defined by the service, and sent unchanged. */
type NewCreditNote = AtPlace & Record<string, unknown>;
type CreditNoteApplication = { creditNoteId: string } & Record<string, unknown>;

const NOTE = { as: ['creditNote'], readRow: readCreditNote };

async function createCreditNote(note: NewCreditNote) {
  const path = atPlace(PATHS.CREATE_MAIN_CREDIT_NOTE, PATHS.CREATE_SUB_CREDIT_NOTE);
  const answer = await change('POST', path(note.tenantId, note.subLocationId), {
    body: note,
    fallback: 'Failed to create credit note',
  });
  return findOne(answer, NOTE);
}

/** The notes that can be used for a supply from this supplier. */
async function getAvailableCreditNotes(
  tenantId: Identifier,
  supplierId: Identifier,
  branch?: Branch,
  { page = 1, limit = 10, searchTerm }: CreditNoteFilters = {},
) {
  const path = atPlace(PATHS.GET_MAIN_AVAILABLE_CREDIT_NOTES, PATHS.GET_SUB_AVAILABLE_CREDIT_NOTES);
  const query = { supplierId, page, limit, searchTerm };
  return readPage(path(tenantId, branch), { query, fallback: LIST_FALLBACK }, readCreditNote);
}

async function getAllCreditNotes(
  tenantId: Identifier,
  branch?: Branch,
  supplierId?: Identifier,
  page = 1,
  limit = 10,
) {
  const path = atPlace(PATHS.GET_ALL_MAIN_CREDIT_NOTES, PATHS.GET_ALL_SUB_CREDIT_NOTES);
  const query = { page, limit, supplierId };
  return readPage(path(tenantId, branch), { query, fallback: LIST_FALLBACK }, readCreditNote);
}

/** Searches the supplier's first 100 notes. Never throws: if they can't be loaded, there is no note. */
async function getCreditNoteDetailsForReturn(
  tenantId: Identifier,
  branch: Branch | undefined,
  returnId: string,
  supplierId: Identifier,
) {
  try {
    const { data } = await getAllCreditNotes(tenantId, branch, supplierId, 1, 100);
    return returnCredit(data.find((note) => note.returnId === returnId));
  } catch (failure) {
    console.warn('⚠️ [creditNotes] The credit note of a return could not be read', failure);
    return returnCredit();
  }
}

/** The credit note of a return, if it has one. Throws if it can't be loaded. */
async function getCreditNoteOfReturn(
  tenantId: Identifier,
  branch: Branch | undefined,
  { id, supplierId }: { id: string; supplierId: string },
) {
  const notes = await readAllPages(({ page, limit }) =>
    getAllCreditNotes(tenantId, branch, supplierId, page, limit),
  );
  return notes.find((note) => note.returnId === id) ?? null;
}

/** Null if the service doesn't know it. */
function getCreditNoteById(tenantId: Identifier, creditNoteId: Identifier, branch?: Branch) {
  const path = atPlace(PATHS.GET_MAIN_CREDIT_NOTE_BY_ID, PATHS.GET_SUB_CREDIT_NOTE_BY_ID);
  const asked = { ...NOTE, id: creditNoteId, fallback: 'Failed to fetch credit note' };
  return readOne(path(tenantId, branch, creditNoteId), asked).catch(nullIfMissing);
}

async function getCreditNoteStatus(tenantId: Identifier, creditNoteId: Identifier, branch?: Branch) {
  const path = atPlace(PATHS.GET_MAIN_CREDIT_NOTE_STATUS, PATHS.GET_SUB_CREDIT_NOTE_STATUS);
  const answer = await read(path(tenantId, branch, creditNoteId), {
    fallback: 'Failed to fetch credit note status',
  });
  return readRecord(answer).data;
}

/** Returns the changed note, if the response includes it. */
async function updateCreditNoteStatus(
  tenantId: Identifier,
  creditNoteId: Identifier,
  status: CreditNoteStatus,
  reason?: string,
  branch?: Branch,
) {
  const path = atPlace(PATHS.UPDATE_MAIN_CREDIT_NOTE_STATUS, PATHS.UPDATE_SUB_CREDIT_NOTE_STATUS);
  const answer = await change('PATCH', path(tenantId, branch, creditNoteId), {
    body: { status, reason: reason || undefined },
    fallback: 'Failed to update credit note status',
  });
  return findOne(answer, { ...NOTE, id: creditNoteId });
}

async function updateExpiredCreditNotes(tenantId: Identifier, branch?: Branch) {
  const path = atPlace(PATHS.UPDATE_MAIN_EXPIRED_CREDIT_NOTES, PATHS.UPDATE_SUB_EXPIRED_CREDIT_NOTES);
  const answer = await change('POST', path(tenantId, branch), {
    fallback: 'Failed to update expired credit notes',
  });
  return readRecord(answer).data;
}

async function validateCreditNoteForUse(
  tenantId: Identifier,
  creditNoteId: Identifier,
  amount: number,
  branch?: Branch,
) {
  const path = atPlace(PATHS.VALIDATE_MAIN_CREDIT_NOTE, PATHS.VALIDATE_SUB_CREDIT_NOTE);
  const answer = await change('POST', path(tenantId, branch), {
    body: { creditNoteId, amount },
    fallback: 'Failed to validate credit note',
  });
  const { valid, message, creditNote, ...rest } = readRecord(answer);
  const note = findOne({ creditNote }, { ...NOTE, id: creditNoteId });
  return { ...rest, valid: readFlag(valid) ?? false, message: readText(message), creditNote: note };
}

/** Never throws: a note that can't be checked can't be used. */
async function canUseCreditNote(...question: Parameters<typeof validateCreditNoteForUse>) {
  try {
    const { valid, message, creditNote } = await validateCreditNoteForUse(...question);
    return { canUse: valid, availableBalance: creditNote?.availableBalance, message, creditNote };
  } catch (failure) {
    console.warn('⚠️ [creditNotes] A credit note could not be validated', failure);
    return { canUse: false, message: 'Error validating credit note' };
  }
}

async function getCreditNoteTransactions(
  tenantId: Identifier,
  creditNoteId: Identifier,
  branch?: Branch,
  page = 1,
  limit = 10,
) {
  const path = atPlace(PATHS.GET_MAIN_CREDIT_NOTE_TRANSACTIONS, PATHS.GET_SUB_CREDIT_NOTE_TRANSACTIONS);
  const question = { query: { page, limit }, fallback: 'Failed to fetch credit note transactions' };
  return readPage(path(tenantId, branch, creditNoteId), question, readCreditNoteTransaction);
}

/** @deprecated It only finds the status changes on one page: use `getCreditNoteTransactions`. */
async function getCreditNoteStatusHistory(...question: Parameters<typeof getCreditNoteTransactions>) {
  console.warn('⚠️ [creditNotes] getCreditNoteStatusHistory is superseded by getCreditNoteTransactions');
  const { data, page, limit } = await getCreditNoteTransactions(...question);
  const statusChanges = data.filter(({ transactionType }) => transactionType === 'adjustment');
  const total = statusChanges.length;
  return { statusChanges, total, page, limit, totalPages: Math.ceil(total / limit) };
}

async function getCreditNoteSummary(tenantId: Identifier, branch?: Branch, supplierId?: Identifier) {
  const path = atPlace(PATHS.GET_MAIN_CREDIT_NOTE_SUMMARY, PATHS.GET_SUB_CREDIT_NOTE_SUMMARY);
  const answer = await read(path(tenantId, branch), {
    query: { supplierId },
    fallback: 'Failed to fetch credit note summary',
  });
  return readCreditNoteSummary(readRecord(answer).data);
}

function applyCreditNote(application: CreditNoteApplication, tenantId: Identifier, branch?: Branch) {
  const path = atPlace(PATHS.APPLY_MAIN_CREDIT_NOTE, PATHS.APPLY_SUB_CREDIT_NOTE);
  return change('POST', path(tenantId, branch, application.creditNoteId), {
    body: application,
    fallback: 'Failed to apply credit note',
  });
}

async function getCreditNotesWithAutoExpiryUpdate(...question: Parameters<typeof getAvailableCreditNotes>) {
  const [tenantId, , branch] = question;
  await updateExpiredCreditNotes(tenantId, branch);
  return getAvailableCreditNotes(...question);
}

/** The service issues credit notes and manages their balances. */
export const CreditNoteService = {
  createCreditNote,
  getAvailableCreditNotes,
  getAllCreditNotes,
  getCreditNoteDetailsForReturn,
  getCreditNoteOfReturn,
  getCreditNoteById,
  getCreditNoteStatus,
  updateCreditNoteStatus,
  updateExpiredCreditNotes,
  validateCreditNoteForUse,
  canUseCreditNote,
  getCreditNoteTransactions,
  getCreditNoteStatusHistory,
  getCreditNoteSummary,
  applyCreditNote,
  getCreditNotesWithAutoExpiryUpdate,
};
