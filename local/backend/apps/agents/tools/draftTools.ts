/*
 * Gives agents the tools that write a new draft and change an existing one. Both read the text and
 * the channel ids with the same checks, and refuse before anything is written. A new draft without
 * channels gets those that suit its text, while a changed draft keeps the ones it has.
 * `checkInput` has to run first, since the channel ids are taken to be a list of texts without
 * another check.
 */
import { isPublishPlatform } from '../../../../../shared/channels/channelSpecs.ts'
import type { Post, PostTargets } from '../../../../../shared/posts/post.ts'
import { dropStaleContainers } from '../../../../../shared/posts/targets.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { buildPostChange } from '../../../../publishing/postRecord.ts'
import { readText } from '../../../argumentReaders.ts'
import { refuse } from '../../../call.ts'
import { buildPost } from '../../../manager/buildPost.ts'
import { findFittingChannels, listChannels, listPostChannels } from '../../../manager/channels.ts'
import { formatPostForAgent, requirePost } from './formatPostForAgent.ts'
import type { Tool, ToolCall } from './tool.ts'

const MAX_TEXT_LENGTH = 10_000

const TEXT = { type: 'string', description: 'The words of the post, hashtags included.' } as const

const CHANNELS = {
  type: 'array',
  items: { type: 'string' },
  description: 'The ids of the accounts that it is for, from list_channels.',
} as const

export const draftTools: Record<string, Tool> = {
  create_draft: {
    title: 'Write a draft',
    description:
      'Puts a new draft among the posts. It goes nowhere until somebody schedules it. Without channels it is for every account that takes it.',
    scope: 'draft',
    input: { text: TEXT, channelIds: CHANNELS },
    required: ['text'],
    run(call) {
      const { workspace, uid } = call
      const text = readText({ required: true, max: MAX_TEXT_LENGTH })(call.argument.text, 'text')
      // Only a missing list leads to a suggestion. An empty one is refused in `readChannelIds`, so
      // it can't silently turn into a post for every fitting account.
      const channelIds = readChannelIds(call) ?? suggestChannels(call, text)
      const { post, write } = buildPost(call, workspace, { uid, source: 'app', text, channelIds })
      call.records.commit([write])
      return formatPostForAgent(call, post)
    },
  },

  update_draft: {
    title: 'Change a draft',
    description: 'Gives a draft other words, or other channels. What you leave out stays as it is.',
    scope: 'draft',
    input: {
      postId: { type: 'string', description: 'The id of the draft.' },
      text: TEXT,
      channelIds: CHANNELS,
    },
    required: ['postId'],
    run(call) {
      const { path, post } = requirePost(call)
      // A cancelled post can be changed too, and keeps that status, since `next` copies it from
      // the post.
      if (post.status !== 'draft' && post.status !== 'cancelled') {
        refuse(`Only a draft can be changed. This post is: ${post.status}.`)
      }
      const text = readText({ max: MAX_TEXT_LENGTH })(call.argument.text, 'text')
      // The text was sent but nothing is left of it, as with " ". Without this check, the old
      // words would stay and the agent would think that its change had worked.
      if (!text && call.argument.text !== undefined) {
        refuse('"text" is empty. Send the new words, or leave it out to keep those that the draft has.')
      }
      const channelIds = readChannelIds(call)
      const targets = channelIds ? buildTargets(call, channelIds, post) : (post.targets ?? {})
      // By now an empty `text` can only mean that it was left out, so `||` keeps the old words.
      const next = { ...post, baseText: text || post.baseText, targets }
      const updatedAt = new Date(call.clock.now())
      call.records.commit([
        buildPostChange(path, post, { ...next, targets: dropStaleContainers(next, post) }),
        mergeRecord(path, { updatedAt }),
      ])
      return formatPostForAgent(call, requirePost(call).post)
    },
  },
}

/**
 * Returns undefined if the list was left out, and otherwise at least one id, each of them once and
 * known in this workspace.
 */
function readChannelIds(call: ToolCall): string[] | undefined {
  const requestedIds = call.argument.channelIds as string[] | undefined
  if (!requestedIds) return undefined
  if (requestedIds.length === 0) refuse('"channelIds" is empty. Name at least one account, or leave it out.')
  const ids = [...new Set(requestedIds)]
  // Channels on platforms that posts can't be published to are left out here, so their ids are
  // refused like unknown ones.
  const publishChannels = listChannels(call.records, call.workspace).filter(({ platform }) =>
    isPublishPlatform(platform),
  )
  const unknown = ids.filter((id) => !publishChannels.some((channel) => channel.id === id))
  // Names at most five of the unknown ids, to keep the answer short however long the list was.
  if (unknown.length > 0)
    refuse(`No account has the id "${unknown.slice(0, 5).join('" or "')}". Ask list_channels for the ids.`)
  return ids
}

function suggestChannels(call: ToolCall, text: string): string[] {
  const possible = listPostChannels(call, call.workspace).map(({ id }) => id)
  return findFittingChannels(call, call.workspace, { text, mediaIds: [] }, possible).channelIds
}

/**
 * Makes the targets for exactly the channels asked for. If a post for facebook1 and linkedin1 is
 * now to have linkedin1 and facebook2, linkedin1 keeps its settings, facebook2 gets new ones, and
 * facebook1 is dropped.
 */
function buildTargets(
  call: ToolCall,
  channelIds: string[],
  { mediaIds, targets: existing = {} }: Post,
): PostTargets {
  const options = { uid: call.uid, source: 'app', text: '', channelIds, mediaIds } as const
  // `buildPost` is used only for the targets that it gives a new post. Its write is not committed,
  // so the empty text is stored nowhere.
  const draft = buildPost(call, call.workspace, options).post
  const targets = Object.entries(draft.targets ?? {}).map(
    ([id, target]) => [id, { ...target, ...existing[id], enabled: true }] as const,
  )
  return Object.fromEntries(targets)
}
