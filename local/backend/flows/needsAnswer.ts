const wordsOf = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

const THANKS = new Set(
  (
    'tack tackar tusen snälla jättetack så mycket för hjälpen svaret infon hejdå ' +
    'thanks thank thx you so very much a lot for the your help reply info bye ' +
    'danke dankeschön vielen lieben dank schön tschüss merci beaucoup bonne journée gracias muchas muchísimas ' +
    'obrigado obrigada muito valeu'
  ).split(' '),
)

const YES = new Set('ja japp yes yep oui sí sim'.split(' '))

/** Words that people end a conversation with. */
const CLOSING = new Set([
  ...THANKS,
  ...YES,
  ...(
    '👍 👌 ok okej oki nej nä då bra fint toppen super perfekt kanon underbart lugnt ' +
    'okay no nope good great fine perfect lovely wonderful cool nice ' +
    'nein gut prima perfekt non parfait génial vale perfecto genial não beleza perfeito ótimo'
  ).split(' '),
])

/** Whether somebody who writes this waits for an answer: not after "Thanks!" or a heart. */
export const needsAnswer = (text: string): boolean =>
  text.includes('?') || wordsOf(text).some((word) => !CLOSING.has(word))

/** "Tell me if that works", "Säg till om det passar". */
const PROPOSAL =
  /(?<!\p{L})(if|om)( [\p{L}\p{N}:.]+){1,3} (works?|suits?|fits?|ok|okay|fine|good|passar|funkar|fungerar|bra|okej)(?!\p{L})/iu

/** Whether somebody who writes this takes up what was said to them, so that it is for a member to go on. */
export function takesUp(text: string, said: string): boolean {
  if (said.includes('?')) return true
  const words = wordsOf(text)
  // "Perfect!" also ends a conversation, but not where something was proposed.
  return words.some((word) => YES.has(word) || (!THANKS.has(word) && PROPOSAL.test(said)))
}
