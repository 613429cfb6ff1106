import { truncate } from '../truncate.ts'
import { type DateParts, isCalendarDate, parseDateParts } from './dateParts.ts'
import { findEmailInText, normalizeEmail, toText } from './emailAddress.ts'
import { stripEmoji } from './stripEmoji.ts'

/**
 * The functions in this file read what people have typed, such as "5 maj" for a birthday. They return null for a text
 * that they can't read, and never throw.
 */

interface BirthdayAnswer {
  /** `MM-DD`. */
  md: string
  year: string | null
}

type TypedAnswer = string | number | boolean | BirthdayAnswer

const MAX_TEXT = 500

const YES_WORDS = splitWords(
  'yes,y,yeah,yep,sure,ok,okay',
  'ja,japp,jajamen,jo,absolut,gärna,självklart,gerne,klar',
  'oui,ouais,sí,si,claro,vale,sim,com certeza',
)
const NO_WORDS = splitWords('no,n,nope,nah,no thanks', 'nej,nä,nej tack,nein,nee', 'non,não,nao')

function splitWords(...languages: string[]): string[] {
  return languages.flatMap((words) => words.split(','))
}

/** The e-mail address in a reply, without the brackets, quotes and full stops around it. Null if there is none. */
export function emailFromAnswer(reply: unknown): string | null {
  const pieces = findEmailInText(stripEmoji(toText(reply)))?.split(/[:;<>(),[\]]/)
  const piece = pieces?.find((part) => part.includes('@')) ?? ''
  return normalizeEmail(/^["'‘’“”«»]*(.*[^"'‘’“”«».,!?])/.exec(piece)?.[1])
}

export function parseAnswer(type: string, reply: unknown): TypedAnswer | null {
  const text = toText(reply).trim()
  if (!text) return null
  switch (type) {
    case 'email':
      return emailFromAnswer(text)
    case 'number':
      return parseNumber(text)
    case 'yesno':
      return parseYesOrNo(text)
    case 'date': {
      const parts = parseCalendarDate(text)
      return parts && parts.y !== null ? formatDateParts(parts) : null
    }
    case 'birthday': {
      const parts = parseCalendarDate(text)
      return parts && { md: formatMonthAndDay(parts), year: parts.y === null ? null : String(parts.y) }
    }
    default:
      return truncate(text, MAX_TEXT)
  }
}

/** The birthday as stored, `YYYY-MM-DD` or `MM-DD`, or null if the text has none. */
export function normalizeBirthday(value: unknown): string | null {
  const text = toText(value).trim()
  const [, year, mo, d] = /^(?:(\d{4})-)?(\d{2})-(\d{2})$/.exec(text) ?? []
  if (isCalendarDate({ y: year ? Number(year) : null, mo: Number(mo), d: Number(d) })) return text
  const parts = year ? null : parseCalendarDate(text)
  return parts && formatDateParts(parts)
}

function parseNumber(text: string): number | null {
  const [digits] = /-?\d+(?:[.,]\d+)?/.exec(text.replace(/\s/g, '')) ?? []
  return digits ? Number(digits.replace(',', '.')) : null
}

function parseYesOrNo(text: string): boolean | null {
  const answer = stripEmoji(text.toLowerCase().replaceAll('👍', ' yes '))
  const normalized = answer.replace(/[\s!.?,;:]+/g, ' ')
  const beginsWith = (word: string) => `${normalized.trim()} `.startsWith(`${word} `)
  if (YES_WORDS.some(beginsWith)) return true
  return NO_WORDS.some(beginsWith) ? false : null
}

function parseCalendarDate(text: string): DateParts | null {
  const parts = parseDateParts(text)
  return parts && isCalendarDate(parts) ? parts : null
}

const formatDateParts = (parts: DateParts): string =>
  parts.y === null ? formatMonthAndDay(parts) : `${parts.y}-${formatMonthAndDay(parts)}`

const formatMonthAndDay = ({ mo, d }: DateParts): string => `${twoDigits(mo)}-${twoDigits(d)}`

const twoDigits = (number: number) => String(number).padStart(2, '0')
