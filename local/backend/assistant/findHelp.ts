import type { HelpSection, HelpTopic } from '../../platforms/site/help/helpTopic.ts'
import { HELP_TOPICS } from '../../platforms/site/help/helpTopics.ts'
import { wordStems } from './wordStems.ts'

interface Entry {
  topic: HelpTopic
  section: HelpSection
  question: Set<string>
  words: Set<string>
  answer: Set<string>
}

/** People ask in either language, or in both at once, whatever their screens speak. */
const ENTRIES: readonly Entry[] = Object.values(HELP_TOPICS).flatMap((topic) =>
  topic.sections.map((section) => {
    const { en, sv } = section
    return {
      topic,
      section,
      question: wordStems(`${en.question} ${sv.question}`),
      words: wordStems(`${en.words ?? ''} ${sv.words ?? ''}`),
      answer: wordStems(`${en.answer} ${sv.answer}`),
    }
  }),
)

/** How much a section speaks of a word: all, when its question has it. */
function spokenOf(stem: string, { question, words, answer }: Entry): number {
  if (question.has(stem)) return 1
  if (words.has(stem)) return 0.9
  return answer.has(stem) ? 0.3 : 0
}

/** The less the sections speak of a word, the more it says about which one is meant. */
function weightOf(stem: string): number {
  const spoken = sum(ENTRIES.map((entry) => spokenOf(stem, entry)))
  return Math.log(ENTRIES.length / Math.max(1, spoken))
}

const KNOWN = new Set(ENTRIES.flatMap(({ question, words, answer }) => [...question, ...words, ...answer]))

const stemsAsked = (text: string): Set<string> => new Set([...wordStems(text)].map(knownFor))

/** A word that no section has may be one of theirs with a slip of the finger. */
const knownFor = (stem: string): string =>
  KNOWN.has(stem) ? stem : ([...KNOWN].find((known) => isSlipOf(stem, known)) ?? stem)

const SLIP_LENGTH = 5

/** One letter is too many, missing, wrong, or swapped with its neighbour. */
function isSlipOf(typed: string, meant: string): boolean {
  if (Math.min(typed.length, meant.length) < SLIP_LENGTH) return false
  let same = 0
  while (same < typed.length && typed[same] === meant[same]) same++
  const [rest, wanted] = [typed.slice(same), meant.slice(same)]
  return (
    rest.slice(1) === wanted ||
    rest === wanted.slice(1) ||
    rest.slice(1) === wanted.slice(1) ||
    (rest.slice(2) === wanted.slice(2) && rest[0] === wanted[1] && rest[1] === wanted[0])
  )
}

/** The question before only decides between what the last one leaves open. */
const BEFORE_SHARE = 0.5
/** Help for the screen that somebody looks at wins when it is close. */
const HERE_BONUS = 1.2
/** How much of a question a section must speak of to be its answer. */
const ENOUGH = 0.6
/** Removing something does harm when it is not what was meant. */
const ENOUGH_TO_REMOVE = 0.8
const [REMOVE = ''] = wordStems('remove')
/** They turn a question round, but do not say what it is about. */
const TURNING = wordStems('remove not')

function isAnswer(entry: Entry, said: number, asked: Set<string>, askedBefore: Set<string>): boolean {
  const speaksOf = (stem: string) => spokenOf(stem, entry) >= 0.9
  return (
    [...TURNING].every((stem) => !asked.has(stem) || speaksOf(stem)) &&
    [...asked, ...askedBefore].some((stem) => !TURNING.has(stem) && speaksOf(stem)) &&
    said >= (entry.question.has(REMOVE) ? ENOUGH_TO_REMOVE : ENOUGH)
  )
}

export interface Found {
  section: HelpSection
  /** Otherwise it is only the nearest. */
  isAnswer: boolean
}

/** The section that speaks of most of the question; undefined where none has a word of it. */
export function findHelp(question: string, before: string, screen: string): Found | undefined {
  const asked = stemsAsked(question)
  const found = bestFor(asked, new Set(), screen)
  return found?.isAnswer ? found : bestFor(asked, stemsAsked(before), screen)
}

function bestFor(asked: Set<string>, askedBefore: Set<string>, screen: string): Found | undefined {
  const [shareOf, shareOfBefore] = [sharer(asked), sharer(askedBefore)]
  let best: (Found & { score: number }) | undefined
  for (const entry of ENTRIES) {
    const said = shareOf(entry)
    const bonus = entry.topic.screens.includes(screen) ? HERE_BONUS : 1
    const score = said && (said + BEFORE_SHARE * shareOfBefore(entry)) * bonus
    if (score > (best?.score ?? 0)) {
      best = { section: entry.section, isAnswer: isAnswer(entry, said, asked, askedBefore), score }
    }
  }
  return best
}

/** Tells how much of a question a section speaks of. */
function sharer(asked: Set<string>): (entry: Entry) => number {
  const words = [...asked].map((stem) => ({ stem, weight: weightOf(stem) }))
  const total = sum(words.map(({ weight }) => weight)) || 1
  return (entry) => sum(words.map(({ stem, weight }) => weight * spokenOf(stem, entry))) / total
}

const sum = (numbers: number[]): number => numbers.reduce((total, one) => total + one, 0)
