import { shortText } from '../../../../shared/channels/platform.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Language } from '../../../language.ts'
import { postProblems } from '../../../publishing/postProblems.ts'
import { newPost } from '../newPost.ts'
import { freshPictures, pickPicture } from '../week/pickPicture.ts'
import type { Topic } from '../week/topic.ts'
import { channelsFor, weekChannels } from '../week/weekChannels.ts'
import { goodTime } from './goodTime.ts'
import { type PostCard, postCard } from './postCards.ts'
import { comingPosts, postsOf } from './reading.ts'
import type { Task } from './task.ts'
import { quoted } from './words.ts'

interface Draft extends Partial<Topic> {
  text: string
  /** The day that it tells of. */
  newsOf?: Date
  /** When its person wants it to go out. */
  at?: Date
}

const HINT: Record<Language, string> = { en: 'A picture that suits it:', sv: 'En bild som passar:' }

/** Puts drafts among the posts, and proposes a good time for each. Ideas that they were made from are used. */
export function proposeDrafts(task: Task, drafts: Draft[], posts = postsOf(task)): PostCard[] {
  const { services, path, now, lang } = task
  const pictures = freshPictures(services, path, posts)
  const planned = comingPosts(task, posts)
  return drafts.map(({ text, from, ideaId, about, mediaHint, newsOf, at }) => {
    const scheduledAt = at ?? goodTime(task, planned, newsOf)
    const mediaIds = about ? pickPicture(about, pictures) : []
    const post = newDraft(task, text, mediaIds)
    planned.push({ ...post, scheduledAt })
    // Whoever opens it finds the proposed time there.
    task.writes.push(
      mergeRecord(`${path}/posts/${post.id}`, { scheduledAt: new Date(scheduledAt.getTime()) }),
    )
    if (ideaId) {
      const used = { status: 'used', usedPostId: post.id, updatedAt: new Date(now.getTime()) }
      task.writes.push(mergeRecord(`${path}/ideas/${ideaId}`, used))
      task.use('mark_idea_used')
    }
    const card = postCard(task, post, scheduledAt)
    const hasHint = from === 'starter' && mediaIds.length === 0
    return hasHint ? { ...card, lines: [...card.lines, `${HINT[lang]} ${mediaHint}`] } : card
  })
}

/** A draft for every channel that takes it as it is; for all, when none does. */
function newDraft(task: Task, text: string, mediaIds: string[]): Post {
  const { services, path, turn } = task
  const draftFor = (channelIds: string[]) =>
    newPost(services, path, { text, mediaIds, channelIds, uid: turn.uid, source: 'manager' })
  const channelIds = channelsFor(text, [], weekChannels(services, path))
  const problems = postProblems(services, path, draftFor(channelIds).post)
  const fitting = channelIds.filter((id) => !problems[id])
  const { post, write } = draftFor(fitting.length > 0 ? fitting : channelIds)
  task.writes.push(write)
  task.use('create_draft', quoted(task, shortText(text, 40)))
  return post
}
