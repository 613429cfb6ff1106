import { isOwnProfilePlatform } from '../../../../shared/channels/channelHealth.ts'
import { isPublishPlatform } from '../../../../shared/channels/channelSpecs.ts'
import type { Idea } from '../../../../shared/manager/idea.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { postProblems } from '../../../publishing/postProblems.ts'
import { newPost } from '../newPost.ts'
import { goodTime } from './goodTime.ts'
import { type PostCard, postCard } from './postCards.ts'
import { channelsOf, isPlanned, numbersOf, postsOf } from './reading.ts'
import type { Task } from './task.ts'

interface Draft {
  text: string
  /** What it was made from; it is used then. */
  idea?: Idea
  /** The day that it tells of. */
  newsOf?: Date
}

/** Puts drafts among the posts, and proposes a good time for each. */
export function proposeDrafts(task: Task, drafts: Draft[]): PostCard[] {
  const planned = postsOf(task).filter(isPlanned)
  const { times } = numbersOf(task, channelsOf(task))
  const proposed: Post[] = []
  return drafts.map(({ text, idea, newsOf }) => {
    const scheduledAt = goodTime(task.now, [...planned, ...proposed], times, newsOf)
    const post = newDraft(task, text, scheduledAt)
    proposed.push({ ...post, scheduledAt })
    if (idea) markUsed(task, idea, post)
    return postCard(task, post, scheduledAt)
  })
}

/** A draft for every channel that takes it as it is. */
function newDraft(task: Task, text: string, at: Date): Post {
  const { services, path, turn } = task
  // Video platforms need what no draft can bring along.
  const channels = channelsOf(task).filter(
    ({ platform }) => isPublishPlatform(platform) && platform !== 'tiktok' && platform !== 'youtube',
  )
  // A person's own profile is theirs to choose.
  const business = channels.filter((channel) => !isOwnProfilePlatform(channel))
  const all = (business.length > 0 ? business : channels).map(({ id }) => id)
  const draftFor = (channelIds: string[]) =>
    newPost(services, path, { text, channelIds, uid: turn.uid, source: 'manager' })
  const problems = postProblems(services, path, draftFor(all).post)
  const fitting = all.filter((id) => !problems[id])
  const { post, write } = draftFor(fitting.length > 0 ? fitting : all)
  // Whoever opens it finds the proposed time there.
  task.writes.push(write, mergeRecord(`${path}/posts/${post.id}`, { scheduledAt: new Date(at.getTime()) }))
  task.use('create_draft')
  return post
}

function markUsed(task: Task, { id }: Idea, post: Post): void {
  const used = { status: 'used', usedPostId: post.id, updatedAt: new Date(task.now.getTime()) }
  task.writes.push(mergeRecord(`${task.path}/ideas/${id}`, used))
  task.use('mark_idea_used')
}
