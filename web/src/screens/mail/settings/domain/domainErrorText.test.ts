/*
 * Checks which text an error leads to, using the English translations. Each row gives the fields
 * to put on an error and a pattern for the text.
 */
import '../../../../i18n/mailTexts.ts'
import { expect, test } from 'vitest'
import { translate } from '../../../../i18n/messages.ts'
import type { T } from '../../../../i18n/useT.ts'
import { domainErrorText } from './domainErrorText.ts'

const t: T = (key, variables) => translate('en', key, variables)
const failure = (fields: object) => Object.assign(new Error('In its own words.'), fields)

// "In its own words." in a result means that no translation was found for the code. The first row
// has two codes and expects the text for the inner one.
test.each([
  [
    'a refusal',
    { code: 'functions/failed-precondition', details: { code: 'too_soon' } },
    /^Checked a moment/,
  ],
  ['a code of its own', { code: 'rejected' }, /^Amazon did not accept/],
  ['a refusal of a newer backend', { details: { code: 'brand_new' } }, /^In its own words\.$/],
  ['no code', {}, /^In its own words\.$/],
  ['a lost connection', { code: 'functions/unavailable' }, /connection|reach/],
])('%s has its message', (_, fields, text) => {
  expect(domainErrorText(t, failure(fields))).toMatch(text)
})
