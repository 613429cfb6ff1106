import { normalizeEmail, toText } from '../emailAddress.ts'
import { STANDARD_FIELDS } from '../standardFields.ts'
import { emailCell, importPhone, parseImportDate } from './cells.ts'
import { guessTarget, looksLikeName } from './guessTarget.ts'
import { hasOptOut, mayBeAboutEmailConsent } from './hasOptOut.ts'
import { headerKey, toPlainLowerCase } from './headerKey.ts'
import {
  BUILTIN_FIELD_KEYS,
  fieldOfTarget,
  type ImportTarget,
  isValidTarget,
  SINGLE_TARGETS,
} from './importTargets.ts'
import { exportColumnOfField, isOwnColumn, OWN_COLUMNS } from './ownExport.ts'

/** Searched in the result of `headerKey`, which has no blanks between words. */
const SENSITIVE_HEADER_PATTERN =
  /password|passwd|losenord|personnummer|socialsecurity|creditcard|cardnumber|cvv|iban|diagnos|passwort|kennwort|motdepasse|contrasena|kreditkarte|kartennummer|cartebancaire|cartedecredit|tarjetadecredito|cartaodecredito|ausweisnummer|sozialversicherung|securitesociale|seguridadsocial/

/**
 * Matched as whole words only: "senha" is Portuguese for "password", but "desenhar", which contains it, is harmless.
 */
const SENSITIVE_WORD_PATTERN = /(?<![a-z])(?:senha|cpf|dni|nif|nie)(?![a-z])/

/**
 * "Health tips by email" is about consent and not sensitive. Neither is "Fitness newsletter", which contains "ssn"
 * without its space.
 */
const isSensitiveUnlessAboutMails = (header: unknown) =>
  /ssn|health/.test(headerKey(header)) && !/newsletter|nyhetsbrev|mail|marketing/.test(headerKey(header))

export const isSensitiveHeader = (header: unknown): boolean =>
  SENSITIVE_HEADER_PATTERN.test(headerKey(header)) ||
  SENSITIVE_WORD_PATTERN.test(toPlainLowerCase(header)) ||
  isSensitiveUnlessAboutMails(header)

type Rows = readonly (readonly string[])[]

interface NamedField {
  key: string
  label: string
}

