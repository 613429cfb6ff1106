import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { namesWeekday } from '../../../ai/parseTime.ts'
import { saysWords } from '../../../ai/readRemark.ts'

/** "New cake today!" is worth a post of its own. Other remarks are about what was shown last. */
const IS_NEWS =
  /^(?:(?:just|now|nu) (?:we|open|in|har|we|finns|kan)|today|tonight|tomorrow|i ?dag|i ?kväll|i ?morgon)(?!\p{L})|(?<!\p{L})(?:new|won|hiring|ny|nya|nytt|vann|söker)(?!\p{L})/iu

const POSTS_IT =
  /(?:^|[.!?] )(?:(?:and|och|so|så|then) )?(?:post|publish|posta|publicera|lägga? (?:ut|upp)) (?:it|this|that|det|den)(?!\p{L})/iu

/** Until its proposal is approved, a card can be changed by remarks. */
export const isAboutCard = ({ kind, status }: ActionCard, text: string): boolean =>
  (status !== 'done' || kind === 'draft' || kind === 'email') &&
  // "Wednesday should be about the new classes" is about a post of the week.
  !(kind === 'email' && POSTS_IT.test(text)) &&
  (!IS_NEWS.test(text) || (kind === 'plan' && namesWeekday(text)))

const ADDS = /(?:^|[.!?] )(?:write|skriv) (?:also|too|med|också|till) /iu

/** "Say that it is free" and "Post it tomorrow" look like orders for a new post, but are about the one on the card. */
export const isForCard = ({ kind }: ActionCard, text: string): boolean =>
  saysWords(text) || ADDS.test(text) || (kind !== 'email' && POSTS_IT.test(text))
