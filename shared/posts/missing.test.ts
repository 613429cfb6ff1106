import { expect, test } from 'vitest'
import { missingFrom } from './missing.ts'
import { newTarget, type Post } from './post.ts'

const isGone = { media: (id: string) => id === 'gone', flow: (id: string) => id === 'gone' }
const automation = { flowId: 'gone', name: 'Prices' }
/**
 * Its own `mediaIds` replace the post's, so a deleted picture in the post's list doesn't count
 * while this channel is on.
 */
const own = { ...newTarget({ platform: 'facebook' }), mediaIds: ['m1'] }

test.each<[string, Partial<Post>, string | undefined]>([
  ['a deleted picture', { mediaIds: ['m1', 'gone'] }, 'media'],
  ['a deleted auto-reply', { mediaIds: ['m1'], automation }, 'automation'],
  ['both', { mediaIds: ['gone'], automation }, 'both'],
  ['a deleted picture that no channel shows', { mediaIds: ['gone'], targets: { c1: own } }, undefined],
  [
    'one of a channel that is switched off',
    { mediaIds: ['m1'], targets: { c1: { ...own, mediaIds: ['gone'], enabled: false } } },
    undefined,
  ],
  ['a picture that went out with the post', { mediaIds: ['gone'], status: 'published' }, undefined],
])('%s', (_, post, missing) => {
  // `post` is spread last, so a row can replace the status `scheduled`.
  expect(missingFrom({ id: 'p1', status: 'scheduled', ...post }, isGone)).toBe(missing)
})
