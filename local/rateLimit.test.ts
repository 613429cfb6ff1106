import { expect, test } from 'vitest'
import { HOUR_MS } from '../shared/durations.ts'
import { Clock } from './clock.ts'
import { RateLimit } from './rateLimit.ts'

test('the attempts for each name are limited until the time since the first has passed', () => {
  const clock = new Clock()
  const limit = new RateLimit(clock, 1000)
  const consume = (name: string) => limit.consume(name, 2)
  expect([consume('saga@a.se'), consume(' Saga@A.se'), consume('saga@a.se'), consume('maja@a.se')]).toEqual([
    true,
    true,
    false,
    true,
  ])
  clock.advance(1000)
  expect([consume('saga@a.se'), consume('saga@a.se'), consume('saga@a.se')]).toEqual([true, true, false])
  limit.reset('SAGA@a.se')
  expect(consume('saga@a.se')).toBe(true)
})

test('attempts with very many names do not reset the counts of names with more attempts', () => {
  const limit = new RateLimit(new Clock(), HOUR_MS)
  for (const name of ['once', 'often', 'often']) limit.consume(name, 2)
  for (let n = 0; n < 60_000; n++) limit.consume(`made up ${n}`, 2)
  expect(['once', 'often', 'made up 59999'].map((name) => limit.hasRoom(name, 1))).toEqual([
    true,
    false,
    false,
  ])
  expect(limit.consume('often', 2)).toBe(false)
})
