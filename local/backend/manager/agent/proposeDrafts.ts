/*
 * Turns texts into stored drafts and returns a card for each. Every draft gets the house style, a
 * time, perhaps a picture, and channels from `chooseChannels`. Nothing is saved here directly: the
 * writes are queued on `task.writes`, and the posts are added to `task.drafts`, where `readPosts`
 * finds them later in the same task. Drafts are handled in order, since each one takes up a time
 * that the next must respect.
 */
import { shortText } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { enabledTargets, type Post } from '../../../../shared/posts/post.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { buildPost } from '../buildPost.ts'
import { listUnusedPictures, removeMatchingPicture } from '../week/removeMatchingPicture.ts'
import type { Topic } from '../week/topic.ts'
import { findGoodTime, type TimeSpan } from './findGoodTime.ts'
import type { NamedAccounts } from './findNamedAccounts.ts'
import { buildPostCard, type PostCard } from './postCards.ts'
import { chooseChannels } from './postChannels.ts'
import { readPosts } from './readRecords.ts'
import type { Task } from './task.ts'

/** The post is proposed for the time `at`. Without it, `findGoodTime` chooses one, if possible in the span `within`. */
interface Draft extends Partial<Topic>, NamedAccounts {
  /**
   * The text before the house style is applied.
   */
  text: string
  within?: TimeSpan
  at?: Date | 'now'
  /** By default, the business's own. */
  hashtags?: string[]
}

const PICTURE_HINT: Record<MainLanguage, string> = {
  en: 'A picture that suits it:',
  sv: 'En bild som passar:',
}

export function proposeDrafts(task: Task, drafts: Draft[], posts = readPosts(task)): PostCard[] {
  const { services, path, lang } = task
  const style = loadHouseStyle(services, path)
  // One list serves all drafts of this call.
  const pictures = listUnusedPictures(services, path, posts)
  // `findGoodTime` avoids the times of these posts. Drafts count too, because their times may still be approved.
  const planned = posts.filter(({ status }) => status !== 'cancelled')
  // `named` collects the fields that are not listed here, among them `onlyIds` and `excludedIds`.
  return drafts.map(({ text: draft, from, ideaId, about, mediaHint, within, at, hashtags, ...named }) => {
    const text = style.applyRules(draft)
    const isNow = at === 'now'
    const scheduledAt = isNow ? task.now : (at ?? findGoodTime(task, planned, within))
    const mediaIds = about ? removeMatchingPicture(about, pictures) : []
    const post = createDraft(
      task,
      { text, mediaIds, ideaId, hashtags: hashtags ?? style.listHashtags() },
      named,
    )
    // Lets `findGoodTime` see this draft when it looks for the time of the next one. `filter` made
    // a new array, so the caller's `posts` stays as it was.
    planned.push({ ...post, scheduledAt })
    task.drafts.push({ ...post, scheduledAt })
    // Saves the proposed time, so that the composer shows it.
    if (!isNow) {
      // Queued after the write that `createDraft` added for the same post, because this one only
      // merges a field into that record.
      task.writes.push(
        mergeRecord(recordPath(path, 'posts', post.id), { scheduledAt: new Date(scheduledAt.getTime()) }),
      )
    }
    // Left out if the member named accounts. `updateChannels` then sees no suggestion of the agent
    // and keeps the member's choice in later edits.
    const suggested = named.onlyIds || named.excludedIds ? undefined : enabledTargets(post).map(([id]) => id)
    const card = { ...buildPostCard(task, post, isNow ? undefined : scheduledAt), suggested }
    // Only a starter topic that found no picture gets the hint.
    const hint = from === 'starter' && mediaIds.length === 0 && mediaHint?.(lang)
    return { ...card, lines: [...card.lines, ...(hint ? [`${PICTURE_HINT[lang]} ${hint}`] : [])] }
  })
}

function createDraft(
  task: Task,
  content: { text: string; mediaIds: string[]; hashtags: string[]; ideaId?: string },
  named: NamedAccounts,
): Post {
  const { services, path, turn } = task
  const { post, write } = buildPost(services, path, {
    ...content,
    channelIds: chooseChannels(task, content, named),
    uid: turn.uid,
    source: 'manager',
  })
  task.writes.push(write)
  task.logTool('create_draft', task.quote(shortText(content.text, 40)))
  return post
}
