/*
 * Tests which error the editor shows first for a section of the form or for its advanced steps.
 * The cases start from the form of a real template and change a few fields, so they also prove
 * that the defaults cause no other error. Since `t` returns its key, the default texts are short
 * keys without a link placeholder.
 */
import { expect, test } from 'vitest'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, AdvancedStepType, FlowForm } from './flowForm.ts'
import type { FlowSection } from './flowTemplates.ts'
import { newFlowForm } from './newFlowForm.ts'
import { newFlowRule, newFlowStep } from './newFlowStep.ts'
import { validateExtraSteps, validateFlowSection } from './validateFlow.ts'

const t: T = (key) => key

/**
 * A group such as `link` may be given in part; formOf fills in the rest.
 */
type Changes = { [Field in keyof FlowForm]?: FlowForm[Field] | Partial<FlowForm[Field]> }

function formOf(template: string, changes: Changes): FlowForm {
  const form: Record<string, unknown> = { ...newFlowForm(template, t) }
  for (const [field, change] of Object.entries(changes)) {
    // Lists and null replace the default value, while a group is merged into it. `{ hours: { from:
    // '' } }` thus keeps `on: false` and the default `to`.
    const isGroup = typeof change === 'object' && change !== null && !Array.isArray(change)
    form[field] = isGroup ? { ...(form[field] as object), ...change } : change
  }
  return form as unknown as FlowForm
}

const url = 'https://a.se'
/**
 * Too long for a message. The row for the AI instruction, which may be longer, uses it twice: 2002
 * characters.
 */
const long = 'a'.repeat(1001)
/**
 * The code is in lower case while a row enters ' Skylt ', so both spaces and case must be ignored.
 * The account 'gone' is missing here on purpose.
 */
const options = { takenCodes: ['skylt'], accounts: [{ id: 'a' }, { id: 'b' }] }

// Columns: template, section, changes and the expected error. Rows with the id 'f1' stand for a
// stored auto-reply, which may lack a link where a new one may not; only `ask_review` demands the
// URL in both cases. The rows for `aiReply` and `addTag` pass through the section `link` because
// it is the last one of `dm_keyword` and so also checks the advanced steps.
test.each<[string, FlowSection, Changes, string | null]>([
  ['comment_to_dm', 'post', {}, 'flows.err.posts'],
  ['comment_to_dm', 'post', { postMode: 'next' }, null],
  ['ref_link', 'accounts', { channelIds: ['a', 'b'] }, 'flows.err.oneAccount'],
  ['ref_link', 'accounts', { channelIds: ['a'] }, null],
  ['ref_link', 'accounts', { channelIds: ['gone'] }, 'flows.err.oneAccount'],
  ['dm_keyword', 'accounts', { channelIds: ['gone'] }, null],
  ['comment_to_dm', 'keywords', {}, 'flows.err.keywords'],
  ['comment_to_dm', 'keywords', { matchAny: true, publicReplies: [' ', 'Hej', ''] }, 'flows.err.text'],
  ['story_reply', 'keywords', {}, null],
  ['ref_link', 'code', { refCode: 'å' }, 'flows.err.code'],
  ['ref_link', 'code', { refCode: ' Skylt ' }, 'flows.code.taken'],
  ['ask_review', 'events', { events: [] }, 'flows.err.events'],
  ['default_reply', 'hours', { hours: { on: true, from: '9:00' } }, 'flows.err.hours'],
  ['default_reply', 'hours', { hours: { from: '' } }, null],
  ['default_reply', 'message', { message: { text: ' ' } }, 'flows.err.text'],
  ['dm_keyword', 'opening', { opening: { button: ' ' } }, 'flows.err.button'],
  ['dm_keyword', 'opening', { opening: { button: 'Ja tack, skicka gärna' } }, 'flows.err.buttonLong'],
  ['dm_keyword', 'opening', { opening: { text: long } }, 'flows.err.textLong'],
  ['dm_keyword', 'opening', { opening: { on: false, text: '' } }, null],
  ['story_mention', 'thanks', { thanks: { button: 'Boka ett bord hos oss' } }, 'flows.err.buttonLong'],
  ['dm_keyword', 'link', {}, null],
  ['dm_keyword', 'link', { link: { text: '' } }, 'flows.err.text'],
  ['dm_keyword', 'link', { link: { text: 'Här: {link}' } }, 'flows.err.noLink'],
  ['dm_keyword', 'link', { link: { text: 'Här: {link}', url } }, null],
  ['dm_keyword', 'link', { id: 'f1', link: { text: 'Här: {link}' } }, null],
  ['dm_keyword', 'link', { followUp: { on: true, text: 'Fick du {link}?' } }, 'flows.err.noLink'],
  ['dm_keyword', 'link', { link: { url: 'www.a.se' } }, null],
  ['dm_keyword', 'link', { link: { url: 'vår prislista' } }, 'flows.err.url'],
  ['dm_keyword', 'link', { link: { url: 'https://a .se' } }, 'flows.err.url'],
  ['dm_keyword', 'link', { link: { url, asButton: true, button: '' } }, 'flows.err.button'],
  ['comment_to_dm', 'link', {}, 'flows.err.url'],
  ['comment_to_dm', 'link', { id: 'f1' }, null],
  ['dm_keyword', 'link', { collectEmail: { on: true, thanksText: long } }, 'flows.err.textLong'],
  ['dm_keyword', 'link', { aiReply: { on: true, instruction: `${long}${long}` } }, 'flows.err.textLong'],
  ['ask_review', 'link', { id: 'f1' }, 'flows.err.url'],
  ['dm_keyword', 'link', { followGate: { on: true, buttonLabel: '' } }, 'flows.err.button'],
  ['dm_keyword', 'link', { collectEmail: { on: true, askText: '' } }, 'flows.err.text'],
  ['dm_keyword', 'link', { followUp: { on: true, text: '' } }, 'flows.err.text'],
  ['dm_keyword', 'link', { extraSteps: [newFlowStep('addTag')] }, 'flows.err.tags'],
])('%s, %s with %j: %s', (template, section, changes, problem) => {
  expect(validateFlowSection(formOf(template, changes), section, options)).toBe(problem)
})

