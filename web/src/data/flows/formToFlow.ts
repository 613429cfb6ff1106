import type { Flow } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { normalizeFlowStep } from '../../../../shared/flows/normalizeFlowStep.ts'
import { wholeAddress } from '../../../../shared/links.ts'
import { numberOf, shortTextOf } from '../../../../shared/stored.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm, ReplyText, RuleForm } from './flowForm.ts'
import { defaultFlowName, startsOnAnyWord } from './flowLabels.ts'
import { onlyMessageOf } from './flowTemplates.ts'
import { changeTargets, removeStep } from './moveSteps.ts'

/** The auto-reply that a form describes. Normalising it trims the texts and leaves out what its kind has not.
 * `customerT` is for what customers read. */
export function formToFlow(form: FlowForm, t: T, customerT = t): Flow {
  const { triggerType, postMode, postIds, hours } = form
  return normalizeFlow({
    name: shortTextOf(form.name.trim() || defaultFlowName(form, t), 80),
    enabled: form.enabled,
    template: form.template,
    trigger: {
      type: triggerType,
      keywords: startsOnAnyWord(form) ? [] : form.keywords,
      match: form.match,
      matchAny: form.matchAny,
      postIds: postMode === 'specific' ? postIds : postMode,
      channelIds: form.channelIds,
      delayMinutes: form.delayMinutes,
      oncePer24h: form.oncePer24h,
      refCode: form.refCode,
      hours: hours.on ? hours : null,
      events: form.events,
    },
    publicReplies: form.publicReplyOn ? form.publicReplies : [],
    likeComment: form.likeComment,
    steps: storedSteps(form, customerT),
  })
}

/** How many steps the auto-reply has, with the advanced ones that still lack something. */
export const countFlowSteps = (form: FlowForm): number =>
  coreSteps(form).filter(isStorable).length + form.extraSteps.length + (form.aiReply.on ? 1 : 0)

/** Whatever normalising would drop is left out here, where the jumps behind it can follow. */
function storedSteps(form: FlowForm, t: T): object[] {
  const core = coreSteps(form).filter(isStorable)
  const extra = form.extraSteps.reduceRight(
    (steps, step, position) => (isStorable(storedStep(step, t)) ? steps : removeStep(steps, position)),
    form.extraSteps,
  )
  const toStored = (target: number | null) => (target !== null && target >= 0 ? target + core.length : target)
  return [
    ...core,
    ...changeTargets(extra, toStored).map((step) => storedStep(step, t)),
    ...(form.aiReply.on ? [{ type: 'aiReply', instruction: form.aiReply.instruction }] : []),
  ]
}

const isStorable = (step: object): boolean => normalizeFlowStep(step) !== null

function coreSteps(form: FlowForm): object[] {
  const { opening, followGate, collectEmail, link, followUp } = form
  const onlyMessage = onlyMessageOf(form.template)
  if (onlyMessage) return [replyStep(form[onlyMessage])]
  return [
    ...(opening.on ? [replyStep(opening)] : []),
    ...(followGate.on ? [{ ...followGate, type: 'followGate' }] : []),
    ...(collectEmail.on ? [{ ...collectEmail, type: 'collectEmail' }] : []),
    {
      type: 'message',
      text: link.text,
      link: withWholeAddress(link),
      linkButton: link.asButton ? { title: link.button } : null,
    },
    ...(followUp.on ? [{ ...followUp, type: 'followUp' }] : []),
  ]
}

const withWholeAddress = <Link extends { url: string }>(link: Link): Link => ({
  ...link,
  url: wholeAddress(link.url),
})

const replyStep = ({ text, button }: ReplyText) => ({
  type: 'message',
  text,
  buttons: [{ title: button, target: null }],
})

function storedStep(step: AdvancedStep, t: T): object {
  switch (step.type) {
    case 'message':
      return { ...step, link: step.link && withWholeAddress(step.link) }
    case 'condition':
      return { ...step, rules: step.rules.map((rule) => ({ ...rule, value: ruleValue(rule) })) }
    case 'setField':
      return { ...step, value: fieldValue(step.value, step.fieldType) }
    case 'question':
      return {
        ...step,
        yesLabel: step.yesLabel.trim() || t('common.yes'),
        noLabel: step.noLabel.trim() || t('common.no'),
      }
    case 'delay':
    case 'addTag':
    case 'removeTag':
      return step
  }
}

/** What is compared by size is a number where it reads as one. */
const ruleValue = ({ value, op }: RuleForm): RuleForm['value'] =>
  op === 'gt' || op === 'lt' ? (numberOf(value) ?? value) : value

/** Selects and inputs report texts. Null empties the field. */
function fieldValue(value: RuleForm['value'], fieldType: string | undefined): RuleForm['value'] | null {
  if (value === '') return null
  switch (fieldType) {
    case undefined:
      return value
    case 'number':
      return numberOf(value) ?? null
    case 'boolean':
      return value === true || value === 'true'
    default:
      return String(value)
  }
}
