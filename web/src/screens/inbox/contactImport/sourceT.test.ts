/*
 * Checks which wording an import text gets for a file or a tool and for a count of one, first by
 * key and then as finished English text. The middle test compares the keys that importTextKey can
 * return with the keys that exist, so it needs no change when texts are added.
 */
import { expect, test } from 'vitest'
import '../../../i18n/importTexts.ts'
import type { ImportSourceName } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { contactImport } from '../../../i18n/en/inbox/contactImport.ts'
import { type MessageKey, translate } from '../../../i18n/messages.ts'
import { importTextKey, sourceT } from './sourceT.ts'

// A count of '1' works like 1, because importTextKey converts it. A variant that has no text of
// its own is passed over: the title has an .api wording but no .one, so it stops at .api.
test.each<[MessageKey, { api?: boolean; count?: unknown }, string]>([
  ['import.found.noTime', { api: true, count: 1 }, 'import.found.noTime.api.one'],
  ['import.found.noTime', { count: '1' }, 'import.found.noTime.one'],
  ['import.found.noTime', { count: 0 }, 'import.found.noTime'],
  ['import.found.noTime', { count: 2 }, 'import.found.noTime'],
  ['import.tags.title', { api: true, count: 1 }, 'import.tags.title.api'],
  ['import.found.old', { api: true, count: 1 }, 'import.found.old'],
])('the text %s for %j has the key %s', (key, variant, expectedKey) => {
  expect(importTextKey(key, variant)).toBe(expectedKey)
})

test('every variant among the texts is used, and none is missing', () => {
  const keys = Object.keys(contactImport) as MessageKey[]
  const plain = keys.filter((key) => !/\.(?:api|one)$/.test(key))
  const usedKeys = plain.flatMap((key) => [
    importTextKey(key),
    importTextKey(key, { count: 1 }),
    importTextKey(key, { api: true }),
    importTextKey(key, { api: true, count: 1 }),
  ])
  // Fails in both directions: for a variant that no plain key leads to, and for a returned key
  // without a text.
  expect([...new Set<string>(usedKeys)].sort()).toEqual(keys.sort())
})

test.each<[ImportSourceName | null, MessageKey, object, string]>([
  ['klaviyo', 'import.tags.title', {}, 'Tag everyone you bring in from Klaviyo'],
  ['csv', 'import.tags.title', {}, 'Tag everyone in this file'],
  ['csv', 'import.api.locked', {}, 'Set by '],
  [
    null,
    'import.file.tooMany',
    { n: 50000 },
    'The file has more than 50,000 rows. Split it into smaller files.',
  ],
  ['brevo', 'import.target.field', { name: 'Hair colour' }, 'Field: Hair colour'],
])('for %s, %s with %j', (source, key, variables, text) => {
  const t = (asked: MessageKey, values?: object) => translate('en', asked, { ...values })
  expect(sourceT(t, source)(key, { ...variables })).toBe(text)
})
