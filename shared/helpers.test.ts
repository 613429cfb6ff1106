/*
 * Checks small shared helpers by example: the time left to reply, amounts of money, links, the
 * recipients of routines, and names of workspaces. The tables list the input first and the
 * expected result last. Times are passed in as arguments, so no result depends on the clock.
 */
import { describe, expect, test } from 'vitest'
import { HOUR_MS } from './durations.ts'
import { replyWindowLeft } from './inbox/replyWindow.ts'
import { addMissingProtocol, addUtm, decorateLink } from './links.ts'
import { routineEmailsUser, routineRecipients } from './manager/routines.ts'
import { formatMoney, largestCurrencyEntry } from './money.ts'
import { cleanWorkspaceName } from './workspaces/workspaces.ts'

test('messages can be answered for 24 hours', () => {
  const now = 100 * HOUR_MS
  // 23 of the 24 hours have passed, which leaves one. After 25 hours the result stops at 0 and
  // doesn't become negative.
  expect(replyWindowLeft(now - 23 * HOUR_MS, now)).toBe(HOUR_MS)
  expect(replyWindowLeft(now - 25 * HOUR_MS, now)).toBe(0)
  expect(replyWindowLeft(undefined, now)).toBe(0)
})

// Amounts are in the currency's smallest unit: 1250 becomes $12.50, and whole dollars lose their
// decimals. The yen has no smaller unit, so 500 stays 500. An invalid currency code must not
// throw; its amount is divided by 100 and the code put after it in capitals.
test.each([
  [1250, 'usd', '$12.50'],
  [1200, 'usd', '$12'],
  [500, 'jpy', '¥500'],
  [900, 'not money', '9 NOT MONEY'],
])('%i %s reads %s', (amount, currency, text) => {
  expect(formatMoney(amount, currency, 'en')).toBe(text)
})

// Zero and negative amounts don't count, so the first case has no largest entry. In a tie the
// currency listed first wins.
test.each([
  [{ usd: 0, eur: -3 }, null],
  [{ sek: 500, eur: 900 }, ['eur', 900]],
  [{ sek: 900, eur: 900 }, ['sek', 900]],
  [undefined, null],
])('the largest of %j', (amounts, entry) => {
  expect(largestCurrencyEntry(amounts)).toEqual(entry)
})

describe('links', () => {
  const email = { medium: 'email', campaign: 'c 1' }

  // Tags go before the fragment and after an existing query. A tag the link already has is kept,
  // whatever its case, and only the missing ones are added. Links that don't begin with a web
  // protocol come back unchanged.
  test.each([
    [
      'https://a.se/?x=1#top',
      'https://a.se/?x=1&utm_source=brindlemark&utm_medium=email&utm_campaign=c%201#top',
    ],
    ['https://a.se?', 'https://a.se?utm_source=brindlemark&utm_medium=email&utm_campaign=c%201'],
    ['HTTPS://a.se?UTM_Source=own', 'HTTPS://a.se?UTM_Source=own&utm_medium=email&utm_campaign=c%201'],
    ['mailto:a@b.se', 'mailto:a@b.se'],
    ['a.se', 'a.se'],
    [null, ''],
  ])('%s gets the tags it lacks', (link, tagged) => {
    expect(addUtm(link, email)).toBe(tagged)
  })

  test("half an emoji in a campaign's name is removed from the link", () => {
    // The emoji takes two UTF-16 units, so cutting one leaves half a pair, on which
    // `encodeURIComponent` throws. The space before it must remain, as %20.
    const name = 'Ny färg 🎨'.slice(0, -1)
    expect(addUtm('https://a.se', { campaign: name })).toMatch(/campaign=Ny%20f%C3%A4rg%20$/)
  })

  // A reference already in the link wins, whatever its case. The host must match as a whole, not
  // just at its beginning.
  test.each([
    ['https://buy.stripe.com/abc#x', 'https://buy.stripe.com/abc?client_reference_id=f1#x'],
    [
      'https://buy.stripe.com/abc?Client_Reference_Id=own',
      'https://buy.stripe.com/abc?Client_Reference_Id=own',
    ],
    ['https://buy.stripe.com.evil.example/abc', 'https://buy.stripe.com.evil.example/abc'],
  ])('%s carries the reference of a sale', (link, decorated) => {
    expect(decorateLink(link, { utm: false, ref: 'f1' })).toBe(decorated)
  })
})

test('a routine mails its recipients, and an older one without recipients its author', () => {
  // The author is used only when `emailTo` is missing. An empty list is a choice of its own and
  // mails nobody.
  expect(routineRecipients({ email: true, createdBy: 'u1' })).toEqual(['u1'])
  expect(routineRecipients({ email: true, createdBy: 'u1', emailTo: [] })).toEqual([])
  expect(routineRecipients({ emailTo: ['', 'u2', 3] })).toEqual(['u2'])
  // An empty user id must not match an empty entry in the list.
  expect(routineEmailsUser({ emailTo: [''] }, '')).toBe(false)
})

// Length counts after trimming: one character is too short, and 61 are too many.
test.each([
  ['  Salong Saga ', 'Salong Saga'],
  [' a ', null],
  ['a'.repeat(61), null],
  [undefined, null],
])('a workspace called %j', (value, name) => {
  expect(cleanWorkspaceName(value)).toBe(name)
})

// Only what looks like a web address gets a protocol. E-mail addresses and plain words stay as
// written.
test.each([
  ['umeagym.se/prova', 'https://umeagym.se/prova'],
  [' www.umeagym.se?x=1 ', 'https://www.umeagym.se?x=1'],
  ['http://umeagym.se', 'http://umeagym.se'],
  ['saga@salong.se', 'saga@salong.se'],
  ['mailto:saga@salong.se', 'mailto:saga@salong.se'],
  ['our prices', 'our prices'],
  ['', ''],
])('the address "%s" is %s', (written, whole) => {
  expect(addMissingProtocol(written)).toBe(whole)
})
