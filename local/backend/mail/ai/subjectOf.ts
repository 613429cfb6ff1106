import { MAIL_LIMITS } from '../../../../shared/mail/document/mailDocument.ts'
import { sentencesOf } from '../../manager/agent/changes/rewriting.ts'

/** Longer ones are cut off in most inboxes. */
export const LONGEST_SUBJECT = 60

/** A text of fewer words is a label, or part of a list. */
const FEWEST_WORDS = 3

/** What follows says something of its own, so that the words before can stand without it. */
const NEXT_CLAUSE =
  /,?(?: (?:and|but|so|och|men|så))? (?=(?:we|it|there|they|come|book|welcome|vi|ni|kom|boka|välkomna?|välkommen)(?!\p{L}))|,(?= (?:which|where|because|including|with|from|but|som|där|eftersom|inklusive|med|från|men)(?!\p{L}))/giu

/** These words wait for what comes after them. */
const BEGINS_MORE =
  /^(?:if|when|while|as|since|because|after|before|although|om|när|medan|då|eftersom|efter|innan|sedan|fast)(?!\p{L})/iu

/** Whether a list stops before its last item. */
const isOpenList = (words: string): boolean =>
  words.includes(',') && !/ (?:and|or|och|eller) /i.test(words.slice(words.lastIndexOf(',')))

const isWhole = (words: string): boolean =>
  words.split(' ').length >= FEWEST_WORDS && !BEGINS_MORE.test(words) && !isOpenList(words)

/** A sentence without its stop, also before an emoji. */
export const asTitle = (sentence: string): string =>
  sentence
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/(?<![\s.…])[.…]+(?=[^\p{L}\d.…]*$)/u, '')

/** The longest beginning that says something whole. */
function firstClause(sentence: string): string | undefined {
  const near = sentence.slice(0, LONGEST_SUBJECT + 20)
  return [...near.matchAll(NEXT_CLAUSE)]
    .map(({ index }) => near.slice(0, index))
    .findLast((words) => words.length <= LONGEST_SUBJECT && isWhole(words))
}

/**
 * The first sentence as a subject, or its first clause, or else a later sentence that is short enough. Never half of
 * one: where all are too long for any subject, there is none.
 */
export function subjectOf(text: string): string {
  const [first = '', ...others] = text.trim().split('\n').flatMap(sentencesOf).map(asTitle).filter(Boolean)
  if (first.length <= LONGEST_SUBJECT) return first
  const short = others.find((words) => words.length <= LONGEST_SUBJECT && isWhole(words))
  return firstClause(first) ?? short ?? (first.length <= MAIL_LIMITS.subject ? first : '')
}
