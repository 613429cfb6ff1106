/*
 * Turns the parsed rows of a contact list into rows ready for import, each with a consent, a
 * reason if there is none, and the evidence behind it. A first pass reads the rows, skips those
 * without a usable address of their own and builds a draft for each distinct address. A second
 * pass over those drafts decides consent, once all opt-outs and duplicate rows are known. The
 * drafts are shared: the same objects sit in the returned `rows` and in the `people` map, so what
 * the second pass sets shows up in the result.
 */
import { DAY_MS } from '../../durations.ts'
import { truncate } from '../../truncate.ts'
import { mailboxKeyOfNormalized, normalizeEmail } from '../emailAddress.ts'
import { emailCell, importBirthday, importPhone, isCertainlyDayFirst, typedFieldValue } from './cells.ts'
import { hasSingleLetterAnswers } from './consentWords.ts'
import { type ImportRowValues, readRow } from './importRow.ts'
import {
  CONSENT_BY_STATUS,
  type ImportedConsent,
  type ImportedStatus,
  strongestStatus,
  WHOLE_FILE_STATUSES,
  type WholeFileStatus,
} from './importStatus.ts'
import { BUILTIN_FIELD_KEYS, type ImportField } from './importTargets.ts'

/**
 * Measured back from `now` to the later of the sign-up and the opt-in.
 */
const CONSENT_MAX_AGE_MS = 730 * DAY_MS

const NAME_LENGTH = 100
const FILE_NAME_LENGTH = 120

type ImportSkip = 'no_email' | 'invalid' | 'duplicate'

type NoConsentReason =
  'pending_in_file' | 'unknown_status' | 'unsubscribed_in_file' | 'too_old' | 'no_signup_date'

interface ImportEvidence {
  from: string
  file: string | null
  platform: string | null
  /**
   * Starts as the status of the address's first row and is overwritten with the strictest one in
   * the second pass.
   */
  fileStatus: ImportedStatus
  how: string | null
  /** Number of the data row, starting at 1. */
  row: number
  signupAt: number | null
  signupIp: string | null
  optinAt: number | null
  optinIp: string | null
  /** The person counts as subscribed without a sign-up date, because the owner has vouched for such people. */
  spotChecked: true | null
}

interface SkippedRow {
  /** Index of the data row, starting at 0. */
  i: number
  email: string | null
  skip: ImportSkip
}

export interface ImportedRow {
  i: number
  email: string
  skip: null
  /** The same for different spellings of one mailbox, such as `ida@…` and `ida+1@…`. */
  box: string
  status: ImportedStatus
  consent: ImportedConsent
  /** Set only if `consent` is `none`. */
  why: NoConsentReason | null
  /**
   * True if at least one of the sign-up and opt-in dates could be read.
   */
  hasTime: boolean
  fields: Record<string, string | number | boolean>
  tags: string[]
  name: string | null
  evidence: ImportEvidence
  /**
   * Prefers the sign-up date, while `confirmedAt` prefers the opt-in date. Each falls back to the
   * other, so both are null or neither is.
   */
  joinedAt: number | null
  confirmedAt: number | null
}

export type ImportRow = SkippedRow | ImportedRow

const NO_COUNTS = {
  total: 0,
  noEmail: 0,
  invalid: 0,
  duplicate: 0,
  valid: 0,
  subscribed: 0,
  unsubscribed: 0,
  cleaned: 0,
  pending: 0,
  unknown: 0,
  withTime: 0,
  noTime: 0,
  old: 0,
  tooOld: 0,
  unsubscribedInFile: 0,
}

export type ImportCounts = typeof NO_COUNTS

export interface ImportSource {
  rows: readonly (readonly string[])[]
  headers?: readonly string[]
  mapping: readonly string[]
  /**
   * Keyed by column index, the same positions as in `mapping`.
   */
  fields?: ReadonlyMap<number, ImportField>
  source?: string
  fileName?: string
  /** The tool that the contacts come from, such as `mailchimp`. */
  platform?: string | null
  wholeFile?: WholeFileStatus
  /** When the owner last e-mailed these people: one of `LAST_EMAILED_ANSWERS`. */
  lastEmailed?: string | null
  /** People without a sign-up date can count as subscribed too, because the owner vouches for them. */
  spotChecked?: boolean
  /** How these people signed up: one of `SIGNUP_HOW_ANSWERS`. */
  how?: string | null
  now?: number
}

