import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isAbout } from '../../week/isAbout.ts'

const TOPIC_END = '(?:to|on|at|in|is|should|needs?|which|that|till|på|i|ska|är|som)'
const NAMED_BY_TOPIC = new RegExp(
  `(?<!\\p{L})(?:(?:the (?:post|one)|inlägget) (?:about|om) (\\S+(?: (?!${TOPIC_END} )\\S+){0,4})|` +
    'the ((?:(?!the )\\S+ ){1,4})(?:post|one)(?!\\p{L})|(\\p{L}{4,}?)s?-?inlägget(?!\\p{L}))',
  'giu',
)

const NAMES_PLAN = /(?<!\p{L})(?:(?:week(?:ly)? |the )plan|(?:vecko)?planen)(?!\p{L})/iu

/** "The open day one" and "inlägget om öppet hus" name a post by its topic. `replace` gets the words and the topic. */
export const replaceTopics = (text: string, replace: (words: string, topic: string) => string): string =>
  text.replace(NAMED_BY_TOPIC, (words, ...topics) => replace(words, topics.find(Boolean)))

/** The newest card on the topic that the member names or else, if it is clear, the last one. `cards` begins with the newest. */
export function findCard(cards: ActionCard[][], text: string): ActionCard | undefined {
  const topics: string[] = []
  replaceTopics(text, (words, topic) => {
    topics.push(topic)
    return words
  })
  const isNamed = ({ kind, lines }: ActionCard) =>
    ['post', 'draft'].includes(kind) && topics.some((topic) => isAbout(topic, lines[0] ?? ''))
  const [last = []] = cards
  const plan = cards.flat().find(({ kind }) => kind === 'plan')
  return last.includes(plan as ActionCard) || (plan && NAMES_PLAN.test(text))
    ? plan
    : (cards.flat().find(isNamed) ?? (last.length === 1 ? last[0] : undefined))
}
