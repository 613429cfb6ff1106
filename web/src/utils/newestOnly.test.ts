import { expect, test, vi } from 'vitest'
import { newestOnly } from './newestOnly.ts'

test('everybody who waits gets the answer to the newest question', async () => {
  const ask = vi.fn(async (question: string) => `${question}!`)
  const askNewest = newestOnly(ask)
  const answers = ['a', 'b', 'c'].map(askNewest)
  expect(await Promise.all(answers)).toEqual(['c!', 'c!', 'c!'])
  expect(ask.mock.calls).toEqual([['a'], ['c']])
  expect(await askNewest('d')).toBe('d!')
})

test('after a failure it can be asked again', async () => {
  const askNewest = newestOnly(async (isFine: boolean) => {
    if (!isFine) throw new Error('No answer')
    return 'Here'
  })
  await expect(askNewest(false)).rejects.toThrow('No answer')
  expect(await askNewest(true)).toBe('Here')
})