/**
 * Each row ends up in exactly one of four counters, so `total` equals `noEmail` + `invalid` +
 * `duplicate` + `valid`. The returned rows keep the order and number of the source rows, including
 * skipped ones.
 */
export function buildImport(source: ImportSource): { rows: ImportRow[]; counts: ImportCounts } {
  const { mapping, headers = [], wholeFile = 'columns', now = Date.now() } = source
  // Null means that no status applies to the file as a whole, which is also the result for a value
  // outside `WHOLE_FILE_STATUSES`.
  const fileStatus = wholeFile !== 'columns' && WHOLE_FILE_STATUSES.includes(wholeFile) ? wholeFile : null
  const file = truncate(source.fileName ?? '', FILE_NAME_LENGTH) || null
  const counts = { ...NO_COUNTS, total: source.rows.length }
  /**
   * The first row of each address. If other rows have the same address, the strictest status counts: "unsubscribed"
   * beats "subscribed".
   */
  const people = new Map<string, ImportedRow>()
  // Holds mailbox keys instead of addresses, so an opt-out for `ida+1@…` also withdraws the
  // consent of `ida@…`.
  const unsubscribedBoxes = new Set<string>()

  // Date order and single-letter answers depend on whole columns, so they are settled before the
  // first row is read.
  const reading = { headers, ...analyzeColumns(source), now }
  const rows = source.rows.map((cells, i): ImportRow => {
    const values = readRow(cells, mapping, reading)
    const email = normalizeEmail(emailCell(values.rawEmail))
    if (!email) {
      // The raw cell tells the two cases apart: text that isn't an address is invalid, an empty
      // cell is a missing address.
      counts[values.rawEmail ? 'invalid' : 'noEmail']++
      return { i, email, skip: values.rawEmail ? 'invalid' : 'no_email' }
    }
    // A row that states no status counts as subscribed, unless the status of the whole file is
    // stricter.
    const status = strongestStatus([fileStatus, values.status ?? 'subscribed']) as ImportedStatus
    const box = mailboxKeyOfNormalized(email)
    // Must come before the check for duplicates, which returns early. Otherwise an opt-out in a
    // repeated row would be lost.
    if (CONSENT_BY_STATUS[status] === 'unsubscribed') unsubscribedBoxes.add(box)
    const first = people.get(email)
    if (first) {
      // Only the status of a repeated row is kept. Its names, tags, dates and other fields are
      // dropped in favour of the first row.
      first.status = strongestStatus([first.status, status]) as ImportedStatus
      counts.duplicate++
      return { i, email, skip: 'duplicate' }
    }
    const row = buildRow(source, i, { email, box, status, values, file })
    people.set(email, row)
    return row
  })

  // Counts as well as decides, so it must run just once per person. The order matters: an opt-out
  // wins over everything, then a missing date, then age. Someone who signed up 800 days ago counts
  // as `old`, but loses consent as `too_old` only if `lastEmailed` is `over_12m` or `never`.
  function countReasonWithoutConsent({ box, hasTime, evidence }: ImportedRow): NoConsentReason | null {
    if (unsubscribedBoxes.has(box)) {
      counts.unsubscribedInFile++
      return 'unsubscribed_in_file'
    }
    if (!hasTime) {
      counts.noTime++
      return source.spotChecked ? null : 'no_signup_date'
    }
    counts.withTime++
    // The later date decides, so a recent opt-in makes up for an old sign-up. At least one date is
    // set here, and the 0 merely stands in for the other.
    if (Math.max(evidence.signupAt ?? 0, evidence.optinAt ?? 0) >= now - CONSENT_MAX_AGE_MS) return null
    counts.old++
    if (source.lastEmailed !== 'over_12m' && source.lastEmailed !== 'never') return null
    counts.tooOld++
    return 'too_old'
  }

  // Consent is decided after all rows are read, because a later row can hold an opt-out for an earlier one.
  for (const row of people.values()) {
    const { status, evidence } = row
    const consent = CONSENT_BY_STATUS[status]
    counts.valid++
    counts[COUNTER_BY_STATUS[status]]++
    // Only people whose status gives confirmed consent reach the function, so `withTime`, `noTime`
    // and `unsubscribedInFile` leave out everyone else.
    row.why = consent === 'confirmed' ? countReasonWithoutConsent(row) : (REASON_BY_STATUS[status] ?? null)
    row.consent = row.why ? 'none' : consent
    evidence.fileStatus = status
    // Set only where consent stands without a date. `|| null` turns false into null, as the type
    // demands.
    evidence.spotChecked = (row.consent === 'confirmed' && !row.hasTime) || null
  }
  return { rows, counts }
}

