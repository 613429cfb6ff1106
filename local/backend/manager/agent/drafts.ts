/*
 * Turns drafted texts into post records and into cards that propose a time for each. Nothing is
 * stored here directly: the writes and the new posts collect on the task. The drafts go one after
 * the other, because each time chosen is added to the planned posts that are handed to the next
 * choice of a time.
 */
import { shortText } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { enabledTargets, type Post } from '../../../../shared/posts/post.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { houseStyle } from '../../brand/houseStyle.ts'
import { newPost } from '../newPost.ts'
import { freshPictures, pickPicture } from '../week/pickPicture.ts'
import type { Topic } from '../week/topic.ts'
import type { NamedAccounts } from './accountsNamed.ts'
import { goodTime, type TimeSpan } from './goodTime.ts'
import { type PostCard, postCard } from './postCards.ts'
import { chosenChannels } from './postChannels.ts'
import { postsOf } from './reading.ts'
import type { Task } from './task.ts'

interface Draft extends Partial<Topic>, NamedAccounts {
  text: string
  within?: TimeSpan
  /**
   * An exact time wins over `within`, which is read only when this is absent. With 'now', the time
   * is the task's own and is not saved on the post.
   */
  at?: Date | 'now'
}

const HINT: Record<MainLanguage, string> = { en: 'A picture that suits it:', sv: 'En bild som passar:' }

/** Saves drafts and proposes a time for each on a card. */
export function proposeDrafts(task: Task, drafts: Draft[], posts = postsOf(task)): PostCard[] {
  const { services, path, lang } = task
  const style = houseStyle(services, path)
  const pictures = freshPictures(services, path, posts)
  // Earlier proposals count as planned, since they may still be approved.
  const planned = posts.filter(({ status }) => status !== 'cancelled')
  // For each draft, the write that creates the post is queued first and the one that adds its time
  // second, so the merge finds a record to extend.
  return drafts.map(({ text: draft, from, ideaId, about, mediaHint, within, at, on, notOn }) => {
    const text = style.text(draft)
    const isNow = at === 'now'
    const scheduledAt = isNow ? task.now : (at ?? goodTime(task, planned, within))
    const mediaIds = about ? pickPicture(about, pictures) : []
    const post = newDraft(task, { text, mediaIds, ideaId, hashtags: style.hashtags() }, { on, notOn })
    // `planned` is a copy made by the filter, so adding to it leaves the caller's `posts` as they
    // were.
    planned.push({ ...post, scheduledAt })
    task.drafts.push({ ...post, scheduledAt })
    // Saves the proposed time, so that the composer shows it.
    if (!isNow) {
      task.writes.push(
        mergeRecord(pathIn(path, 'posts', post.id), { scheduledAt: new Date(scheduledAt.getTime()) }),
      )
    }
    // Only channels that the member did not name count as suggested. With named accounts the field
    // stays undefined.
    const suggested = on || notOn ? undefined : enabledTargets(post).map(([id]) => id)
    const card = { ...postCard(task, post, isNow ? undefined : scheduledAt), suggested }
    const hint = from === 'starter' && mediaIds.length === 0 && mediaHint?.(lang)
    // The reminder is made from the draft as it came in, not from the text in house style. Empty
    // notes are dropped, so they add no blank lines to the card.
    const notes = [hint ? `${HINT[lang]} ${hint}` : '', style.reminder(draft, lang)].filter(Boolean)
    return { ...card, lines: [...card.lines, ...notes] }
  })
}

function newDraft(
  task: Task,
  content: { text: string; mediaIds: string[]; hashtags: string[]; ideaId?: string },
  named: NamedAccounts,
): Post {
  const { services, path, turn } = task
  const { post, write } = newPost(services, path, {
    ...content,
    channelIds: chosenChannels(task, content, named),
    uid: turn.uid,
    source: 'manager',
  })
  task.writes.push(write)
  task.use('create_draft', task.quoted(shortText(content.text, 40)))
  return post
}
