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

/** Every section once in each language: people ask in either, whatever their screens speak. */
const ENTRIES: readonly Entry[] = Object.values(HELP_TOPICS).flatMap((topic) =>
  topic.sections.flatMap((section) =>
    (['en', 'sv'] as const).map((lang) => {
      const { question, answer, words = '' } = section[lang]
      return {
        topic,
        section,
        question: wordStems(question),
        words: wordStems(words),
        answer: wordStems(answer),
      }
    }),
  ),
)

/** How much a section speaks of a word: all, when its question has it. */
function spokenOf(stem: string, { question, words, answer }: Entry): number {
  if (question.has(stem)) return 1
  if (words.has(stem)) return 0.9
  return answer.has(stem) ? 0.3 : 0
}

/** The fewer sections a word occurs in, the more it says about which one is meant. */
function weightOf(stem: string): number {
  const count = ENTRIES.filter((entry) => spokenOf(stem, entry) > 0).length
  return Math.log(ENTRIES.length / Math.max(1, count))
}

/** The question before only decides between what the last one leaves open. */
const BEFORE_SHARE = 0.5
/** Help for the screen that somebody looks at wins when it is close. */
const HERE_BONUS = 1.2
/** How much of a question a section must speak of to be its answer. */
const ENOUGH = 0.45

export interface Found {
  section: HelpSection
  /** Otherwise it is only the nearest. */
  isAnswer: boolean
}

/** The section that speaks of most of the question; undefined where none has a word of it. */
export function findHelp(question: string, before: string, screen: string): Found | undefined {
  const weighed = (text: string) => [...wordStems(text)].map((stem) => ({ stem, weight: weightOf(stem) }))
  const share = (words: ReturnType<typeof weighed>, entry: Entry) =>
    sum(words.map(({ stem, weight }) => weight * spokenOf(stem, entry))) /
    (sum(words.map(({ weight }) => weight)) || 1)
  const [words, wordsBefore] = [weighed(question), weighed(before)]
  let best: (Found & { score: number }) | undefined
  for (const entry of ENTRIES) {
    const said = share(words, entry)
    const bonus = entry.topic.screens.includes(screen) ? HERE_BONUS : 1
    const score = said && (said + BEFORE_SHARE * share(wordsBefore, entry)) * bonus
    if (score > (best?.score ?? 0)) best = { section: entry.section, isAnswer: said >= ENOUGH, score }
  }
  return best
}

const sum = (numbers: number[]): number => numbers.reduce((total, one) => total + one, 0)
