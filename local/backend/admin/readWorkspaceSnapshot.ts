/*
 * Gathers what the operators' overview needs to know about one workspace: its record, owner,
 * latest activity and whatever may need attention. `readWorkspaceSnapshot` reads the parts one by
 * one through `createPartReader`, so a part that throws becomes empty and its name ends up in the
 * caller's `failed` set. Posts and campaigns are first looked up by a key derived from their raw
 * stored fields, and decoded or checked more closely afterwards. All times are in milliseconds.
 */
import {
  type Channel,
  type ChannelAttention,
  channelHealth,
  isDisconnected,
} from '../../../shared/channels/channelHealth.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { normalizeMailSender } from '../../../shared/mail/mailSender.ts'
import { AUTO_PAUSE_REASONS } from '../../../shared/mail/mailSequences.ts'
import { normalizePost } from '../../../shared/posts/normalizePost.ts'
import { hasFailed, type Post } from '../../../shared/posts/post.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseDate, parseOption } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeWorkspace, type Workspace } from '../../../shared/workspaces/workspaces.ts'
import { findLastActivity } from '../../documents/activity.ts'
import type { StoredDocument } from '../../documents/document.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { idInPath } from '../../documents/store.ts'
import { decodeFields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'
import {
  normalizeStoredSequence,
  type StoredSequence,
  sequencesPath,
} from '../mail/automations/sequenceRecord.ts'
import { domainOf, type StoredDomain } from '../mail/domain/domainRecord.ts'
import { campaignAt, type StoredCampaign } from '../mail/sending/campaignRecord.ts'
import { senderPath } from '../mail/sending/sendingState.ts'
import { listReviewedImports, type ReviewedImport } from './reviewedImport.ts'

/** `changedAt` is when the campaign or automation was paused, or else when it last changed, in milliseconds. */
type Dated<Thing> = Thing & { changedAt: number }

/**
 * An empty list or a missing `sender` or `domain` can also mean that the part couldn't be read.
 * Only the `failed` set tells the difference.
 */
export interface WorkspaceSnapshot {
  wsId: string
  workspace: string
  record: Workspace
  createdAt?: number
  lastActiveAt?: number
  ownerEmail?: string
  /** Without disconnected channels. */
  channels: { channel: Channel; attention: ChannelAttention | null }[]
  /** The times at which posts failed in the last 7 days, the newest first. */
  failureTimes: number[]
  /** The newest `MAX_FAILED_POSTS` of the posts that failed in the last 7 days. */
  failedPosts: { post: Post; at: number }[]
  /** Only campaigns that an operator has to resume or approve. */
  campaigns: Dated<StoredCampaign>[]
  /**
   * Only automations that were paused for one of `AUTO_PAUSE_REASONS`.
   */
  sequences: Dated<StoredSequence>[]
  /**
   * Imports that bring new e-mail recipients, the newest first. Includes those that an operator has already approved or
   * refused.
   */
  imports: ReviewedImport[]
  /**
   * Missing if nothing is stored or the stored status isn't usable. `changedAt` is the last change
   * to the whole record, not just to its status.
   */
  sender?: { status: string; statusReason?: string; changedAt: number }
  domain?: StoredDomain
}

export const listWorkspaceIds = ({ documents }: Services): string[] =>
  Array.from(documents.collection('workspaces'), ({ path }) => idInPath(path))

/**
 * If `read` throws, adds `name` to `failed` and returns `fallback`, so that one broken record doesn't break the
 * operators' whole overview.
 */
export const createPartReader =
  (failed: Set<string>) =>
  <Result>(name: string, read: () => Result, fallback: Result): Result => {
    // `read` has to finish its work before it returns: the rejection of a promise would not be
    // caught here.
    try {
      return read()
    } catch (error) {
      console.error(`[local] The overview lacks the ${name}`, error)
      // A set, so a part that fails in many workspaces is still named once if the caller passes
      // the same set for all of them.
      failed.add(name)
      return fallback
    }
  }

export function readWorkspaceSnapshot(
  services: Services,
  wsId: string,
  failed: Set<string>,
): WorkspaceSnapshot {
  const { records, documents, accounts } = services
  const workspace = `workspaces/${wsId}`
  const stored = records.get(workspace)
  // `stored` is undefined if the workspace doesn't exist, which is why `createdAt` below is read
  // with `?.`.
  const record = normalizeWorkspace(stored, wsId)
  const readPart = createPartReader(failed)
  return {
    wsId,
    workspace,
    record,
    createdAt: parseDate(stored?.createdAt)?.getTime(),
    lastActiveAt: findLastActivity(documents, wsId),
    ownerEmail: record.ownerUid ? accounts.get(record.ownerUid)?.email : undefined,
    channels: readPart('channels', () => listConnectedChannels(services, workspace), []),
    ...readPart('posts', () => failedPosts(services, workspace), { failureTimes: [], failedPosts: [] }),
    campaigns: readPart('emails', () => listHeldCampaigns(services, workspace), []),
    sequences: readPart('automations', () => listPausedSequences(services, workspace), []),
    imports: readPart('imports', () => listReviewedImports(services, workspace), []),
    sender: readPart('senders', () => readSender(services, workspace), undefined),
    domain: readPart('domains', () => domainOf(records, workspace), undefined),
  }
}

/** `updatedAt` is only a fallback, because later edits change it. */
function lastAttemptTime({ targets, updatedAt }: StoredDocument['fields']): number {
  // Each target of a post has its own last attempt. These are raw stored fields, so every level
  // may be missing.
  const attemptTimes = Object.values(targets?.mapValue?.fields ?? {}).map(
    (target) => target.mapValue?.fields?.lastAttemptAt?.timestampValue,
  )
  // The times are text that starts with the year, so sorting them as text puts the latest at the
  // end.
  const last = attemptTimes.filter((time) => time !== undefined).sort()
  return Date.parse(last.at(-1) ?? updatedAt?.timestampValue ?? '')
}

/**
 * Gives failed posts the key `failed` and others none, so that `failedPosts` can ask for that key
 * alone. Works on raw fields, before any post is decoded.
 */
const byFailed: KeyOf = ({ status }) =>
  hasFailed({ status: status?.stringValue as Post['status'] }) ? 'failed' : undefined

/**
 * Limits the posts but not the times: with 250 failures in the week, `failureTimes` has 250
 * entries and `failedPosts` the newest 200.
 */
const MAX_FAILED_POSTS = 200

function failedPosts(
  { documents, clock }: Services,
  workspace: string,
): Pick<WorkspaceSnapshot, 'failureTimes' | 'failedPosts'> {
  // A post whose time can't be parsed gives `NaN`, which is never greater than this limit, so it
  // is in neither list.
  const from = clock.now() - 7 * DAY_MS
  const dated = documents
    .find(collectionPath(workspace, 'posts'), byFailed, 'failed')
    .map((post) => ({ post, at: lastAttemptTime(post.fields) }))
    .filter(({ at }) => at > from)
    .sort((a, b) => b.at - a.at)
  // Only the posts that remain after the cut are decoded and normalized. The sorting above must
  // come first, or the cut would drop the wrong ones.
  return {
    failureTimes: dated.map(({ at }) => at),
    failedPosts: dated
      .slice(0, MAX_FAILED_POSTS)
      .map(({ post, at }) => ({ post: normalizePost(decodeFields(post.fields), idInPath(post.path)), at })),
  }
}

const updateTimeOf = ({ updateTime }: StoredDocument) => Date.parse(updateTime)

/**
 * Healthy channels are included as well, so a caller that wants only the problems has to look at
 * `attention`. It depends on the current time and is worked out anew on each call.
 */
export const listConnectedChannels = (
  { records, clock }: Services,
  workspace: string,
): WorkspaceSnapshot['channels'] =>
  records
    .listIn(workspace, 'channels')
    .filter((channel) => !isDisconnected(channel))
    .map((channel) => ({ channel, attention: channelHealth(channel, clock.now()) }))

/**
 * Whether an operator has to approve or resume the campaign. Members take care of the other pauses: their own (`user`),
 * and those for problems that they can correct (`checks` and `no_recipients`).
 */
const isHeldForOperator = ({ status, pauseReason }: StoredCampaign): boolean =>
  status === 'review' ||
  (status === 'paused' && !parseOption(pauseReason, ['user', 'checks', 'no_recipients']))

/**
 * Wider than `isHeldForOperator`, since it ignores the reason for a pause. A campaign that a
 * member paused gets this key too, and is dropped in `listHeldCampaigns`.
 */
const byHeld: KeyOf = ({ status }) =>
  status?.stringValue === 'review' || status?.stringValue === 'paused' ? 'held' : undefined

const listHeldCampaigns = (
  { records, documents }: Services,
  workspace: string,
): WorkspaceSnapshot['campaigns'] =>
  documents.find(collectionPath(workspace, 'campaigns'), byHeld, 'held').flatMap((document) => {
    // May find no campaign, in which case the empty list makes `flatMap` leave the document out.
    const campaign = campaignAt(records, document.path)
    // A campaign in review that has no `pausedAt` gets the time of its last change.
    return campaign && isHeldForOperator(campaign)
      ? { ...campaign, changedAt: timestampMs(campaign.pausedAt) || updateTimeOf(document) }
      : []
  })

export const listPausedSequences = (
  { documents }: Services,
  workspace: string,
): WorkspaceSnapshot['sequences'] =>
  Array.from(documents.collection(sequencesPath(workspace)))
    .filter(({ fields }) => fields.status?.stringValue === 'paused')
    .map((document) => {
      // Normalized before the filter on `pauseReason` below, so one automation that can't be
      // decoded makes the whole part fail.
      const sequence = normalizeStoredSequence(decodeFields(document.fields), idInPath(document.path))
      return { ...sequence, changedAt: sequence.pausedAt?.getTime() ?? updateTimeOf(document) }
    })
    .filter(({ pauseReason }) => parseOption(pauseReason, AUTO_PAUSE_REASONS))

/**
 * Needs only `documents`, so it can be called without the other services.
 */
export function readSender(
  { documents }: Pick<Services, 'documents'>,
  workspace: string,
): WorkspaceSnapshot['sender'] {
  const document = documents.get(senderPath(workspace))
  // Runs even without a document, so the next line asks for both a document and a status.
  const { status, statusReason } = normalizeMailSender(document && decodeFields(document.fields))
  return document && status ? { status, statusReason, changedAt: updateTimeOf(document) } : undefined
}
