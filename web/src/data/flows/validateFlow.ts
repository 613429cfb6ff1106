/*
 * Finds the first error in a form for an auto-reply and returns the key of its message, or null if
 * there is none. Each section has its own check, and the last section of a template also checks
 * the advanced steps. The order of the checks matters, since it decides which of several errors
 * the member sees. New auto-replies, recognized by a null `id`, are held to stricter rules than
 * stored ones, which may lack a link or a main text.
 */
import {
  DELAY_MAX_AMOUNT,
  MAX_BUTTON_LENGTH,
  MAX_STEPS,
  MAX_TEXT_LENGTHS,
  REF_CODE_PATTERN,
} from '../../../../shared/flows/flow.ts'
import { hasLinkPlaceholder } from '../../../../shared/flows/linkPlaceholder.ts'
import { isTimeRange } from '../../../../shared/flows/normalizeFlowStep.ts'
import { isFieldKey } from '../../../../shared/inbox/fieldDef.ts'
import { addMissingProtocol } from '../../../../shared/links.ts'
import { parseInteger } from '../../../../shared/stored.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import type { AdvancedStep, AdvancedStepOf, FieldChoice, FlowForm, ReplyText, RuleForm } from './flowForm.ts'
import { hasAnyWordSwitchedOn } from './flowLabels.ts'
import { type FlowSection, templateSections } from './flowTemplates.ts'
import { countFlowSteps } from './formToFlow.ts'

/** The composer's short form and the editor of auto-replies accept the same links. */
const AUTOMATION_URL_RE = /^https?:\/\/\S+$/i
const FLOW_URL_RE = AUTOMATION_URL_RE
const isFlowUrl = (text: string): boolean => FLOW_URL_RE.test(addMissingProtocol(text))

type Problem = MessageKey | null

/**
 * Both lists are optional. Without `takenCodes` no code counts as taken, and without `accounts`
 * any single chosen account is accepted.
 */
interface Options {
  takenCodes?: readonly string[]
  accounts?: readonly { id: string }[]
}

/**
 * A problem in the section's own fields comes first. The advanced steps are checked only when
 * there is none.
 */
export function validateFlowSection(form: FlowForm, section: FlowSection, options: Options = {}): Problem {
  return (
    SECTION_CHECKS[section](form, options) ?? (isLastSection(form, section) ? validateExtraSteps(form) : null)
  )
}

/** Only the last section has the advanced steps. */
const isLastSection = (form: FlowForm, section: FlowSection) =>
  templateSections(form.template).at(-1) === section

/**
 * The index of the first advanced step with an error, or -1. Also returns -1 while another field of the section has an
 * error, because the editor shows that one first.
 */
export const findFaultyStep = (form: FlowForm, section: FlowSection): number =>
  SECTION_CHECKS[section](form, {}) || !isLastSection(form, section)
    ? -1
    : form.extraSteps.findIndex((step) => findStepProblem(form, step))

const SECTION_CHECKS: Record<FlowSection, (form: FlowForm, options: Options) => Problem> = {
  post: ({ postMode, postIds }) =>
    postMode === 'specific' && postIds.length === 0 ? 'flows.err.posts' : null,

  // Only the trigger `ref_link` needs exactly one account. The chosen id must also be in
  // `accounts`, so an id that is no longer there gives an error.
  accounts({ triggerType, channelIds }, { accounts }) {
    const hasOneAccount =
      channelIds.length === 1 && (accounts?.some(({ id }) => id === channelIds[0]) ?? true)
    return triggerType === 'ref_link' && !hasOneAccount ? 'flows.err.oneAccount' : null
  },

  keywords(form) {
    const needsWord = form.triggerType !== 'story_reply' && !hasAnyWordSwitchedOn(form)
    if (needsWord && form.keywords.length === 0) return 'flows.err.keywords'
    const answersInPublic = form.triggerType === 'comment_keyword' && form.publicReplyOn
    if (!answersInPublic) return null
    // Only the first reply is required. [' ', 'Hej', ''] fails although the second has a text,
    // while blank replies after the first are accepted.
    return isBlank(form.publicReplies[0])
      ? 'flows.err.text'
      : findTextProblem(form.publicReplies, MAX_TEXT_LENGTHS.publicReply)
  },

  code({ refCode }, { takenCodes = [] }) {
    const code = refCode.trim()
    if (!REF_CODE_PATTERN.test(code)) return 'flows.err.code'
    // Case is ignored, so ' Skylt ' is taken if 'skylt' is.
    const isTaken = takenCodes.some((taken) => taken.toLowerCase() === code.toLowerCase())
    return isTaken ? 'flows.code.taken' : null
  },

  events: ({ events }) => (events.length === 0 ? 'flows.err.events' : null),
  hours: ({ hours }) => (hours.on && !isTimeRange(hours) ? 'flows.err.hours' : null),

  opening: ({ opening }) => {
    if (!opening.on) return null
    if (isBlank(opening.text)) return 'flows.err.text'
    return findTextProblem([opening.text]) ?? findButtonProblem(opening.button)
  },

  thanks: (form) => findReplyProblem(form, form.thanks),
  message: (form) => findReplyProblem(form, form.message),
  link: (form) => findLinkProblem(form) ?? findAddOnProblem(form),
}

