/*
 * Turns whatever is stored for an auto-reply into a complete `Flow`, with defaults for what is
 * missing or invalid. The trigger is converted first, because its type decides whether public
 * replies and likes are kept. Steps are converted one by one in `normalizeFlowStep`, and those it
 * rejects are left out. `currentResolvedPost` then works on the finished flow and compares its
 * trigger with a found post.
 */
import {
  createNormalizer,
  parseInteger,
  parseMap,
  parseNumber,
  parseOption,
  parseShortTexts,
  parseText,
  parseTexts,
  type Stored,
  toList,
  toRecord,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import {
  type BoundPost,
  FLOW_TEMPLATES,
  FLOW_TRIGGER_TYPES,
  type Flow,
  type FlowStats,
  type FlowTrigger,
  type FlowTriggerType,
  MAX_POSTS,
  MAX_STEPS,
  MAX_TEXT_LENGTHS,
  PURCHASE_EVENTS,
  REF_CODE_PATTERN,
  type ResolvedPost,
} from './flow.ts'
import { normalizeFlowStep, parseTimeRange } from './normalizeFlowStep.ts'

/**
 * Counted after blank replies are dropped.
 */
const MAX_PUBLIC_REPLIES = 3
/**
 * Counted before the keywords are parsed, so blank ones use up places.
 */
const MAX_KEYWORDS = 1000

const normalizeStats = createNormalizer<FlowStats>({
  entries: parseNumber,
  completed: parseNumber,
  clicks: parseNumber,
  uniqueClicks: parseNumber,
  emails: parseNumber,
  storyReplies: parseNumber,
  storyMentions: parseNumber,
  refClicks: parseNumber,
  defaultReplies: parseNumber,
  eventStarts: parseNumber,
  bookings: parseNumber,
  sales: parseNumber,
  // A missing revenue stays undefined, so an empty flow has empty `stats`.
  revenue: (value) => (value ? parseMap(value, parseNumber) : undefined),
  failedSends: parseNumber,
})

/** Converts an auto-reply to the current format. Drops unknown fields of its trigger and steps. */
export function normalizeFlow(document: unknown): Flow {
  // Null, a number or a text counts as a document without fields.
  const stored = toRecord(document)
  const trigger = normalizeTrigger(stored)
  const isComment = trigger.type === 'comment_keyword'
  const publicReplies = isComment ? normalizePublicReplies(stored) : []
  // `stored` is spread first so that the converted fields replace the stored ones. The rest, such
  // as `id` and `resolvedPosts`, passes through unchecked. Only an explicit false disables a flow.
  return {
    ...stored,
    name: parseText(stored.name),
    version: 3,
    enabled: stored.enabled !== false,
    template: parseOption(stored.template, FLOW_TEMPLATES) ?? null,
    trigger,
    publicReply: publicReplies[0] ?? null,
    publicReplies,
    likeComment: isComment && stored.likeComment === true,
    steps: toList(stored.steps)
      .slice(0, MAX_STEPS)
      .map(normalizeFlowStep)
      .filter((step) => step !== null),
    stats: normalizeStats(stored.stats),
  }
}

/**
 * Takes the whole document, not just its trigger, because of the older place for channels.
 */
function normalizeTrigger(stored: Stored): FlowTrigger {
  const trigger = toRecord(stored.trigger)
  const type = parseOption(trigger.type, FLOW_TRIGGER_TYPES) ?? 'dm_keyword'
  const keywords = parseShortTexts(toList(trigger.keywords).slice(0, MAX_KEYWORDS), 80)
  // Older documents kept the channels beside the trigger.
  const channelIds = Array.isArray(trigger.channelIds) ? trigger.channelIds : toList(stored.channelIds)
  // The trigger is built field by field, so unknown fields are lost. `matchAny` looks at the
  // parsed keywords: a story reply whose keywords were all blank takes any text.
  return {
    type,
    keywords,
    match: trigger.match === 'exact' ? 'exact' : 'contains',
    matchAny: trigger.matchAny === true || (type === 'story_reply' && keywords.length === 0),
    postIds: type === 'comment_keyword' ? normalizePostIds(trigger.postIds) : null,
    channelIds: parseTexts(channelIds),
    armedAt: trigger.armedAt || null,
    ...normalizeTriggerFields(type, trigger),
  }
}

function normalizeTriggerFields(type: FlowTriggerType, trigger: Stored): Partial<FlowTrigger> {
  // A value outside 0 to 10 gives 0.
  const delayMinutes = parseInteger(trigger.delayMinutes, 0, 10, 0)
  switch (type) {
    case 'story_reply':
      return { delayMinutes }
    case 'story_mention':
      return { delayMinutes, oncePer24h: trigger.oncePer24h !== false }
    case 'ref_link': {
      const refCode = typeof trigger.refCode === 'string' ? trigger.refCode.trim() : ''
      // An invalid code is rejected and not shortened, since a shortened one would no longer equal
      // the code in the link.
      return { refCode: REF_CODE_PATTERN.test(refCode) ? refCode : null }
    }
    case 'default_reply':
      return { hours: parseTimeRange(trigger.hours) }
    case 'after_purchase': {
      // Filtering the constant, not the stored list, fixes the order and removes duplicates:
      // `sale`, `booking` becomes `booking`, `sale`.
      const events = PURCHASE_EVENTS.filter((event) => toList(trigger.events).includes(event))
      // A copy, so that changing one flow's events leaves the shared constant alone.
      return { events: events.length > 0 ? events : [...PURCHASE_EVENTS] }
    }
    case 'dm_keyword':
    case 'comment_keyword':
      return {}
  }
}

function normalizePostIds(value: unknown): FlowTrigger['postIds'] {
  const ids = parseTexts(value).slice(0, MAX_POSTS)
  // The words `next` and `bound` yield no ids and are recognised here. An empty list or an unknown
  // word means any post.
  return ids.length > 0 ? ids : (parseOption(value, ['next', 'bound']) ?? 'any')
}

function normalizePublicReplies({ publicReplies, publicReply }: Stored): string[] {
  // An empty list counts as well. Otherwise a member who removed all replies would get the older
  // single one back.
  const replies = Array.isArray(publicReplies) ? publicReplies : [publicReply]
  return parseShortTexts(replies, MAX_TEXT_LENGTHS.publicReply).slice(0, MAX_PUBLIC_REPLIES)
}

/**
 * An auto-reply may be set to answer comments on "the next post". Returns the post that it has found on a channel, or
 * null while it is still waiting for one. `resolvedPostKey` is the channel's id.
 */
export function currentResolvedPost(flow: Flow, resolvedPostKey: string): ResolvedPost | null {
  // `normalizeFlow` passes `resolvedPosts` on as stored, so the entry or its `postId` may be
  // missing. Both cases count as still waiting.
  const post = flow.resolvedPosts?.[resolvedPostKey]
  // A post with an older `armedAt` was found before the auto-reply was set to wait for another one.
  return post?.postId && timestampMs(post.armedAt) === timestampMs(flow.trigger.armedAt) ? post : null
}

/**
 * `normalizeFlow` does not apply this to `boundPosts` or `resolvedPosts`.
 */
export const normalizePostSummary = createNormalizer<BoundPost>({
  permalink: parseText,
  text: parseText,
  platform: parseText,
  externalPostId: parseText,
})
