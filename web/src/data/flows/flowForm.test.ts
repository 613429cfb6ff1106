/*
 * Checks the conversion between stored auto-replies and the editor's form in both directions.
 * Stored samples pass through `normalizeFlow` and `flowToForm`, and in the round trips back
 * through `formToFlow`; other cases begin with `newFlowForm` or a plain list of advanced steps.
 * Jump targets get special attention, because a stored target is an index among all steps, while a
 * target in the form is an index in `extraSteps`. The sample steps are shared between tests, so
 * variants are spread into new objects.
 */
import { describe, expect, test } from 'vitest'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm } from './flowForm.ts'
import { flowToForm } from './flowToForm.ts'
import { formToFlow } from './formToFlow.ts'
import { moveStep, removeStep } from './moveSteps.ts'
import { newFlowForm } from './newFlowForm.ts'
import { newFlowStep } from './newFlowStep.ts'

/**
 * Returns the key itself, so that expectations can name a translated text by its key, such as
 * 'flows.tpl.storyOpening'.
 */
const t: T = (key) => key

const ask = { type: 'message', text: 'Vill du ha priserna?', buttons: [{ title: 'Ja', target: null }] }
const link = {
  type: 'message',
  text: 'Här: {link}',
  link: { url: 'https://a.se', code: 'c1', tagIds: ['t1'] },
}
const later = { type: 'followUp', text: 'Fick du den?', delayMinutes: 30 }
const plain = { type: 'message', text: 'Hej då' }
/**
 * Targets are indexes, counted from 0, in the list that the step is put into. With `no` left out,
 * a contact who fails the rule goes on with the next step.
 */
const isVip = (yes: number | null, no: number | null = null) => ({
  type: 'condition',
  rules: [{ kind: 'tag', op: 'is', tagId: 'vip' }],
  yes,
  no,
})

/**
 * `fields` is spread last and replaces whole properties. A case with its own `trigger` loses the
 * default type and the keyword 'pris', so it must repeat whatever it needs.
 */
const stored = (type: string, steps: object[], fields = {}) =>
  normalizeFlow({ id: 'f1', name: 'Priser', trigger: { type, keywords: ['pris'] }, steps, ...fields })

describe('opening and saving does not change an auto-reply', () => {
  // The flows are already normalized, so a difference after the round trip comes from the
  // conversion and not from a filled-in default. In the second case, the stored target 3 becomes 1
  // in the form, since two core steps stand before the advanced ones, and saving adds those two
  // again.
  test.each([
    ['with only core steps', stored('dm_keyword', [ask, link, later])],
    ['with a jump among its advanced steps', stored('dm_keyword', [ask, link, isVip(3, -1), plain])],
    ['without an opening question', stored('dm_keyword', [link, isVip(2), plain])],
    ['that leads back to one of its messages', stored('dm_keyword', [ask, plain, isVip(-1, 1)])],
    ['with a message after its reminder', stored('dm_keyword', [ask, later, plain])],
    ['that begins with an advanced step', stored('dm_keyword', [isVip(-1), link])],
    [
      'whose first message has buttons that lead elsewhere',
      stored('dm_keyword', [
        { ...ask, buttons: ['A', 'B'].map((title, index) => ({ title, target: index + 1 })) },
        link,
        plain,
      ]),
    ],
    [
      'with everything a conversation can have',
      stored('dm_keyword', [
        ask,
        { type: 'followGate', text: 'Följ oss', buttonLabel: 'Klart', notFollowingText: 'Inte än' },
        {
          type: 'collectEmail',
          askText: 'Din mejl?',
          thanksText: 'Tack',
          invalidText: 'Hm',
          askConsent: true,
        },
        { ...link, linkButton: { title: 'Boka' } },
        { ...later, onlyIfNoClick: false },
        { type: 'setField', key: 'visits', value: 0 },
        { type: 'setField', key: 'member', value: false },
        { type: 'delay', amount: 2, unit: 'days', between: { from: '08:00', to: '21:00' }, weekdays: [1, 2] },
        {
          type: 'question',
          text: 'Kommer du?',
          key: 'comes',
          answer: 'yesno',
          yesLabel: 'Ja',
          noLabel: 'Nej',
        },
        { type: 'aiReply', instruction: 'Var snäll' },
      ]),
    ],
    [
      'for comments on chosen posts',
      stored('comment_keyword', [link], {
        template: 'comment_to_dm',
        trigger: { type: 'comment_keyword', matchAny: true, postIds: ['p1'], channelIds: ['c1'] },
        publicReplies: ['Skickat!', 'Kolla din inkorg'],
        likeComment: true,
        enabled: false,
      }),
    ],
    ['for any answer to a story', stored('story_reply', [link], { trigger: { type: 'story_reply' } })],
    [
      'that thanks for a mention and lets the assistant go on',
      stored('story_mention', [plain, { type: 'aiReply' }], {
        trigger: { type: 'story_mention', delayMinutes: 5, oncePer24h: false },
      }),
    ],
    [
      'for the night',
      stored('default_reply', [{ ...plain, buttons: [{ title: 'Boka' }] }], {
        trigger: { type: 'default_reply', hours: { from: '18:00', to: '09:00' } },
      }),
    ],
    [
      'after a sale',
      stored('after_purchase', [link], { trigger: { type: 'after_purchase', events: ['sale'] } }),
    ],
  ])('%s', (_, flow) => {
    const form = flowToForm(flow, t)
    // `formToFlow` passes on no id, so the form's id is put back before comparing. The template is
    // taken from the form too, because the form always has one, even if the stored flow names none
    // that fits its trigger.
    expect({ ...formToFlow(form, t), id: form.id }).toEqual({ ...flow, template: form.template })
  })
})

