/*
 * Checks the TikTok settings, the problems found before publishing, and the fingerprint that ties
 * a consent to its content. The expected problems are whole sentences in order, so rewording one
 * in `checkTikTok` fails here.
 */
import { expect, test } from 'vitest'
import { checkTikTok, hash53, tiktokConsent, tiktokSettings } from './tiktok.ts'

test.each([
  ['a', 7929297801672961],
  ['revenge', 4051478007546757],
  ['revenue', 8309097637345594],
])('the hash of %s matches the reference value', (text, hash) => {
  // The reference values are decimal numbers, while `hash53` returns base 36.
  expect(hash53(text)).toBe(hash.toString(36))
})

test('by default nothing is allowed or disclosed', () => {
  const defaults = tiktokSettings()
  // An array doesn't count as settings, even with a valid object inside.
  expect(tiktokSettings([{ commercial: true }])).toEqual(defaults)
  // Only `true` itself turns on `commercial`. With 'yes' it stays false, and that also forces
  // `brandContent` to false.
  expect(tiktokSettings({ commercial: 'yes', brandContent: true, privacyLevel: 'ALL' })).toEqual(defaults)
  expect(defaults).toMatchObject({
    mode: 'direct',
    privacyLevel: null,
    disableComment: true,
    commercial: false,
  })
})

test.each([
  [{ mode: 'inbox' }, []],
  [{}, ['Choose who can see the TikTok video.']],
  [
    { privacyLevel: 'FOLLOWER_OF_CREATOR' },
    ['TikTok no longer offers this privacy choice for the account. Choose who can see the video again.'],
  ],
  [
    { privacyLevel: 'SELF_ONLY', commercial: true },
    ['You need to indicate if your content promotes yourself, a third party, or both.'],
  ],
  [
    { privacyLevel: 'SELF_ONLY', commercial: true, brandContent: true },
    ['Branded content visibility cannot be set to private.'],
  ],
])('with the settings %j', (tiktok, problems) => {
  const creator = { privacyLevelOptions: ['PUBLIC_TO_EVERYONE', 'SELF_ONLY'] as const }
  // The spread makes a mutable copy, since `privacyLevelOptions` doesn't accept the readonly tuple
  // from `as const`.
  const limits = { creator: { privacyLevelOptions: [...creator.privacyLevelOptions] } }
  expect(checkTikTok({ platform: 'tiktok', tiktok }, limits)).toEqual(problems)
})

test('a consent is only valid for the approved content', () => {
  const post = { baseText: 'Hej', mediaIds: ['v1'] }
  const target = { platform: 'tiktok', hashtags: ['salong'], tiktok: { privacyLevel: 'SELF_ONLY' } }
  const { fp } = tiktokConsent(post, target)
  // Repeating the inherited text or adding the # gives the same caption, so the consent still
  // holds.
  expect(tiktokConsent(post, { ...target, text: 'Hej', hashtags: ['#salong'] }).fp).toBe(fp)
  for (const changed of [{ text: 'Hej då' }, { mediaIds: ['v2'] }, { tiktok: {} }, { hashtags: [] }]) {
    expect(tiktokConsent(post, { ...target, ...changed }).fp).not.toBe(fp)
  }
})
