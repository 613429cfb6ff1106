import type { FlowStep, StepOf, StepTarget } from '../../../../shared/flows/flow.ts'
import type { AdvancedStep, FlowForm, ReplyText } from './flowForm.ts'
import { isMessageOnlyTemplate, messageSectionOf } from './flowTemplates.ts'
import { mapJumpTargets } from './moveSteps.ts'
import { newFlowRule } from './newFlowStep.ts'

/**
 * The steps that have fields of their own in the form. `reply` is the only message of some templates, which have no
 * `opening` and `link`.
 */
interface CoreSteps {
  reply?: StepOf<'message'>
  opening?: StepOf<'message'>
  link?: StepOf<'message'>
  followGate?: StepOf<'followGate'>
  collectEmail?: StepOf<'collectEmail'>
  followUp?: StepOf<'followUp'>
  aiReply?: StepOf<'aiReply'>
}

/**
 * Converts the steps of a stored auto-reply into fields of the form. `form` is a new form with the template's default
 * values.
 */
export function convertStepsToFormFields(steps: FlowStep[], form: FlowForm): Partial<FlowForm> {
  const isMessageOnly = isMessageOnlyTemplate(form.template)
  const core: CoreSteps = {}
  const extraSteps: AdvancedStep[] = []
  const positions: number[] = []
  const lastAddOn = steps.findLastIndex(({ type }) => ADD_ONS.includes(type))
  steps.forEach((step, position) => {
    // Saving the form puts all advanced steps last. So a message after an advanced step must be advanced, too.
    // The same goes for a message to which a later step jumps, because jumps can only lead to advanced steps. But if an
    // add-on follows, the message would then end up behind the add-on.
    const mustBeAdvanced =
      step.type === 'message' &&
      (extraSteps.length > 0 || (position > lastAddOn && isJumpTarget(steps, position)))
    const field = mustBeAdvanced ? null : findFormField(step, position, core, isMessageOnly)
    const advanced = field ? null : toAdvancedStep(step)
    if (field) Object.assign(core, { [field]: step })
    if (!advanced) return
    extraSteps.push(advanced)
    positions.push(position)
  })

  const toAdvancedIndex = (target: StepTarget): StepTarget => {
    if (target === null || target < 0) return target
    const index = positions.indexOf(target)
    return index < 0 ? null : index
  }

  return {
    ...(isMessageOnly
      ? { [messageSectionOf(form.template)]: replyTextOf(core.reply) }
      : {
          opening: core.opening ? { on: true, ...replyTextOf(core.opening) } : { ...form.opening, on: false },
          link: buildLinkForm(core.link, form.link),
        }),
    ...(core.followGate && { followGate: { on: true, ...core.followGate } }),
    ...(core.collectEmail && { collectEmail: { on: true, ...core.collectEmail } }),
    ...(core.followUp && { followUp: { on: true, ...core.followUp } }),
    ...(core.aiReply && { aiReply: { on: true, instruction: core.aiReply.instruction } }),
    extraSteps: mapJumpTargets(extraSteps, toAdvancedIndex),
  }
}

/** Optional steps that the form always places before the advanced steps. */
const ADD_ONS: readonly string[] = ['followGate', 'collectEmail', 'followUp']

const isJumpTarget = (steps: FlowStep[], position: number): boolean =>
  steps.slice(position + 1).some((step) => targetsOf(step).includes(position))

function targetsOf(step: FlowStep): StepTarget[] {
  if (step.type === 'condition') return [step.yes, step.no]
  return step.type === 'message' ? step.buttons.map(({ target }) => target) : []
}

/** Null if no field of `CoreSteps` can hold the step. */
function findFormField(
  step: FlowStep,
  position: number,
  found: CoreSteps,
  isMessageOnly: boolean,
): keyof CoreSteps | null {
  switch (step.type) {
    case 'message': {
      const isFirst = Object.keys(found).length === 0
      const isOpening = isFirst && !step.link && step.buttons.length > 0
      const field = isMessageOnly ? 'reply' : isOpening ? 'opening' : 'link'
      const isOccupied = found[field] || (field === 'link' && found.followUp)
      return isOccupied || !fitsFormField(step, field, position) ? null : field
    }
    case 'aiReply':
      return found.aiReply ? null : step.type
    case 'followGate':
    case 'collectEmail':
    case 'followUp':
      return isMessageOnly || found[step.type] ? null : step.type
    case 'question':
    case 'delay':
    case 'condition':
    case 'addTag':
    case 'removeTag':
    case 'setField':
      return null
  }
}

/** Whether the field can hold the whole message, so that saving it again loses nothing. */
function fitsFormField(
  { link, buttons }: StepOf<'message'>,
  field: 'reply' | 'opening' | 'link',
  position: number,
) {
  if (field === 'link') return buttons.length === 0
  const leadsToNextStep = buttons.every(({ target }) => target === null || target === position + 1)
  return !link && buttons.length <= 1 && leadsToNextStep
}

const replyTextOf = (step: StepOf<'message'> | undefined): ReplyText => ({
  text: step?.text ?? '',
  button: step?.buttons[0]?.title ?? '',
})

/** A missing message gets an empty text, since a default text would be sent to customers unasked. */
function buildLinkForm(step: StepOf<'message'> | undefined, defaults: FlowForm['link']): FlowForm['link'] {
  return {
    text: step?.text ?? '',
    url: step?.link?.url ?? '',
    code: step?.link?.code ?? null,
    asButton: step?.linkButton !== undefined,
    button: step?.linkButton?.title ?? defaults.button,
    tagIds: step?.link?.tagIds ?? [],
  }
}

function toAdvancedStep(step: FlowStep): AdvancedStep | null {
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
