import type { MainLanguage } from '../../../../shared/locales.ts'
import { capitalize } from '../../capitalize.ts'
import { extractPostContent } from '../../posts/extractPostContent.ts'
import { chooseTemplates, type PostTemplates } from './chooseTemplates.ts'
import { findClosedDays } from './findClosedDays.ts'
import { findNamedDay } from './findNamedDay.ts'
import type { Topic } from './topic.ts'
import { fillTemplate, suggestPicture, WEEK_TEXTS } from './weekTexts.ts'

/** Matches any of the alternatives at the start of a word. */
const startingWith = (words: string) => new RegExp(`(?<![\\p{L}\\d])(?:${words})`, 'iu')

const wholeWords = (words: string) => startingWith(`(?:${words})(?!\\p{L})`)

const WEEKDAYS =
  '(?:mon|tues|wednes|thurs|fri|satur|sun)days?|(?:mån|tis|ons|tors|fre|lör|sön)dag(?:en|ar|arna)?'
const MONTHS =
  '(?:jan|febr)uar[iy]|mars|march|april|maj|may|june|juni|july|juli|august|augusti|' +
  '(?:sept|nov|dec)ember|o[ck]tober'

/** Matches notices such as "closed on Friday" or "Tara is ill". */
const CLOSURE = startingWith(
  'closed|shut|(?:not|inte) (?:open|öppet|öppna)(?!\\p{L})|stängt|stängda|stänger|lunchstängt|semesterstängt|cancelled|canceled|inställ[dt]|' +
    '(?:ill|sick|sjuka?)(?!\\p{L})|' +
    '^(?:no|inga|ingen|inget) (?:\\p{L}+ ){1,3}(?:on|this|today|tomorrow|på|i|den här)(?!\\p{L})',
)
const OFFER =
  /rabatt|erbjudande|kampanj|discount|(?<!\p{L})(?:offers?|sale|rea)(?!\p{L})|\d ?(?:%|procent|percent)/iu
const PRICE =
  /\d ?(?:%|procent|percent|kr|:-|sek|euro|pounds|dollars)|[£€$] ?\d|\d (?:for|för) \d|half|halva|free|gratis/iu
const DATE = wholeWords(
  `${WEEKDAYS}|${MONTHS}|today|tomorrow|i ?dag|i ?morgon|i (?:veckan|helgen)|\\d{1,2}/\\d{1,2}|` +
    '(?:this|all|hela|denna|den här) (?:week|weekend|month|veckan?|helgen?|månaden?)',
)
/** Matches a brief that names no topic, such as "nothing special". */
const NOTHING =
  /^(?:no|nope|nothing|none|nej|inget|ingenting|inga)(?: (?:special|much|new|in particular|particular|really|särskilt|speciellt|nytt))*\W*$/i
const ADDRESSES_READERS = wholeWords('you|your|we|our|du|dig|din|ditt|dina|ni|er|vi|vår|vårt|våra')

/** The start of an instruction, such as "write about". */
const REQUEST =
  /^(?:(?:can|could|would) you |please |kan du |gärna )*(?:write|post|talk|tell people|show|focus|promote|mention|skriva?|berätta|visa|fokusera|lyfta?(?: fram)?|nämna?|tipsa)(?: (?:about|on|om|på))? /i

/**
 * Removes the instruction around a topic: "write about yoga" becomes "yoga". Undefined if the text only asks for a
 * post.
 */
export function removeInstruction(words: string): string | undefined {
  const content = extractPostContent(words)
  return content === words ? words.replace(REQUEST, '') : content
}

const TOPIC_BOUNDARY = new RegExp(
  `;\\s+|(?<=[.!?…])\\s+(?=\\p{Lu})(?!(?:It|They|This|That|He|She|Det|Den|De|Hon|Han)(?!\\p{L}))|` +
    `,\\s+(?=(?:[Cc]losed|[Ss]tängt)(?!\\p{L}))`,
  'u',
)

/** These words continue a notice, as in "closed on Thursday, back on Friday". */
const STILL_CLOSED = wholeWords('ill|sick|sjuka?|back|again|tillbaka|igen')

/**
 * Separates a notice from an event or an offer after it: "closed on Thursday, but jazz on Saturday". But "closed on
 * Thursday, and on Friday" stays one notice.
 */
function separateNotice(part: string): string[] {
  const [, notice, rest = ''] = /^(.*?(?:closed|stängt).*?)(?:,? (?:but|men) |, )(.+)$/i.exec(part) ?? []
  const day = DATE.exec(rest)
  const isEvent = day && day.index > 0 && /\p{L}{4}/u.test(rest.replaceAll(new RegExp(DATE, 'giu'), ''))
  const isOther = (isEvent || OFFER.test(rest) || PRICE.test(rest)) && !STILL_CLOSED.test(rest)
  return notice && isOther ? [notice, rest] : [part]
}

export function readBrief(
  brief: string,
  days: Date[],
  lang: MainLanguage,
  requestLang = lang,
  templates?: Record<MainLanguage, PostTemplates>,
): Topic[] {
  return brief
    .split(/\n+/)
    .flatMap((line) => (isReadyToPost(line) ? [line] : line.split(TOPIC_BOUNDARY).flatMap(separateNotice)))
    .filter((part) => /\p{L}{2}/u.test(part) && !NOTHING.test(part.trim()))
    .map((part) => part.trim())
    .flatMap((part) => {
      const words = isReadyToPost(part) ? part : removeInstruction(part)
      return words ? buildTopic(part, words, days, chooseTemplates(words, lang, requestLang, templates)) : []
    })
    .slice(0, days.length)
}

const isReadyToPost = (text: string): boolean =>
  /[.!?…]\s*$/.test(text) &&
  text.trim().split(/\s+/).length >= 6 &&
  ADDRESSES_READERS.test(text) &&
  !REQUEST.test(text)

function buildTopic(part: string, words: string, days: Date[], templates: PostTemplates): Topic {
  const eventDay = findNamedDay(words, days)
  // In "write about yoga for Friday", Friday is when to publish. `words` is only "yoga", so there is no event on
  // Friday.
  const publishDay = findNamedDay(part, days)
  const isDated = eventDay >= 0 || CLOSURE.test(words)
  return {
    from: 'brief',
    text: isReadyToPost(part)
      ? capitalize(part)
      : fillTemplate(chooseTemplate(words, isDated, templates), words),
    about: words,
    mediaHint: (shown) => (isDated ? WEEK_TEXTS[shown].noticePicture : suggestPicture(words, shown)),
    ...(publishDay >= 0 && { day: publishDay }),
    // An event is announced the day before. Index -1 is the day before `days[0]`.
    ...(eventDay >= 0 && { day: eventDay - 1, closed: findClosedDays(words, days) }),
  }
}

const MAX_THEME_WORDS = 2

function chooseTemplate(words: string, isDated: boolean, templates: PostTemplates): string {
  if (CLOSURE.test(words)) return templates.notice
  if (OFFER.test(words)) {
    const hasEnd = isDated || DATE.test(words)
    if (PRICE.test(words)) return hasEnd ? templates.event : templates.offerWithoutEnd
    return hasEnd ? templates.offerWithoutPrice : templates.offer
  }
  if (isDated) return templates.event
  return words.split(/\s+/).length > MAX_THEME_WORDS ? templates.news : templates.theme
}
