/** How people name a day and an hour, in both languages: parts for patterns. */

const WEEKDAY =
  '(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mån|tis|ons|tors|fre|lör|sön)(?:dag(?:en)?)?)'
/**
 * Three letters are enough for both languages, since the pattern takes the letters that follow:
 * "jan" covers "January" and "januari". Patterns built from it need the u flag for \p{L}.
 */
const MONTH = '(?:jan|feb|mar|apr|ma[jy]|jun|jul|aug|sep|o[ck]t|nov|dec)\\p{L}*'
const DATE =
  `(?:\\d{1,2}(?:st|nd|rd|th|:e)? ${MONTH}|${MONTH} \\d{1,2}(?:st|nd|rd|th)?|` +
  '\\d{1,2}/\\d{1,2}|\\d{4}-\\d\\d-\\d\\d)'
const NEAR = '(?:today|tomorrow|the day after tomorrow|i ?dag|i ?morgon|i ?övermorgon)'
const DAY =
  `(?:(?:on|på) )?(?:(?:next|this|nästa|the|den) )?(?:${NEAR}|${WEEKDAY}(?: (?:den )?${DATE})?|${DATE})` +
  '(?: (?:next week|nästa vecka))?'

/**
 * A bare number is no hour. It needs a word before it, minutes or am/pm, so "at 10", "10:30" and
 * "10 pm" match but "10" does not.
 */
const HOUR =
  '(?:(?:at|kl\\.?|klockan) ?\\d{1,2}(?:[:.]\\d\\d)?(?: ?[ap]m)?|\\d{1,2}[:.]\\d\\d(?: ?[ap]m)?|\\d{1,2} ?[ap]m)'
const INSTEAD = '(?: (?:instead|i ?stället))?'

/** "Till lördag i stället, klockan 10". */
export const WHEN = `(?:(?:to|till) )?(?<when>${DAY}${INSTEAD}(?: ${HOUR})?|${HOUR}(?: ${DAY})?)${INSTEAD}`

/**
 * The lookarounds keep the short "mån" from being found inside "månad".
 */
const DAYS = new RegExp(`(?<![\\p{L}\\d])${DAY}(?![\\p{L}\\d])`, 'giu')

const ANY_WEEKDAY = new RegExp(WEEKDAY, 'iu')

export const namesWeekday = (words: string): boolean => ANY_WEEKDAY.test(words)

/**
 * A weekday with its date is one match, so "fredag 12/5" counts as 1 and "fredag och lördag" as 2.
 */
export const countDays = (words: string): number => words.match(DAYS)?.length ?? 0
