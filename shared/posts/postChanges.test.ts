import { describe, expect, test } from 'vitest'
import { newTarget, type PostEdit } from './post.ts'
import { changedFields, commonGround, isContested, mergeEdits } from './postChanges.ts'

const target = (text: string | null, status = 'pending') =>
  ({ ...newTarget({ platform: 'facebook' }), text, status }) as PostEdit['targets'][string]

const before: PostEdit = {
  baseText: 'Hej',
  link: '',
  mediaIds: ['a'],
  targets: { one: target(null), two: target('Två') },
  automation: null,
}

describe('what two people change of one post', () => {
  test('comes together, field by field and channel by channel', () => {
    const { one, two } = before.targets as Record<'one' | 'two', PostEdit['targets'][string]>
    const mine = { ...before, baseText: 'Hej på er', targets: { one: { ...one, text: 'Mitt' }, two } }
    const theirs = {
      ...before,
      link: 'https://salong.se',
      mediaIds: ['b'],
      targets: {
        one: { ...one, hashtags: ['jul'], status: 'published' as const, permalink: '/p' },
        three: target('Tre'),
      },
    }
    expect(mergeEdits(before, mine, theirs)).toEqual({
      baseText: 'Hej på er',
      link: 'https://salong.se',
      mediaIds: ['b'],
      targets: {
        one: { ...one, text: 'Mitt', hashtags: ['jul'], status: 'published', permalink: '/p' },
        three: target('Tre'),
      },
      automation: null,
    })
  })

  test('keeps a channel that one still writes for, and drops one that one has taken off', () => {
    const mine = { ...before, targets: { two: target('Mer') } }
    expect(Object.keys(mergeEdits(before, mine, { ...before, targets: {} }).targets)).toEqual(['two'])
    expect(Object.keys(mergeEdits(before, mine, before).targets)).toEqual(['two'])
  })
})

test('what is undone while its save is on its way stays undone, whatever else has changed', () => {
  const sent = { ...before, baseText: 'Hej!', targets: { ...before.targets, three: target('Tre') } }
  const stored = { ...sent, link: 'https://salong.se' }
  const undone = mergeEdits(commonGround(before, sent, stored), before, stored)
  expect(undone).toEqual({ ...before, link: 'https://salong.se' })
  // Somebody else was faster: nothing of it has arrived yet.
  const faster = { ...before, link: 'https://salong.se' }
  expect(mergeEdits(commonGround(before, sent, faster), sent, faster)).toEqual(stored)
})

test('two who change the same field contest it', () => {
  const mine = { ...before, baseText: 'Mitt' }
  expect(isContested(before, mine, { ...before, baseText: 'Ditt' })).toBe(true)
  expect(isContested(before, mine, mine)).toBe(false)
  expect(isContested(before, mine, { ...before, link: 'https://salong.se' })).toBe(false)
})

test('a channel whose own text is begun while its save is on its way is contested by nobody', () => {
  const sent = { ...before, targets: { one: target(null) } }
  const { text, ...stored } = target(null)
  const arrived = { ...before, targets: { one: stored } }
  const mine = { ...before, targets: { one: target('Mitt') } }
  expect(isContested(commonGround(before, sent, arrived), mine, arrived)).toBe(false)
})

test('only what has changed is written, so that an entry which nobody here knows stays', () => {
  const after = { ...before, baseText: 'Hej då', targets: { one: target('Ett'), three: target(null) } }
  expect(changedFields(before, after)).toEqual([
    { path: ['baseText'], value: 'Hej då' },
    { path: ['targets', 'one', 'text'], value: 'Ett' },
    { path: ['targets', 'two'], value: undefined },
    { path: ['targets', 'three'], value: target(null) },
  ])
  const reordered = {
    automation: null,
    ...before,
    targets: Object.fromEntries(Object.entries(before.targets).reverse()),
  }
  expect(changedFields(before, reordered)).toEqual([])
})
