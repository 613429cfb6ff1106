import type {
  Flow,
  FlowButton,
  FlowLink,
  FlowTemplate,
  FlowTriggerType,
  PurchaseEvent,
  RuleKind,
  RuleOp,
  StepOf,
  StepTarget,
  TimeRange,
} from '../../../../shared/flows/flow.ts'

/**
 * An auto-reply in the editor. Its core steps, such as `opening` and `link`, are groups of fields. The other steps are
 * in `extraSteps`.
 */
export interface FlowForm {
  /** Null until the auto-reply is stored. */
  id: string | null
  template: FlowTemplate
  /** If empty, `defaultFlowName` gives the auto-reply a name, such as its first keyword. */
  name: string
  enabled: boolean
  triggerType: FlowTriggerType
  keywords: string[]
  match: 'contains' | 'exact'
  matchAny: boolean
  /** Null unless comments start the auto-reply. */
  postMode: PostMode | null
  postIds: string[]
  boundPosts: NonNullable<Flow['boundPosts']>
  channelIds: string[]
  publicReplyOn: boolean
  /** Always three texts, some perhaps empty. The public replies to comments use them in turn. */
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
    /**
     * Whether the contact is asked for consent to e-mails. Null in a new auto-reply, until `CollectEmailFields` turns
     * it on in a workspace that sends e-mails.
     */
    askConsent: boolean | null
  }
  followUp: { on: boolean; delayMinutes: number; onlyIfNoClick: boolean; text: string }
  aiReply: { on: boolean; instruction: string }
  extraSteps: AdvancedStep[]
}

export const POST_MODES = ['specific', 'any', 'next', 'bound'] as const
export type PostMode = (typeof POST_MODES)[number]

/** `button` is the title of the message's button. If it is empty, the message has no button. */
export interface ReplyText {
  text: string
  button: string
}

export interface LinkForm extends ReplyText {
  url: string
  /** The code of the short link; null until one is made for `url`. */
  code: string | null
  asButton: boolean
  tagIds: string[]
}

export interface FieldChoice {
  key: string
  /** The name of the field, if it was typed and not picked from the list. */
  fieldLabel?: string | undefined
}

/** A rule of a `condition` step. It has the fields of every kind of rule, but only those of its own `kind` count. */
export interface RuleForm extends FieldChoice {
  kind: RuleKind
  op: RuleOp
  tagId: string
  segmentId: string
  value: string | number | boolean
}

/**
 * An entry of `extraSteps`. Jump targets, such as `yes` and `no`, are indexes in that list. Null continues with the
 * next step, and -1 ends the auto-reply.
 */
export type AdvancedStep =
  | {
      type: 'message'
      text: string
      buttons: FlowButton[]
      link: FlowLink | null
      linkButton?: { title: string } | null
    }
  | (Omit<StepOf<'delay'>, 'amount'> & {
      /** Empty while the number is being typed. */
      amount: number | ''
    })
  | { type: 'condition'; all: boolean; rules: RuleForm[]; yes: StepTarget; no: StepTarget }
  | StepOf<'addTag' | 'removeTag'>
  | (FieldChoice & {
      type: 'setField'
      fieldType?: string
      value: string | number | boolean
    })
  | (FieldChoice & Required<StepOf<'question'>>)

/** In the order in which the editor offers them. */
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
