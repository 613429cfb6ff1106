// @vitest-environment jsdom
import { beforeEach, describe, expect, test } from 'vitest'
import { addMessages, loadLocale, translate } from './messages.ts'

// Only the storage is reset. The registered messages live in module state and carry over between
// tests, so each test needs its own keys or language.
beforeEach(() => localStorage.clear())

addMessages('en', {
  'test.count': '{n} of {max}',
  'test.name': 'Hi {name}',
  'test.cost': 'costs ${c}',
  'test.empty': 'x',
})
// Both entries probe the lookup order: an empty Swedish text must win over the English "x", and a
// core key must win over a registered one.
addMessages('sv', { 'test.empty': '', 'common.cancel': 'Never shown' })

// Each row gives a title, language, key, variables and expected text. 1000 must come out without
// digit grouping, and `$&` must survive although `String.replace` treats it as a pattern.
test.each([
  ['a value', 'sv', 'test.count', { n: 1000 }, '1000 of {max}'],
  [
    'a value that names a later placeholder',
    'en',
    'test.name',
    { name: '{date}', date: 'Monday' },
    'Hi Monday',
  ],
  ['a value that looks like a pattern', 'en', 'test.name', { name: "$& $$ $'" }, "Hi $& $$ $'"],
  ['a currency sign', 'en', 'test.cost', { c: 5 }, 'costs $5'],
  ['an empty text', 'sv', 'test.empty', {}, ''],
  ['a core text that a module tried to change', 'sv', 'common.cancel', {}, 'Avbryt'],
  ['a text that only English has', 'sv', 'app.name', {}, 'Brindlemark'],
  ['a text that no language has', 'sv', 'flows.reason.brand_new', {}, 'flows.reason.brand_new'],
] as const)('%s', (_, locale, key, variables, text) => {
  expect(translate(locale, key, variables)).toBe(text)
})

test('a later registration replaces an earlier one, and an invalid language or dictionary is ignored', () => {
  addMessages('en', { 'test.twice': 'one' })
  addMessages('en', { 'test.twice': 'two' })
  // 'xx' is no known language, so `isLocale` rejects it before anything is stored.
  addMessages('xx', { 'test.twice': 'three' })
  addMessages('en', null)
  expect(translate('en', 'test.twice')).toBe('two')
})

describe('a language pack', () => {
  // Imitates an entry of `import.meta.glob`: a function that resolves to a module with a default
  // export.
  const pack = (texts: Record<string, string>) => async () => ({ default: texts })

  test('adds both its dictionaries, and keeps the texts that were registered before', async () => {
    // Registered before the pack arrives, so 'eigener' must survive the pack's own 'mail.own'.
    addMessages('de', { 'mail.own': 'eigener' })
    const core = pack({ 'common.cancel': 'Abbrechen' })
    const mail = pack({ 'mail.own': 'aus dem Paket', 'mail.other': 'anderer' })
    // The paths must match what `packFile` builds, or `loadLocale` finds no core pack and returns
    // quietly.
    await loadLocale('de', { './packs/de.ts': core, './packs/brindlemail.de.ts': mail })
    const texts = ['common.cancel', 'mail.own', 'mail.other', 'common.close'].map((key) =>
      translate('de', key),
    )
    // 'common.close' is in neither pack, so it falls back to the English "Close".
    expect(texts).toEqual(['Abbrechen', 'eigener', 'anderer', 'Close'])
  })

  // `loadLocale` awaits both files before storing either, so one failure leaves the language
  // unloaded and a later call can try again. French is used because German is already loaded by
  // the test above, and a second load would return early.
  test('that fails to load registers nothing', async () => {
    const broken = () => Promise.reject(new Error('offline'))
    const packs = {
      './packs/fr.ts': pack({ 'common.cancel': 'Annuler' }),
      './packs/brindlemail.fr.ts': broken,
    }
    await expect(loadLocale('fr', packs)).rejects.toThrow('offline')
    expect(translate('fr', 'common.cancel')).toBe('Cancel')
  })
})