export function autoMapColumns(
  headers: readonly string[] = [],
  fieldDefinitions: readonly NamedField[] = [],
  sampleRows: Rows = [],
  now = Date.now(),
): ImportTarget[] {
  const tool = detectSource(headers)
  if (tool === 'brindlemark') return mapOwnExport(headers, fieldDefinitions)
  const mapping = headers.map((): ImportTarget => 'ignore')
  const isFree = (column: number) => mapping[column] === 'ignore' && !isSensitiveHeader(headers[column])
  const winners = new Map<ImportTarget, { column: number; rank: number }>()
  const fieldKeyByName = new Map(
    fieldDefinitions.flatMap(({ key, label }) =>
      [headerKey(key), headerKey(label)].map((name) => [name, key]),
    ),
  )
  // `headerKey` returns '' for a label in Greek letters, for example. An empty header must not match that field.
  fieldKeyByName.delete('')

  headers.forEach((header, column) => {
    if (!isFree(column)) return
    const found = guessTarget(
      header,
      (isOfKind) => shareOf(sampleRows, column, isOfKind),
      (cell) => parseImportDate(cell, now) !== null,
    )
    // `isFromOwnList`: a header from a list that the business keeps itself, such as "Kund" (customer) for names. If the
    // workspace has a contact field with this label, the column belongs to that field.
    if (!found || (found.isFromOwnList && fieldKeyByName.has(headerKey(header)))) return
    const { target, rank } = found
    // "Status" may also be that of a membership: "Active", "Frozen", "Cancelled". So if no cell is about e-mails, the
    // column is not used as the e-mail status.
    const mayBeMembership = target === 'status' && !tool && !mayBeAboutEmailConsent(header)
    if (
      mayBeMembership &&
      shareOf(sampleRows, column, (cell) => !mayBeAboutEmailConsent(cell) && !hasOptOut(cell)) === 1
    )
      return
    if (!isSingle(target)) mapping[column] = target
    else if (rank < (winners.get(target)?.rank ?? Number.POSITIVE_INFINITY)) {
      winners.set(target, { column, rank })
    }
  })
  // In Portuguese, "Nome" beside "Sobrenome" (surname) is the first name. In German, "Name" beside "Vorname" (first
  // name) is the last name.
  const [fullName, first, last] = (['name', 'first_name', 'last_name'] as const).map((part) =>
    winners.get(part),
  )
  const otherPart = last
    ? !first && 'first_name'
    : headerKey(headers[first?.column ?? -1]) === 'vorname' && 'last_name'
  if (fullName && otherPart) {
    winners.delete('name')
    winners.set(otherPart, fullName)
  }
  for (const [target, { column }] of winners) mapping[column] = target

  const guessByCells = (target: ImportTarget, isOfKind: (cell: string) => boolean) => {
    let best = { column: -1, share: 0.5 }
    headers.forEach((_, column) => {
      if (!isFree(column)) return
      const share = shareOf(sampleRows, column, isOfKind)
      if (share > best.share) best = { column, share }
    })
    if (best.column >= 0) mapping[best.column] = target
  }
  if (!mapping.includes('email')) guessByCells('email', (cell) => normalizeEmail(emailCell(cell)) !== null)
  if (!headers.some(Boolean)) {
    guessByCells('name', looksLikeName)
    guessByCells('phone', (cell) => importPhone(cell) !== null)
  }

  const usedKeys = new Set(BUILTIN_FIELD_KEYS)
  headers.forEach((header, column) => {
    const key = isFree(column) && fieldKeyByName.get(headerKey(header))
    if (!key || usedKeys.has(key)) return
    usedKeys.add(key)
    mapping[column] = `field:${key}`
  })
  return mapping
}

function mapOwnExport(headers: readonly string[], fieldDefinitions: readonly NamedField[]): ImportTarget[] {
  const fields = new Map(fieldDefinitions.map(({ key }) => [exportColumnOfField(key), key]))
  return headers.map((header): ImportTarget => {
    if (isOwnColumn(header)) return OWN_COLUMNS[header]
    if (isSensitiveHeader(header)) return 'ignore'
    const standard = STANDARD_FIELDS.find((key) => key === header)
    const key = fields.get(header)
    return standard ?? (key ? `field:${key}` : 'ignore')
  })
}

function shareOf(rows: Rows, column: number, isOfKind: (cell: string) => boolean): number {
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
  ['brindlemark', 'lastmessageat optout engagement'],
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
    if (!target || target === 'ignore') continue
    if (!isValidTarget(target)) return `target:${column}`
    if (isSensitiveHeader(headers[column])) return `sensitive:${column}`
    if (!isSingle(target) && fieldOfTarget(target) === undefined) continue
    if (usedTargets.has(target)) return target === 'email' ? 'two_email' : `twice:${target}`
    usedTargets.add(target)
  }
  return usedTargets.has('email') ? null : 'no_email'
}

/**
 * Some tools export one file for each status, so the file's name may tell the status of everybody in it. `unclear`: the
 * name sounds like an opt-out, and a member has to say who is in the file. Null if the name tells nothing.
 */
export function statusFromFileName(name: unknown): 'unsubscribed' | 'bounced' | 'pending' | 'unclear' | null {
  const text = toText(name).toLowerCase()
  if (text.includes('unsubscri')) return 'unsubscribed'
  if (/cleaned|bounced|blocklist|blacklist/.test(text)) return 'bounced'
  if (/non.?subscribed|unconfirmed|pending/.test(text)) return 'pending'
  return hasOptOut(text.replace(/\.\w+$/, '')) ? 'unclear' : null
}
