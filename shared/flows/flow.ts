/** The user interface calls a flow an auto-reply. Some older names say `automation` and mean a flow, too. */

export const FLOW_TEMPLATES = [
  'comment_to_dm',
  'dm_keyword',
  'story_reply',
  'story_mention',
  'ref_link',
  'default_reply',
  'ask_review',
] as const

export const FLOW_TRIGGER_TYPES = [
  'dm_keyword',
  'comment_keyword',
  'story_reply',
  'story_mention',
  'ref_link',
  'default_reply',
  'after_purchase',
] as const

export const PURCHASE_EVENTS = ['booking', 'sale'] as const
export const FLOW_RULE_KINDS = ['tag', 'field', 'follows', 'window', 'email', 'segment'] as const
export const FLOW_RULE_OPS = ['is', 'isNot', 'contains', 'gt', 'lt', 'set', 'notSet'] as const
export const QUESTION_ANSWER_TYPES = ['text', 'email', 'number', 'date', 'birthday', 'yesno'] as const

export const FLOW_PLATFORMS: readonly string[] = ['instagram', 'facebook']

export const MAX_STEPS = 20
/** How many posts can be chosen for one auto-reply. */
export const MAX_POSTS = 50
export const MAX_BUTTON_LENGTH = 20
export const MAX_TEXT_LENGTHS = { message: 1000, publicReply: 500, instruction: 1500 }
/** 23 hours: platforms accept messages only until 24 hours after the contact's last one. */
export const FOLLOW_UP_MAX_MINUTES = 1380
/** A delay lasts at most 43,200 minutes, hours or days, depending on its unit. */
export const DELAY_MAX_AMOUNT = 43_200
export const REF_CODE_PATTERN = /^[a-zA-Z0-9_-]{2,40}$/
export const HHMM_PATTERN = /^\d{2}:\d{2}$/

export type FlowTemplate = (typeof FLOW_TEMPLATES)[number]
export type FlowTriggerType = (typeof FLOW_TRIGGER_TYPES)[number]
export type PurchaseEvent = (typeof PURCHASE_EVENTS)[number]
export type RuleKind = (typeof FLOW_RULE_KINDS)[number]
export type RuleOp = (typeof FLOW_RULE_OPS)[number]
export type QuestionAnswerType = (typeof QUESTION_ANSWER_TYPES)[number]
export type DelayUnit = 'minutes' | 'hours' | 'days'

/** A position in `steps`, -1 to end the flow there, or null to go on with the next step. */
export type StepTarget = number | null

export interface TimeRange {
  from: string
  to: string
}

export interface FlowTrigger {
  type: FlowTriggerType
  keywords: string[]
  match: 'contains' | 'exact'
  /** Any text matches, even without a keyword. */
  matchAny: boolean
  /**
   * The posts whose comments start the flow: chosen ones by id, `any` post, the `next` one, or those that were linked
   * to the flow in the composer (`bound`). Null unless the trigger is `comment_keyword`.
   */
  postIds: string[] | 'any' | 'next' | 'bound' | null
  /** Empty for all Instagram and Facebook accounts of the workspace. */
  channelIds: string[]
  /** When the auto-reply began to wait for the `next` post. */
  armedAt: unknown
  /** How long the auto-reply waits after somebody has replied to a story or mentioned the business in one. */
  delayMinutes?: number
  /** For `story_mention`: answers the same person only once in 24 hours. */
  oncePer24h?: boolean
  /** For `ref_link`: the code in the link that opens the chat. */
  refCode?: string | null
  /** For `default_reply`: when it is sent; null for always. */
  hours?: TimeRange | null
  events?: PurchaseEvent[]
}

export interface FlowButton {
  title: string
  target: StepTarget
}

export interface FlowLink {
  url: string
  /** Identifies the short link; null until it is created. */
  code: string | null
  /** The tags that a contact gets by clicking the link. */
  tagIds?: string[]
}

export type RuleValue = string | number | boolean | null

/**
 * The kind `follows` means that the contact follows the account, and `window` that they wrote within the last 24 hours,
 * so that the platform accepts messages.
 */
export type ConditionRule =
  | { kind: 'tag'; op: 'is' | 'isNot'; tagId: string }
  | { kind: 'segment'; op: 'is' | 'isNot'; segmentId: string }
  | { kind: 'field'; op: RuleOp; key: string; value: RuleValue }
  | { kind: 'follows' | 'window'; op: 'is' | 'isNot' }
  | { kind: 'email'; op: 'set' | 'notSet' }

export type FlowStep =
  | {
      type: 'message'
      text: string
      buttons: FlowButton[]
      link: FlowLink | null
      linkButton?: { title: string }
    }
  | { type: 'followGate'; text: string; buttonLabel: string; notFollowingText: string }
  | { type: 'collectEmail'; askText: string; thanksText: string; invalidText: string; askConsent: boolean }
  | { type: 'followUp'; delayMinutes: number; onlyIfNoClick: boolean; text: string; buttons: FlowButton[] }
  | { type: 'aiReply'; instruction: string; maxTurns: number }
  | {
      type: 'delay'
      amount: number
      unit: DelayUnit
      between: TimeRange | null
      /** 0 is Sunday; null for every day. */
      weekdays: number[] | null
    }
  | { type: 'condition'; all: boolean; rules: ConditionRule[]; yes: StepTarget; no: StepTarget }
  | { type: 'addTag' | 'removeTag'; tagIds: string[] }
  | {
      type: 'question'
      text: string
      /** The key of the contact field that stores the answer. */
      key: string
      answer: QuestionAnswerType
      invalidText: string
      yesLabel?: string
      noLabel?: string
    }
  | { type: 'setField'; key: string; value: RuleValue }

export type StepOf<Type extends FlowStep['type']> = Extract<FlowStep, { type: Type }>

/** Counters that the backend writes; a missing one counts as 0. */
export interface FlowStats {
  entries?: number
  completed?: number
  clicks?: number
  uniqueClicks?: number
  emails?: number
  storyReplies?: number
  storyMentions?: number
  refClicks?: number
  defaultReplies?: number
  /** How often a booking or a purchase has started the flow. */
  eventStarts?: number
  bookings?: number
  sales?: number
  /** By currency code, in minor units. */
  revenue?: Record<string, number>
  /** Failed private answers to comments, except those that are retried automatically. */
  failedSends?: number
}

export interface PostSummary {
  permalink?: string
  text?: string
  platform?: string
}

export interface BoundPost extends PostSummary {
  externalPostId?: string
}

export interface ResolvedPost extends PostSummary {
  postId: string
  /**
   * The trigger's `armedAt` when the post was found. Once the trigger has a newer one, the auto-reply waits for another
   * post.
   */
  armedAt?: unknown
}

export interface Flow {
  id?: string
  name?: string
  version: 3
  enabled: boolean
  template: FlowTemplate | null
  trigger: FlowTrigger
  /** The first of `publicReplies`, for older clients. */
  publicReply: string | null
  publicReplies: string[]
  likeComment: boolean
  steps: FlowStep[]
  stats: FlowStats
  createdAt?: unknown
  createdBy?: string
  updatedAt?: unknown
  lastRunAt?: unknown
  /** The posts that an auto-reply for the `next` post has found, by channel id. */
  resolvedPosts?: Record<string, ResolvedPost>
  /** The posts that were linked to the auto-reply in the composer. */
  boundPosts?: Record<string, BoundPost>
}
