/*
 * Tables of cases pin down how texts are weighed for X, which links are found in them and how a
 * link is appended. The weight depends on the links found, because only the text around them is
 * counted by character.
 */
import { expect, test } from 'vitest'
import { findUrls, withLink, xLength } from './xText.ts'

// A link weighs 23 whatever its length, so "Se salongsaga.se." is 3 + 23 + 1 = 27.
test.each([
  ['280 letters', 'å'.repeat(280), 280],
  ['wide characters', '界'.repeat(140), 280],
  ['Latin letters beyond the common ones', 'ẁ', 2],
  ['a letter with a combining accent', 'e\u0301', 1],
  ['a flag', '🇸🇪', 2],
  ['a family', '👨‍👩‍👧', 2],
  ['a skin tone', '👍🏽', 2],
  ['a copyright sign as a character and as an emoji', '© ©\ufe0f', 4],
  ['a long address', `Boka: https://salong.se/${'a'.repeat(200)}`, 29],
  ['a bare domain that ends a sentence', 'Se salongsaga.se.', 27],
  ['a domain with a combining accent', 'Bla\u030abär.se', 23],
  ['nothing', undefined, 0],
])('counts %s', (_, text, length) => {
  expect(xLength(text)).toBe(length)
})

// In the first case the match ends in "))" but has only one "(", so one closing bracket is surplus
// and trimmed.
test.each([
  ['(see https://sv.example.org/wiki/Sax_(verktyg))', ['https://sv.example.org/wiki/Sax_(verktyg)']],
  ['boka.tid.salong.se/nu?x=1, eller www.salong.se!', ['boka.tid.salong.se/nu?x=1', 'www.salong.se']],
  ['saga@salong.se prislista.pdf -a.se', []],
  ['x.co t.company', ['x.co']],
  ['Salong.SE', ['Salong.SE']],
  ['blåbär.se, åre.café.nu.se/meny/räkor!', ['blåbär.se', 'åre.café.nu.se/meny/räkor']],
  ['www.blåbär.se/öl https://kök.example/à-la-carte', ['www.blåbär.se/öl', 'https://kök.example/à-la-carte']],
  ['saga@blåbär.se x.seö https://a.se界', ['https://a.se']],
])('finds the links in %s', (text, urls) => {
  expect(findUrls(text).map(({ url }) => url)).toEqual(urls)
})

test.each([
  ['Hej ', ' https://a.se ', 'Hej\n\nhttps://a.se'],
  ['Hej https://a.se', 'https://a.se', 'Hej https://a.se'],
  ['', 'https://a.se', 'https://a.se'],
  ['Hej', '', 'Hej'],
])('%j with the link %j', (text, link, whole) => {
  expect(withLink(text, link)).toBe(whole)
})

// Each emoji takes 8 UTF-16 units, so the 400,000 units span many pieces, and none may be lost or
// counted twice where pieces meet.
test('a very long text of combined emoji is counted quickly and correctly', () => {
  expect(xLength('👩‍👩‍👧'.repeat(50_000))).toBe(100_000)
})
