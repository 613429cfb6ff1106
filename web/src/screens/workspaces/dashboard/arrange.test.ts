/*
 * Checks how stored arrangements are completed when read, and how cards change places around a
 * hidden one.
 */
import { expect, test } from 'vitest'
import {
  type DashboardLayout,
  normalizeDashboard,
  WIDGET_IDS,
} from '../../../../../shared/account/dashboard.ts'
import { dropWidget, moveWidget } from './arrange.ts'

test('damaged or incomplete arrangements are completed when they are read', () => {
  const others = WIDGET_IDS.filter((id) => id !== 'ideas')
  // Unknown and repeated ids are dropped, and missing ones follow in their usual order.
  expect(normalizeDashboard({ order: ['ideas', 'weather', 'ideas'] })).toEqual({
    order: ['ideas', ...others],
    hidden: [],
    wide: ['glance'],
  })
  // An `order` that isn't a list counts as missing, whereas an empty `wide` list is a valid choice
  // and stays empty.
  expect(normalizeDashboard({ order: 'ideas', hidden: ['inbox', 3], wide: [] })).toEqual({
    order: [...WIDGET_IDS],
    hidden: ['inbox'],
    wide: [],
  })
})

const [a, h, b] = ['glance', 'inbox', 'ideas'] as const
/**
 * The hidden card lies between the visible ones, so a move by one visible place has to jump over
 * it.
 */
const layout: DashboardLayout = { order: [a, h, b], hidden: [h], wide: [] }

test.each([
  ['b up, past the hidden one', moveWidget(layout, b, -1), [b, a, h]],
  ['a down, past the hidden one', moveWidget(layout, a, 1), [h, b, a]],
  ['the first up', moveWidget(layout, a, -1), [a, h, b]],
  ['the hidden one', moveWidget(layout, h, 1), [a, h, b]],
  ['the first onto the last', dropWidget(layout, a, b), [h, b, a]],
  ['the last onto the first', dropWidget(layout, b, a), [b, a, h]],
  ['one onto itself', dropWidget(layout, a, a), [a, h, b]],
])('moves %s', (_, { order }, expected) => expect(order).toEqual(expected))
