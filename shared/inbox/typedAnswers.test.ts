/*
 * Shows which typed replies are understood and which give null. The tables cover `parseAnswer` for
 * each answer type, the address search it shares with `emailFromAnswer`, and `normalizeBirthday`,
 * which has a stored format of its own to recognize first.
 */
import { expect, test } from 'vitest'
import { emailFromAnswer, normalizeBirthday, parseAnswer } from './typedAnswers.ts'

// Emoji become spaces before the search, so they can't stick to the address.
test.each([
  ['Saga Berg <Saga@Salong.se>', 'saga@salong.se'],
  ['It is “saga@salong.se”!', 'saga@salong.se'],
  ['«saga@salong.se».', 'saga@salong.se'],
  ['mail:saga@salong.se,tack', 'saga@salong.se'],
  ['😊saga@salong.se❤️', 'saga@salong.se'],
  ['@saga.salong', null],
  ['no thanks', null],
])('the address in the answer %j', (reply, email) => {
  expect(emailFromAnswer(reply)).toBe(email)
  expect(parseAnswer('email', reply)).toBe(email)
})

// Yes and no words count only as whole words at the start, so "yesterday" is neither. A thumbs-up
// is turned into "yes" before other emoji are removed. A `date` needs a year, a `birthday`
// doesn't. A type without a case of its own, such as `constructor`, returns the text.
test.each([
  ['number', '1 250 kr', 1250],
  ['number', 'about -3,5 degrees', -3.5],
  ['number', 'many', null],
  ['yesno', 'Ja!', true],
  ['yesno', 'ok, but not today', true],
  ['yesno', 'Com  certeza', true],
  ['yesno', '👍', true],
  ['yesno', '👍🏽', true],
  ['yesno', 'yes😊', true],
  ['yesno', '❤️ja👍', true],
  ['yesno', 'nej🙏tack', false],
  ['yesno', '😊', null],
  ['yesno', 'nej tack', false],
  ['yesno', 'maybe', null],
  ['yesno', 'yesterday', null],
  ['number', '3🙏', 3],
  ['date', '14 mars 1990🎂', '1990-03-14'],
  ['date', '14 mars', null],
  ['date', '14 mars 1990', '1990-03-14'],
  ['date', 'March 14th, 1990', '1990-03-14'],
  ['date', 'den 1:a maj 2024', '2024-05-01'],
  ['date', 'born 1990-3-4', '1990-03-04'],
  ['date', '03/20/1990', '1990-03-20'],
  ['date', '20.03.90', '1990-03-20'],
  ['date', '20 . 3 . 30', '2030-03-20'],
  ['date', '29.02.2023', null],
  ['date', '29.02.2024', '2024-02-29'],
  ['date', '31/4 2024', null],
  ['date', '1 jan 1899', null],
  ['birthday', 'the 14th of March', { md: '03-14', year: null }],
  ['birthday', '29/2', { md: '02-29', year: null }],
  ['birthday', '4 août 1985', { md: '08-04', year: '1985' }],
  ['birthday', 'in March', null],
  ['constructor', 'Saga', 'Saga'],
  ['text', '  ', null],
  ['text', undefined, null],
])('as %s, %j is %j', (type, reply, value) => {
  expect(parseAnswer(type, reply)).toEqual(value)
})

test('a long answer is cut', () => {
  // The space is trimmed before the cut, so it doesn't use up one of the 500 characters.
  expect(parseAnswer('text', ` ${'a'.repeat(501)}`)).toBe('a'.repeat(500))
})

// `07-09` is already a valid `MM-DD` and stays 9 July. `31-12` has no month 31, so it is read
// again with the day first. A full date with a year gets no second reading.
test.each([
  ['1985-07-09', '1985-07-09'],
  ['1899-07-09', null],
  ['2023-02-29', null],
  ['07-09', '07-09'],
  ['31-12', '12-31'],
  ['13-05', '05-13'],
  ['5 maj', '05-05'],
  ['9 juli 1985', '1985-07-09'],
  ['soon', null],
  [null, null],
])('the birthday %j is stored as %j', (typed, stored) => {
  expect(normalizeBirthday(typed)).toBe(stored)
})
