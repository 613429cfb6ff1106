import { TZDate } from '@date-fns/tz'
import { isEditable, type Post } from '../../../../../shared/posts/post.ts'
import { timeOf } from '../../../../../shared/stored.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import { postAt } from '../../../../publishing/postRecord.ts'
import type { Answer } from '../answer.ts'
import { proposeDrafts } from '../drafts.ts'
import { goodTime } from '../goodTime.ts'
import { type PostCard, postCard } from '../postCards.ts'
import { comingPosts, postsOf } from '../reading.ts'
import type { Task } from '../task.ts'
import { wordsOf } from '../understanding.ts'
import { fillGap } from '../words.ts'
import { setAside } from './setAside.ts'
import { told } from './told.ts'
import { type Wish, wishOf } from './wish.ts'

const TEXTS: Record<Language, Record<'same' | 'anew' | 'out' | 'ownTexts', string>> = {
  en: {
    same: 'It is like that already, so I left it as it was.',
    anew: 'Somebody has deleted that post, so I have written it anew.',
    out: 'That post has gone out already, so I can no longer change it. Ask me for a new one.',
    ownTexts: 'Some of its channels have words of their own. Those are as they were.',
  },
  sv: {
    same: 'Så är det redan, så jag lät det vara.',
    anew: 'Någon har tagit bort det inlägget, så jag har skrivit det på nytt.',
    out: 'Det inlägget har redan gått ut, så jag kan inte ändra det längre. Be mig om ett nytt.',
    ownTexts: 'Några av kanalerna har egna texter. De är som de var.',
  },
}

/** The post as a request wants it. What somebody has written in it since the card was made is the beginning. */
export function changePost(task: Task, card: PostCard, postId: string): Answer | undefined {
  const { services, path, lang, workspace, turn } = task
  const texts = TEXTS[lang]
  const post = postAt(services.records, `${path}/posts/${postId}`)
  const current = post?.baseText ?? card.text ?? ''
  const shown = card.text !== undefined && card.textBefore === current ? card.text : current
  const planned = timeOf(card.at) ?? timeOf(post?.scheduledAt)
  const at = planned && new TZDate(planned, zoneOf(workspace))
  const wish = filled(wishOf(task, shown, at), task, shown)
  const isNothing = wish.text === shown && !wish.time
  if (!post && (turn.about || !isNothing)) {
    setAside(task, card)
    return { text: texts.anew, cards: proposeDrafts(task, [{ text: wish.text }]) }
  }
  if (!post || (isNothing && wish.unknown.length > 0)) return undefined
  if (!isEditable(post.status) && post.status !== 'failed') return { text: texts.out }
  if (isNothing) return { text: texts.same }

  const changed = postCard(task, withText(task, post, wish.text), timeFor(task, wish, at), wish.text)
  setAside(task, card)
  const hasOwnTexts = Object.values(post.targets ?? {}).some(({ enabled, text }) => enabled !== false && text)
  return { text: `${told(task, wish)} ${hasOwnTexts ? texts.ownTexts : ''}`.trim(), cards: [changed] }
}

/** A few words may name a time; a sentence says what belongs into the gap that its person was asked to fill in. */
const A_FEW_WORDS = 5

function filled(wish: Wish, { turn }: Task, shown: string): Wish {
  const isSentence = wordsOf(turn.text).length > A_FEW_WORDS || wish.unknown.length > 0
  if (!turn.about || !isSentence || wish.text !== shown) return wish
  const text = fillGap(shown, turn.text)
  return text === shown ? wish : { text, unknown: [] }
}

/** A draft changes at once; what is in the calendar only by the approval. */
function withText(task: Task, post: Post, baseText: string): Post {
  if (post.status !== 'draft' && post.status !== 'cancelled') return post
  if (post.baseText === baseText) return post
  const updatedAt = new Date(task.now.getTime())
  task.writes.push(mergeRecord(`${task.path}/posts/${post.id}`, { baseText, updatedAt }))
  task.use('update_draft')
  return { ...post, baseText }
}

function timeFor(task: Task, { time }: Wish, at: Date | undefined): Date | undefined {
  if (time === 'now') return undefined
  if (time instanceof Date) return time
  if (at && at > task.now && time !== 'other') return at
  const planned = comingPosts(task, postsOf(task))
  return goodTime(task, at ? [...planned, { id: '', scheduledAt: at }] : planned)
}
