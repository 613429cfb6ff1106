import { capital } from '../../../capital.ts'
import { fillGap, sentence } from '../words.ts'

/** Changes that bring their own words. */

const START = /^(?:please\s+)?(?:start|begin|börja)\s+(?:it\s+|den\s+)?(?:with|med)[\s:]+(.+)$/isu
const END = /^(?:please\s+)?(?:end|finish|avsluta|sluta)\s+(?:it\s+|den\s+)?(?:with|med)[\s:]+(.+)$/isu
const ADD = /^(?:please\s+)?(?:add|mention|lägg till|nämn)[\s:]+(?:(?:that|att)\s+)?(.+)$/isu
const INSTEAD_OF = /(?:write|say|put|skriv|säg)\s+(.+?)\s+(?:instead of|i ?stället för)\s+(.+)$/isu
const EXCHANGE =
  /(?:replace|change|swap|byt|byt ut|ändra|ersätt)\s+(.+?)\s+(?:with|to|for|into|mot|till|med)\s+(.+)$/isu
const INSTEAD = /^(?:write|say|skriv|säg)\s+(.+?)\s+(?:instead|i ?stället)[.!]*$/isu

/** "A question" describes what to write; it is not what to write. */
const isDescription = (words: string): boolean =>
  /^(?:an?|some|one|en|ett|några|lite|more|mer)\s/i.test(words)

const bare = (words: string): string => words.trim().replace(/^["'”“‘’]+|["'”“‘’]+$/g, '')

/** The text with the words that a request brings; undefined when it brings none, or names some that are not there. */
export function withOwnWords(request: string, text: string): string | undefined {
  const [, mine, theirs] = INSTEAD_OF.exec(request) ?? []
  if (mine && theirs) return exchanged(text, bare(theirs), bare(mine))
  const [, old, next] = EXCHANGE.exec(request) ?? []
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

/** Every place where the old words stand, in any letter case; the beginning of a sentence keeps its capital. */
function exchanged(text: string, old: string, next: string): string | undefined {
  const places = new RegExp(old.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'), 'giu')
  if (!old || !places.test(text)) return undefined
  return text.replace(places, (found) => (capital(found) === found ? capital(next) : next))
}