describe('stored steps are converted to the form', () => {
  // Target 4 in the third case points at the last of five steps. The opening, the link message and
  // the reminder move to their own groups, which leaves two entries in `extraSteps`, so the target
  // becomes 1. In the second case, target 0 is the opening, which has no index in `extraSteps`, so
  // it becomes null, while -1 keeps its meaning.
  test.each<[string, object[], Partial<FlowForm>]>([
    [
      'a message without a link before one that has it',
      [plain, link],
      {
        opening: expect.objectContaining({ on: false }),
        link: expect.objectContaining({ text: 'Hej då', url: '' }),
        extraSteps: [expect.objectContaining({ text: 'Här: {link}' })],
      },
    ],
    [
      'a jump back to a core step becomes a jump to the next step',
      [ask, link, later, isVip(0, -1)],
      { extraSteps: [expect.objectContaining({ yes: null, no: -1 })] },
    ],
    [
      'a jump over a step that becomes a core step',
      [ask, link, isVip(4), later, plain],
      {
        followUp: expect.objectContaining({ on: true }),
        extraSteps: [expect.objectContaining({ yes: 1 }), expect.objectContaining({ text: 'Hej då' })],
      },
    ],
    [
      'a missing message gets no default text',
      [ask, isVip(-1), plain],
      { link: expect.objectContaining({ text: '', url: '' }) },
    ],
  ])('%s', (_, steps, expected) => {
    // Compares only the listed fields, but `extraSteps` must also have exactly the listed length.
    expect(flowToForm(stored('dm_keyword', steps), t)).toMatchObject(expected)
  })

  test('a thank-you comes from the first message, wherever it stands', () => {
    // The assistant's step comes first here, yet it must end up as the `aiReply` switch and not
    // take the place of the thank-you text.
    const { thanks, aiReply } = flowToForm(stored('story_mention', [{ type: 'aiReply' }, plain]), t)
    expect([thanks.text, aiReply.on]).toEqual(['Hej då', true])
    // Without a stored message the text stays empty. A default text here would be added to the
    // auto-reply at the next save.
    expect(flowToForm(stored('story_mention', [{ type: 'aiReply' }]), t).thanks.text).toBe('')
  })
})

describe('jumps lead to the same step', () => {
  const say = (text: string) => ({ ...newFlowStep('message'), text }) as AdvancedStep
  // The rules are emptied because these tests look only at targets, which here are indexes in the
  // form's own list.
  const jump = (yes: number | null, no: number | null = null) =>
    ({ ...isVip(yes, no), all: true, rules: [] }) as AdvancedStep
  // Gives one [yes, no] pair per condition, in list order, and ignores the other steps.
  const jumpsOf = (steps: AdvancedStep[]) =>
    steps.flatMap((step) => (step.type === 'condition' ? [[step.yes, step.no]] : []))

  test('when steps are moved and removed', () => {
    const steps = [jump(1, 2), say('a'), say('b'), jump(0, -1)]
    // Moving 'a' down swaps it with 'b', so the targets 1 and 2 trade places. The backward jump to
    // 0 and the ending -1 stay as they are.
    expect(jumpsOf(moveStep(steps, 1, 1))).toEqual([
      [2, 1],
      [0, -1],
    ])
    // The first step can't move further up, so the list must keep its targets.
    expect(jumpsOf(moveStep(steps, 0, -1))).toEqual(jumpsOf(steps))
    // The target of the removed step becomes null, which goes on with the next step, and the
    // target behind it drops from 2 to 1.
    expect(jumpsOf(removeStep(steps, 1))).toEqual([
      [null, 1],
      [0, -1],
    ])
  })

  test('when the opening is switched off, and when an empty step is left out', () => {
    // The form has two core steps and three advanced ones, so the stored target 4 is held as 2.
    const form = flowToForm(stored('dm_keyword', [ask, link, isVip(4), plain, { ...plain, text: 'Mål' }]), t)
    // Follows the condition's `yes` target in the stored list. A target of null looks up index -1,
    // which gives undefined and fails the comparison.
    const goalOf = (changed: FlowForm) => {
      const { steps } = formToFlow(changed, t)
      const condition = steps.find(({ type }) => type === 'condition')
      return condition?.type === 'condition' && steps[condition.yes ?? -1]
    }
    const goal = expect.objectContaining({ text: 'Mål' })
    // With the opening off, one core step remains: form target 2 is stored as 3, and the list is
    // link, condition, 'Hej då', 'Mål'.
    expect(goalOf({ ...form, opening: { ...form.opening, on: false } })).toEqual(goal)
    const [condition, , last] = form.extraSteps as [AdvancedStep, AdvancedStep, AdvancedStep]
    // The blank message is left out, so the form target drops from 2 to 1. The two core steps then
    // raise it to 3, where 'Mål' stands.
    expect(goalOf({ ...form, extraSteps: [condition, say(' '), last] })).toEqual(goal)
  })
})