/**
 * The button is optional here: a blank title passes, and only its length is checked. The opening
 * does need a title.
 */
const findReplyProblem = (form: FlowForm, { text, button }: ReplyText): Problem =>
  lacksMessage(form, text) ? 'flows.err.text' : (findTextProblem([text]) ?? findTitleLengthProblem(button))

function findLinkProblem(form: FlowForm): Problem {
  const { text, asButton, button } = form.link
  const url = form.link.url.trim()
  // With a URL the text is required in any case. Without one, lacksMessage lets a stored
  // auto-reply with advanced steps leave it blank.
  if (url ? isBlank(text) : lacksMessage(form, text)) return 'flows.err.text'
  const tooLong = findTextProblem([text])
  if (tooLong) return tooLong
  // A review request needs its URL even when stored, but `comment_to_dm` only while it is new.
  const needsUrl = form.template === 'ask_review' || (form.template === 'comment_to_dm' && form.id === null)
  if (url ? !isFlowUrl(url) : needsUrl) return 'flows.err.url'
  if (!url && needsLink(form, text)) return 'flows.err.noLink'
  // The title matters only if there is a URL for the button to open. Otherwise a blank one is
  // accepted.
  return url && asButton ? findButtonProblem(button) : null
}

/**
 * Checks only the add-ons that are switched on, since the others keep texts that are not in use.
 * The follow gate comes first, then missing texts, then texts that are too long, and last a link
 * placeholder without a URL.
 */
function findAddOnProblem(form: FlowForm): Problem {
  const { followGate, collectEmail, followUp } = form
  if (followGate.on) {
    if (isBlank(followGate.text) || isBlank(followGate.notFollowingText)) return 'flows.err.text'
    const problem =
      findTextProblem([followGate.text, followGate.notFollowingText]) ??
      findButtonProblem(followGate.buttonLabel)
    if (problem) return problem
  }
  const lacksText =
    (collectEmail.on && isBlank(collectEmail.askText)) || (followUp.on && isBlank(followUp.text))
  if (lacksText) return 'flows.err.text'
  // Of these three, only `askText` must be filled in. The other two may be blank and are only
  // checked for length.
  const { askText, thanksText, invalidText } = collectEmail
  const tooLong =
    (collectEmail.on && findTextProblem([askText, thanksText, invalidText])) ||
    (followUp.on && findTextProblem([followUp.text]))
  if (tooLong) return tooLong
  // The follow-up shares the URL of the main link. Its text may contain the placeholder even if
  // the main text does not, so it needs a check of its own.
  const lacksUrl = followUp.on && needsLink(form, followUp.text) && isBlank(form.link.url)
  return lacksUrl ? 'flows.err.noLink' : null
}

/** Only a new auto-reply, whose `id` is null, needs a URL for the placeholder `{link}`. A stored one may lack it. */
const needsLink = ({ id }: FlowForm, text: string): boolean => id === null && hasLinkPlaceholder(text)

/** A stored auto-reply may have all of its messages among the advanced steps. Its main text may then be blank. */
const lacksMessage = ({ id, extraSteps }: FlowForm, text: string): boolean =>
  isBlank(text) && (id === null || extraSteps.length === 0)

/**
 * The number of steps comes first, then the first faulty step, and last the AI instruction, which
 * has its own maximum length and may be blank.
 */
