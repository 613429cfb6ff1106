/*
 * Tests the merging of two members' edits against their common starting point, and the list of
 * changes that a save writes. The cases share `before` as that starting point and vary copies of
 * it, so a field that equals `before` counts as untouched.
 */
import { describe, expect, test } from 'vitest'
import { newTarget, type PostEdit } from './post.ts'
import { changedFields, mergePostEdits } from './postChanges.ts'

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
    // This side leaves out `two`, which `mine` hasn't touched, so the removal wins. `one` changed
    // on both sides but in different fields, so the new text and the new hashtags both survive.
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
    // `two` was removed remotely but edited locally to `Mer`, so it stays. In the next check only
    // `one` was removed, and the other side left it as it was, so it goes.
    expect(Object.keys(mergePostEdits(before, mine, { ...before, targets: {} }).targets)).toEqual(['two'])
    expect(Object.keys(mergePostEdits(before, mine, before).targets)).toEqual(['two'])
  })
})

test('only changed fields are written, so that unknown fields are kept', () => {
  const after = { ...before, baseText: 'Hej då', targets: { one: target('Ett'), three: target(null) } }
  // A channel on both sides gives a path down to the single field. An added one is written whole,
  // and a removed one has the value undefined.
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
  // The order of keys, in the post or among its channels, is no change.
  expect(changedFields(before, reordered)).toEqual([])
})
