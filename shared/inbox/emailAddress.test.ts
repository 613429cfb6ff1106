/*
 * Pins down how strict each address function is. The shape check and the search in a text are
 * loose and leave the address as typed, while `normalizeEmail` and `normalizeDomain` return the
 * stored form or null, and `mailboxKey` builds on that form to compare mailboxes.
 */
import { describe, expect, test } from 'vitest'
import {
  findEmailInText,
  looksLikeEmail,
  mailboxKey,
  normalizeDomain,
  normalizeEmail,
} from './emailAddress.ts'

/**
 * `Object.create(null)` has no `toString`, so `String` throws on it and `toText` must catch that.
 */
const ODD_VALUES = [undefined, null, 7, true, {}, [], Symbol('a'), Object.create(null)]

test('values that are no addresses are rejected, and none throws', () => {
  for (const value of ODD_VALUES) {
    expect(looksLikeEmail(value)).toBe(false)
    for (const read of [findEmailInText, normalizeDomain, normalizeEmail, mailboxKey]) {
      expect(read(value)).toBeNull()
    }
  }
})

test.each([
  ['saga@salong.se', true, true],
  ['saga@salong.s', true, false],
  ['saga@mail.salong.s', true, true],
  ['saga@salong', false, false],
  ['saga@.se', false, false],
  ['saga@salong.', false, false],
  ['@salong.se', false, false],
  ['saga@a.se@b.se', false, false],
  ['saga @salong.se', false, false],
])('the shape of %j', (text, loosely, strictly) => {
  expect(looksLikeEmail(text)).toBe(loosely)
  // With 2, at least two characters must follow one of the dots. In `mail.salong.s`, they follow the first dot.
  expect(looksLikeEmail(text, 2)).toBe(strictly)
})

test.each([
  ['Write to saga@salong.se, please', 'saga@salong.se,'],
  ['I am saga@home or <saga@salong.se>', '<saga@salong.se>'],
  ['a@b@c.se', 'b@c.se'],
  ['@saga.salong and saga@a.s', null],
])('the address in %j', (text, found) => {
  expect(findEmailInText(text)).toBe(found)
})

describe('an address as it is stored', () => {
  // The `URL` parser converts the international domains to ASCII.
  test.each([
    [' Saga.Berg+Klipp@Salong.SE. ', 'saga.berg+klipp@salong.se'],
    ['saga@grönsalong.se', 'saga@xn--grnsalong-17a.se'],
    ['saga@пример.рф', 'saga@xn--e1afmkfd.xn--p1ai'],
  ])('%j', (typed, stored) => {
    expect(normalizeEmail(typed)).toBe(stored)
  })

  // Unlike the domain, the part before the @ must already be ASCII. The IP address fails because
  // the last label needs letters, and the port is refused before `URL` could drop it.
  test.each([
    'saga..berg@salong.se',
    '.saga@salong.se',
    'sága@salong.se',
    'saga berg@salong.se',
    'saga@salong..se',
    'saga@salong.s1',
    'saga@127.0.0.1',
    'saga@-salong.se',
    'saga@salong.se:25',
    'saga@salong.se\u{1}',
  ])('%j is refused', (typed) => {
    expect(normalizeEmail(typed)).toBeNull()
  })
})

test('each function has its own length limit', () => {
  const long = (count: number) => 'a'.repeat(count)
  expect(looksLikeEmail(`${long(1014)}@salong.se`)).toBe(true)
  expect(looksLikeEmail(`${long(1015)}@salong.se`)).toBe(false)
  // The address and the space take 7 characters of the 20,000.
  expect(findEmailInText(`a@b.se ${long(19_993)}`)).toBe('a@b.se')
  expect(findEmailInText(`a@b.se ${long(19_994)}`)).toBeNull()
  expect(normalizeEmail(`${long(64)}@salong.se`)).not.toBeNull()
  expect(normalizeEmail(`${long(65)}@salong.se`)).toBeNull()
  expect(normalizeDomain(`${'abc.'.repeat(63)}s`)).toBeNull()
  expect(normalizeDomain(`${'abc.'.repeat(62)}se`)).not.toBeNull()
  // The domain of 250 characters is valid alone, but `saga@` makes 255, one more than an address
  // may have.
  expect(normalizeEmail(`saga@${'abc.'.repeat(62)}se`)).toBeNull()
})

// Dots are dropped for Gmail only. With nothing before the plus, the local part stays whole, dots
// included, so that the key never lacks one.
test.each([
  ['saga+klipp@salong.se', 'saga@salong.se'],
  ['saga.berg@salong.se', 'saga.berg@salong.se'],
  ['Saga.Berg+a@googlemail.com', 'sagaberg@gmail.com'],
  ['sagaberg@gmail.com', 'sagaberg@gmail.com'],
  ['+saga.berg@gmail.com', '+saga.berg@gmail.com'],
])('the mailbox of %j', (address, key) => {
  expect(mailboxKey(address)).toBe(key)
})