test('a stored auto-reply with messages in its advanced steps needs no other message', () => {
  const extraSteps = [{ ...newFlowStep('message'), text: 'Hej' } as AdvancedStep]
  // `changes` comes last and replaces `link` as a whole. The case with a URL must therefore repeat
  // the blank text, or formOf would bring back the default one.
  const problemOf = (changes: Changes) =>
    validateFlowSection(formOf('dm_keyword', { link: { text: '' }, extraSteps, ...changes }), 'link')
  expect(problemOf({ id: 'f1' })).toBeNull()
  // With a URL there is a link to send, so its message needs a text even though the advanced steps
  // have messages.
  expect(problemOf({ id: 'f1', link: { text: '', url } })).toBe('flows.err.text')
  // The default `id` is null, and a new auto-reply needs its main text whatever its advanced steps
  // contain.
  expect(problemOf({})).toBe('flows.err.text')
})

const twoButtons = ['Ja', 'Nej'].map((title) => ({ title, target: null }))
/**
 * A message without errors, with a link button and two other buttons. Each row that spreads it
 * breaks one thing, or adds a third button to test the limit.
 */
const linked = { text: 'Hej', link: { url, code: null }, linkButton: { title: 'Boka' }, buttons: twoButtons }

// The fields replace those of a blank step of the given type. `{}` therefore tests the blank step
// itself: a new condition fails because its only rule has no tag yet. The values 0 and false are
// accepted as answers to compare with, and a rule of the kind `follows` needs no value at all.
test.each<[AdvancedStepType, object, string | null]>([
  ['message', {}, 'flows.err.text'],
  ['message', { text: 'Här: {link}' }, 'flows.err.noLink'],
  ['message', { ...linked, link: { url: 'min sida', code: null } }, 'flows.err.url'],
  ['message', { ...linked, linkButton: { title: ' ' } }, 'flows.err.button'],
  ['message', { text: 'Hej', buttons: [{ title: 'Visa mig hela prislistan' }] }, 'flows.err.buttonLong'],
  [
    'message',
    { ...linked, buttons: [...twoButtons, { title: 'Kanske', target: null }] },
    'flows.err.linkButtonMax',
  ],
  ['message', { ...linked, buttons: [...twoButtons, { title: ' ', target: null }] }, null],
  ['message', { text: long }, 'flows.err.textLong'],
  ['delay', { amount: '' }, 'flows.err.wait'],
  ['delay', { amount: 0 }, 'flows.err.wait'],
  ['delay', { amount: 43_201 }, 'flows.err.wait'],
  ['delay', { between: { from: '8:00', to: '21:00' } }, 'flows.err.hours'],
  ['condition', { rules: [] }, 'flows.err.rule'],
  ['condition', {}, 'flows.err.rule'],
  ['condition', { rules: [{ ...newFlowRule(), kind: 'field', key: 'visits' }] }, 'flows.err.rule'],
  ['condition', { rules: [{ ...newFlowRule(), kind: 'field', key: 'visits', value: 0 }] }, null],
  ['condition', { rules: [{ ...newFlowRule(), kind: 'field', key: 'member', value: false }] }, null],
  ['condition', { rules: [{ ...newFlowRule(), kind: 'follows' }] }, null],
  ['setField', {}, 'flows.err.field'],
  ['question', { text: 'Kommer du?' }, 'flows.err.field'],
])('the step %s with %j: %s', (type, fields, problem) => {
  const extraSteps = [{ ...newFlowStep(type), ...fields } as AdvancedStep]
  // Calls the check of the steps directly, so errors in the main link message cannot hide the
  // result.
  expect(validateExtraSteps(formOf('dm_keyword', { extraSteps }))).toBe(problem)
})

test('an auto-reply has at most twenty steps, including the core steps and the AI reply', () => {
  // Has a tag, so that the step is valid and only the number of steps can cause an error.
  const step: AdvancedStep = { type: 'addTag', tagIds: ['vip'] }
  const problemWith = (steps: number, on: boolean) =>
    validateExtraSteps(formOf('dm_keyword', { extraSteps: Array(steps).fill(step), aiReply: { on } }))
  // The opening and the link message are two core steps, so 18 advanced steps make 20, which is
  // allowed. The AI reply is the 21st.
  expect([problemWith(18, false), problemWith(18, true)]).toEqual([null, 'flows.adv.max'])
  // The opening is off and the link has neither text nor URL, so no core steps count and all
  // twenty may be advanced ones.
  const alone = { id: 'f1', opening: { on: false }, link: { text: '' }, extraSteps: Array(20).fill(step) }
  expect(validateExtraSteps(formOf('dm_keyword', alone))).toBeNull()
})
