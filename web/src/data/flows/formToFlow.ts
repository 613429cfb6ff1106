/*
 * Builds the flow to store from the editor's form. The core groups become steps in a fixed order,
 * followed by the advanced steps and finally the assistant. Steps that can't be stored are left
 * out, and jump targets change from indexes in `extraSteps` to indexes in the whole list.
 * `normalizeFlow` then has the last word on the result.
 */
import type { Flow } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { normalizeFlowStep } from '../../../../shared/flows/normalizeFlowStep.ts'
import { addMissingProtocol } from '../../../../shared/links.ts'
import { parseNumber, trimTo } from '../../../../shared/stored.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm, ReplyText, RuleForm } from './flowForm.ts'
import { defaultFlowName, hasAnyWordSwitchedOn } from './flowLabels.ts'
import { isMessageOnlyTemplate, messageSectionOf } from './flowTemplates.ts'
import { mapJumpTargets, removeStep } from './moveSteps.ts'

/** `customerT` translates the texts that the business's customers see, such as the answers "Yes" and "No". */
export function formToFlow(form: FlowForm, t: T, customerT = t): Flow {
  const { triggerType, postMode, postIds, hours } = form
  // Settings that are switched off stay in the form but are stored as empty or null, such as
  // keywords under "Answer any word". `postIds` carries either the chosen posts or the mode as a
  // word, which `flowToForm` tells apart again.
  return normalizeFlow({
    name: trimTo(form.name.trim() || defaultFlowName(form, t), 80),
    enabled: form.enabled,
    template: form.template,
    trigger: {
      type: triggerType,
      keywords: hasAnyWordSwitchedOn(form) ? [] : form.keywords,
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
    steps: buildFlowSteps(form, customerT),
  })
}

/** Includes advanced steps that are still incomplete. */
export const countFlowSteps = (form: FlowForm): number =>
  buildCoreSteps(form).filter(isStorable).length + form.extraSteps.length + (form.aiReply.on ? 1 : 0)

/** Leaves out steps that `normalizeFlow` would drop, and adjusts the indexes of the steps to which others jump. */
function buildFlowSteps(form: FlowForm, t: T): object[] {
  // Filtered before the targets are shifted, because the shift must count only the core steps that
  // are really stored.
  const core = buildCoreSteps(form).filter(isStorable)
  // Goes from the last step to the first, so that a removal doesn't move the positions still to be
  // checked. If steps 1 and 3 are incomplete, 3 goes first and 1 is still in place.
  const extra = form.extraSteps.reduceRight(
    (steps, step, position) => (isStorable(buildExtraStep(step, t)) ? steps : removeStep(steps, position)),
    form.extraSteps,
  )
  // A target of -1 ends the auto-reply, and null goes on with the next step.
  const toStoredIndex = (target: number | null) =>
    target !== null && target >= 0 ? target + core.length : target
  // With two core steps, a form target of 1 is stored as 3. The assistant's step comes last and so
  // shifts no index.
  return [
    ...core,
    ...mapJumpTargets(extra, toStoredIndex).map((step) => buildExtraStep(step, t)),
    ...(form.aiReply.on ? [{ type: 'aiReply', instruction: form.aiReply.instruction }] : []),
  ]
}

const isStorable = (step: object): boolean => normalizeFlowStep(step) !== null

function buildCoreSteps(form: FlowForm): object[] {
  const { opening, followGate, collectEmail, link, followUp } = form
  // The other groups are ignored here, even if they are switched on in the form.
  if (isMessageOnlyTemplate(form.template)) return [buildReplyStep(form[messageSectionOf(form.template)])]
  // The order is the order of the conversation. The link message is built even when empty, and it
  // is up to the callers to filter it out.
  return [
    ...(opening.on ? [buildReplyStep(opening)] : []),
    ...(followGate.on ? [{ ...followGate, type: 'followGate' }] : []),
    ...(collectEmail.on ? [{ ...collectEmail, type: 'collectEmail' }] : []),
    {
      type: 'message',
      text: link.text,
      link: withCompleteUrl(link),
      linkButton: link.asButton ? { title: link.button } : null,
    },
    ...(followUp.on ? [{ ...followUp, type: 'followUp' }] : []),
  ]
}

const withCompleteUrl = <Link extends { url: string }>(link: Link): Link => ({
  ...link,
  url: addMissingProtocol(link.url),
})

/**
 * The target null makes the button go on with the next step.
 */
const buildReplyStep = ({ text, button }: ReplyText) => ({
  type: 'message',
  text,
  buttons: [{ title: button, target: null }],
})

/**
 * Prepares one advanced step for normalization without changing the form's own object. Blank
 * answer labels of a question get the translated "Yes" and "No", in the language of the `t` that
 * is passed in.
 */
function buildExtraStep(step: AdvancedStep, t: T): object {
  switch (step.type) {
    case 'message':
      return { ...step, link: step.link && withCompleteUrl(step.link) }
    case 'condition':
      return { ...step, rules: step.rules.map((rule) => ({ ...rule, value: coerceRuleValue(rule) })) }
    case 'setField':
      return { ...step, value: coerceFieldValue(step.value, step.fieldType) }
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

/**
 * `??` keeps a parsed 0, and keeps the typed text if it is no number.
 */
const coerceRuleValue = ({ value, op }: RuleForm): RuleForm['value'] =>
  op === 'gt' || op === 'lt' ? (parseNumber(value) ?? value) : value

/** Returns null, which clears the field, for an empty text or an invalid number. */
function coerceFieldValue(value: RuleForm['value'], fieldType: string | undefined): RuleForm['value'] | null {
  // Checked before the type, or an empty yes/no field would be stored as false and an empty text
  // as ''.
  if (value === '') return null
  switch (fieldType) {
    case undefined:
      return value
    case 'number':
      return parseNumber(value) ?? null
    case 'boolean':
      // Whatever isn't true or 'true' counts as false, so 'yes' is stored as false.
      return value === true || value === 'true'
    default:
      return String(value)
  }
}
