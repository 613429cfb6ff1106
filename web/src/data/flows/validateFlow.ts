import { DELAY_MAX_AMOUNT, MAX_STEPS, REF_CODE_PATTERN } from '../../../../shared/flows/flow.ts'
import { isTimeRange } from '../../../../shared/flows/normalizeFlowStep.ts'
import { isFieldKey } from '../../../../shared/inbox/fieldDef.ts'
import { wholeNumberOf } from '../../../../shared/stored.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import type { AdvancedStep, AdvancedStepOf, FlowForm, RuleForm } from './flowForm.ts'
import { startsOnAnyWord } from './flowLabels.ts'
import type { FlowSection } from './flowTemplates.ts'
import { countFlowSteps } from './formToFlow.ts'

/** What a link of an automation must look like. */
const FLOW_URL_RE = /^https?:\/\/\S+$/i

type Problem = MessageKey | null

interface Options {
  /** The link codes of the workspace's other automations. */
  takenCodes?: readonly string[]
}

/** What the person has to mend first in a section of the editor. */
export function validateFlowSection(form: FlowForm, section: FlowSection, options: Options = {}): Problem {
  return SECTION_CHECKS[section](form, options)
}

const SECTION_CHECKS: Record<FlowSection, (form: FlowForm, options: Options) => Problem> = {
  post: ({ postMode, postIds }) =>
    postMode === 'specific' && postIds.length === 0 ? 'flows.err.posts' : null,

  accounts: ({ triggerType, channelIds }) =>
    triggerType === 'ref_link' && channelIds.length !== 1 ? 'flows.err.oneAccount' : null,

  keywords(form) {
    const needsWord = form.triggerType !== 'story_reply' && !startsOnAnyWord(form)
    if (needsWord && form.keywords.length === 0) return 'flows.err.keywords'
    const answersInPublic = form.triggerType === 'comment_keyword' && form.publicReplyOn
    return answersInPublic && isBlank(form.publicReplies[0]) ? 'flows.err.text' : null
  },

  code({ refCode }, { takenCodes = [] }) {
    const code = refCode.trim()
    if (!REF_CODE_PATTERN.test(code)) return 'flows.err.code'
    const isTaken = takenCodes.some((taken) => taken.toLowerCase() === code.toLowerCase())
    return isTaken ? 'flows.code.taken' : null
  },

  events: ({ events }) => (events.length === 0 ? 'flows.err.events' : null),
  hours: ({ hours }) => (hours.on && !isTimeRange(hours) ? 'flows.err.hours' : null),

  opening: ({ opening }) => {
    if (!opening.on) return null
    if (isBlank(opening.text)) return 'flows.err.text'
    return isBlank(opening.button) ? 'flows.err.button' : null
  },

  thanks: (form) => (lacksMessage(form, form.thanks.text) ? 'flows.err.text' : validateExtraSteps(form)),
  message: (form) => (lacksMessage(form, form.message.text) ? 'flows.err.text' : validateExtraSteps(form)),
  link: (form) => linkProblem(form) ?? addOnProblem(form) ?? validateExtraSteps(form),
}

function linkProblem(form: FlowForm): Problem {
  const { text, asButton, button } = form.link
  const url = form.link.url.trim()
  if (url ? isBlank(text) : lacksMessage(form, text)) return 'flows.err.text'
  const needsUrl = form.template === 'ask_review' || (form.template === 'comment_to_dm' && form.id === null)
  if (url ? !FLOW_URL_RE.test(url) : needsUrl) return 'flows.err.url'
  return url && asButton && isBlank(button) ? 'flows.err.button' : null
}

function addOnProblem({ followGate, collectEmail, followUp }: FlowForm): Problem {
  if (followGate.on) {
    if (isBlank(followGate.text) || isBlank(followGate.notFollowingText)) return 'flows.err.text'
    if (isBlank(followGate.buttonLabel)) return 'flows.err.button'
  }
  const lacksText =
    (collectEmail.on && isBlank(collectEmail.askText)) || (followUp.on && isBlank(followUp.text))
  return lacksText ? 'flows.err.text' : null
}

/** A stored automation may say all that it has to say in its advanced steps. */
const lacksMessage = ({ id, extraSteps }: FlowForm, text: string): boolean =>
  isBlank(text) && (id === null || extraSteps.length === 0)

/** What the person has to mend first in the advanced steps. */
export function validateExtraSteps(form: FlowForm): Problem {
  if (countFlowSteps(form) > MAX_STEPS) return 'flows.adv.max'
  for (const step of form.extraSteps) {
    const problem = stepProblem(step)
    if (problem) return problem
  }
  return null
}

function stepProblem(step: AdvancedStep): Problem {
  switch (step.type) {
    case 'message':
      return messageProblem(step)
    case 'delay':
      if (wholeNumberOf(step.amount, 1, DELAY_MAX_AMOUNT, 0) === 0) return 'flows.err.wait'
      return step.between && !isTimeRange(step.between) ? 'flows.err.hours' : null
    case 'condition':
      return step.rules.length === 0 || step.rules.some(isUnfinished) ? 'flows.err.rule' : null
    case 'addTag':
    case 'removeTag':
      return step.tagIds.length === 0 ? 'flows.err.tags' : null
    case 'setField':
      return isFieldKey(step.key) ? null : 'flows.err.field'
    case 'question':
      if (isBlank(step.text)) return 'flows.err.text'
      return isFieldKey(step.key) ? null : 'flows.err.field'
  }
}

function messageProblem({ text, link, linkButton, buttons }: AdvancedStepOf<'message'>): Problem {
  if (isBlank(text)) return 'flows.err.text'
  const url = link?.url.trim()
  if (!url) return null
  if (!FLOW_URL_RE.test(url)) return 'flows.err.url'
  if (!linkButton) return null
  if (isBlank(linkButton.title)) return 'flows.err.button'
  return buttons.filter(({ title }) => !isBlank(title)).length > 2 ? 'flows.err.linkButtonMax' : null
}

function isUnfinished({ kind, op, tagId, segmentId, key, value }: RuleForm): boolean {
  if (kind === 'tag') return !tagId
  if (kind === 'segment') return !segmentId
  const needsValue = op !== 'set' && op !== 'notSet'
  return kind === 'field' && (!isFieldKey(key) || (needsValue && isBlank(value)))
}

/** 0 and false are values. */
const isBlank = (value: string | number | boolean | undefined): boolean => !String(value ?? '').trim()
