import { httpsCallable } from 'firebase/functions'
import { expect, test, vi } from 'vitest'
import { serverOperation } from './serverOperation.ts'

vi.mock('./firebase.ts', () => ({ functions: {} }))
vi.mock('firebase/functions', () => ({ httpsCallable: vi.fn() }))

test.each([
  [null, undefined],
  [
    { hashtags: null, costUsd: 0, targets: { c1: { text: '', hashtags: null } } },
    { costUsd: 0, targets: { c1: { text: '' } } },
  ],
  [
    [{ count: null }, null, false],
    [{}, undefined, false],
  ],
])('what is missing in the answer %j is missing for the client', async (data, answer) => {
  vi.mocked(httpsCallable).mockReturnValue(Object.assign(async () => ({ data }), { stream: vi.fn() }))
  expect(await serverOperation('aiCompose')()).toStrictEqual(answer)
})

test.each([
  ['internal [0]', true, 2],
  ['internal [0]', false, 1],
  ['internal [500]', true, 1],
])(
  'after "%s" an operation that may be repeated (%s) is called %i times',
  async (message, repeats, calls) => {
    const failure = Object.assign(new Error(message), { code: 'functions/internal' })
    const call = vi.fn().mockRejectedValueOnce(failure).mockResolvedValue({ data: 'done' })
    vi.mocked(httpsCallable).mockReturnValue(Object.assign(call, { stream: vi.fn() }))
    const answer = serverOperation('createWorkspace', { repeats })()
    await (calls === 2 ? expect(answer).resolves.toBe('done') : expect(answer).rejects.toBe(failure))
    expect(call).toHaveBeenCalledTimes(calls)
  },
)
