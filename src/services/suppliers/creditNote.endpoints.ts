import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

const mainNotes = (tenantId: Identifier) => path`/api/tenants/${tenantId}/credit-notes`;
const subNotes = (tenantId: Identifier, subLocationId: Identifier) =>
  path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/credit-notes`;

const ofMainNotes = (tail: string) => (tenantId: Identifier) => mainNotes(tenantId) + tail;
const ofSubNotes = (tail: string) => (tenantId: Identifier, subLocationId: Identifier) =>
  subNotes(tenantId, subLocationId) + tail;

const ofMainNote = (tail: string) => (tenantId: Identifier, creditNoteId: Identifier) =>
  mainNotes(tenantId) + path`/${creditNoteId}` + tail;
const ofSubNote =
  (tail: string) => (tenantId: Identifier, subLocationId: Identifier, creditNoteId: Identifier) =>
    subNotes(tenantId, subLocationId) + path`/${creditNoteId}` + tail;

/** The branch's segment is in the plural here, and the paths of the two summaries differ. */
export const CREDIT_NOTE_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    CREDIT_NOTES: {
      CREATE_MAIN_CREDIT_NOTE: mainNotes,
      CREATE_SUB_CREDIT_NOTE: subNotes,
      GET_MAIN_AVAILABLE_CREDIT_NOTES: mainNotes,
      GET_SUB_AVAILABLE_CREDIT_NOTES: subNotes,
      GET_ALL_MAIN_CREDIT_NOTES: ofMainNotes('/all'),
      GET_ALL_SUB_CREDIT_NOTES: ofSubNotes('/all'),
      GET_MAIN_CREDIT_NOTE_BY_ID: ofMainNote(''),
      GET_SUB_CREDIT_NOTE_BY_ID: ofSubNote(''),
      GET_MAIN_CREDIT_NOTE_STATUS: ofMainNote('/status'),
      GET_SUB_CREDIT_NOTE_STATUS: ofSubNote('/status'),
      UPDATE_MAIN_CREDIT_NOTE_STATUS: ofMainNote('/status'),
      UPDATE_SUB_CREDIT_NOTE_STATUS: ofSubNote('/status'),
      GET_MAIN_CREDIT_NOTE_TRANSACTIONS: ofMainNote('/transactions'),
      GET_SUB_CREDIT_NOTE_TRANSACTIONS: ofSubNote('/transactions'),
      GET_MAIN_CREDIT_NOTE_STATUS_HISTORY: ofMainNote('/transactions'),
      GET_SUB_CREDIT_NOTE_STATUS_HISTORY: ofSubNote('/transactions'),
      UPDATE_MAIN_EXPIRED_CREDIT_NOTES: ofMainNotes('/update-expired'),
      UPDATE_SUB_EXPIRED_CREDIT_NOTES: ofSubNotes('/update-expired'),
      VALIDATE_MAIN_CREDIT_NOTE: ofMainNotes('/validate'),
      VALIDATE_SUB_CREDIT_NOTE: ofSubNotes('/validate'),
      APPLY_MAIN_CREDIT_NOTE: ofMainNote('/apply'),
      APPLY_SUB_CREDIT_NOTE: ofSubNote('/apply'),
      GET_MAIN_CREDIT_NOTE_SUMMARY: (tenantId: Identifier) =>
        path`/api/tenants/${tenantId}/summary/credit-notes`,
      GET_SUB_CREDIT_NOTE_SUMMARY: ofSubNotes('/summary'),
    },
  },
} as const;
