import { startOf } from '../../cutText.ts'
import { writtenOut } from '../emailAddress.ts'
import { dayFirst, isIpAddress, parseImportDate, splitTags } from './cells.ts'
import { headerKey } from './headerKey.ts'
import {
  answerOf,
  blocklistWord,
  type ImportedStatus,
  markOf,
  statusWord,
  strongestStatus,
} from './importStatus.ts'
import { UNREACHED_HEADER } from './listWords.ts'
import { saysNo } from './saysNo.ts'

/** What the cells of one row say, each where its column goes. */
export interface ImportRowValues {
  rawEmail: string
  first_name: string
  last_name: string
  name: string
  birthday: string
  phone: string
  tags: string[]
  /** Null when no column speaks of it. */
  status: ImportedStatus | null
  /** The column that says who wants e-mails, if something stands there like "never", or "rather not". */
  reluctantIn: number | null
  optinAt: number | null
  signupAt: number | null
  optinIp: string | null
  signupIp: string | null
  /** For contact fields, by the column's position. */
  custom: Record<number, string>
}

interface ReadOptions {
  headers: readonly string[]
  /** Whose dates begin with the day, whatever stands between its numbers. */
  dayFirstColumns?: ReadonlySet<number>
  /** Where "S" and "O" mean yes. */
  letterColumns?: ReadonlySet<number>
  /** Where any answer is one about e-mails: a mark, a day, "Ja tack". */
  markColumns?: ReadonlySet<number>
  now: number
}

const VALUE_LENGTH = 200
const CUSTOM_LENGTH = 500

/** What spreadsheets' exports put before a value that would otherwise be a formula. */
const FORMULA_GUARD = /^'(?=[+\-\d])/

export function readRow(
  cells: readonly string[],
  mapping: readonly string[],
  { headers, dayFirstColumns, letterColumns, markColumns, now }: ReadOptions,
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
    reluctantIn: null,
    optinAt: null,
    signupAt: null,
    optinIp: null,
    signupIp: null,
    custom: {},
  }
  const heed = (status: ImportedStatus) => {
    values.status = strongestStatus([values.status, status])
  }
  /** The earlier of two days. Lists also write "no" where a day would be. */
  const dayIn = (cell: string, held: number | null) => {
    const time = parseImportDate(cell, now)
    const word = time === null ? statusWord(cell) : 'empty'
    const isNo = word !== 'empty' && word !== 'subscribed' && (word !== 'unknown' || !/\d/.test(cell))
    if (isNo) heed(word)
    return earlier(held, time)
  }
  for (let column = 0; column < mapping.length; column++) {
    const target = mapping[column]
    if (!target || target === 'ignore') continue
    const text = writtenOut(cells[column]).trim().replace(FORMULA_GUARD, '')
    const cell = dayFirstColumns?.has(column) ? dayFirst(text) : text
    switch (target) {
      case 'email':
        values.rawEmail = cell
        break
      case 'first_name':
      case 'last_name':
      case 'name':
      case 'birthday':
      case 'phone':
        values[target] = startOf(cell, VALUE_LENGTH)
        break
      case 'tags':
        values.tags = splitTags(cell, values.tags)
        break
      case 'status': {
        const word = statusWord(letterColumns?.has(column) && /^[so]$/i.test(cell) ? 'yes' : cell)
        if (word !== 'unknown' && word !== 'empty') {
          heed(word)
          break
        }
        const answer = cell && markColumns?.has(column) ? answerOf(cell) : undefined
        if (answer === 'yes') heed('subscribed')
        else heed(saysNo(cell) || (answer && markOf(cell)) ? 'unsubscribed' : 'unknown')
        if (answer === 'no') values.reluctantIn ??= column
        break
      }
      case 'blocklist': {
        if (blocklistWord(cell) === 'clear') break
        heed(UNREACHED_HEADER.test(headerKey(headers[column])) ? 'bounced' : 'unsubscribed')
        break
      }
      case 'optin_at':
        values.optinAt = dayIn(cell, values.optinAt)
        break
      case 'signup_at':
        values.signupAt = dayIn(cell, values.signupAt)
        break
      case 'optin_ip':
        if (isIpAddress(cell)) values.optinIp = cell
        break
      case 'signup_ip':
        if (isIpAddress(cell)) values.signupIp = cell
        break
      default:
        if (cell) values.custom[column] = startOf(cell, CUSTOM_LENGTH)
    }
  }
  return values
}

const earlier = (held: number | null, time: number | null) =>
  held === null || (time !== null && time < held) ? time : held
