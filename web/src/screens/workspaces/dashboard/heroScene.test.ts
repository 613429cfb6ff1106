/*
 * Checks the height of the sun, the part of the day and the sky at six sample hours.
 */
import { expect, test } from 'vitest'
import { heroScene } from './heroScene.ts'

test.each([
  [0, { lift: 0, part: 'evening', sky: 'night' }],
  [4, { lift: 0, part: 'evening', sky: 'night' }],
  [5, { lift: 0, part: 'morning', sky: 'dawn' }],
  [13, { lift: 1, part: 'afternoon', sky: 'day' }],
  [18, { lift: 0.43, part: 'evening', sky: 'gold' }],
  [20, { lift: 0, part: 'evening', sky: 'dusk' }],
])('the sun, the sky and the greeting fit the hour %i', (hour, scene) => {
  // Rounded, because the sine at 18 is 0.4338… and at 20 a tiny fraction above 0.
  const { lift, ...rest } = heroScene(hour)
  expect({ lift: Math.round(lift * 100) / 100, ...rest }).toEqual(scene)
})
