/**
 * A flow is what people see as an auto-reply: the automatic answer to a comment or a message. This is version 3 of its
 * document. An automation is something else, a sequence of e-mails (`shared/mail/mailSequences.ts`), but some older
 * names say `automation` and mean a flow.
 */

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
/** The maximum length of a button's title. */
export const BUTTON_LENGTH = 20
/** The maximum lengths of longer texts. */
export const TEXT_LENGTHS = { message: 1000, publicReply: 500, instruction: 1500 }
export const FOLLOW_UP_MAX_MINUTES = 1380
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
  matchAny: boolean
  /**
   * The ids of chosen posts; `any` post, the `next` one, or those published with the flow (`bound`). Null unless
   * comments start the flow.
   */
  postIds: string[] | 'any' | 'next' | 'bound' | null
  /** Empty for all Instagram and Facebook accounts of the workspace. */
  channelIds: string[]
  armedAt: unknown
  delayMinutes?: number
  oncePer24h?: boolean
  refCode?: string | null
  hours?: TimeRange | null
  events?: PurchaseEvent[]
}

export interface FlowButton {
  title: string
  target: StepTarget
}

export interface FlowLink {
  url: string
  code: string | null
  tagIds?: string[]
}

export type RuleValue = string | number | boolean | null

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
      weekdays: number[] | null
    }
  | { type: 'condition'; all: boolean; rules: ConditionRule[]; yes: StepTarget; no: StepTarget }
  | { type: 'addTag' | 'removeTag'; tagIds: string[] }
  | {
      type: 'question'
      text: string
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
  eventStarts?: number
  bookings?: number
  sales?: number
  revenue?: Record<string, number>
  failedSends?: number
}

/** How members recognise a post: by an excerpt of its text and its URL. */
export interface NamedPost {
  permalink?: string
  text?: string
  platform?: string
}

export interface BoundPost extends NamedPost {
  externalPostId?: string
}

export interface ResolvedPost extends NamedPost {
  postId: string
  armedAt?: unknown
}

export interface Flow {
  id?: string
  name?: string
  version: 3
  enabled: boolean
  template: FlowTemplate | null
  trigger: FlowTrigger
  publicReply: string | null
  publicReplies: string[]
  likeComment: boolean
  steps: FlowStep[]
  stats: FlowStats
  createdAt?: unknown
  createdBy?: string
  updatedAt?: unknown
  lastRunAt?: unknown
  resolvedPosts?: Record<string, ResolvedPost>
  boundPosts?: Record<string, BoundPost>
}
