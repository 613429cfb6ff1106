/** Words that people end a conversation with. */
const CLOSING = new Set(
  (
    'tack tackar tusen snälla jättetack så mycket för hjälpen svaret infon ok okej oki ja japp nej nä då ' +
    'bra fint toppen super perfekt kanon underbart lugnt hejdå ' +
    'thanks thank thx you so very much a lot for the your help reply info okay yes yep no nope ' +
    'good great fine perfect lovely wonderful cool nice bye'
  ).split(' '),
)

/** Whether somebody who writes this waits for an answer: not after "Thanks!" or a heart. */
export const needsAnswer = (text: string): boolean =>
  text.includes('?') || (text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []).some((word) => !CLOSING.has(word))
