import { capital } from '../../../capital.ts'
import { fillGap, sentence } from '../words.ts'

/** Changes that bring their own words. */

const START = /^(?:please\s)?(?:start|begin|börja)\s(?:it\s|den\s)?(?:with|med)[\s:]+(.+)$/isu
const END = /^(?:please\s)?(?:end|finish|avsluta|sluta)\s(?:it\s|den\s)?(?:with|med)[\s:]+(.+)$/isu
const ADD = /^(?:please\s)?(?:add|mention|lägg till|nämn)[\s:]+(?:(?:that|att)\s)?(.+)$/isu
const INSTEAD = /^(?:write|say|skriv|säg)\s(.+?)\s(?:instead|i ?stället)[.!]*$/isu

/** Requests in two parts. Each begins after the first pattern, and the second one stands between them. */
const INSTEAD_OF = [/(?:write|say|put|skriv|säg)\s(.+)$/isu, /\s(?:instead of|i ?stället för)\s/iu] as const
const EXCHANGE = [
  /(?:replace|change|swap|byt ut|byt|ändra|ersätt)\s(.+)$/isu,
  /\s(?:with|to|for|into|mot|till|med)\s/iu,
] as const

function twoParts(request: string, [before, between]: readonly [RegExp, RegExp]): string[] {
  const words = before.exec(request)?.[1] ?? ''
  const found = between.exec(words)
  return found ? [words.slice(0, found.index), words.slice(found.index + found[0].length)] : []
}

/** "A question" describes what to write; it is not what to write. */
const isDescription = (words: string): boolean =>
  /^(?:an?|some|one|en|ett|några|lite|more|mer)\s/i.test(words)

const bare = (words: string): string => words.trim().replace(/^["'”“‘’]+|(?<!["'”“‘’])["'”“‘’]+$/g, '')

/** The text with the words that a request brings; undefined when it brings none, or names some that are not there. */
export function withOwnWords(request: string, text: string): string | undefined {
  const [mine, theirs] = twoParts(request, INSTEAD_OF)
  if (mine && theirs) return exchanged(text, bare(theirs), bare(mine))
  const [old, next] = twoParts(request, EXCHANGE)
  if (old && next) return exchanged(text, bare(old), bare(next))
  const whole = INSTEAD.exec(request)?.[1]
  if (whole) return bare(whole)
  const first = START.exec(request)?.[1]
  if (first && !isDescription(first)) return `${sentence(bare(first))}\n\n${text}`
  const last = (END.exec(request) ?? ADD.exec(request))?.[1]
  if (!last || isDescription(last)) return undefined
  const filled = fillGap(text, bare(last))
  return filled === text ? `${text}\n\n${sentence(bare(last))}` : filled
}

/** Nobody types more of a text again in order to have it exchanged. */
const LONGEST_PLACE = 500

/** Every place where the old words stand, in any letter case; the beginning of a sentence keeps its capital. */
function exchanged(text: string, old: string, next: string): string | undefined {
  const places = new RegExp(old.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'), 'giu')
  if (!old || old.length > LONGEST_PLACE || !places.test(text)) return undefined
  return text.replace(places, (found) => (capital(found) === found ? capital(next) : next))
}
