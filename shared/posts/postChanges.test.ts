import { describe, expect, test } from 'vitest'
import { newTarget, type PostEdit } from './post.ts'
import { changedFields, findBaseAfterSave, hasPostConflict, mergePostEdits } from './postChanges.ts'

const target = (text: string | null, status = 'pending') =>
  ({ ...newTarget({ platform: 'facebook' }), text, status }) as PostEdit['targets'][string]

const before: PostEdit = {
  baseText: 'Hej',
  link: '',
  mediaIds: ['a'],
  targets: { one: target(null), two: target('Två') },
  automation: null,
}

describe('changes by two members to one post', () => {
  test('are merged field by field and channel by channel', () => {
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
    expect(mergePostEdits(before, mine, theirs)).toEqual({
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

  test('keep a removed channel that the other member has edited, and drop one that nobody has', () => {
    const mine = { ...before, targets: { two: target('Mer') } }
    expect(Object.keys(mergePostEdits(before, mine, { ...before, targets: {} }).targets)).toEqual(['two'])
    expect(Object.keys(mergePostEdits(before, mine, before).targets)).toEqual(['two'])
  })
})

test('a change that is undone during its save stays undone', () => {
  const sent = { ...before, baseText: 'Hej!', targets: { ...before.targets, three: target('Tre') } }
  const stored = { ...sent, link: 'https://salong.se' }
  const undone = mergePostEdits(findBaseAfterSave(before, sent, stored), before, stored)
  expect(undone).toEqual({ ...before, link: 'https://salong.se' })
  // A colleague's save was stored first, and the sent edit is not stored yet.
  const faster = { ...before, link: 'https://salong.se' }
  expect(mergePostEdits(findBaseAfterSave(before, sent, faster), sent, faster)).toEqual(stored)
})

test('different changes to the same field are a conflict', () => {
  const mine = { ...before, baseText: 'Mitt' }
  expect(hasPostConflict(before, mine, { ...before, baseText: 'Ditt' })).toBe(true)
  expect(hasPostConflict(before, mine, mine)).toBe(false)
  expect(hasPostConflict(before, mine, { ...before, link: 'https://salong.se' })).toBe(false)
})

test('starting a text for a channel while that channel is being saved is no conflict', () => {
  const sent = { ...before, targets: { one: target(null) } }
  const { text, ...stored } = target(null)
  const arrived = { ...before, targets: { one: stored } }
  const mine = { ...before, targets: { one: target('Mitt') } }
  expect(hasPostConflict(findBaseAfterSave(before, sent, arrived), mine, arrived)).toBe(false)
})

test('only changed fields are written, so that unknown fields are kept', () => {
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
