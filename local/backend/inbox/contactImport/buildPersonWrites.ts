import { DAY_MS } from '../../../../shared/durations.ts'
import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import {
  mergeRecord,
  newId,
  patchFields,
  patchRecord,
  type RecordData,
  setRecord,
} from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import {
  type AddressConsent,
  addressConsentPath,
  buildUnconfirmedDataRemoval,
  type KnownAddress,
  omitUnconfirmedData,
} from '../addressConsent.ts'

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
  const { workspace, at, row, reason, tags } = person
  const { email, name, fields } = row
  const newConsent = buildConsent(person)
  const isBlocked = row.consent === 'blocked'
  const hadConsent = hasReviewedConsent(consent)
  const importIds = [...new Set([consent.importId, newConsent?.importId])].filter(Boolean)
  // The file may have a note about the person, such as "no newsletter". This ends an earlier consent, but is not stored
  // as `unsubscribed`, because then no later import could subscribe the person.
  const leftOut = reason === 'noted_in_file' ? (row.objection ?? '') : undefined
  const endsConsent = leftOut !== undefined && consent.status === 'confirmed'
  const addressConsent: AddressConsent = {
    status: endsConsent ? undefined : (newConsent?.status ?? consent.status),
    // An operator approves or rejects each import. If several imports brought the consent, one approved import is
    // enough, so store the ids of all, as in "i1 i2".
    importId: newConsent?.status === 'confirmed' && !hadConsent ? importIds.join(' ') : consent.importId,
    blocked: isBlocked || consent.blocked,
  }
  const emailConsent = { ...addressConsent, ...newConsent, importId: addressConsent.importId, leftOut }
  const changesConsent = (stored: Conversation['emailConsent']) =>
    newConsent?.status === 'confirmed'
      ? !hadConsent || stored.status !== 'confirmed'
      : newConsent?.status !== stored.status

  const writes = contacts.flatMap((contact) => {
    const changes = [
      ...buildUnconfirmedDataRemoval(contact),
      // `isClaim`: this address was typed in a chat, and its owner has not confirmed it. Such a contact must not get
      // the owner's data.
      ...(contact.isClaim ? [] : findMissingData(omitUnconfirmedData(contact), person)),
    ]
    const stored = contact.emailConsent
    if (newConsent && changesConsent(stored)) {
      // `mayRefuse`: the person may have refused e-mails in a chat. Consent from an import doesn't settle that.
      const mayRefuse = newConsent.status === 'confirmed' ? stored.mayRefuse : undefined
      changes.push({ path: ['emailConsent'], value: { ...emailConsent, mayRefuse } })
    } else if (endsConsent && stored.status === 'confirmed') changes.push(...REMOVE_CONSENT)
    else if (isBlocked && !stored.blocked) changes.push({ path: ['emailConsent', 'blocked'], value: true })
    if (leftOut !== undefined && stored.leftOut !== leftOut)
      changes.push({ path: ['emailConsent', 'leftOut'], value: leftOut })
    return changes.length > 0 ? patchRecord(recordPath(workspace, 'conversations', contact.id), changes) : []
  })
  const leftOutAt = leftOut === undefined ? consent.leftOutAt : at
  // `patchFields` also removes the status if it is undefined, while `mergeRecord` would keep it.
  if (leftOutAt && !newConsent) {
    writes.push(patchFields(addressConsentPath(workspace, email), { ...addressConsent, leftOutAt }))
  } else if (
    addressConsent.status !== consent.status ||
    addressConsent.importId !== consent.importId ||
    addressConsent.blocked !== consent.blocked
  ) {
    writes.push(mergeRecord(addressConsentPath(workspace, email), { ...addressConsent }))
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
const hasReviewedConsent = ({ status, importId }: AddressConsent) => status === 'confirmed' && !importId

export const addsConsent = (row: ImportedRow, { consent }: KnownAddress): boolean =>
  row.consent === 'confirmed' && !hasReviewedConsent(consent)

const REMOVE_CONSENT = ['status', 'at', 'attestedBy', 'importId', 'evidence'].map((name) => ({
  path: ['emailConsent', name],
  value: undefined,
}))

function buildConsent({ row, reason, at, importId }: ImportedPerson) {
  const origin = { importId, evidence: evidenceOf(row) }
  if (row.consent === 'unsubscribed' && reason) return { status: row.consent, at, ...origin }
  if (row.consent !== 'confirmed' || reason) return undefined
  return { status: row.consent, at: new Date(row.confirmedAt ?? at), ...origin }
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
