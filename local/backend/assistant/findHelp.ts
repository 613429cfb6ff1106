import type { HelpSection, HelpTopic } from '../../platforms/site/help/helpTopic.ts'
import { HELP_TOPICS } from '../../platforms/site/help/helpTopics.ts'
import { extractWordStems } from './extractWordStems.ts'

interface Entry {
  topic: HelpTopic
  section: HelpSection
  question: Set<string>
  keywords: Set<string>
  answer: Set<string>
}

/** Each entry has the words of both languages, because people ask in either, whatever language their screen has. */
const ENTRIES: readonly Entry[] = Object.values(HELP_TOPICS).flatMap((topic) =>
  topic.sections.map((section) => {
    const { en, sv } = section
    return {
      topic,
      section,
      question: extractWordStems(`${en.question} ${sv.question}`),
      keywords: extractWordStems(`${en.keywords ?? ''} ${sv.keywords ?? ''}`),
      answer: extractWordStems(`${en.answer} ${sv.answer}`),
    }
  }),
)

function relevanceOf(stem: string, { question, keywords, answer }: Entry): number {
  if (question.has(stem)) return 1
  if (keywords.has(stem)) return 0.9
  return answer.has(stem) ? 0.3 : 0
}

/** The inverse document frequency: a word that few help sections contain says more about which section is meant. */
function weightOf(stem: string): number {
  const totalRelevance = sum(ENTRIES.map((entry) => relevanceOf(stem, entry)))
  return Math.log(ENTRIES.length / Math.max(1, totalRelevance))
}

const KNOWN_STEMS = new Set(
  ENTRIES.flatMap(({ question, keywords, answer }) => [...question, ...keywords, ...answer]),
)

const extractCorrectedStems = (text: string): Set<string> =>
  new Set([...extractWordStems(text)].map(correctTypo))

const correctTypo = (stem: string): string =>
  KNOWN_STEMS.has(stem) ? stem : ([...KNOWN_STEMS].find((known) => isTypoOf(stem, known)) ?? stem)

const MIN_TYPO_LENGTH = 5

/**
 * Whether the words differ by one letter: added, missing, wrong, or swapped with its neighbour. Short words never count
 * as typos.
 */
function isTypoOf(typed: string, meant: string): boolean {
  if (Math.min(typed.length, meant.length) < MIN_TYPO_LENGTH) return false
  let same = 0
  while (same < typed.length && typed[same] === meant[same]) same++
  const [typedRest, meantRest] = [typed.slice(same), meant.slice(same)]
  return (
    typedRest.slice(1) === meantRest ||
    typedRest === meantRest.slice(1) ||
    typedRest.slice(1) === meantRest.slice(1) ||
    (typedRest.slice(2) === meantRest.slice(2) &&
      typedRest[0] === meantRest[1] &&
      typedRest[1] === meantRest[0])
  )
}

const PREVIOUS_QUESTION_WEIGHT = 0.5
const CURRENT_SCREEN_BONUS = 1.2
/**
 * A section counts as the answer only if it matches at least this share of the question's words. Rare words weigh more.
 */
const MIN_MATCH = 0.6
/** For help about removing something. Stricter, because following the wrong instructions would do harm. */
const MIN_MATCH_TO_REMOVE = 0.8
const [REMOVE = ''] = extractWordStems('remove')
/**
 * "Remove" and "not" change what a question asks for. A section answers such a question only if it has the same word.
 */
const REVERSING_STEMS = extractWordStems('remove not')

function isAnswer(
  entry: Entry,
  match: number,
  questionStems: Set<string>,
  previousStems: Set<string>,
): boolean {
  const isAbout = (stem: string) => relevanceOf(stem, entry) >= 0.9
  return (
    [...REVERSING_STEMS].every((stem) => !questionStems.has(stem) || isAbout(stem)) &&
    [...questionStems, ...previousStems].some((stem) => !REVERSING_STEMS.has(stem) && isAbout(stem)) &&
    match >= (entry.question.has(REMOVE) ? MIN_MATCH_TO_REMOVE : MIN_MATCH)
  )
}

interface HelpMatch {
  section: HelpSection
  /** If false, the section is only the closest match. */
  isAnswer: boolean
}

export function findHelp(question: string, previousQuestion: string, screen: string): HelpMatch | undefined {
  const questionStems = extractCorrectedStems(question)
  const found = findBestMatch(questionStems, new Set(), screen)
  return found?.isAnswer
    ? found
    : findBestMatch(questionStems, extractCorrectedStems(previousQuestion), screen)
}

function findBestMatch(
  questionStems: Set<string>,
  previousStems: Set<string>,
  screen: string,
): HelpMatch | undefined {
  const [matchCurrent, matchPrevious] = [createMatcher(questionStems), createMatcher(previousStems)]
  let best: (HelpMatch & { score: number }) | undefined
  for (const entry of ENTRIES) {
    const match = matchCurrent(entry)
    const bonus = entry.topic.screens.includes(screen) ? CURRENT_SCREEN_BONUS : 1
    const score = match && (match + PREVIOUS_QUESTION_WEIGHT * matchPrevious(entry)) * bonus
    if (score > (best?.score ?? 0)) {
      best = { section: entry.section, isAnswer: isAnswer(entry, match, questionStems, previousStems), score }
    }
  }
  return best
}

function createMatcher(questionStems: Set<string>): (entry: Entry) => number {
  const words = [...questionStems].map((stem) => ({ stem, weight: weightOf(stem) }))
  const total = sum(words.map(({ weight }) => weight)) || 1
  return (entry) => sum(words.map(({ stem, weight }) => weight * relevanceOf(stem, entry))) / total
}

const sum = (numbers: number[]): number => numbers.reduce((total, one) => total + one, 0)
