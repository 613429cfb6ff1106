import { TZDate } from '@date-fns/tz'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isEditable, type Post } from '../../../../../shared/posts/post.ts'
import { timeOf } from '../../../../../shared/stored.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { mergeRecord, newId } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import { postAt } from '../../../../publishing/postRecord.ts'
import type { Answer } from '../answer.ts'
import { goodTime } from '../goodTime.ts'
import { type PostCard, postCard } from '../postCards.ts'
import { channelsOf, isPlanned, numbersOf, postsOf } from '../reading.ts'
import type { Task } from '../task.ts'
import { quoted } from '../words.ts'
import { changePlan } from './planChange.ts'
import { setAside } from './setAside.ts'
import { type Wish, wishOf } from './wish.ts'

interface Texts {
  done: string
  same: string
  partly(parts: string): string
  deleted: string
  out: string
  ownTexts: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    done: 'Done. This is how it reads now.',
    same: 'It is like that already, so I left it as it was.',
    partly: (parts) => `This I could not do by rules: ${parts}. Open it and change that there.`,
    deleted: 'Somebody has deleted that post. Ask me for a new one, and I will write it.',
    out: 'That post has gone out already, so I can no longer change it. Ask me for a new one.',
    ownTexts: 'Some of its channels have words of their own. Those are as they were.',
  },
  sv: {
    done: 'Klart. Så här låter det nu.',
    same: 'Så är det redan, så jag lät det vara.',
    partly: (parts) => `Det här klarar jag inte med regler: ${parts}. Öppna det och ändra där.`,
    deleted: 'Någon har tagit bort det inlägget. Be mig om ett nytt, så skriver jag det.',
    out: 'Det inlägget har redan gått ut, så jag kan inte ändra det längre. Be mig om ett nytt.',
    ownTexts: 'Några av kanalerna har egna texter. De är som de var.',
  },
}

/**
 * The changed piece of work, on a card of its own. Undefined when no rule understands the request: then the work
 * stays as it was.
 */
export function change(task: Task, card: ActionCard): Answer | undefined {
  if (card.kind === 'plan') return changePlan(task, card)
  const { screen, id } = card.link ?? {}
  return screen === 'compose' && id ? changePost(task, card, id) : changeText(task, card)
}

function changePost(task: Task, card: PostCard, postId: string): Answer | undefined {
  const { services, path, now, lang, workspace } = task
  const texts = TEXTS[lang]
  const postPath = `${path}/posts/${postId}`
  const post = postAt(services.records, postPath)
  if (!post) return { text: texts.deleted }
  if (!isEditable(post.status) && post.status !== 'failed') return { text: texts.out }
  const current = post.baseText ?? ''
  const shown = card.text !== undefined && card.textBefore === current ? card.text : current
  const planned = timeOf(card.at) ?? timeOf(post.scheduledAt)
  const at = planned && new TZDate(planned, zoneOf(workspace))
  const wish = wishOf(task, shown, at)
  if (isNothing(wish, shown)) return wish.unknown.length > 0 ? undefined : { text: texts.same }

  const isDraft = post.status === 'draft' || post.status === 'cancelled'
  if (isDraft && wish.text !== current) {
    task.writes.push(mergeRecord(postPath, { baseText: wish.text, updatedAt: new Date(now.getTime()) }))
    task.use('update_draft')
  }
  const next = wish.at ?? (at && at > now && !wish.isOtherTime ? at : otherTime(task, at))
  const changed = postCard(task, isDraft ? { ...post, baseText: wish.text } : post, next, wish.text)
  setAside(task, card)
  const hasOwnTexts = Object.values(post.targets ?? {}).some(({ enabled, text }) => enabled !== false && text)
  return { text: told(task, wish, hasOwnTexts), cards: [changed] }
}

const isNothing = ({ text, at, isOtherTime }: Wish, before: string) => text === before && !at && !isOtherTime

function otherTime(task: Task, taken: Date | undefined): Date {
  const planned: Post[] = postsOf(task).filter(isPlanned)
  const { times } = numbersOf(task, channelsOf(task))
  return goodTime(task.now, taken ? [...planned, { id: '', scheduledAt: taken }] : planned, times)
}

/** A text that is nothing but a text: what people read of it comes last. */
function changeText(task: Task, card: ActionCard): Answer | undefined {
  const before = card.lines.at(-1) ?? ''
  const wish = wishOf(task, before, undefined)
  if (wish.text === before) return wish.unknown.length > 0 ? undefined : { text: TEXTS[task.lang].same }
  const lines = [...card.lines.slice(0, -1), wish.text]
  return { text: told(task, wish), cards: [{ ...card, id: newId(), lines }] }
}

function told(task: Task, { unknown }: Wish, hasOwnTexts = false): string {
  const texts = TEXTS[task.lang]
  const parts = unknown.map((part) => quoted(task, part)).join(', ')
  return [texts.done, parts && texts.partly(parts), hasOwnTexts && texts.ownTexts].filter(Boolean).join(' ')
}