/** Finds what a cell alone doesn't show. For example, "3/4/2024" is 3 April if another date is "14/3/2024". */
function analyzeColumns({ rows, mapping, fields }: ImportSource) {
  const columnsWith = (isMeant: (target: string, column: number) => boolean) =>
    mapping.flatMap((target, column) => (isMeant(target, column) ? column : []))
  // Returns the whole group if any date in it can only start with the day, and otherwise nothing.
  const selectDayFirst = (columns: number[]) =>
    rows.some((cells) => columns.some((column) => isCertainlyDayFirst(cells[column]))) ? columns : []
  // Consent dates and custom date fields are judged apart: "31/12/2024" in a custom field doesn't
  // change how a sign-up of "3/4/2024" is read.
  const consentDates = columnsWith((target) => target === 'optin_at' || target === 'signup_at')
  const fieldDates = columnsWith((_, column) => fields?.get(column)?.type === 'date')
  const letters = columnsWith(
    (target, column) => target === 'status' && hasSingleLetterAnswers(rows.map((cells) => cells[column])),
  )
  return {
    dayFirstColumns: new Set([...selectDayFirst(consentDates), ...selectDayFirst(fieldDates)]),
    letterColumns: new Set(letters),
  }
}

interface RowParts {
  email: string
  box: string
  status: ImportedStatus
  values: ImportRowValues
  file: string | null
}

/** Builds a row without its consent, which also depends on other rows. */
function buildRow(
  source: ImportSource,
  i: number,
  { email, box, status, values, file }: RowParts,
): ImportedRow {
  const { signupAt, signupIp, optinAt, optinIp, tags } = values
  const { first, last } = splitName(values)
  return {
    i,
    email,
    skip: null,
    box,
    status,
    consent: 'none',
    why: null,
    hasTime: signupAt !== null || optinAt !== null,
    fields: buildFields(values, first, last, source),
    tags,
    name: truncate(first && last ? `${first} ${last}` : first || last || values.name, NAME_LENGTH) || null,
    evidence: {
      from: source.source ?? 'csv',
      file,
      platform: source.platform ?? null,
      fileStatus: status,
      how: source.how ?? null,
      row: i + 1,
      signupAt,
      signupIp,
      optinAt,
      optinIp,
      spotChecked: null,
    },
    joinedAt: signupAt ?? optinAt,
    confirmedAt: optinAt ?? signupAt,
  }
}

const COUNTER_BY_STATUS = {
  subscribed: 'subscribed',
  unsubscribed: 'unsubscribed',
  complained: 'unsubscribed',
  bounced: 'cleaned',
  pending: 'pending',
  unknown: 'unknown',
} as const satisfies Record<ImportedStatus, keyof ImportCounts>

/**
 * A status without an entry, such as `unsubscribed`, gives no reason, and the person keeps the
 * consent that belongs to the status.
 */
const REASON_BY_STATUS: Partial<Record<ImportedStatus, NoConsentReason>> = {
  pending: 'pending_in_file',
  unknown: 'unknown_status',
}

/**
 * Separate name columns win if either is filled. Otherwise the first word of the full name is the
 * first name and the rest the last name: "Ida Maria Ek" gives "Ida" and "Maria Ek".
 */
function splitName({ first_name, last_name, name }: ImportRowValues): { first: string; last: string } {
  if (first_name || last_name) return { first: first_name, last: last_name }
  const [first = '', ...others] = name.split(/\s+/).filter(Boolean)
  return { first, last: others.join(' ') }
}

function buildFields(
  values: ImportRowValues,
  first: string,
  last: string,
  { fields, platform = null }: ImportSource,
): ImportedRow['fields'] {
  const result: ImportedRow['fields'] = {}
  if (first) result.first_name = truncate(first, NAME_LENGTH)
  if (last) result.last_name = truncate(last, NAME_LENGTH)
  const phone = importPhone(values.phone)
  if (phone) result.phone = phone
  const birthday = importBirthday(values.birthday, platform)
  if (birthday) result.birthday = birthday
  // Leaves out only undefined, so false and 0 are stored. Built-in keys are refused here, so a
  // custom column can't replace the phone number or names set above. If two columns share a key,
  // the later one with a value wins.
  fields?.forEach(({ key, type }, column) => {
    const value = typedFieldValue(type, values.custom[column])
    if (key && value !== undefined && !BUILTIN_FIELD_KEYS.includes(key)) result[key] = value
  })
  return result
}
