/*
 * Decides which import target each column of a contact file goes to, and checks such a choice.
 * `autoMapColumns` works in passes: the headers first, then the sample cells for what the headers
 * left open, then the given field definitions. A pass takes only columns that are still `ignore`,
 * so an earlier pass beats a later one. `checkMapping` holds a finished mapping to the same rules
 * on sensitive headers and on targets that may occur only once. Recognising the exporting tool and
 * reading a status from the file's name are separate from this.
 */
import { normalizeEmail, toText } from '../emailAddress.ts'
import { emailCell, importPhone, parseImportDate } from './cells.ts'
import { guessTarget } from './guessTarget.ts'
import { headerKey } from './headerKey.ts'
import { statusWord } from './importStatus.ts'
import {
  BUILTIN_FIELD_KEYS,
  fieldOfTarget,
  type ImportTarget,
  isValidTarget,
  SINGLE_TARGETS,
} from './importTargets.ts'

/** Searched in the result of `headerKey`, which has no blanks between words. */
const SENSITIVE_HEADER_PATTERN =
  /password|passwd|losenord|personnummer|ssn|socialsecurity|creditcard|cardnumber|cvv|iban|health|diagnos/

export const isSensitiveHeader = (header: unknown): boolean =>
  SENSITIVE_HEADER_PATTERN.test(headerKey(header))

type Rows = readonly (readonly string[])[]

interface NamedField {
  key: string
  label: string
}

export function autoMapColumns(
  headers: readonly string[] = [],
  fieldDefinitions: readonly NamedField[] = [],
  sampleRows: Rows = [],
): ImportTarget[] {
  const mapping = headers.map((): ImportTarget => 'ignore')
  // Reads `mapping` at the moment of the call, so a column taken by one pass is closed to the
  // next. A sensitive column is never free and therefore stays `ignore` through all passes.
  const isFree = (column: number) => mapping[column] === 'ignore' && !isSensitiveHeader(headers[column])
  // The best column so far for each target that may occur once. It is written to `mapping` only
  // after the loop, because a later header may fit better: "Mail" has rank 3 and loses to a later
  // "Email" with rank 0.
  const winners = new Map<ImportTarget, { column: number; rank: number }>()
  const fieldKeyByName = new Map(
    fieldDefinitions.flatMap(({ key, label }) =>
      [headerKey(key), headerKey(label)].map((name) => [name, key]),
    ),
  )
  // `headerKey` returns '' for a label in Greek letters, for example. An empty header must not match that field.
  fieldKeyByName.delete('')

  const isDate = (cell: string) => parseImportDate(cell, Date.now()) !== null
  headers.forEach((header, column) => {
    const found = isFree(column) && guessTarget(header, () => shareOf(sampleRows, column, isDate) >= 0.5)
    if (!found) return
    const { target, rank } = found
    // Only a lower rank replaces a winner, so of two equally good headers the one further left is
    // kept.
    if (!isSingle(target)) mapping[column] = target
    else if (rank < (winners.get(target)?.rank ?? Number.POSITIVE_INFINITY)) {
      winners.set(target, { column, rank })
    }
  })
  for (const [target, { column }] of winners) mapping[column] = target

  const guessByCells = (target: ImportTarget, isOfKind: (cell: string) => boolean) => {
    // A column must have more than half of its filled cells of the kind: 2 of 4 is not enough, 3
    // of 4 is.
    let best = { column: -1, share: 0.5 }
    headers.forEach((_, column) => {
      if (!isFree(column)) return
      const share = shareOf(sampleRows, column, isOfKind)
      if (share > best.share) best = { column, share }
    })
    if (best.column >= 0) mapping[best.column] = target
  }
  if (!mapping.includes('email')) guessByCells('email', (cell) => normalizeEmail(emailCell(cell)) !== null)
  // Names and phone numbers are guessed only if no column has a header. The address column is
  // already taken by then, and a cell that `statusWord` knows does not count as a name.
  if (!headers.some(Boolean)) {
    guessByCells('name', (cell) => /^\p{L}[^\d@]*$/u.test(cell) && statusWord(cell) === 'unknown')
    guessByCells('phone', (cell) => importPhone(cell) !== null)
  }

  // Starting with the built-in keys keeps a field definition with the same key from being mapped
  // here. Each key is used once, so if one header has a field's key and another its label, the
  // first column gets it.
  const usedKeys = new Set(BUILTIN_FIELD_KEYS)
  headers.forEach((header, column) => {
    const key = isFree(column) && fieldKeyByName.get(headerKey(header))
    if (!key || usedKeys.has(key)) return
    usedKeys.add(key)
    mapping[column] = `field:${key}`
  })
  return mapping
}

