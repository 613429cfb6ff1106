import type { Flow, FlowStep, FlowTrigger, StepOf } from '../../../../shared/flows/flow.ts'
import { mapOf, normalizer, textOf } from '../../../../shared/stored.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm, PostMode, ReplyText } from './flowForm.ts'
import { isMessageOnlyTemplate, templateFacts, templateForTrigger } from './flowTemplates.ts'
import { changeTargets } from './moveSteps.ts'
import { newFlowForm } from './newFlowForm.ts'
import { newFlowRule } from './newFlowStep.ts'

/** A stored automation in the form. It must have been normalised. */
export function flowToForm(flow: Flow, t: T): FlowForm {
  const { trigger, template, publicReplies } = flow
  const isOfTrigger = template && templateFacts(template).triggerType === trigger.type
  const form = newFlowForm(isOfTrigger ? template : templateForTrigger(trigger.type), t)
  return {
    ...form,
    id: flow.id ?? null,
    name: flow.name ?? '',
    enabled: flow.enabled,
    keywords: trigger.keywords,
    match: trigger.match,
    matchAny: trigger.matchAny && (trigger.type !== 'story_reply' || trigger.keywords.length > 0),
    postMode: postModeOf(trigger),
    postIds: Array.isArray(trigger.postIds) ? trigger.postIds : [],
    boundPosts: mapOf(flow.boundPosts, normalizer({ permalink: textOf, externalPostId: textOf })),
    channelIds: trigger.channelIds,
    publicReplyOn: publicReplies.length > 0,
    publicReplies:
      publicReplies.length > 0
        ? form.publicReplies.map((_, index) => publicReplies[index] ?? '')
        : form.publicReplies,
    likeComment: flow.likeComment,
    delayMinutes: trigger.delayMinutes ?? form.delayMinutes,
    oncePer24h: trigger.oncePer24h ?? form.oncePer24h,
    refCode: trigger.refCode ?? '',
    events: trigger.events ?? form.events,
    hours: trigger.hours ? { on: true, ...trigger.hours } : form.hours,
    ...conversationOf(flow.steps, form),
  }
}

function postModeOf({ type, postIds }: FlowTrigger): PostMode | null {
  if (type !== 'comment_keyword') return null
  return Array.isArray(postIds) ? 'specific' : (postIds ?? 'any')
}

/** The steps of the usual conversation, each of which has its own place in the form. */
interface CoreSteps {
  reply?: StepOf<'message'>
  opening?: StepOf<'message'>
  link?: StepOf<'message'>
  followGate?: StepOf<'followGate'>
  collectEmail?: StepOf<'collectEmail'>
  followUp?: StepOf<'followUp'>
  aiReply?: StepOf<'aiReply'>
}

function conversationOf(steps: FlowStep[], form: FlowForm): Partial<FlowForm> {
  const core: CoreSteps = {}
  const extraSteps: AdvancedStep[] = []
  const positions: number[] = []
  steps.forEach((step, position) => {
    const place = placeOf(step, position, core, extraSteps.length > 0, form)
    const advanced = place ? null : advancedStep(step)
    if (place) Object.assign(core, { [place]: step })
    if (!advanced) return
    extraSteps.push(advanced)
    positions.push(position)
  })

  return {
    ...(isMessageOnlyTemplate(form.template)
      ? { [form.template === 'story_mention' ? 'thanks' : 'message']: replyTextOf(core.reply) }
      : {
          opening: core.opening ? { on: true, ...replyTextOf(core.opening) } : { ...form.opening, on: false },
          link: linkOf(core.link, form.link),
        }),
    ...(core.followGate && { followGate: { on: true, ...core.followGate } }),
    ...(core.collectEmail && { collectEmail: { on: true, ...core.collectEmail } }),
    ...(core.followUp && { followUp: { on: true, ...core.followUp } }),
    ...(core.aiReply && { aiReply: { on: true, instruction: core.aiReply.instruction } }),
    extraSteps: changeTargets(extraSteps, (target) => {
      if (target === null || target < 0) return target
      const index = positions.indexOf(target)
      return index < 0 ? null : index
    }),
  }
}

/** Where in the form the step belongs; null for the advanced steps. */
function placeOf(
  step: FlowStep,
  position: number,
  found: CoreSteps,
  isPastCore: boolean,
  { template }: FlowForm,
): keyof CoreSteps | null {
  const isMessageOnly = isMessageOnlyTemplate(template)
  switch (step.type) {
    case 'message': {
      if (isPastCore && !isMessageOnly) return null
      const place = messagePlace(step, found, isMessageOnly)
      return found[place] || !fits(step, place, position) ? null : place
    }
    case 'aiReply':
      return found.aiReply ? null : step.type
    case 'followGate':
    case 'collectEmail':
    case 'followUp':
      return isMessageOnly || found[step.type] ? null : step.type
    default:
      return null
  }
}

function messagePlace({ link, buttons }: StepOf<'message'>, found: CoreSteps, isMessageOnly: boolean) {
  if (isMessageOnly) return 'reply'
  return !link && buttons.length > 0 && !found.opening && !found.link ? 'opening' : 'link'
}

/** Whether the place holds all of the message, so that saving it again loses nothing. */
function fits({ link, buttons }: StepOf<'message'>, place: 'reply' | 'opening' | 'link', position: number) {
  if (place === 'link') return buttons.length === 0
  const leadsOn = buttons.every(({ target }) => target === null || target === position + 1)
  return !link && buttons.length <= 1 && leadsOn
}

const replyTextOf = (step: StepOf<'message'> | undefined): ReplyText => ({
  text: step?.text ?? '',
  button: step?.buttons[0]?.title ?? '',
})

/** Without a link message its text is empty: a text that nobody has chosen would go out to customers. */
function linkOf(step: StepOf<'message'> | undefined, defaults: FlowForm['link']): FlowForm['link'] {
  return {
    text: step?.text ?? '',
    url: step?.link?.url ?? '',
    code: step?.link?.code ?? null,
    asButton: step?.linkButton !== undefined,
    button: step?.linkButton?.title ?? defaults.button,
    tagIds: step?.link?.tagIds ?? [],
  }
}

/** Null for a second step of a kind that a conversation has once. */
function advancedStep(step: FlowStep): AdvancedStep | null {
  switch (step.type) {
    case 'condition': {
      const rules = step.rules.map((rule) => ({
        ...newFlowRule(),
        ...rule,
        value: ('value' in rule ? rule.value : null) ?? '',
      }))
      return { ...step, rules }
    }
    case 'setField':
      return { ...step, value: step.value ?? '' }
    case 'question':
      return { ...step, yesLabel: step.yesLabel ?? '', noLabel: step.noLabel ?? '' }
    case 'followGate':
    case 'collectEmail':
    case 'followUp':
    case 'aiReply':
      return null
    default:
      return step
  }
}
