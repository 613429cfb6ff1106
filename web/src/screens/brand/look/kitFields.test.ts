/*
 * Checks the way from kits to flat fields and back, and the merging of a scanned kit, with
 * emphasis on what must be left out or explicitly cleared.
 */
import { expect, test } from 'vitest'
import { type BrandKit, DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
import { buildKit, type KitFields, readKitFields, readKitFieldsWithDefaults } from './kitFields.ts'
import { mergeScannedKit } from './mergeScannedKit.ts'

// Each row holds the end of the test's name, the changed fields and the kit expected from them,
// for a brand that has a palette.
test.each<[string, Partial<KitFields>, BrandKit]>([
  [
    'a basic colour also where older clients read it',
    { background: '#111111' },
    { bg: '#111111', palette: { background: '#111111' } as BrandKit['palette'] },
  ],
  ['the extra colours as a whole list', { extras: '' }, { palette: { extras: [] } }],
  ['no palette if none of its colours has changed', { font: 'serif' }, { font: 'serif' }],
  ['a logo that was removed', { logoMediaId: '', logoBg: '' }, { logoMediaId: null, logoBg: null }],
  ['nothing', {}, {}],
])('a save writes %s', (_, changes, kit) => {
  expect(buildKit(changes, true)).toEqual(kit)
})

test('a kit without a palette keeps its three colours, and an empty one has the defaults', () => {
  expect(buildKit({ accent: '#111111' }, false)).toEqual({ accent: '#111111' })
  const { bg, accent, text } = DEFAULT_BRAND_STYLE
  expect(readKitFieldsWithDefaults()).toMatchObject({
    background: bg,
    accent,
    text,
    extras: '',
    logoMediaId: '',
  })
})

test('only a scanned logo that was imported replaces the current one, together with its background', () => {
  // The two backgrounds differ on purpose: '#222222' from the palette must win over '#111111'
  // outside it. The palette has no accent, so '#444444' must survive.
  const palette = { background: '#222222', text: '#333333', extras: [] }
  const scanned: BrandKit = { bg: '#111111', accent: '#444444', logoBg: '#555555', palette }
  const colors = { bg: '#222222', text: '#333333', accent: '#444444', palette }
  expect(mergeScannedKit(scanned)).toEqual(colors)
  expect(mergeScannedKit(scanned, 'm1')).toEqual({ ...colors, logoMediaId: 'm1', logoBg: '#555555' })
  // A new logo without a background must give null and not a missing key, or the old logo's
  // background would stay stored.
  const withoutBand = mergeScannedKit({ palette }, 'm1')
  expect(withoutBand.logoBg).toBeNull()
  // The null also has to survive the form, where it becomes '' and then null again.
  expect(buildKit(readKitFields(withoutBand), true)).toMatchObject({ logoMediaId: 'm1', logoBg: null })
})
