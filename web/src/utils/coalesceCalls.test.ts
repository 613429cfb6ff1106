/*
 * Checks that overlapping calls share one answer, and that a finished or failed round leaves
 * nothing behind.
 */
import { expect, test, vi } from 'vitest'
import { coalesceCalls } from './coalesceCalls.ts'

test('all waiting calls get the answer to the newest one', async () => {
  const ask = vi.fn(async (question: string) => `${question}!`)
  const askNewest = coalesceCalls(ask)
  // "a" is asked at once. "b" and "c" only replace the waiting question, so "b" is never asked.
  const answers = ['a', 'b', 'c'].map(askNewest)
  expect(await Promise.all(answers)).toEqual(['c!', 'c!', 'c!'])
  expect(ask.mock.calls).toEqual([['a'], ['c']])
  expect(await askNewest('d')).toBe('d!')
})

test('works again after a failure', async () => {
  const askNewest = coalesceCalls(async (isFine: boolean) => {
    if (!isFine) throw new Error('No answer')
    return 'Here'
  })
  await expect(askNewest(false)).rejects.toThrow('No answer')
  // Would get the old rejection if the failed promise were still kept.
  expect(await askNewest(true)).toBe('Here')
})