describe('a new auto-reply', () => {
  const preset = { keyword: 'BOKA', opening: 'Vill du boka?', button: 'Ja', link: 'Här: {link}' }

  test('begins with the texts for the industry, if the template uses them', () => {
    // 'dance' is not a template, so the form falls back to `dm_keyword`, which takes its texts
    // from the preset.
    expect(newFlowForm('dance', t, preset)).toMatchObject({
      template: 'dm_keyword',
      keywords: ['BOKA'],
      opening: { on: true, text: 'Vill du boka?', button: 'Ja' },
      link: { text: 'Här: {link}' },
    })
    // This template has an opening and keywords too, but keeps its own text and starts without
    // keywords despite the preset.
    expect(newFlowForm('story_reply', t, preset)).toMatchObject({
      keywords: [],
      opening: { text: 'flows.tpl.storyOpening' },
    })
  })

  test('gets a default name, and needs no keyword if any comment starts it', () => {
    const form = newFlowForm('comment_to_dm', t, preset)
    expect(formToFlow(form, t).name).toBe('BOKA')
    // The name is blank and the keywords no longer count, so neither may supply the name. 'BOKA'
    // must also be gone from the stored trigger.
    const any = formToFlow({ ...form, name: ' ', matchAny: true }, t)
    expect([any.name, any.trigger.keywords]).toEqual(['flows.name.anyComment', []])
    expect(formToFlow({ ...form, name: 'x'.repeat(100) }, t).name).toHaveLength(80)
    // The default name of a link auto-reply is its code without the surrounding spaces.
    expect(formToFlow({ ...newFlowForm('ref_link', t), refCode: ' skylt ' }, t).name).toBe('skylt')
  })
})

test('a URL without "https://" is completed', () => {
  // One URL is in the core link message and the other in an advanced step, because `formToFlow`
  // completes them in separate places.
  const form = newFlowForm('dm_keyword', t)
  const step: AdvancedStep = { type: 'message', text: 'Hej', buttons: [], link: { url: 'b.se', code: null } }
  const flow = formToFlow({ ...form, link: { ...form.link, url: 'a.se/x' }, extraSteps: [step] }, t)
  // Steps without a URL give an empty list, which `flatMap` drops.
  expect(flow.steps.flatMap((one) => (one.type === 'message' && one.link?.url) || [])).toEqual([
    'https://a.se/x',
    'https://b.se',
  ])
})

// An empty value clears the field whatever its type, so '' becomes null and not false. The number
// 0 must survive as a real value, and without a known type the value stays as it is.
test.each<[string | undefined, string | number | boolean, unknown]>([
  ['boolean', 'true', true],
  ['boolean', 'yes', false],
  ['boolean', '', null],
  ['number', '0', 0],
  ['number', 'many', null],
  ['text', 7, '7'],
  [undefined, false, false],
])('a field of type %s that is set to %j holds %j', (fieldType, value, expected) => {
  const extraSteps: AdvancedStep[] = [{ type: 'setField', key: 'field', fieldType, value }]
  const { steps } = formToFlow({ ...newFlowForm('dm_keyword', t), extraSteps }, t)
  // Advanced steps are stored after the core steps, so the step under test is the last one while
  // the assistant is off.
  expect(steps.at(-1)).toEqual({ type: 'setField', key: 'field', value: expected })
})

// Only `gt` and `lt` turn text into a number, and text that is no number, such as '12a', is kept.
// The null for `set` comes from `normalizeFlow`, as `formToFlow` hands over '12' unchanged.
test.each([
  ['gt', '0', 0],
  ['lt', '12a', '12a'],
  ['is', '12', '12'],
  ['set', '12', null],
] as const)('a rule "%s %s" compares with %j', (op, value, expected) => {
  const rule = { kind: 'field', op, key: 'visits', value, tagId: '', segmentId: '' } as const
  const extraSteps: AdvancedStep[] = [{ type: 'condition', all: true, rules: [rule], yes: null, no: null }]
  const { steps } = formToFlow({ ...newFlowForm('dm_keyword', t), extraSteps }, t)
  expect(steps.at(-1)).toMatchObject({ rules: [{ kind: 'field', op, key: 'visits', value: expected }] })
})
