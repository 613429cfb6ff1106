/*
 * Checks which target of a post is used for the picker, and when its own text and pictures replace
 * those of the post.
 */
import { expect, test } from 'vitest'
import type { PostTarget } from '../../../../../../shared/posts/post.ts'
import { postPickOption } from './postPickOption.ts'

/**
 * Suitable by default, so each case overrides only what it tests.
 */
const target = (fields: Partial<PostTarget> = {}): PostTarget => ({
  platform: 'instagram',
  status: 'published',
  permalink: 'https://a.se/1',
  ...fields,
})

// Each hidden target breaks one condition: the platform, the status or the permalink.
test('a post is offered with its text and pictures from the first channel where it is public', () => {
  const post = { id: 'p1', baseText: ' Höst ', mediaIds: ['m1'] }
  const hidden = {
    a: target({ platform: 'youtube' }),
    b: target({ status: 'failed' }),
    c: target({ permalink: null }),
  }
  const option = { id: 'p1', caption: 'Höst', mediaIds: ['m1'], permalink: 'https://a.se/1' }
  expect(postPickOption({ ...post, targets: hidden })).toBeNull()
  expect(postPickOption({ ...post, targets: { ...hidden, d: target() } })).toEqual(option)
  // `d` comes before `e`, so its own text and pictures are expected.
  const own = target({ text: 'Vinter', mediaIds: ['m2'] })
  expect(postPickOption({ ...post, targets: { d: own, e: target() } })).toEqual({
    ...option,
    caption: 'Vinter',
    mediaIds: ['m2'],
  })
})
