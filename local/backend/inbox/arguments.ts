/*
 * Turns the untyped arguments of each inbox operation into typed values before the operation gets
 * them. The table pairs every argument with a reader, and shared groups of readers cover the ids
 * that many operations have in common. Some readers fall back to a default, whereas those for
 * contact fields and addresses throw `INVALID_ARGUMENT`.
 */
import { API_SOURCES } from '../../../shared/inbox/contactImport/contactImport.ts'
import { WHOLE_FILE_STATUSES } from '../../../shared/inbox/contactImport/importStatus.ts'
import { type FieldValue, fieldValueOf } from '../../../shared/inbox/conversation.ts'
import { looksLikeEmail, normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import { isFieldKey } from '../../../shared/inbox/fieldDef.ts'
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { parseIds, parseNumber, parseOption, parseTexts, toRecord } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { StatusError } from '../../status.ts'
import {
  type ArgumentReaders,
  readAttemptId,
  readFlag,
  readId,
  readOneOf,
  readText,
} from '../argumentReaders.ts'

const conversation = { wsId: readId, conversationId: readId }
const contactImport = { wsId: readId, importId: readId }
const toolAccess = { wsId: readId, source: readOneOf(API_SOURCES), apiKey: readText() }

/**
 * A value that can't be read as a number counts as 0 instead of failing the call.
 */
const readNumber = (value: unknown): number => parseNumber(value) ?? 0

/** For arguments of `submitContactImport` that `readImportBasis` validates later. */
const passThrough = (value: unknown) => value as never

/**
 * The type ties this table to `InboxOperations`. The readers for `status` and `wholeFile` fall
 * back to `open` and `columns`, so an unknown option there is not reported to the caller.
 */
export const inboxArguments: ArgumentReaders<InboxOperations> = {
  sendInboxMessage: {
    ...conversation,
    text: readText({ required: true, max: Number.POSITIVE_INFINITY }),
    attemptId: readAttemptId,
  },
  markConversationRead: conversation,
  setConversationAutomation: { ...conversation, enabled: readFlag },
  assignConversation: {
    ...conversation,
    // Null is a value of its own here and must not reach `readId`; everything else has to be an
    // id.
    uid: (value, name) => (value === null ? null : readId(value, name)),
  },
  setConversationStatus: { ...conversation, status: (value) => parseOption(value, ['closed']) ?? 'open' },
  closeAssignedConversations: { wsId: readId },
  tagConversation: { ...conversation, add: parseIds, remove: parseIds },

  setConversationFields: { ...conversation, fields: readFields, email: readAddress },
  deleteContact: conversation,

  requestEmailConsent: conversation,
  attestEmailConsent: conversation,

  startContactImport: {
    wsId: readId,
    fileName: readText(),
    size: readNumber,
    rows: readNumber,
    savedAt: timestampMs,
  },
  previewContactImport: {
    ...contactImport,
    mapping: parseTexts,
    wholeFile: (value) => parseOption(value, WHOLE_FILE_STATUSES) ?? 'columns',
  },
  submitContactImport: {
    ...contactImport,
    basis: passThrough,
    attested: passThrough,
    leaveOut: passThrough,
    records: passThrough,
    tags: passThrough,
  },
  cancelContactImport: contactImport,

  listContactImportLists: toolAccess,
  startApiContactImport: { ...toolAccess, list: readText({ required: true }) },
  getContactImportRows: contactImport,
}

const MAX_FIELDS = 1000

/**
 * One bad key or value rejects the whole call, so the operation never gets half of the fields. The
 * count is checked before any entry is read: 1000 fields pass, 1001 do not.
 */
function readFields(given: unknown): Record<string, FieldValue | null> {
  const entries = Object.entries(toRecord(given))
  if (entries.length > MAX_FIELDS) throw new StatusError('INVALID_ARGUMENT', 'These are too many fields.')
  return Object.fromEntries(
    entries.map(([key, value]) => {
      if (!isFieldKey(key)) {
        throw new StatusError('INVALID_ARGUMENT', `"${key}" is no key of a contact field.`)
      }
      // Null skips `fieldValueOf` and is kept in the result. Undefined means that the value fits
      // no field, which is why the two are told apart below.
      const read = value === null ? null : fieldValueOf(value)
      if (read === undefined) {
        throw new StatusError('INVALID_ARGUMENT', `"${key}" cannot hold this value.`)
      }
      return [key, read]
    }),
  )
}

const readAddressText = readText({ max: 254 })

/**
 * Undefined and null come back as they are, so that the operation can tell an address that was
 * left out from one given as null.
 */
function readAddress(value: unknown, name: string): string | null | undefined {
  if (value === undefined || value === null) return value
  const email = readAddressText(value, name).toLowerCase()
  if (!looksLikeEmail(email, 2) || !normalizeEmail(email)) {
    throw new StatusError('INVALID_ARGUMENT', 'This email address is not complete.')
  }
  return email
}
