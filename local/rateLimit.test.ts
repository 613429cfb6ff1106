/*
 * Checks a limit of two attempts per 1000 ms, with a clock moved by hand.
 */
import { expect, test } from 'vitest'
import { Clock } from './clock.ts'
import { RateLimit } from './rateLimit.ts'

test('the attempts for each name are limited until the time since the first has passed', () => {
  const clock = new Clock()
  const limit = new RateLimit(clock, 1000, 2)
  const consume = (...names: string[]) => names.map((name) => limit.consume(name))
  expect(consume('saga', 'saga', 'saga', 'maja')).toEqual([true, true, false, true])
  // At exactly 1000 ms the count has already expired, because `endsAt` must be later than now.
  clock.advance(1000)
  expect(consume('saga', 'saga', 'saga')).toEqual([true, true, false])
  limit.reset('saga')
  expect(consume('saga')).toEqual([true])
})