export function validateExtraSteps(form: FlowForm): Problem {
  if (countFlowSteps(form) > MAX_STEPS) return 'flows.adv.max'
  const faulty = form.extraSteps.find((step) => findStepProblem(form, step))
  if (faulty) return findStepProblem(form, faulty)
  return form.aiReply.on ? findTextProblem([form.aiReply.instruction], MAX_TEXT_LENGTHS.instruction) : null
}

function findStepProblem(form: FlowForm, step: AdvancedStep): Problem {
  switch (step.type) {
    case 'message':
      return findMessageProblem(form, step)
    case 'delay':
      // The fallback 0 lies below the minimum of 1, so it can only mean an invalid amount. A blank
      // field, 0 and 43 201 all end up here.
      if (parseInteger(step.amount, 1, DELAY_MAX_AMOUNT, 0) === 0) return 'flows.err.wait'
      return step.between && !isTimeRange(step.between) ? 'flows.err.hours' : null
    case 'condition':
      // A condition without rules is an error too, which `some` alone would miss, as it returns
      // false for an empty list.
      return step.rules.length === 0 || step.rules.some(isUnfinished) ? 'flows.err.rule' : null
    case 'addTag':
    case 'removeTag':
      return step.tagIds.length === 0 ? 'flows.err.tags' : null
    case 'setField':
      return isFieldNamed(step) ? null : 'flows.err.field'
    case 'question':
      if (isBlank(step.text)) return 'flows.err.text'
      if (!isFieldNamed(step)) return 'flows.err.field'
      // The labels are checked only for yes/no questions. They may be blank, and so may
      // `invalidText`.
      return (
        findTextProblem([step.text, step.invalidText]) ??
        (step.answer === 'yesno' ? findTitleLengthProblem(step.yesLabel, step.noLabel) : null)
      )
  }
}

/** A field's key is built from its name. For a name such as "???", the key has no letter or digit. */
const isFieldNamed = ({ key }: FieldChoice): boolean => isFieldKey(key) && /[a-z0-9]/.test(key)

function findMessageProblem(form: FlowForm, step: AdvancedStepOf<'message'>): Problem {
  const { text, link, linkButton, buttons } = step
  if (isBlank(text)) return 'flows.err.text'
  // Button titles are checked for length only, so a button without a title is no error.
  const tooLong = findTextProblem([text]) ?? findTitleLengthProblem(...buttons.map(({ title }) => title))
  if (tooLong) return tooLong
  const url = link?.url.trim()
  // A message without a URL is complete unless a new auto-reply has the placeholder in its text.
  if (!url) return needsLink(form, text) ? 'flows.err.noLink' : null
  if (!isFlowUrl(url)) return 'flows.err.url'
  if (!linkButton) return null
  const problem = findButtonProblem(linkButton.title)
  if (problem) return problem
  // Next to a link button there is room for two others. Ja, Nej and Kanske are one too many, but
  // Ja, Nej and a blank title pass because blank ones are not counted.
  return buttons.filter(({ title }) => !isBlank(title)).length > 2 ? 'flows.err.linkButtonMax' : null
}

/**
 * Each kind of rule uses its own fields, so the rest may stay blank. A kind not named here, such
 * as `follows`, is complete as it is.
 */
function isUnfinished({ kind, op, tagId, segmentId, key, value }: RuleForm): boolean {
  if (kind === 'tag') return !tagId
  if (kind === 'segment') return !segmentId
  // `set` and `notSet` only ask whether the field has a value, so there is nothing to compare
  // with.
  const needsValue = op !== 'set' && op !== 'notSet'
  return kind === 'field' && (!isFieldKey(key) || (needsValue && isBlank(value)))
}

const findButtonProblem = (title: string): Problem =>
  isBlank(title) ? 'flows.err.button' : findTitleLengthProblem(title)

/**
 * Accepts missing titles, which count as blank. Spaces at the ends do not count towards the
 * length.
 */
const findTitleLengthProblem = (...titles: (string | undefined)[]): Problem =>
  titles.some((title = '') => title.trim().length > MAX_BUTTON_LENGTH) ? 'flows.err.buttonLong' : null

/**
 * Blank texts pass, so callers that require a text must test for that first.
 */
const findTextProblem = (texts: readonly string[], max = MAX_TEXT_LENGTHS.message): Problem =>
  texts.some((text) => text.trim().length > max) ? 'flows.err.textLong' : null

/** 0 and false are not blank. */
const isBlank = (value: string | number | boolean | undefined): boolean => !String(value ?? '').trim()
