/*
 * Turns a stored post into the object that an agent reads, and finds the post that a tool call
 * names. Empty parts become undefined, so JSON leaves them out of the answer. Records, workspace
 * and origin all come from the `ToolCall`.
 */
import { TZDate } from '@date-fns/tz'
import { formatISO } from 'date-fns'
import type { Post } from '../../../../../shared/posts/post.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { parseDate } from '../../../../../shared/stored.ts'
import { mainLanguageOf } from '../../../../language.ts'
import { StatusError } from '../../../../status.ts'
import { timeZoneOf } from '../../../../timeZoneOf.ts'
import { readId } from '../../../argumentReaders.ts'
import { describeMedia, formatAccounts, formatChannelTexts } from '../../../manager/agent/formatPost.ts'
import type { ToolCall } from './tool.ts'

export function formatPostForAgent(call: ToolCall, post: Post): object {
  const { records, workspace, origin } = call
  // A post without a usable time has no `at`, and `time` then has no value either. Otherwise the
  // time is written with the offset of the workspace's time zone, not in UTC.
  const at = parseDate(post.scheduledAt)
  const ownTexts = formatChannelTexts(post)
  return {
    id: post.id,
    status: post.status,
    time: at && formatISO(new TZDate(at, timeZoneOf(call.records, workspace))),
    text: post.baseText,
    textsOfTheirOwn: ownTexts.length > 0 ? ownTexts : undefined,
    channels: formatAccounts(call, workspace, post) || undefined,
    media: describeMedia(call, workspace, post, mainLanguageOf(records, workspace)) || undefined,
    problem: post.error || undefined,
    openAt: `${origin}/w/${workspace.split('/')[1]}/compose/${post.id}`,
  }
}

/**
 * The path starts at the call's own workspace, so the id of a post elsewhere gives NOT_FOUND. The
 * path is returned too, so that a caller can write to the same record.
 */
export function requirePost(call: ToolCall): { path: string; post: Post } {
  const path = recordPath(call.workspace, 'posts', readId(call.argument.postId, 'postId'))
  const post = call.records.read('posts', path)
  if (!post) throw new StatusError('NOT_FOUND', 'There is no such post, or somebody has deleted it.')
  return { path, post }
}
