import { startOf } from '../cutText.ts'
import { type DateParts, isCalendarDate, parseDateParts } from './dateParts.ts'
import { findEmailInText, normalizeEmail, writtenOut } from './emailAddress.ts'
import { withoutEmoji } from './withoutEmoji.ts'

/** Parses people's answers to questions in a chat. No function here throws. */

interface BirthdayAnswer {
  /** `MM-DD`. */
  md: string
  year: string | null
}

type TypedAnswer = string | number | boolean | BirthdayAnswer

const MAX_TEXT = 500

const YES_WORDS = wordsOf(
  'yes,y,yeah,yep,sure,ok,okay',
  'ja,japp,jajamen,jo,absolut,gärna,självklart,gerne,klar',
  'oui,ouais,sí,si,claro,vale,sim,com certeza',
)
const NO_WORDS = wordsOf('no,n,nope,nah,no thanks', 'nej,nä,nej tack,nein,nee', 'non,não,nao')

function wordsOf(...languages: string[]): string[] {
  return languages.flatMap((words) => words.split(','))
}

/** The e-mail address in a reply, without the brackets, quotes and full stops around it. */
export function emailFromAnswer(reply: unknown): string | null {
  const pieces = findEmailInText(withoutEmoji(writtenOut(reply)))?.split(/[:;<>(),[\]]/)
  const piece = pieces?.find((part) => part.includes('@')) ?? ''
  return normalizeEmail(/^["'‘’“”«»]*(.*[^"'‘’“”«».,!?])/.exec(piece)?.[1])
}

/** The value for the question's answer type, or null if the reply has none. */
export function parseAnswer(type: string, reply: unknown): TypedAnswer | null {
  const text = writtenOut(reply).trim()
  if (!text) return null
  switch (type) {
    case 'email':
      return emailFromAnswer(text)
    case 'number':
      return numberIn(text)
    case 'yesno':
      return yesOrNo(text)
    case 'date': {
      const parts = calendarDateIn(text)
      return parts && parts.y !== null ? writtenDate(parts) : null
    }
    case 'birthday': {
      const parts = calendarDateIn(text)
      return parts && { md: monthAndDay(parts), year: parts.y === null ? null : String(parts.y) }
    }
    default:
      return startOf(text, MAX_TEXT)
  }
}

/** The birthday as stored, `YYYY-MM-DD` or `MM-DD`, or null if the text has none. */
export function normalizeBirthday(value: unknown): string | null {
  const text = writtenOut(value).trim()
  const [, year, mo, d] = /^(?:(\d{4})-)?(\d{2})-(\d{2})$/.exec(text) ?? []
  if (isCalendarDate({ y: year ? Number(year) : null, mo: Number(mo), d: Number(d) })) return text
  const parts = year ? null : calendarDateIn(text)
  return parts && writtenDate(parts)
}

function numberIn(text: string): number | null {
  const [digits] = /-?\d+(?:[.,]\d+)?/.exec(text.replace(/\s/g, '')) ?? []
  return digits ? Number(digits.replace(',', '.')) : null
}

function yesOrNo(text: string): boolean | null {
  const answer = withoutEmoji(text.toLowerCase().replaceAll('👍', ' yes '))
  const words = answer.replace(/[\s!.?,;:]+/g, ' ')
  const beginsWith = (word: string) => `${words.trim()} `.startsWith(`${word} `)
  if (YES_WORDS.some(beginsWith)) return true
  return NO_WORDS.some(beginsWith) ? false : null
}

function calendarDateIn(text: string): DateParts | null {
  const parts = parseDateParts(text)
  return parts && isCalendarDate(parts) ? parts : null
}

/** `YYYY-MM-DD`, or `MM-DD` without a year. */
const writtenDate = (parts: DateParts): string =>
  parts.y === null ? monthAndDay(parts) : `${parts.y}-${monthAndDay(parts)}`

const monthAndDay = ({ mo, d }: DateParts): string => `${twoDigits(mo)}-${twoDigits(d)}`

const twoDigits = (number: number) => String(number).padStart(2, '0')
