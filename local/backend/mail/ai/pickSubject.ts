import { MAIL_LIMITS } from '../../../../shared/mail/document/mailDocument.ts'
import { splitIntoSentences } from '../../manager/agent/changes/textChanges.ts'

/** In characters. Most inboxes cut off a longer subject. */
export const MAX_SUBJECT_LENGTH = 60

/** A text with fewer words is often only a label or a part of a list. */
const MIN_WORDS = 3

/** Matches where a new clause begins, such as ", and" in "New menu on Friday, and we open at 8". */
const NEXT_CLAUSE =
  /,?(?: (?:and|but|so|och|men|så))? (?=(?:we|it|there|they|come|book|welcome|vi|ni|kom|boka|välkomna?|välkommen)(?!\p{L}))|,(?= (?:which|where|because|including|with|from|but|som|där|eftersom|inklusive|med|från|men)(?!\p{L}))/giu

const SUBORDINATE_CLAUSE =
  /^(?:if|when|while|as|since|because|after|before|although|om|när|medan|då|eftersom|efter|innan|sedan|fast)(?!\p{L})/iu

/** Whether a list lacks its last item, as in "pancakes, eggs". */
const isUnfinishedList = (words: string): boolean =>
  words.includes(',') && !/ (?:and|or|och|eller) /i.test(words.slice(words.lastIndexOf(',')))

const canStandAlone = (words: string): boolean =>
  words.split(' ').length >= MIN_WORDS && !SUBORDINATE_CLAUSE.test(words) && !isUnfinishedList(words)

/** Removes a full stop or "…" at the end of a sentence, also before an emoji. */
export const removeFullStop = (sentence: string): string =>
  sentence
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/(?<![\s.…])[.…]+(?=[^\p{L}\d.…]*$)/u, '')

/** The longest beginning of a sentence that can stand alone as a subject. Undefined if there is none. */
function findFirstClause(sentence: string): string | undefined {
  const start = sentence.slice(0, MAX_SUBJECT_LENGTH + 20)
  return [...start.matchAll(NEXT_CLAUSE)]
    .map(({ index }) => start.slice(0, index))
    .findLast((words) => words.length <= MAX_SUBJECT_LENGTH && canStandAlone(words))
}

/** Returns '' if the text has no suitable subject. */
export function pickSubject(text: string): string {
  const [first = '', ...otherSentences] = text
    .trim()
    .split('\n')
    .flatMap(splitIntoSentences)
    .map(removeFullStop)
    .filter(Boolean)
  if (first.length <= MAX_SUBJECT_LENGTH) return first
  const shortSentence = otherSentences.find(
    (words) => words.length <= MAX_SUBJECT_LENGTH && canStandAlone(words),
  )
  return findFirstClause(first) ?? shortSentence ?? (first.length <= MAIL_LIMITS.subject ? first : '')
}
