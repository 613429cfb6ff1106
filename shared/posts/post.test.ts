/*
 * Tests how posts are copied, merged with publishing results and cleaned of invalid input. The
 * cases build targets with `newTarget` and override single fields, so an expected `...x` stands
 * for a target without results. Hashtag parsing and evergreen settings are covered here too.
 */
import { expect, test } from 'vitest'
import { normalizeEvergreenSettings } from './evergreen.ts'
import { parseHashtags } from './hashtags.ts'
import {
  cleanAutomation,
  copyPostContent,
  mediaIdsOf,
  mergeServerTargetFields,
  newTarget,
  type PostTarget,
  resetAddedTargets,
} from './post.ts'

test('a copied post has no publishing results, and needs new consent for TikTok', () => {
  const published: PostTarget = {
    ...newTarget({ platform: 'tiktok' }),
    text: 'Hej',
    status: 'published',
    permalink: 'https://tiktok.com/1',
    attempts: 3,
    publishedAt: new Date(),
    tiktok: {
      ...newTarget({ platform: 'tiktok' }).tiktok,
      privacyLevel: 'SELF_ONLY',
    } as PostTarget['tiktok'],
    tiktokApproval: { at: 1, fp: 'a' },
  }
  const { targets } = copyPostContent({ status: 'published', targets: { c1: published } })
  // The text survives, while results are cleared: `copyTarget` first sets the server fields to
  // null and then `status` to `pending` and `attempts` to 0. The privacy level goes back to null,
  // so `SELF_ONLY` isn't carried over.
  expect(targets.c1).toMatchObject({
    text: 'Hej',
    status: 'pending',
    permalink: null,
    attempts: 0,
    publishedAt: null,
    tiktokApproval: null,
    tiktok: { privacyLevel: null },
  })
})

test("the backend's results are merged, and edited texts are kept", () => {
  const x = newTarget({ platform: 'x' })
  const edited = { kept: { ...x, text: 'Ny text', error: 'Old' }, added: x }
  const live = { kept: { ...x, text: 'Gammal', status: 'published', attempts: 1 } as const, removed: x }
  // `error` disappears because `live.kept` has no such field: a server field that is absent there
  // is deleted, not kept. `removed` exists only in `live` and isn't brought back.
  expect(mergeServerTargetFields(edited, live)).toEqual({
    kept: { ...x, text: 'Ny text', status: 'published', attempts: 1 },
    added: x,
  })
})

test('a channel that is added again starts without publishing results', () => {
  const x = newTarget({ platform: 'x' })
  const tried = { ...x, text: 'Hej', status: 'failed', error: 'No.', attempts: 2 } as const
  // Only `back` is missing from the stored targets, so it alone loses `error` and `attempts`.
  // `stays` keeps its edited values, even though the stored target differs.
  expect(resetAddedTargets({ stays: tried, back: tried }, { stays: x })).toEqual({
    stays: tried,
    back: { ...x, text: 'Hej' },
  })
})

test.each([
  [null, null],
  [{ flowId: 5 }, null],
  [{ flowId: 'f'.repeat(70) }, { flowId: 'f'.repeat(60), name: '' }],
])('the auto-reply %j is kept as %j', (value, automation) => {
  expect(cleanAutomation(value)).toEqual(automation)
})

test('typed hashtags are parsed with or without their sign', () => {
  // One sign is removed per piece, so `##kampanj` keeps its second. A lone `#` becomes empty and
  // is dropped, and duplicates stay.
  expect(parseHashtags('#sommar, rea  #sommar ##kampanj #')).toEqual(['sommar', 'rea', 'sommar', '#kampanj'])
})

test('invalid evergreen settings get defaults', () => {
  const stored = { days: [4, 2, 2, 9, null], hour: 25, minute: 20, mode: 'auto', gapDays: '60' }
  expect(normalizeEvergreenSettings(stored)).toEqual({
    enabled: false,
    days: [2, 4],
    hour: 10,
    minute: 0,
    mode: 'draft',
    gapDays: 60,
  })
})

test("a post's media are those that its enabled channels show", () => {
  const mediaIds = ['m1']
  const own = { ...newTarget({ platform: 'facebook' }), mediaIds: ['m2'] }
  expect(mediaIdsOf({ mediaIds })).toEqual(['m1'])
  expect(mediaIdsOf({ mediaIds, targets: { c1: own } })).toEqual(['m2'])
  // With no enabled channel left, the post's own media count again.
  expect(mediaIdsOf({ mediaIds, targets: { c1: { ...own, enabled: false } } })).toEqual(['m1'])
})
