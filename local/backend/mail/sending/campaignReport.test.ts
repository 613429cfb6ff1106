/*
 * Tests how clicks and opens reach a campaign's report. The requests go over HTTP to a test
 * server, which counts them in a tally beside the campaign, and `refreshReport` then turns the
 * tally into the stored report. All tests share one server, one workspace and one clock, so each
 * test adds campaigns with ids of its own, and clock advances carry over to later tests.
 */
import { expect, test } from 'vitest'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { openSalon } from '../../../testSalon.ts'
import { mailUrl } from './sentRecords.ts'
import { buildTallyWrite } from './tally.ts'

const { server, viewer } = openSalon({ viewer: 'viewer' }, { wsId: 'salon' })

/**
 * `data` is spread last, so it replaces whole default fields: a `counts` given there loses the
 * default `failed`. The tally starts with 20 deliveries at hour 0.
 */
function addSentCampaign(id: string, data: object = {}): string {
  const path = `workspaces/salon/campaigns/${id}`
  server.records.set(path, {
    name: 'Those who stay away',
    content: { subject: 'Vår & sol' },
    status: 'sent',
    startedAt: new Date(server.clock.now()),
    counts: { total: 21, failed: 1, delivered: 20 },
    links: {
      'top-1': { url: 'https://salong.se/boka#tider' },
      'pay-11': { url: 'https://buy.stripe.com/x' },
    },
    ...data,
  })
  server.records.commit([buildTallyWrite(path, 0, { delivered: 20 })])
  return path
}

/**
 * The address holds only the number at the end of a link's key: 1 finds `top-1`, and 11 finds
 * `pay-11`. Without `redirect: 'manual'`, fetch would follow the redirect and the `location`
 * header would be lost.
 */
const click = (campaign: string, link: number, options: RequestInit = {}) =>
  fetch(mailUrl(server, 'c', campaign, String(link)), { redirect: 'manual', ...options })
const open = (campaign: string, userAgent = 'Mozilla/5.0 (iPhone)') =>
  fetch(mailUrl(server, 'o', campaign, 'open.gif'), { headers: { 'User-Agent': userAgent } })

/**
 * The operation itself returns an empty object, so the report is read back from the campaign's
 * record.
 */
async function refreshReport(campaign: string) {
  const campaignId = campaign.split('/').at(-1)
  await server.call('refreshCampaignReport', { wsId: 'salon', campaignId }, viewer)
  return server.records.get<Campaign>(campaign)?.report
}

test('a click counts for its link and redirects, even after the e-mail was cancelled', async () => {
  const campaign = addSentCampaign('spring', { status: 'cancelled' })
  const written = server.documents.get(campaign)?.updateTime
  const tags =
    'utm_source=brindlemark&utm_medium=email&utm_campaign=V%C3%A5r%20%26%20sol&utm_content=c_spring'
  const leadsTo = async (link: number) => (await click(campaign, link)).headers.get('location')
  // The tags have to come before the `#tider` fragment, otherwise they would be part of it.
  expect(await leadsTo(1)).toBe(`https://salong.se/boka?${tags}#tider`)
  expect(await leadsTo(11)).toBe(`https://buy.stripe.com/x?${tags}&client_reference_id=c_spring`)
  // Neither a HEAD request nor a crawler counts as a click, so the total below stays at 2.
  await click(campaign, 11, { method: 'HEAD' })
  await click(campaign, 11, { headers: { 'User-Agent': 'Googlebot/2.1' } })
  // Counting a click leaves the campaign's own record unwritten.
  expect(server.documents.get(campaign)?.updateTime).toBe(written)
  expect(await refreshReport(campaign)).toMatchObject({ clicks: 2, perLink: { 'top-1': 1, 'pay-11': 1 } })

  server.records.set('workspaces/salon/integrations/links', { utm: false })
  expect(await leadsTo(1)).toBe('https://salong.se/boka#tider')
  for (const gone of [click(campaign, 2), click('workspaces/salon/campaigns/none', 1)]) {
    expect(await (await gone).text()).toContain('no longer works')
  }
})

test('opens count only if that is enabled, and those of Apple Mail separately', async () => {
  const [counted, uncounted] = [
    addSentCampaign('counted', { countsOpens: true }),
    addSentCampaign('uncounted'),
  ]
  for (const campaign of [counted, uncounted]) {
    const picture = await open(campaign)
    expect(picture.headers.get('cache-control')).toBe('no-store')
    expect(await picture.text()).toMatch(/^GIF89a/)
    await open(campaign, 'Mozilla/5.0')
  }
  // Both requests add to `total`, but only one of the two user agents counts as automatic. The
  // other campaign serves the same picture and reports null, because its `countsOpens` is not
  // true.
  expect((await refreshReport(counted))?.opens).toEqual({ total: 2, auto: 1 })
  expect((await refreshReport(uncounted))?.opens).toBeNull()
})

test('the report covers the time since the sending began, and hides numbers that concern single people', async () => {
  const campaign = addSentCampaign('months')
  for (const [hours, clicks] of [
    [0, 5],
    [2, 4],
    [900, 7],
  ] as const) {
    // Hours 0, 2 and 900 fall into three different windows.
    server.records.commit([buildTallyWrite(campaign, hours, { clicks, unsubs: 1 })])
  }
  server.clock.advance(2 * HOUR_MS)
  const hidden = { opens: null, clicks: null }
  // `sent` is 21 - 1 = 20, and `clicks` is 5 + 4 + 7 = 16. After two hours only the windows that
  // begin at hours 0 and 1 are listed, so the 7 clicks show up in the sum alone. The 4 clicks of
  // the second window are below the minimum of 5 and become null.
  expect(await refreshReport(campaign)).toMatchObject({
    sent: 20,
    clicks: 16,
    perLink: { 'top-1': 0 },
    small: false,
    timeline: [
      { from: 0, to: 1, delivered: 20, opens: null, clicks: 5, unsubs: 1 },
      { from: 1, to: 6, delivered: 0, ...hidden, unsubs: 1 },
    ],
  })
  // 9 deliveries are one below the minimum of 10.
  expect(await refreshReport(addSentCampaign('few', { counts: { total: 9, delivered: 9 } }))).toMatchObject({
    small: true,
  })
  // Without `startedAt`, the operation returns before it builds a report.
  expect(
    await refreshReport(addSentCampaign('planned', { status: 'scheduled', startedAt: undefined })),
  ).toBeUndefined()
})

test('the report is stored again only for new numbers, or after a minute', async () => {
  const campaign = addSentCampaign('watched')
  const first = await refreshReport(campaign)
  const written = server.documents.get(campaign)?.updateTime
  await refreshReport(campaign)
  expect(server.documents.get(campaign)?.updateTime).toBe(written)
  // A new click makes the numbers differ, so the report is written although it is less than a
  // minute old.
  await click(campaign, 1)
  expect(await refreshReport(campaign)).toMatchObject({ clicks: 1 })
  server.clock.advance(61_000)
  expect((await refreshReport(campaign))?.at?.getTime()).toBeGreaterThan((first?.at?.getTime() ?? 0) + 60_000)
})
