/*
 * Works out what a member could do next in the workspace, from its channels, posts, conversations,
 * ideas, brand and campaigns. `managerSuggestions` checks membership, lets `listSuggestions`
 * collect the candidates, filters them by role and returns the first three. Each `suggest...`
 * function returns an empty list when it has nothing to say, so the order in which
 * `listSuggestions` spreads them is the order of priority. Nothing is stored: the suggestions are
 * computed anew for each call.
 */
import { channelHealth } from '../../../shared/channels/channelHealth.ts'
import { WEEK_MS } from '../../../shared/durations.ts'
import type { ManagerSuggestion } from '../../../shared/manager/agent.ts'
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { hasFailed } from '../../../shared/posts/post.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { loadBrand } from '../../brandRecord.ts'
import { roleIn } from '../../documents/membership.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, requireMember } from '../call.ts'
import { formatChannelName } from '../channels/formatChannelName.ts'
import { listChannels } from './channels.ts'
import { findCommonQuestion } from './findCommonQuestion.ts'
import { listUnusedIdeas } from './ideas.ts'
import { findPostForEmail } from './topPost.ts'

const MAX_SUGGESTIONS = 3
/** With this many posts scheduled for the next seven days, the agent doesn't suggest planning a week. */
const ENOUGH_POSTS = 3
/**
 * Kinds that members who may not edit also see. A new kind stays hidden from them until it is
 * added here.
 */
const KINDS_FOR_VIEWERS = ['failed', 'sameQuestion']

export const suggestions = {
  managerSuggestions(call) {
    const { wsId, caller } = requireMember(call)
    const isEditor = mayEdit(roleIn(call.documents, wsId, caller.uid) ?? null)
    const found = listSuggestions(call, `workspaces/${wsId}`)
    // Filtering must come before the cut. With three channels to reconnect and a failed post, a
    // viewer would otherwise get an empty list, because the first three are all for editors.
    const usable = found.filter(({ kind }) => isEditor || KINDS_FOR_VIEWERS.includes(kind))
    return { suggestions: usable.slice(0, MAX_SUGGESTIONS) }
  },
} satisfies Partial<OperationsOf<ManagerOperations>>

/** The most urgent suggestions come first. */
function listSuggestions(services: Services, workspace: string): ManagerSuggestion[] {
  const channels = suggestConnecting(services, workspace)
  // `noChannel` is the sign that the workspace has no channels at all. Planning a week is then
  // left out, while channels that need a reconnect don't prevent it.
  const hasChannel = channels.every(({ kind }) => kind !== 'noChannel')
  return [
    ...channels,
    ...suggestRetrying(services, workspace),
    ...suggestAnswering(services, workspace),
    ...(hasChannel ? suggestPlanning(services, workspace) : []),
    ...suggestDescribingVoice(services, workspace),
    ...suggestEmailFromPost(services, workspace),
  ]
}

/**
 * The id defaults to the kind, which is enough for kinds that occur once in a list. A kind that
 * can occur several times must pass its own id.
 */
function buildSuggestion(
  kind: string,
  params: ManagerSuggestion['params'] = {},
  id = kind,
): ManagerSuggestion {
  return { id, kind, params }
}

function suggestConnecting({ records, clock }: Services, workspace: string): ManagerSuggestion[] {
  const channels = listChannels(records, workspace)
  if (channels.length === 0) return [buildSuggestion('noChannel')]
  // Several channels can need this at once, so the channel's id goes into the suggestion's id to
  // keep the ids distinct.
  return channels
    .filter((channel) => channelHealth(channel, clock.now()) === 'reconnect')
    .map((channel) =>
      buildSuggestion('reconnect', { name: formatChannelName(channel) }, `reconnect ${channel.id}`),
    )
}

function suggestRetrying({ records, clock }: Services, workspace: string): ManagerSuggestion[] {
  const since = clock.now() - 2 * WEEK_MS
  // The callback sees the fields in their stored form, hence `stringValue`. It drops published
  // posts early; a post without a status passes, and `hasFailed` decides.
  const n = records
    .newestIn(workspace, 'posts', (_, { status }) => status?.stringValue !== 'published')
    .filter((post) => hasFailed(post) && timestampMs(post.scheduledAt ?? post.updatedAt) >= since).length
  return n > 0 ? [buildSuggestion('failed', { n })] : []
}

function suggestAnswering(services: Services, workspace: string): ManagerSuggestion[] {
  const question = findCommonQuestion(services, workspace)
  return question ? [buildSuggestion('sameQuestion', { n: question.count, words: question.words })] : []
}

function suggestPlanning(services: Services, workspace: string): ManagerSuggestion[] {
  const { records, clock } = services
  const now = clock.now()
  // Both ends of the week are included. A post that still has the status `scheduled` although its
  // time has passed doesn't count.
  const scheduled = records
    .newestIn(workspace, 'posts', (_, { status }) => status?.stringValue === 'scheduled')
    .filter(
      ({ scheduledAt }) => timestampMs(scheduledAt) >= now && timestampMs(scheduledAt) <= now + WEEK_MS,
    ).length
  if (scheduled >= ENOUGH_POSTS) return []
  // Ideas are read after the early return, so a workspace with enough posts skips that work.
  const hasIdeas = listUnusedIdeas(records, workspace).length > 0
  return [buildSuggestion(hasIdeas ? 'quietWeek' : 'quietWeekNoIdeas', { scheduled })]
}

function suggestDescribingVoice({ records }: Services, workspace: string): ManagerSuggestion[] {
  const { voice, description } = loadBrand(records, workspace)
  // Either a voice or a description is enough, and text of nothing but spaces counts as missing.
  return voice?.trim() || description?.trim() ? [] : [buildSuggestion('noVoice')]
}

/**
 * The likes and comments are copied into the params; the post itself isn't passed on.
 */
function suggestEmailFromPost(services: Services, workspace: string): ManagerSuggestion[] {
  const post = findPostForEmail(services, workspace)
  return post ? [buildSuggestion('topPost', { likes: post.likes, comments: post.comments })] : []
}
