/*
 * Tests a three-way merge of the member's edits with a colleague's, and the list of the
 * colleague's texts that the merge has dropped. The rows of the table are applied to the shared
 * form `start`, so a row names only the fields that differ from it. The last test adds a fourth
 * version, the one sent by an earlier save.
 */
import { expect, test } from 'vitest'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm } from './flowForm.ts'
import { findTextsOnlyIn, mergeFlowForms } from './mergeFlowForms.ts'
import { newFlowForm } from './newFlowForm.ts'
import { newFlowStep } from './newFlowStep.ts'

const t: T = (key) => key

const say = (text: string) => ({ ...newFlowStep('message'), text }) as AdvancedStep
const wait = newFlowStep('delay')
const steps = (...extraSteps: AdvancedStep[]) => ({ extraSteps })
/**
 * Refers to `start` before its declaration, which works because the function is first called in
 * the table below. `say` and `steps` already run while `start` is built, so they must stay above
 * it.
 */
const reply = (index: number, text: string) => ({ publicReplies: start.publicReplies.with(index, text) })

const start: FlowForm = {
  ...newFlowForm('comment_to_dm', t),
  publicReplies: ['Ja', 'Jo', 'Japp'],
  followGate: { on: true, text: 'Följ oss', buttonLabel: 'Klart', notFollowingText: 'Inte än' },
  ...steps(say('a'), say('b')),
}
const { link, opening, followGate } = start
const offGate = { followGate: { ...followGate, on: false } }
const newGate = { followGate: { ...followGate, text: 'Följ!' } }

type Changes = Partial<FlowForm>

// Columns: what the colleague changed, the member's changes, the colleague's changes, the expected
// merge, and the colleague's texts that are lost. Without a fifth value, no text may be lost.
test.each<[string, Changes, Changes, Changes, string[]?]>([
  [
    'another text',
    { name: 'A' },
    { opening: { ...opening, text: 'B' } },
    { name: 'A', opening: { ...opening, text: 'B' } },
  ],
  [
    'another text of the same message',
    { link: { ...link, text: 'A' } },
    { link: { ...link, url: 'https://b.se' } },
    { link: { ...link, text: 'A', url: 'https://b.se' } },
  ],
  ['another reply', reply(0, 'A'), reply(1, 'B'), { publicReplies: ['A', 'B', 'Japp'] }],
  ['another step', steps(say('A'), say('b')), steps(say('a'), say('B')), steps(say('A'), say('B'))],
  [
    'a new last step',
    steps(say('A'), say('b')),
    steps(say('a'), say('b'), wait),
    steps(say('A'), say('b'), wait),
  ],
  ['the same text', { name: 'A' }, { name: 'B' }, { name: 'A' }, ['B']],
  ['the same text in the same way', { name: 'A ' }, { name: 'A' }, { name: 'A ' }],
  ['a group that the member switches off', offGate, newGate, offGate, ['Följ!']],
  ['a group that the member edits, by switching it off', newGate, offGate, newGate],
  [
    'the steps, by removing one',
    steps(say('A'), say('b')),
    steps(say('b')),
    steps(say('A'), say('b')),
    ['flows.adv.title: flows.adv.type.message'],
  ],
])('a colleague has changed %s', (_, mine, theirs, combined, replaced = []) => {
  const now = { ...start, ...theirs }
  const form = mergeFlowForms(start, { ...start, ...mine }, now)
  expect(form).toEqual({ ...start, ...combined })
  // `start` counts as known too, so a text that the colleague left unchanged is not listed as
  // lost.
  expect(findTextsOnlyIn(now, t, form, start)).toEqual(replaced)
})

test('the member can undo the changes of an earlier save', () => {
  const sent = { ...start, name: 'A' }
  // The name 'A' comes from the member's own earlier save. Compared with `sent`, going back to the
  // blank name is a change, and it must win.
  expect(mergeFlowForms(start, start, sent, sent)).toEqual(start)
  const remote = { ...sent, opening: { ...opening, text: 'B' } }
  expect(mergeFlowForms(start, start, remote, sent)).toEqual({ ...remote, name: '' })
})
