/*
 * Checks which field key each column gets from `newFieldTargets`: that of an existing field with
 * the same name, or a free one made from the header. The fields in `FIELDS` are chosen to collide
 * with the headers.
 */
import { expect, test } from 'vitest'
import { normalizeFieldDef } from '../fieldDef.ts'
import { newFieldTargets } from './importTargets.ts'

/**
 * The second argument is the key. `allergi` has a type that can't be imported and `phone` is a
 * standard field, so neither is filled, yet both keys are taken.
 */
const FIELDS = [
  normalizeFieldDef({ label: 'Besök', type: 'number' }, 'visits'),
  normalizeFieldDef({ label: 'Allergi', type: 'list' }, 'allergi'),
  normalizeFieldDef({ label: 'Telefon' }, 'phone'),
  normalizeFieldDef({ label: 'Vilken behandling vill du ha i vår?' }, 'vilken_behandling_vill_du_ha_i'),
  normalizeFieldDef({ label: 'Волосы' }, 'column_1'),
]

const keysOf = (headers: string[], mapping = headers.map(() => 'new')) =>
  Array.from(newFieldTargets(headers, mapping, FIELDS).values(), ({ key }) => key)

// Keys have at most 30 characters. "Vilken behandling vill du ha i höst?" is cut to a key that is
// taken, so "_2" replaces its last two characters.
test.each<[string, string[], string[]]>([
  ['a name that no field has', ['Hårtyp', ''], ['hartyp', 'column_2']],
  ['the name of another column', ['Note', 'Note 2', 'note'], ['note', 'note_2', 'note_3']],
  ['the name of a field that can be imported', ['Visits', 'Besök'], ['visits', 'besok']],
  ['the name of a field that cannot be imported', ['Allergi'], ['allergi_2']],
  ['the name of a standard field', ['E-mail', 'email', 'Phone'], ['e_mail', 'email_2', 'phone_2']],
  [
    'a long name that begins like others',
    ['Vilken behandling vill du ha i höst?', 'Vilken behandling vill du ha i vår?'],
    ['vilken_behandling_vill_du_ha_2', 'vilken_behandling_vill_du_ha_i'],
  ],
  ['a name in Cyrillic letters', ['Возраст', 'ВОЛОСЫ'], ['column_1_2', 'column_1']],
])('a new field with %s', (_, headers, keys) => {
  expect(keysOf(headers)).toEqual(keys)
})

// `visits` is kept for the second column, although the first one is handled earlier.
test('a field that another column fills is not filled by a new one too', () => {
  expect(newFieldTargets(['Visits', 'Antal'], ['new', 'field:visits'], FIELDS)).toEqual(
    new Map([
      [0, { key: 'visits_2', type: 'text' }],
      [1, { key: 'visits', type: 'number' }],
    ]),
  )
})
