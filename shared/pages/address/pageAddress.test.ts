/*
 * Tests the rules for handles and slugs, the list of country codes, and the helpers that build
 * URLs, pick a language and format a day. The tables hold words separated by spaces, and
 * `problems` and `all` turn such a row into objects that can be compared. Handles and slugs have
 * separate tables because a handle has stricter rules.
 */
import { expect, test } from 'vitest'
import { countrySuffixes } from './nameWords.ts'
import {
  formUrl,
  isoDay,
  normalizeHandle,
  pageUrl,
  pickPageLanguage,
  validateHandle,
  validateSlug,
} from './pageAddress.ts'

/**
 * Keyed by word, so that a failed comparison shows which words had the wrong result.
 */
const problems = (check: typeof validateHandle, words: string) =>
  Object.fromEntries(
    words
      .trim()
      .split(/\s+/)
      .map((word) => [word, check(word)]),
  )
const all = (words: string, problem: string | null) => problems(() => problem as null, words)

test('an address is normalised before it is checked', () => {
  expect(normalizeHandle(' @Sunrise-Yoga ')).toBe('sunrise-yoga')
  expect(validateHandle(' @Sunrise-Yoga ')).toBeNull()
  // The space after "@" stays, because trimming comes before the "@" is removed. The six
  // characters left have a valid length but a forbidden character.
  expect(validateHandle('@ ab cd')).toBe('chars')
  // The 31 hyphens break two rules, which shows that the length is checked first.
  expect([undefined, '   ', 'ab', 'a'.repeat(31), '-'.repeat(31)].map(validateHandle)).toEqual(
    Array(5).fill('length'),
  )
})

// The allowed words lie close to the rules: "swe" is a country suffix, but only as a part of its
// own, so "netflixswe" passes.
test.each([
  ['chars', 'a--b -abc abc- a.bc a_bc åbcd'],
  [
    'reserved',
    `support help wallet s-upport he1p paypal paypa1 faceb00k paypal2024 paypal-hq paypal-se netflix-se google-de ups-se
    dhl1 instagram-support chase-bank bank-chase irs-refund ig-team fb-business tiktok-creators appleid-verify help-center
    support-team mybank-login l0gin-page instagram-business brindlemark-fan the-brind1emark log-in-here`,
  ],
  [null, 'netflix-sweden netflixswe yoga-help myl0gin salong-saga the-gym-2024 upsala apple-tree'],
])('the result for a workspace’s address is %s', (problem, words) => {
  expect(problems(validateHandle, words)).toEqual(all(words, problem))
})

test.each([
  ['reserved', 'link-in-bio wallet instagram-support help-center l0gin-page irs-refund mybank-login'],
  [null, 'ab support help paypal paypa1 paypal-se dhl1 yoga-help brindlemark-fan'],
])('the result for the last part of a page’s URL is %s', (problem, words) => {
  expect(problems(validateSlug, words)).toEqual(all(words, problem))
})

test('no country is missing', () => {
  // A set drops duplicates, so a repeated code would lower the count: 249 codes, "uk" and "eu",
  // and 39 abbreviations.
  expect(new Set(countrySuffixes)).toHaveLength(290)
  const names = new Intl.DisplayNames('en', { type: 'region', fallback: 'none' })
  // With the fallback "none", an unknown code has no name. The slice relies on the order of the
  // list, so additions belong after the first 249.
  expect(countrySuffixes.slice(0, 249).filter((code) => !names.of(code.toUpperCase()))).toEqual([])
})

test('URLs are absolute, and use HTTPS except on this machine', () => {
  expect(pageUrl('pages.example', 'sunrise-yoga', 'spring-class')).toBe(
    'https://pages.example/sunrise-yoga/spring-class',
  )
  expect(pageUrl('pages.localhost:5181', 'sunrise-yoga')).toBe('http://pages.localhost:5181/sunrise-yoga')
  expect(formUrl('pages.example', 'abcdefghijk1')).toBe('https://pages.example/f/abcdefghijk1')
  expect(['abcdefghijk', 'Abcdefghijk1', null].map((code) => formUrl('pages.example', code))).toEqual([
    '',
    '',
    '',
  ])
})

test('a new page gets the first language that pages support', () => {
  expect(pickPageLanguage({ brand: 'sv-SE', app: 'de', workspace: 'sv' })).toBe('de')
  expect(pickPageLanguage({ brand: 'fi' })).toBe('en')
  expect(isoDay(Date.UTC(2026, 0, 1) - 60_000)).toBe('2025-12-31')
})
