import type { ImportConsent } from '../../../shared/admin/itemText.ts'
import { type ContactImport, normalizeImport } from '../../../shared/inbox/contactImport/contactImport.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import {
  isRecord,
  parseDate,
  parseNonEmptyText,
  parseNumber,
  parseTextOrEmpty,
  type Stored,
  toList,
  toRecord,
} from '../../../shared/stored.ts'
import type { Services } from '../../services.ts'
import { findContactsByAddress } from '../inbox/addressConsent.ts'

export interface ReviewedImport {
  id: string
  list: string
  /** `csv` for a file, or the tool that the contacts came from, such as `mailchimp`. */
  from: string
  status: string
  at?: number
  decision?: 'approved' | 'rejected'
  decidedBy?: string
  /** How many contacts may get e-mails because of this import. */
  people: number
  total: number
  invalid: number
  /** Addresses that bounce or are blocked. */
  cleaned: number
  csv?: ImportConsent
}

/** The contact imports that an operator approves or rejects. Leaves out those without new recipients of e-mails. */
export const listReviewedImports = (services: Services, workspace: string): ReviewedImport[] =>
  services.records
    .list(collectionPath(workspace, 'imports'))
    // `movedAt`: a Mailchimp import has stored some contacts. They stay even if the import fails later, so it is listed
    // too.
    .filter(
      ({ status, movedAt }) => status === 'done' || status === 'partial' || (movedAt && status !== 'running'),
    )
    .flatMap((stored) => buildReviewedImport(services, stored) ?? [])
    .sort((a, b) => (b.at ?? 0) - (a.at ?? 0))

function buildReviewedImport(
  services: Services,
  stored: Stored & { id: string },
): ReviewedImport | undefined {
  const { id, listName, fileName, result, rows, counts, review, source } = normalizeImport(stored, stored.id)
  // Without a `result`, the number of contacts is unknown, so the import stays in the list.
  if (result.brought === 0 && isRecord(stored.result)) return undefined
  const { decision } = review
  const status = stored.status === 'failed' ? 'partial' : parseTextOrEmpty(stored.status)
  const processedRows = result.created + result.merged + result.failed
  return {
    id,
    list: listName || fileName || '',
    from: parseNonEmptyText(stored.from) ?? source ?? 'mailchimp',
    status,
    at: parseDate(stored.endedAt ?? stored.finishedAt ?? stored.startedAt)?.getTime(),
    decision: decision === 'waiting' ? undefined : decision,
    decidedBy: parseNonEmptyText(toRecord(stored.review).by),
    people: result.brought,
    total: rows ?? processedRows,
    invalid: counts?.invalid ?? 0,
    cleaned: counts?.cleaned ?? 0,
    csv: source && isRecord(stored.basis) ? readImportConsent(services, stored, counts) : undefined,
  }
}

function readImportConsent(
  services: Services,
  stored: Stored,
  counts: ContactImport['counts'],
): ImportConsent {
  const { how, howText, lastEmailed } = toRecord(stored.basis)
  const { subscribed = 0, noTime = 0 } = counts ?? {}
  return {
    how: parseNonEmptyText(how),
    howText: parseNonEmptyText(howText),
    lastEmailed: parseNonEmptyText(lastEmailed),
    withTime: Math.max(0, subscribed - noTime),
    noTime,
    leftOut: stored.leaveOut === true,
    records: toList(stored.records)
      .map(toRecord)
      // `text` says how a contact signed up. It is erased when the contact is deleted.
      .filter(({ text }) => text)
      // `note` is the path of the consent record of the contact's address.
      .map(({ row, text, note }) => ({
        row: parseNumber(row) ?? 0,
        email: note ? (findContactsByAddress(services, parseTextOrEmpty(note))[0]?.email ?? '') : '',
        text: parseTextOrEmpty(text),
      })),
  }
}
