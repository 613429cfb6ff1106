/*
 * Turns a Mailchimp list into the table that a CSV import works with. The columns are derived from
 * the members, the resulting cells go through buildImport, and the rows come back in batches, each
 * person with what is already known about the address and a reason not to subscribe. Headers,
 * mapping and rows are computed when the list is opened; people are matched only while batches()
 * is being iterated.
 */
import type { MailchimpAudience } from '../../../../shared/apps/mailchimp.ts'
import { buildImport, type ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import { isIpAddress } from '../../../../shared/inbox/contactImport/cells.ts'
import { isSensitiveHeader } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import type { SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportTarget } from '../../../../shared/inbox/contactImport/importTargets.ts'
import { IMPORT_LIMITS } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import { ADDED_BY_HAND, type MailchimpMember } from '../../../platforms/mailchimp/createSamplePeople.ts'
import { type Call, refuseWith } from '../../call.ts'
import type { KnownAddress } from '../../inbox/addressConsent.ts'
import { findImportedPerson } from '../../inbox/contactImport/findImportedPerson.ts'
import { findNoConsentReason } from '../../inbox/contactImport/findNoConsentReason.ts'
import { type ColumnField, resolveColumnFields } from '../../inbox/contactImport/importFields.ts'
import { REFUSALS } from '../refusals.ts'
import { STANDARD_LIST_FIELDS } from './buildMemberFields.ts'
import { requireAccount } from './connection.ts'

export interface ListPerson {
  row: ImportedRow
  member: MailchimpMember
  known: KnownAddress
  /** Why the import doesn't subscribe the person to e-mails. Undefined if it does. */
  reason: SkippedReason | undefined
}

/**
 * The people and the two counts add up to the number of rows in the batch.
 */
interface ListBatch {
  people: ListPerson[]
  invalid: number
  duplicate: number
}

/** A Mailchimp list, converted to the format of a CSV import. */
export interface OpenList {
  /**
   * Has the same order and length as the mapping: the target at an index belongs to the header at
   * that index.
   */
  headers: string[]
  mapping: ImportTarget[]
  /** The columns that are imported into custom fields. */
  fields: ColumnField[]
  /**
   * Works lazily, and each call starts again at the first row.
   */
  batches(): Iterable<ListBatch>
}

interface Column {
  header: string
  target: ImportTarget
  cellOf(member: MailchimpMember): string
}

const phoneOf = ({ fields }: MailchimpMember) => fields.Phone ?? ''

/** In some lists, the phone field contains the person's IP address. */
export const hasIpForPhone = (member: MailchimpMember): boolean => isIpAddress(phoneOf(member))

export const isAddedByHand = ({ source }: MailchimpMember): boolean => source === ADDED_BY_HAND

/**
 * These columns exist for every list, even if all their cells are empty. A missing value becomes
 * an empty cell.
 */
const FIXED_COLUMNS: Column[] = [
  { header: 'Email Address', target: 'email', cellOf: ({ email }) => email },
  { header: 'Status', target: 'status', cellOf: ({ status }) => status },
  { header: 'Tags', target: 'tags', cellOf: ({ tags }) => tags.join(',') },
  { header: 'Signup Time', target: 'signup_at', cellOf: ({ signedUpAt }) => signedUpAt?.toISOString() ?? '' },
  {
    header: 'Signup IP',
    target: 'signup_ip',
    // The recorded sign-up IP wins. The phone field is used only if there is none and the field
    // really holds an IP address; an ordinary phone number gives an empty cell.
    cellOf: (member) => member.signupIp ?? (hasIpForPhone(member) ? phoneOf(member) : ''),
  },
]

/**
 * A field becomes a column if at least one member has a value in it, in order of first appearance.
 * Members with { Phone: '1', City: '' } and { Birthday: 'x', Phone: '2' } give Phone and Birthday,
 * but not City. Sensitive fields are dropped here, so their values never reach the import.
 * Object.hasOwn keeps a field named like an inherited property, such as "constructor", from being
 * taken for a standard one.
 */
function buildFieldColumns(members: readonly MailchimpMember[]): Column[] {
  const filled = members.flatMap(({ fields }) => Object.keys(fields).filter((name) => fields[name]))
  return [...new Set(filled)]
    .filter((name) => !isSensitiveHeader(name))
    .map((header) => ({
      header,
      target: Object.hasOwn(STANDARD_LIST_FIELDS, header)
        ? STANDARD_LIST_FIELDS[header as keyof typeof STANDARD_LIST_FIELDS]
        : 'new',
      cellOf: ({ fields }) => fields[header] ?? '',
    }))
}

/**
 * Skipped rows count too: 250 rows give batches of 100, 100 and 50.
 */
const BATCH_SIZE = 100

export function openMailchimpList(call: Call, workspace: string, { id, name }: MailchimpAudience): OpenList {
  const members = requireAccount(call, workspace).listMembers(id)
  if (members.length === 0) refuseWith(call, REFUSALS, 'listEmpty')
  // A list with exactly maxRows members is still accepted.
  if (members.length > IMPORT_LIMITS.maxRows) refuseWith(call, REFUSALS, 'listTooLong')
  // Headers, mapping and cells are all derived from this array, so its order keeps them aligned.
  const columns = [...FIXED_COLUMNS, ...buildFieldColumns(members)]
  const headers = columns.map(({ header }) => header)
  const mapping = columns.map(({ target }) => target)
  const fields = resolveColumnFields(call.records, workspace, headers, mapping)
  const { rows } = buildImport({
    headers,
    rows: members.map((member) => columns.map(({ cellOf }) => cellOf(member))),
    mapping,
    fields: new Map(fields.map((field) => [field.column, field])),
    source: 'mailchimp',
    platform: 'mailchimp',
    fileName: name,
    // Accepts people without a sign-up date. That is safe, because the owner has to confirm first that everybody on
    // the list asked for e-mails.
    spotChecked: true,
    now: call.clock.now(),
  })
  const toPerson = (row: ImportedRow): ListPerson => {
    // The rows were built from the members one to one and in the same order, so the row's index
    // also finds its member.
    const member = members[row.i] as MailchimpMember
    const known = findImportedPerson(call, workspace, row, call.clock.now())
    row.evidence.how = member.source
    return { row, member, known, reason: findNoConsentReason(row, known) }
  }
  function* batches(): Iterable<ListBatch> {
    for (let from = 0; from < rows.length; from += BATCH_SIZE) {
      const batch = rows.slice(from, from + BATCH_SIZE)
      const people = batch.filter((row) => row.skip === null).map(toPerson)
      const duplicate = batch.filter(({ skip }) => skip === 'duplicate').length
      // Rows skipped for a reason other than being a duplicate count as invalid: 100 rows with 90
      // people and 4 duplicates leave 6.
      yield { people, duplicate, invalid: batch.length - people.length - duplicate }
    }
  }
  return { headers, mapping, fields, batches }
}
