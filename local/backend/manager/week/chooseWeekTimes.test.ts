/*
 * Checks which local day and hour each topic gets in the planned week. The cases start from a
 * default week with no posts and no best times, seen from the Friday before, and override only
 * what they need.
 */
import { TZDate } from '@date-fns/tz'
import { addHours, format } from 'date-fns'
import { expect, test } from 'vitest'
import { chooseWeekTimes } from './chooseWeekTimes.ts'

/**
 * Months count from zero, so this is 22 March 2027, a Monday.
 */
const monday = new TZDate(2027, 2, 22, 'Europe/Stockholm')
const week = { monday, now: addHours(monday, -72).getTime(), slots: [], scheduled: [] }
const at = (day: number, hour: number) => new TZDate(2027, 2, 22 + day, hour, 'Europe/Stockholm').getTime()
const free = { from: 'starter' } as const

const listTimes = (
  ...[topics, more]: [Parameters<typeof chooseWeekTimes>[0], Partial<Parameters<typeof chooseWeekTimes>[1]>?]
) => chooseWeekTimes(topics, { ...week, ...more }).map((time) => format(time, 'EEE HH:mm'))

test('posts are spread over the week, around those with a given day', () => {
  expect(listTimes([free, free, free])).toEqual(['Mon 10:00', 'Wed 10:00', 'Fri 10:00'])
  expect(listTimes(Array(7).fill(free))).toHaveLength(new Set(listTimes(Array(7).fill(free))).size)
  const notice = { from: 'brief', day: 3 } as const
  // The notice takes Thursday first, so the pillar falls back to Monday, the first preferred day.
  expect(listTimes([notice, { from: 'pillar', day: 3 }, free])).toEqual([
    'Thu 10:00',
    'Mon 10:00',
    'Wed 10:00',
  ])
  // Hours 9 and 11 are equally near the taken 10:00, and the earlier one wins.
  expect(listTimes([notice, notice])).toEqual(['Thu 10:00', 'Thu 09:00'])
})

test('posts get the best hours, at a distance from other posts, and never in the past', () => {
  const slots = [
    { weekday: 2, hour: 19, lift: 2 },
    { weekday: 0, hour: 8, lift: 1.5 },
  ]
  // Friday has no slot of its own and borrows hour 19 from the first slot.
  expect(listTimes([free, free, free], { slots })).toEqual(['Mon 08:00', 'Wed 19:00', 'Fri 19:00'])
  expect(listTimes([{ from: 'brief', day: 2 }], { slots, scheduled: [at(2, 19)] })).toEqual(['Wed 18:00'])
  expect(listTimes([free], { scheduled: [at(0, 10), at(1, 10)] })).toEqual(['Wed 10:00'])
  const sunday = [{ from: 'brief', day: -1 }] as const
  expect(listTimes([...sunday])).toEqual(['Sun 10:00'])
  // A time equal to `now` counts as past, so 15:00 is skipped too.
  expect(listTimes([...sunday], { now: at(-1, 15) })).toEqual(['Sun 16:00'])
  expect(listTimes([...sunday], { now: at(-1, 21) })).toEqual(['Mon 10:00'])
})
