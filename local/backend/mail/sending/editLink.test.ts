/*
 * Tests which edits of a sent campaign's links are accepted, what they store and how refusals
 * read. `beforeEach` writes the campaign anew, so no edit carries over to the next test.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

const path = 'workspaces/salon/campaigns/spring'
const homepage = 'https://www.salongsaga.example/'

const { server, saga, bo } = openSalon({ editor: 'saga', viewer: 'bo' }, { wsId: 'salon' })

beforeEach(() => {
  // One link for each outcome: editable, on a link service, with a URL that can't be parsed, and
  // in the footer. The footer link has the same URL as the first, so only its key can cause the
  // refusal.
  const urls = { 'a-1': homepage, 'b-2': 'https://bit.ly/x', 'c-3': 'https://[salong', 'footer-4': homepage }
  const links = Object.entries(urls).map(([key, url]) => [key, { url }])
  server.records.set(path, { status: 'sent', links: Object.fromEntries(links) })
})

const edit = (url: string, key = 'a-1', person = saga) =>
  server.call('editCampaignLink', { wsId: 'salon', campaignId: 'spring', key, url }, person)
const linkNow = () => server.records.get<Campaign>(path)?.links['a-1']

test('a link can be changed to another page of the same website, and keeps its earlier URLs', async () => {
  const prices = 'https://salongsaga.example/priser.html'
  expect(await edit(prices)).toEqual({ result: { warnings: [] } })
  // Saving the same URL again changes nothing.
  await edit(prices)
  expect(linkNow()).toEqual({ url: prices, edits: [{ at: expect.any(Date), from: homepage }] })

  const unseen = 'https://salongsaga.example/höst'
  expect(await edit('salongsaga.example/höst')).toEqual({ result: { warnings: [expect.any(String)] } })
  expect(linkNow()).toMatchObject({ url: unseen, edits: [{ from: homepage }, { from: prices }] })
})

// In the password case, `salongsaga.example` is only the user name and `evil.example` is the host.
// The password check runs before the comparison of sites, so its message wins.
test.each([
  ['another site', 'https://norrbogym.example/', 'a-1', /on salongsaga.example/],
  [
    'a site that only looks alike',
    'https://salongsaga.example.evil.example/',
    'a-1',
    /on salongsaga.example/,
  ],
  ['a site behind a password', 'https://salongsaga.example:x@evil.example/', 'a-1', /password/],
  ['a script', 'javascript:alert(1)', 'a-1', /begins with https/],
  ['a link to a link service', 'https://bit.ly/y', 'b-2', /link service/],
  ['a link that never led anywhere', homepage, 'c-3', /web page/],
  ['a link of the footer', homepage, 'footer-4', /footer/],
  ['a link that is not there', homepage, 'd-5', /no longer there/],
])('%s is refused', async (_, url, key, message) => {
  const before = server.records.get(path)
  expect(await edit(url, key)).toEqual(refusal('FAILED_PRECONDITION', message))
  // A refused edit must leave the record as it was.
  expect(server.records.get(path)).toEqual(before)
})

test('only editors change links, and are refused in their own language', async () => {
  expect(await edit(homepage, 'a-1', bo)).toEqual(refusal('PERMISSION_DENIED', /role/))
  // This changes the language of all later refusals for this person, so tests that expect English
  // texts have to run before it.
  server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
  expect(await edit(homepage, 'footer-4')).toEqual(refusal('FAILED_PRECONDITION', /sidfoten/))
})
