/*
 * Checks that null fields disappear from an answer at any depth, while null items of an array
 * become undefined, so that the others keep their positions.
 */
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
])('null values are removed from the answer %j', async (data, answer) => {
  vi.mocked(httpsCallable).mockReturnValue(Object.assign(async () => ({ data }), { stream: vi.fn() }))
  // Unlike `toEqual`, this tells a missing field from an undefined one.
  expect(await serverOperation('managerSuggestions')({ wsId: 'w1' })).toStrictEqual(answer)
})
