import { DAY_MS } from '../../../../shared/durations.ts'
import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import {
  fieldsWrite,
  mergeRecord,
  newId,
  patchRecord,
  type RecordData,
  setRecord,
} from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import {
  type AddressNote,
  type KnownAddress,
  notePathOf,
  provenChanges,
  withoutUnproven,
} from '../addressConsent.ts'

/**
 * Imported contacts are dated back by two years and sorted as in their file. Lists show the latest contacts first, and
 * only a limited number, so thousands of new ones would otherwise hide the people who wrote recently.
 */
const QUIET_MS = 730 * DAY_MS

interface Arrival {
  workspace: string
  importId: string
  at: Date
  row: ImportedRow
  /** Why the person gets no e-mails; undefined if they do. */
  reason: SkippedReason | undefined
  /** Tag ids. */
  tags: string[]
}

/** Builds the writes for one imported person: updates every contact with the address, or creates one. */
export function personWrites(arrival: Arrival, { contacts, consent }: KnownAddress): Write[] {
  const { workspace, at, row, reason, tags } = arrival
  const { email, name, fields } = row
  const answer = answerIn(arrival)
  const isBlocked = row.consent === 'blocked'
  const hasYes = hasClearYes(consent)
  const imports = [...new Set([consent.importId, answer?.importId])].filter(Boolean)
  // A note such as "no newsletter" ends a consent, but does not unsubscribe the person for good.
  const leftOut = reason === 'noted_in_file' ? (row.objection ?? '') : undefined
  const endsYes = leftOut !== undefined && consent.status === 'confirmed'
  const standing: AddressNote = {
    status: endsYes ? undefined : (answer?.status ?? consent.status),
    // Every import that the consent came with: an operator has to approve only one of them. Older consent needs none.
    importId: answer?.status === 'confirmed' && !hasYes ? imports.join(' ') : consent.importId,
    blocked: isBlocked || consent.blocked,
  }
  const emailConsent = { ...standing, ...answer, importId: standing.importId, leftOut }
  const isNews = (held: Conversation['emailConsent']) =>
    answer?.status === 'confirmed' ? !hasYes || held.status !== 'confirmed' : answer?.status !== held.status

  const writes = contacts.flatMap((contact) => {
    // Removes data from unconfirmed sign-ups, which anybody can have sent.
    const changes = [
      ...provenChanges(contact),
      // A chat contact that has only typed this address must not get the data of its owner.
      ...(contact.isClaim ? [] : missingIn(withoutUnproven(contact), arrival)),
    ]
    const held = contact.emailConsent
    if (answer && isNews(held)) {
      // An imported yes does not settle whether the person has refused e-mails in a chat (`mayRefuse`).
      const mayRefuse = answer.status === 'confirmed' ? held.mayRefuse : undefined
      changes.push({ path: ['emailConsent'], value: { ...emailConsent, mayRefuse } })
    } else if (endsYes && held.status === 'confirmed') changes.push(...ENDED_YES)
    else if (isBlocked && !held.blocked) changes.push({ path: ['emailConsent', 'blocked'], value: true })
    if (leftOut !== undefined && held.leftOut !== leftOut)
      changes.push({ path: ['emailConsent', 'leftOut'], value: leftOut })
    return changes.length > 0 ? patchRecord(pathIn(workspace, 'conversations', contact.id), changes) : []
  })
  const leftOutAt = leftOut === undefined ? consent.leftOutAt : at
  if (leftOutAt && !answer) {
    writes.push(fieldsWrite(notePathOf(workspace, email), { ...standing, leftOutAt }))
  } else if (
    standing.status !== consent.status ||
    standing.importId !== consent.importId ||
    standing.blocked !== consent.blocked
  ) {
    writes.push(mergeRecord(notePathOf(workspace, email), { ...standing }))
  }
  if (contacts.some(({ isClaim }) => !isClaim)) return writes
  const contact = {
    platform: 'email',
    channelId: 'email',
    source: { type: 'import' },
    participant: name ? { name } : {},
    createdAt: at,
    updatedAt: new Date(at.getTime() - QUIET_MS - row.i),
    email,
    emailConsent,
    fields,
    tags,
  }
  return [...writes, setRecord(pathIn(workspace, 'conversations', newId()), contact)]
}

/** Consent that waits for no operator's review. */
const hasClearYes = ({ status, importId }: AddressNote) => status === 'confirmed' && !importId

/** Whether the person can get e-mails only because of this import. */
export const bringsYes = (row: ImportedRow, { consent }: KnownAddress): boolean =>
  row.consent === 'confirmed' && !hasClearYes(consent)

const ENDED_YES = ['status', 'at', 'attestedBy', 'importId', 'evidence'].map((name) => ({
  path: ['emailConsent', name],
  value: undefined,
}))

/** The consent or opt-out that the import adds, with its evidence. */
function answerIn({ row, reason, at, importId }: Arrival) {
  const proof = { importId, evidence: evidenceOf(row) }
  if (row.consent === 'unsubscribed' && reason) return { status: row.consent, at, ...proof }
  if (row.consent !== 'confirmed' || reason) return undefined
  return { status: row.consent, at: new Date(row.confirmedAt ?? at), ...proof }
}

/** Fills empty fields only: an import never overwrites what a contact already has. */
function missingIn(contact: Conversation, { row, tags }: Arrival): { path: string[]; value: unknown }[] {
  const changes = Object.entries(row.fields)
    .filter(([key]) => String(contact.fields[key] ?? '') === '')
    .map(([key, value]): { path: string[]; value: unknown } => ({ path: ['fields', key], value }))
  if (row.name && !contact.participant.name) changes.push({ path: ['participant', 'name'], value: row.name })
  const all = [...new Set([...contact.tags, ...tags])]
  if (all.length > contact.tags.length) changes.push({ path: ['tags'], value: all })
  return changes
}

const evidenceOf = ({ evidence }: ImportedRow): RecordData =>
  Object.fromEntries(Object.entries(evidence).filter(([, value]) => value !== null))
