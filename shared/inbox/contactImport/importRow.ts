import { truncate } from '../../truncate.ts'
import { toText } from '../emailAddress.ts'
import { isIpAddress, markDayFirst, parseImportDate, splitTags } from './cells.ts'
import { headerKey } from './headerKey.ts'
import {
  blocklistWord,
  type ImportedStatus,
  parseConsentAnswer,
  statusWord,
  strongestStatus,
} from './importStatus.ts'

export interface ImportRowValues {
  rawEmail: string
  first_name: string
  last_name: string
  name: string
  birthday: string
  phone: string
  tags: string[]
  /** Null if the file has no `status` column and no other cell of the row speaks against e-mails. */
  status: ImportedStatus | null
  optinAt: number | null
  signupAt: number | null
  optinIp: string | null
  signupIp: string | null
  /** Cells for custom contact fields, by column. */
  custom: Record<number, string>
}

interface ReadOptions {
  headers: readonly string[]
  /** Columns in which "3/12/2024" is 3 December. */
  dayFirstColumns?: ReadonlySet<number>
  /** Columns in which "S" (sim) and "O" (oui) mean yes. */
  letterColumns?: ReadonlySet<number>
  now: number
}

const STATUS_OF_ANSWER = { yes: 'subscribed', no: 'unsubscribed' } as const

/** Headers of `blocklist` columns in which a mark means "bounced", not "unsubscribed". */
const BOUNCE_HEADER =
  /bounc|clean|suppress|blocklist|blacklist|undeliver|studsa|sparrad|unzustellbar|gesperrt|injoignable|bloque/

const VALUE_LENGTH = 200
const CUSTOM_LENGTH = 500

/** The apostrophe that exports put before a value that a spreadsheet would change, such as "+46 70". */
const FORMULA_GUARD = /^'(?=[+\-\d])/

export function readRow(
  cells: readonly string[],
  mapping: readonly string[],
  { headers, dayFirstColumns, letterColumns, now }: ReadOptions,
): ImportRowValues {
  const values: ImportRowValues = {
    rawEmail: '',
    first_name: '',
    last_name: '',
    name: '',
    birthday: '',
    phone: '',
    tags: [],
    status: null,
    optinAt: null,
    signupAt: null,
    optinIp: null,
    signupIp: null,
    custom: {},
  }
  for (let column = 0; column < mapping.length; column++) {
    const target = mapping[column]
    if (!target || target === 'ignore') continue
    const rawText = toText(cells[column]).trim()
    const text = rawText.startsWith("'") ? rawText.replace(FORMULA_GUARD, '') : rawText
    const cell = dayFirstColumns?.has(column) ? markDayFirst(text) : text
    switch (target) {
      case 'email':
        values.rawEmail = cell
        break
      case 'first_name':
      case 'last_name':
      case 'name':
      case 'birthday':
      case 'phone':
        values[target] = truncate(cell, VALUE_LENGTH)
        break
      case 'tags':
        values.tags = splitTags(cell, values.tags)
        break
      case 'status': {
        const word = statusWord(letterColumns?.has(column) && /^[so]$/i.test(cell) ? 'yes' : cell)
        const isKnown = word !== 'unknown' && word !== 'empty'
        const answer = isKnown ? undefined : parseConsentAnswer(cell)
        applyStatus(values, isKnown ? word : answer ? STATUS_OF_ANSWER[answer] : 'unknown')
        break
      }
      case 'blocklist': {
        if (blocklistWord(cell) === 'clear') break
        applyStatus(values, BOUNCE_HEADER.test(headerKey(headers[column])) ? 'bounced' : 'unsubscribed')
        break
      }
      case 'optin_at':
        applyDate(values, 'optinAt', cell, now)
        break
      case 'signup_at':
        applyDate(values, 'signupAt', cell, now)
        break
      case 'optin_ip':
        if (isIpAddress(cell)) values.optinIp = cell
        break
      case 'signup_ip':
        if (isIpAddress(cell)) values.signupIp = cell
        break
      default:
        if (cell) values.custom[column] = truncate(cell, CUSTOM_LENGTH)
    }
  }
  return values
}

function applyStatus(values: ImportRowValues, status: ImportedStatus): void {
  values.status = strongestStatus([values.status, status])
}

/** A word such as "no" or "never" in place of a date counts as the status `unknown`, which is no consent. */
function applyDate(values: ImportRowValues, name: 'optinAt' | 'signupAt', cell: string, now: number): void {
  const time = parseImportDate(cell, now)
  const earlier = values[name]
  if (time !== null) values[name] = earlier === null ? time : Math.min(earlier, time)
  else if (cell && !/\d/.test(cell) && parseConsentAnswer(cell) !== 'yes') applyStatus(values, 'unknown')
}
