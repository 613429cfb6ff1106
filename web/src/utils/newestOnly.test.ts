/*
 * Checks that calls made during a running question share the newest answer, and that a rejection
 * doesn't block later calls.
 */
import { expect, test, vi } from 'vitest'
import { newestOnly } from './newestOnly.ts'

test('all waiting calls get the answer to the newest one', async () => {
  const ask = vi.fn(async (question: string) => `${question}!`)
  const askNewest = newestOnly(ask)
  const answers = ['a', 'b', 'c'].map(askNewest)
  expect(await Promise.all(answers)).toEqual(['c!', 'c!', 'c!'])
  // "a" is asked at once. "c" replaces "b" before that answer arrives, so "b" is never asked.
  expect(ask.mock.calls).toEqual([['a'], ['c']])
  expect(await askNewest('d')).toBe('d!')
})

test('works again after a failure', async () => {
  const askNewest = newestOnly(async (isFine: boolean) => {
    if (!isFine) throw new Error('No answer')
    return 'Here'
  })
  await expect(askNewest(false)).rejects.toThrow('No answer')
  expect(await askNewest(true)).toBe('Here')
})
