import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isAbout } from '../../week/isAbout.ts'

const TOPIC_END = '(?:to|on|at|in|is|should|needs?|which|that|till|på|i|ska|är|som)'
const NAMED_BY_TOPIC = new RegExp(
  `(?<!\\p{L})(?:(?:the (?:post|one)|inlägget) (?:about|om) (\\S+(?: (?!${TOPIC_END} )\\S+){0,4})|` +
    'the ((?:(?!the )\\S+ ){1,4})(?:post|one)(?!\\p{L})|(\\p{L}{4,}?)s?-?inlägget(?!\\p{L}))',
  'giu',
)

const NAMES_PLAN = /(?<!\p{L})(?:(?:week(?:ly)? |the )plan|(?:vecko)?planen)(?!\p{L})/iu

const topicOf = (groups: (string | undefined)[]): string => groups.find(Boolean) ?? ''

/** "The open day one" and "inlägget om öppet hus" name a post by its topic. `replace` gets the words and the topic. */
export const replaceTopics = (text: string, replace: (words: string, topic: string) => string): string =>
  text.replace(NAMED_BY_TOPIC, (words, ...groups) => replace(words, topicOf(groups)))

/**
 * The proposal that a message is about: the one that it names, or else the last one. Undefined if the agent has made
 * several at once. `cards` has those of each message, beginning with the newest.
 */
export function findCard(cards: ActionCard[][], text: string): ActionCard | undefined {
  const [last = []] = cards
  const plan = cards.flat().find(({ kind }) => kind === 'plan')
  if (plan && (last.includes(plan) || NAMES_PLAN.test(text))) return plan
  const topics = [...text.matchAll(NAMED_BY_TOPIC)].map(([, ...groups]) => topicOf(groups))
  const named = cards
    .flat()
    .find(
      ({ kind, lines }) =>
        ['post', 'draft'].includes(kind) && topics.some((topic) => isAbout(topic, lines[0] ?? '')),
    )
  return named ?? (last.length === 1 ? last[0] : undefined)
}
