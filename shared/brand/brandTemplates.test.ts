/*
 * Checks the raw template texts first, then what `applyBrandTemplate` makes of them. `filled`
 * pairs each template except `blank` with each preset language, so a template added to the list is
 * covered without a new test. The raw texts still hold `{brand}` and `{brandtag}`, which the later
 * tests see replaced.
 */
import { expect, test } from 'vitest'
import { findPlaceholders } from '../posts/placeholders.ts'
import { BRAND_PROFILE_FIELDS, PRESET_LANGUAGES } from './brand.ts'
import { applyBrandTemplate, brandTemplates, templateLabel } from './brandTemplates.ts'

const filled = brandTemplates
  .filter(({ key }) => key !== 'blank')
  .flatMap(({ key, profiles }) =>
    PRESET_LANGUAGES.map((language) => ({ name: `${key} in ${language}`, ...profiles[language] })),
  )

test.each(filled)('the template $name has every text in the right format', ({ name, website, ...texts }) => {
  expect(Boolean(website)).toBe(name.startsWith('saas'))
  const hasGaps = /^(salon|gym|restaurant|coach) /.test(name)
  expect(texts.description).toMatch(hasGaps ? /^\{brand\} .*\[.+\]/ : /^\{brand\} [^[]+$/)
  // Two or three lines that end in a newline, then a last one: three or four items per list.
  for (const list of [texts.doList, texts.dontList, texts.pillars]) expect(list).toMatch(/^(.+\n){2,3}.+$/)
  expect(texts.hashtagSets).toMatch(/^#\{brandtag\}( #[a-zåäö]+){4,7}$/)
  expect(texts.examplePosts).toMatch(/^(.+\n\n){3}.+$/)
  expect(Object.values(texts)).not.toContain('')
  const all = Object.values(texts).join('\n')
  expect(findPlaceholders(all), 'every [gap] is recognised as one').toEqual(all.match(/\[.+?\]/g) ?? [])
})

test('a template contains the business name, and falls back to English', () => {
  const salon = applyBrandTemplate('salon', 'de', 'Café Noir')
  expect(salon?.language).toBe('de')
  expect(salon?.description).toMatch(/^Café Noir is a hair salon/)
  // The tag keeps only a-z, 0-9, å, ä and ö, so "Café Noir" loses its é and its space.
  expect(salon?.hashtagSets).toMatch(/^#cafnoir #hairsalon /)
  // The name must be inserted literally: `$&` is special in a replacement string, and a second
  // pass would fill in the `{brandtag}`.
  expect(applyBrandTemplate('salon', 'en', 'Cut $& {brandtag}')?.description).toMatch(
    /^Cut \$& \{brandtag\} is/,
  )
})

test.each(['', '寿司'])('a business called "%s" still gets a hashtag that works', (name) => {
  const gym = applyBrandTemplate('gym', 'sv', name)
  expect(gym?.description.startsWith(`${name || 'The brand'} är ett gym`)).toBe(true)
  expect(gym?.hashtagSets).toMatch(/^#brand #gym /)
})

test('the blank template empties every field, and an unknown one gives null', () => {
  const empty = Object.fromEntries(BRAND_PROFILE_FIELDS.map((field) => [field, '']))
  expect(applyBrandTemplate('blank', 'sv', 'Saga')).toEqual({ ...empty, language: 'sv' })
  // A lookup by key in a plain object would find the inherited `toString` instead of nothing.
  expect(applyBrandTemplate('toString', 'sv', 'Saga')).toBeNull()
})

test('a label falls back to English', () => {
  const [salon] = brandTemplates
  if (!salon) throw new Error('There are no templates.')
  expect(['sv', 'de', ''].map((language) => templateLabel(salon, language))).toEqual([
    'Frisör eller skönhet',
    'Hair salon or beauty',
    'Hair salon or beauty',
  ])
})
