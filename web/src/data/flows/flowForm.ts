import type {
  Flow,
  FlowButton,
  FlowTemplate,
  FlowTriggerType,
  PurchaseEvent,
  RuleKind,
  RuleOp,
  StepOf,
  StepTarget,
  TimeRange,
} from '../../../../shared/flows/flow.ts'

/** An auto-reply as people edit it: its usual conversation as switches and texts, and the rest as advanced steps. */
export interface FlowForm {
  /** Null while it is not stored. */
  id: string | null
  template: FlowTemplate
  /** Empty for the name that it gets by itself. */
  name: string
  enabled: boolean
  triggerType: FlowTriggerType
  keywords: string[]
  match: 'contains' | 'exact'
  matchAny: boolean
  /** Of comments only. */
  postMode: PostMode | null
  postIds: string[]
  boundPosts: NonNullable<Flow['boundPosts']>
  channelIds: string[]
  publicReplyOn: boolean
  /** Always three, of which one is picked. */
  publicReplies: string[]
  likeComment: boolean
  delayMinutes: number
  oncePer24h: boolean
  refCode: string
  events: PurchaseEvent[]
  hours: TimeRange & { on: boolean }
  thanks: ReplyText
  message: ReplyText
  opening: ReplyText & { on: boolean }
  link: LinkForm
  followGate: { on: boolean; text: string; buttonLabel: string; notFollowingText: string }
  collectEmail: {
    on: boolean
    askText: string
    thanksText: string
    invalidText: string
    /** Null: never decided. */
    askConsent: boolean | null
  }
  followUp: { on: boolean; delayMinutes: number; onlyIfNoClick: boolean; text: string }
  aiReply: { on: boolean; instruction: string }
  extraSteps: AdvancedStep[]
}

export const POST_MODES = ['specific', 'any', 'next', 'bound'] as const
export type PostMode = (typeof POST_MODES)[number]

/** A message with a button below it; no button when its text is empty. */
export interface ReplyText {
  text: string
  button: string
}

export interface LinkForm extends ReplyText {
  url: string
  /** The button opens the link, instead of a link in the text. */
  asButton: boolean
  tagIds: string[]
}

/** The contact field of a step or a rule. */
export interface FieldChoice {
  key: string
  /** The name that somebody has written; missing for a field that was picked. */
  fieldLabel?: string | undefined
}

/** Has the fields of every kind of rule, so that a change of kind finds them empty. */
export interface RuleForm extends FieldChoice {
  kind: RuleKind
  op: RuleOp
  tagId: string
  segmentId: string
  value: string | number | boolean
}

/** Targets count among the advanced steps. */
export type AdvancedStep =
  | {
      type: 'message'
      text: string
      buttons: FlowButton[]
      link: { url: string; tagIds?: string[] } | null
      linkButton?: { title: string } | null
    }
  | (Omit<StepOf<'delay'>, 'amount'> & {
      /** Empty while somebody writes it. */
      amount: number | ''
    })
  | { type: 'condition'; all: boolean; rules: RuleForm[]; yes: StepTarget; no: StepTarget }
  | StepOf<'addTag' | 'removeTag'>
  | (FieldChoice & {
      type: 'setField'
      /** Of the contact field that was picked; missing for a key that was written. */
      fieldType?: string
      value: string | number | boolean
    })
  | (FieldChoice & Required<StepOf<'question'>>)

/** In the order in which they are offered. */
export const ADVANCED_STEP_TYPES = [
  'message',
  'question',
  'delay',
  'condition',
  'addTag',
  'removeTag',
  'setField',
] as const

export type AdvancedStepType = (typeof ADVANCED_STEP_TYPES)[number]
export type AdvancedStepOf<Type extends AdvancedStepType> = Extract<AdvancedStep, { type: Type }>
