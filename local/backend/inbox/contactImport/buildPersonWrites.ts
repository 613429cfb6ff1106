import { DAY_MS } from '../../../../shared/durations.ts'
import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { newId, patchFields, patchRecord, type RecordData, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { type AddressConsent, addressConsentPath, type KnownAddress } from '../addressConsent.ts'

/**
 * New contacts from an import get an `updatedAt` two years ago. Lists show the latest contacts first, so a large import
 * would otherwise hide the people who wrote recently.
 */
const BACKDATE_MS = 730 * DAY_MS

interface ImportedPerson {
  workspace: string
  importId: string
  at: Date
  row: ImportedRow
  /** Why the import does not subscribe the person to e-mails. Undefined if it does or they are subscribed already. */
  reason: SkippedReason | undefined
  /** Tag ids. */
  tags: string[]
}

export function buildPersonWrites(person: ImportedPerson, { contacts, consent }: KnownAddress): Write[] {
  const { workspace, at, row, tags } = person
  const { email, name, fields } = row
  const hadConsent = isApprovedConsent(consent)
  const newConsent = buildConsent(person, hadConsent)
  const { status, importId } = newConsent ?? consent
  const blocked = row.consent === 'blocked' || consent.blocked
  const emailConsent = { ...newConsent, status, importId, blocked }
  const replacesConsent = (stored: Conversation['emailConsent']) =>
    newConsent !== undefined && (stored.status !== status || (status === 'confirmed' && !hadConsent))

  const writes = contacts.flatMap((contact) => {
    // `isClaim`: this address was typed in a chat, and its owner has not confirmed it. Such a contact must not get the
    // owner's data.
    const changes = contact.isClaim ? [] : findMissingData(contact, person)
    const stored = contact.emailConsent
    if (replacesConsent(stored)) changes.push({ path: ['emailConsent'], value: emailConsent })
    else if (blocked && !stored.blocked) changes.push({ path: ['emailConsent', 'blocked'], value: true })
    return changes.length > 0 ? patchRecord(recordPath(workspace, 'conversations', contact.id), changes) : []
  })
  if (status !== consent.status || importId !== consent.importId || blocked !== consent.blocked) {
    writes.push(patchFields(addressConsentPath(workspace, email), { status, importId, blocked }))
  }
  // A contact that has only typed this address in a chat (`isClaim`) may be somebody else. The person then gets a
  // contact of their own.
  if (contacts.some(({ isClaim }) => !isClaim)) return writes
  const contact = {
    platform: 'email',
    channelId: 'email',
    source: { type: 'import' },
    participant: name ? { name } : {},
    createdAt: at,
    updatedAt: new Date(at.getTime() - BACKDATE_MS - row.i),
    email,
    emailConsent,
    fields,
    tags,
  }
  return [...writes, setRecord(recordPath(workspace, 'conversations', newId()), contact)]
}

/** Consent that an operator has approved, or that needs no approval. */
const isApprovedConsent = ({ status, importId }: AddressConsent) => status === 'confirmed' && !importId

export const addsConsent = (row: ImportedRow, { consent }: KnownAddress): boolean =>
  row.consent === 'confirmed' && !isApprovedConsent(consent)

function buildConsent({ row, reason, at, importId }: ImportedPerson, hadConsent: boolean) {
  const evidence = evidenceOf(row)
  // `why`: another row of the file has unsubscribed the same mailbox, such as `ida+1@…`.
  const isUnsubscribed = row.consent === 'unsubscribed' || row.why === 'unsubscribed_in_file'
  if (isUnsubscribed && reason) return { status: 'unsubscribed' as const, at, evidence }
  if (row.consent !== 'confirmed' || reason) return undefined
  return {
    status: row.consent,
    at: new Date(row.confirmedAt ?? at),
    importId: hadConsent ? undefined : importId,
    evidence,
  }
}

function findMissingData(
  contact: Conversation,
  { row, tags }: ImportedPerson,
): { path: string[]; value: unknown }[] {
  const changes = Object.entries(row.fields)
    .filter(([key]) => String(contact.fields[key] ?? '') === '')
    .map(([key, value]): { path: string[]; value: unknown } => ({ path: ['fields', key], value }))
  if (row.name && !contact.participant.name) changes.push({ path: ['participant', 'name'], value: row.name })
  const allTags = [...new Set([...contact.tags, ...tags])]
  if (allTags.length > contact.tags.length) changes.push({ path: ['tags'], value: allTags })
  return changes
}

const evidenceOf = ({ evidence }: ImportedRow): RecordData =>
  Object.fromEntries(Object.entries(evidence).filter(([, value]) => value !== null))
