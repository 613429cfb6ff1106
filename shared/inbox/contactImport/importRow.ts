/*
 * Turns one data row into typed values, guided by a mapping that names a target for each column.
 * Each cell is trimmed, freed of a spreadsheet's apostrophe and marked if its dates begin with the
 * day, and then its target decides how it is stored. Columns that share a target add up for tags,
 * keep the strictest status and keep the earliest time. Nothing is rejected here: what can't be
 * read leaves a null, an empty text or the status `unknown`.
 */
import { truncate } from '../../truncate.ts'
import { toText } from '../emailAddress.ts'
import { isIpAddress, markDayFirst, parseImportDate, splitTags } from './cells.ts'
import { headerKey } from './headerKey.ts'
import { blocklistWord, type ImportedStatus, statusWord, strongestStatus } from './importStatus.ts'

export interface ImportRowValues {
  rawEmail: string
  first_name: string
  last_name: string
  name: string
  birthday: string
  phone: string
  tags: string[]
  /** Null if no column tells it. The person then counts as subscribed. */
  status: ImportedStatus | null
  optinAt: number | null
  signupAt: number | null
  /**
   * The last cell that holds a valid address, or null.
   */
  optinIp: string | null
  signupIp: string | null
  /** Cells for custom contact fields, by column. */
  custom: Record<number, string>
}

/**
 * `headers` and both sets use the same column indexes as `mapping`.
 */
interface ReadOptions {
  headers: readonly string[]
  /** Columns in which "3/12/2024" is 3 December. */
  dayFirstColumns?: ReadonlySet<number>
  /** Columns in which "S" (sim) and "O" (oui) mean yes. */
  letterColumns?: ReadonlySet<number>
  now: number
}

/** Headers of `blocklist` columns in which a mark means "unsubscribed". In others, it means "bounced". */
const UNSUBSCRIBED_HEADER =
  /unsub|optout|optedout|donotemail|disabled|avregistr|abgemeldet|desabonn|desinscri|baja|descadastr/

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
  // Runs over the mapping and not the cells, so a row that is too short reads as empty cells at
  // its end.
  for (let column = 0; column < mapping.length; column++) {
    const target = mapping[column]
    if (!target || target === 'ignore') continue
    const rawText = toText(cells[column]).trim()
    // "'+46 70" loses its apostrophe, but "'=1+1" keeps it, because only a plus, a minus or a
    // digit may follow.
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
        // Passing the tags so far lets several columns add to one list.
        values.tags = splitTags(cell, values.tags)
        break
      case 'status': {
        const word = statusWord(letterColumns?.has(column) && /^[so]$/i.test(cell) ? 'yes' : cell)
        // An empty status is no yes. As `unknown` ranks above `subscribed`, it also overrules an
        // "active" in another column.
        applyStatus(values, word === 'empty' ? 'unknown' : word)
        break
      }
      case 'blocklist': {
        // A "no" here tells only that nothing blocks the person, so it must not set a status.
        if (blocklistWord(cell) === 'clear') break
        applyStatus(values, UNSUBSCRIBED_HEADER.test(headerKey(headers[column])) ? 'unsubscribed' : 'bounced')
        break
      }
      case 'optin_at':
        values.optinAt = earliestTime(values.optinAt, parseImportDate(cell, now))
        break
      case 'signup_at':
        values.signupAt = earliestTime(values.signupAt, parseImportDate(cell, now))
        break
      case 'optin_ip':
        if (isIpAddress(cell)) values.optinIp = cell
        break
      case 'signup_ip':
        if (isIpAddress(cell)) values.signupIp = cell
        break
      default:
        // Takes `new` and `field:` targets. The column serves as the key, since a `new` target
        // doesn't name its field.
        if (cell) values.custom[column] = truncate(cell, CUSTOM_LENGTH)
    }
  }
  return values
}

/**
 * Keeps the stricter status, so the order of the columns doesn't matter.
 */
function applyStatus(values: ImportRowValues, status: ImportedStatus): void {
  values.status = strongestStatus([values.status, status])
}

/**
 * A null gives way to the other time, and two nulls stay null.
 */
const earliestTime = (one: number | null, other: number | null): number | null =>
  one === null || other === null ? (one ?? other) : Math.min(one, other)
