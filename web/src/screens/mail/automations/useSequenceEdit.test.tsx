/*
 * Tests saving an automation's form while the stored record changes underneath it.
 * `server.sequence` stands in for the database, and the mocked `changeMailSequence` updates it
 * after a short delay. Each test opens the form, edits it, then replaces `server.sequence` to act
 * as a colleague. The hook isn't rendered with that new record, so the form still starts from the
 * old one.
 */
import '../../../i18n/mailTexts.ts'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { type MailSequence, normalizeMailSequence } from '../../../../../shared/mail/mailSequences.ts'
import type { changeMailSequence } from '../../../data/mail/automations.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { wait } from '../../../utils/wait.ts'
import { useSequenceEdit } from './useSequenceEdit.ts'

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use has to be hoisted as
 * well.
 */
const { server, askConfirm } = vi.hoisted(() => ({
  server: { sequence: {} as MailSequence },
  askConfirm: vi.fn(),
}))
vi.mock('../../../services/confirm.ts', () => ({ askConfirm }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../data/mail/automations.ts', () => {
  // Reads the record before the delay and writes it after. Two overlapping changes would therefore
  // start from the same record, and the later one would undo the earlier, which lets the first
  // test notice saves that don't wait for each other.
  const change: typeof changeMailSequence = async (_wsId, id, make) => {
    const { sequence } = make(server.sequence)
    await wait(5)
    server.sequence = normalizeMailSequence(sequence, id)
  }
  return { changeMailSequence: change }
})

// Doesn't reset `server.sequence`, because `open` sets it at the start of each test.
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.resetAllMocks()
})

const step = (id: string, n = 1) => ({ id, mailId: null, delay: { n, unit: 'days' as const } })
const sequenceOf = (name: string, ...steps: ReturnType<typeof step>[]) =>
  normalizeMailSequence({ name, steps }, 's1')

function open() {
  server.sequence = sequenceOf('New', step('a'), step('b'))
  const wsId = crypto.randomUUID()
  return renderHook((sequence) => useSequenceEdit(wsId, sequence, {}), {
    initialProps: server.sequence,
    wrapper: LocaleProvider,
  }).result
}

/**
 * Shortens the stored record for comparison: the name, then each step's id with its wait, such as
 * 'New', 'a1', 'b1'.
 */
const stored = () => [
  server.sequence.name,
  ...server.sequence.steps.map(({ id, delay }) => `${id}${delay.n}`),
]

// The member renames the automation and sets b's wait to 5, while a colleague adds step c. Two
// saves then remove a and c, which leaves 'Friends' and 'b5'.
test('a save keeps the steps that others have added, and the next save starts from its result', async () => {
  const form = open()
  act(() => form.current.change({ name: 'Friends', 'wait.b': { n: 5, unit: 'days' } }))
  server.sequence = sequenceOf('New', step('a'), step('b'), step('c'))
  const remove =
    (id: string) =>
    ({ steps }: Pick<MailSequence, 'steps'>) => ({
      steps: steps.filter((one) => one.id !== id),
      mails: {},
    })
  // Both saves start without waiting for each other. The second can only remove c, and keep a
  // removed, if it works on the stored result of the first.
  await act(() => Promise.all([form.current.save(remove('a')), form.current.save(remove('c'))]))
  expect(stored()).toEqual(['Friends', 'b5'])
  // Nobody else changed the name or b's wait, so there is nothing to ask about.
  expect([askConfirm.mock.calls.length, form.current.hasChanges]).toEqual([0, false])
})

// The wait of b was 1 when the form opened. The member sets it to 5, but the record has 3 by now,
// so saving needs a confirmation.
test('before a save overwrites a wait that somebody else has changed, it asks with a readable text', async () => {
  const form = open()
  act(() => form.current.change({ 'wait.b': { n: 5, unit: 'days' } }))
  server.sequence = sequenceOf('Guests', step('a'), step('b', 3))
  // The member declines, so the save returns false, the record keeps b3, and the edit stays in the
  // form.
  askConfirm.mockResolvedValue(false)
  await act(async () => expect(await form.current.save()).toBe(false))
  // The colleague's new name 'Guests' isn't listed, because the member hasn't edited the name. The
  // text shows the stored wait of 3 days, not the member's 5.
  expect(askConfirm.mock.calls[0]?.[0].items).toEqual(['Email 2: 3 days after the email before'])
  expect([stored(), form.current.hasChanges]).toEqual([['Guests', 'a1', 'b3'], true])
})
