/*
 * Tests the functions that suggest, translate, replace and save the brand texts. They return
 * partial fields, which the tests spread over a form to get the next one, so that a test can
 * follow several steps in a row. The templates are not mocked, so some expectations depend on
 * their wording.
 */
import { expect, test } from 'vitest'
import { normalizeBrand } from '../../../../../shared/brand/brand.ts'
import {
  applyDraft,
  applyTemplate,
  buildProfileToSave,
  readVoiceFields,
  refillTemplate,
  suggestTextsForIndustry,
  type VoiceFields,
} from './voiceFields.ts'

const swedish = { language: 'sv', brandName: 'Norrbo Gym' }
const english = { ...swedish, language: 'en' }
/**
 * Because of `normalizeBrand`, a test names only the stored fields that it is about.
 */
const formOf = (stored: object): VoiceFields => readVoiceFields(normalizeBrand(stored))

test('an industry fills in empty fields, unless there is a voice or the form was saved', () => {
  const profile = { industry: 'gym', cta: 'Ring oss.', website: 'norrbo.se' }
  const start = suggestTextsForIndustry(normalizeBrand(profile), swedish)
  expect(start).toMatchObject({
    description: expect.stringMatching(/^Norrbo Gym är ett gym/),
    starter: { key: 'gym' },
  })
  expect(start).not.toHaveProperty('cta')
  expect(start).not.toHaveProperty('website')
  // Each of these alone prevents suggestions: a voice, an industry that yields no template, or the
  // flag that a save sets.
  for (const known of [{ voice: 'Rakt' }, { industry: 'other' }, { templateSeeded: false }]) {
    expect(suggestTextsForIndustry(normalizeBrand({ ...profile, ...known }), swedish)).toEqual({})
  }
})

test('an unedited template changes its language, and all other texts stay', () => {
  const profile = normalizeBrand({ industry: 'gym', cta: 'Ring oss.' })
  const form = { ...formOf(profile), ...suggestTextsForIndustry(profile, swedish) }
  // The profile already had a `cta`, so the template did not fill it in. Editing it therefore
  // leaves `isUntouched` true.
  const translated = refillTemplate({ ...form, cta: 'Ring i dag.' }, english)
  expect(translated).toMatchObject({
    isUntouched: true,
    newTexts: { description: expect.stringMatching(/^Norrbo Gym is a gym/) },
  })
  expect(translated?.newTexts).not.toHaveProperty('cta')
  expect(refillTemplate({ ...form, voice: 'Mitt eget' }, english)?.isUntouched).toBe(false)

  const inEnglish = { ...form, ...translated?.newTexts }
  // For `de` the template gives the same texts as for English. Nothing would be replaced, so the
  // result is null even though the voice was edited.
  expect(refillTemplate({ ...inEnglish, voice: 'My own' }, { ...english, language: 'de' })).toBeNull()
  const fromScratch = { ...form, ...applyTemplate('blank', form, swedish), voice: 'My own' }
  // The blank template leaves no text to translate, and the member's own voice does not count as
  // one.
  expect(refillTemplate(fromScratch, english)).toBeNull()
})

test.each([
  ['gym', 'norrbo.se', 'norrbo.se'],
  ['saas', 'norrbo.se', 'norrbo.se'],
  ['saas', '', 'https://example.com'],
  ['blank', 'norrbo.se', ''],
])('the template %s changes the web address "%s" to "%s"', (key, website, expected) => {
  const form = formOf({ website, cta: 'Ring oss.' })
  const chosen = { ...form, ...applyTemplate(key, form, swedish) }
  expect(chosen.website).toBe(expected)
  expect(chosen.cta).not.toBe('Ring oss.')
  const next = { ...chosen, ...applyTemplate('gym', chosen, swedish) }
  // With no typed address, the example came from `saas`, so the next template clears it and
  // `website && expected` is empty. A typed `norrbo.se` is still there.
  expect(next.website, 'the example address is removed').toBe(website && expected)
})

const draft = {
  profile: { website: 'https://norrbo.se', description: 'Drafted', voice: 'Drafted' },
  language: 'it',
  pagesRead: 3,
  postsRead: 0,
  costUsd: 0.01,
}

test('a draft replaces only texts that have not changed since it was requested', () => {
  const before = { ...formOf({ website: 'norrbo.se', voice: 'Old' }), description: 'Typed before' }
  // `description` is equal in both forms, so the draft replaces it although it was typed. `voice`
  // differs and the address was typed, so both stay.
  const applied = applyDraft(draft, before, { ...before, voice: 'Typed since' })
  expect(applied).toMatchObject({ description: 'Drafted', language: 'it', languageSource: 'detected' })
  expect(applied).not.toHaveProperty('voice')
  expect(applied).not.toHaveProperty('website')
  expect(applyDraft(draft, formOf({}), formOf({}))).toMatchObject({ website: 'https://norrbo.se' })
  // A language chosen during the wait wins over the detected `it`.
  expect(applyDraft(draft, before, { ...before, language: 'sv' })).not.toHaveProperty('language')
  expect(applied, 'fields without a draft stay').not.toHaveProperty('cta')

  const started = { ...before, ...applyTemplate('gym', before, swedish), cta: 'Typed before' }
  const replaced = applyDraft(draft, started, started)
  // `audience` still held the template's text and the draft has none, so it is emptied. The `cta`
  // was typed over the template's, so it stays.
  expect(replaced).toMatchObject({ voice: 'Drafted', audience: '', starter: null })
  expect(replaced).not.toHaveProperty('cta')
})

test.each([
  [{ language: 'sv', languageSource: 'detected' }, 'detected'],
  [{ language: 'sv' }, 'confirmed'],
  [{ language: '', languageSource: 'detected' }, ''],
])('a save of %j includes the source of the language', (stored, languageSource) => {
  const { language } = stored
  // A language without a source is saved as confirmed, and a source without a language is dropped.
  // `starter` is not a profile text, so it is left out.
  const saved = buildProfileToSave({ cta: ' Ring oss. ', starter: null }, formOf(stored))
  expect(saved).toEqual({ cta: 'Ring oss.', language, languageSource, templateSeeded: false })
})