function shareOf(rows: Rows, column: number, isOfKind: (cell: string) => boolean): number {
  // Empty and missing cells are dropped, so the share is that of the filled cells. A column
  // without any gives 0 instead of dividing by zero.
  const cells = rows.flatMap((row) => row[column]?.trim() || [])
  return cells.length > 0 ? cells.filter(isOfKind).length / cells.length : 0
}

const isSingle = (target: ImportTarget) => (SINGLE_TARGETS as readonly string[]).includes(target)

/**
 * The headers by which an export of each tool is recognised. The file must have all headers of a line. The first
 * matching line wins.
 */
const SOURCE_SIGNATURES = [
  ['mailchimp', 'emailaddress memberrating'],
  ['mailchimp', 'optintime confirmtime'],
  ['mailchimp', 'leid euid'],
  ['shopify', 'acceptsemailmarketing'],
  ['substack', 'emaildisabled createdat'],
  ['substack', 'activesubscription expiry'],
  ['beehiiv', 'status tier createdat'],
  ['beehiiv', 'unsubscribedat tier'],
  ['klaviyo', 'emailmarketingconsent'],
  ['klaviyo', 'emailsuppressions'],
  ['brevo', 'creationdate lastchanged'],
  ['brevo', 'emailblacklisted'],
] as const

type ExportingTool = (typeof SOURCE_SIGNATURES)[number][0]

export function detectSource(headers: readonly string[] = []): ExportingTool | null {
  const keys = new Set(headers.map(headerKey))
  const found = SOURCE_SIGNATURES.find(([, needed]) => needed.split(' ').every((key) => keys.has(key)))
  return found?.[0] ?? null
}

/**
 * The first problem of a mapping, such as `sensitive:2` for the column with index 2, `twice:phone` or `no_email`. Null
 * if there is none.
 */
export function checkMapping(
  headers: readonly string[] = [],
  mapping: readonly string[] = [],
): string | null {
  const usedTargets = new Set<string>()
  for (const [column, target] of mapping.entries()) {
    // Skipped before the check for sensitive headers, so that a sensitive column is accepted as
    // long as it is ignored.
    if (!target || target === 'ignore') continue
    if (!isValidTarget(target)) return `target:${column}`
    if (isSensitiveHeader(headers[column])) return `sensitive:${column}`
    // Targets that are neither single nor a custom field may be given to several columns.
    if (!isSingle(target) && fieldOfTarget(target) === undefined) continue
    if (usedTargets.has(target)) return target === 'email' ? 'two_email' : `twice:${target}`
    usedTargets.add(target)
  }
  return usedTargets.has('email') ? null : 'no_email'
}

/** Some tools export one file for each status, so the file's name may tell the status of everybody in it. */
export function statusFromFileName(name: unknown): 'unsubscribed' | 'bounced' | 'pending' | null {
  const text = toText(name).toLowerCase()
  // Tested in this order, the first match decides. "Non-subscribed.csv" does not contain
  // "unsubscri", so it gets as far as the last pattern and means `pending`. "Subscribed.csv"
  // matches nothing and gives null.
  if (text.includes('unsubscri')) return 'unsubscribed'
  if (/cleaned|bounced|blocklist|blacklist/.test(text)) return 'bounced'
  return /non.?subscribed|unconfirmed|pending/.test(text) ? 'pending' : null
}
