/*
 * Runs `findMissingReference` on small posts whose ids say what is wrong with them: "gone" was
 * deleted or disconnected, and "paused" is a paused auto-reply. The cases also settle which
 * problem is reported first and when a missing reference no longer matters.
 */
import { expect, test } from 'vitest'
import { findMissingReference } from './findMissingReference.ts'
import { newTarget, type Post } from './post.ts'

const isGone = (id: string) => id === 'gone'
const known = {
  isAccountGone: isGone,
  isMediumGone: isGone,
  isFlowGone: isGone,
  isFlowPaused: (id: string) => id === 'paused',
}
const paused = { flowId: 'paused', name: 'Menu' }
const automation = { flowId: 'gone', name: 'Prices' }
/**
 * Has media of its own, so a deleted picture in the post's list doesn't affect this channel.
 */
const own = { ...newTarget({ platform: 'facebook' }), mediaIds: ['m1'] }

test.each<[string, Partial<Post>, string | undefined]>([
  ['a deleted picture', { mediaIds: ['m1', 'gone'] }, 'media'],
  ['a deleted auto-reply', { mediaIds: ['m1'], automation }, 'automation'],
  ['both', { mediaIds: ['gone'], automation }, 'both'],
  ['a deleted picture that no channel shows', { mediaIds: ['gone'], targets: { c1: own } }, undefined],
  [
    'a deleted picture of a disabled channel',
    { mediaIds: ['m1'], targets: { c1: { ...own, mediaIds: ['gone'], enabled: false } } },
    undefined,
  ],
  ['a lost account, before its auto-reply', { targets: { gone: own }, automation }, 'account'],
  [
    'a lost account that has the post already',
    { targets: { gone: { ...own, status: 'published' }, c1: own } },
    undefined,
  ],
  ['a paused auto-reply', { automation: paused }, 'paused'],
  [
    'a paused auto-reply of a draft, which can still be turned on in time',
    { automation: paused, status: 'draft' },
    undefined,
  ],
  ['a picture that went out with the post', { mediaIds: ['gone'], status: 'published' }, undefined],
])('%s', (_, post, missing) => {
  // The case is spread last, so it can replace the default status. Only drafts and scheduled posts
  // are checked, and only scheduled ones for a paused auto-reply.
  expect(findMissingReference({ id: 'p1', status: 'scheduled', ...post }, known)).toBe(missing)
})
