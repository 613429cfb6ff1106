/*
 * Tests what visitors get from a published landing page: addresses, redirects, caching, counting
 * and reports. Before each test, the workspace w1 gets the handle `saga`, and the page `spring` is
 * stored and published. The tests then mostly change records directly, without the checks of the
 * operations, and look at the answer to a visit or at what was stored.
 */
import { beforeEach, expect, test } from 'vitest'
import { isoDay } from '../../../../shared/pages/address/pageAddress.ts'
import { openSalon } from '../../../testSalon.ts'
import { visit } from '../../../testVisitor.ts'

const { server, saga } = openSalon({ owner: 'saga' }, { data: { pagesHandle: '' } })

const PAGE = 'workspaces/w1/pages/spring'
const HEADING = 'Spring offer'
/**
 * `constructor` is also a property that plain objects inherit, so this id exposes counting code
 * that mistakes an inherited value for a stored one.
 */
const CONTENT = {
  lang: 'sv',
  blocks: [
    { id: 'hero', type: 'hero', heading: HEADING, button: { label: 'Book', href: 'https://salong.se' } },
    {
      id: 'constructor',
      type: 'links',
      items: [{ id: 'valueof', label: 'Prices', href: 'https://salong.se/priser' }],
    },
  ],
}

beforeEach(async () => {
  await server.call('setPagesHandle', { wsId: 'w1', handle: 'saga' }, saga)
  server.records.set(PAGE, { kind: 'landing', name: 'Spring', slug: 'spring', content: CONTENT })
  await publish()
})

/**
 * Visitors get the live version, so a test that changes the content has to call this again. The
 * check makes a refused publication fail here instead of in some later expectation.
 */
async function publish() {
  const answer = await server.call('publishPage', { wsId: 'w1', pageId: 'spring' }, saga)
  expect(answer).toMatchObject({ result: { ok: true } })
}

/**
 * Puts status and target into one string, for example "302 /saga" for a redirect and "404" where
 * there is no `Location`.
 */
const visitStatus = async (path: string) => {
  const { status, headers } = await visit(server, path)
  return [status, headers.location].filter(Boolean).join(' ')
}

test('a page is served only at its own address, in any case', async () => {
  for (const path of ['/saga/spring', '/Saga/SPRING/', '/saga/spring?utm_source=qr']) {
    expect(await visit(server, path)).toMatchObject({ status: 200, text: expect.stringContaining(HEADING) })
  }
  // In turn: no handle, no slug, an unknown slug, one segment too many, and the path of a record.
  expect(
    await Promise.all(['/', '/saga', '/saga/summer', '/saga/spring/x', '/w/w1/pages'].map(visitStatus)),
  ).toEqual(Array(5).fill('404'))
  expect((await visit(server, '/saga/spring', { method: 'POST' })).status).toBe(405)
})

test('a former address redirects to the current one', async () => {
  const move = (handle: string) => server.call('setPagesHandle', { wsId: 'w1', handle }, saga)
  await move('salong-saga')
  const { headers } = await visit(server, '/saga/spring?utm_source=qr')
  expect(headers).toMatchObject({
    location: '/salong-saga/spring?utm_source=qr',
    'cache-control': 'no-store',
  })
  // Moving back swaps the roles of the two handles: `saga` serves the page again and `salong-saga`
  // redirects. A cached redirect from the first move would now send visitors in a circle.
  await move('saga')
  expect([await visitStatus('/saga/spring'), await visitStatus('/salong-saga')]).toEqual(['200', '302 /saga'])
})

test('visitors never see the internal name of a page, even if its published version contains it', async () => {
  const name = 'WinBackIda'
  // Drops the hero and with it the only heading, so a page that fell back on its internal name
  // would show it.
  const content = { blocks: CONTENT.blocks.slice(1) }
  server.records.merge(PAGE, { name, content })
  await publish()
  // Puts the name straight into the live version. The link must still carry the slug `spring` as
  // its campaign.
  server.records.merge('workspaces/w1/livePages/spring', { track: { campaign: name, ref: 'p_spring' } })
  const { text } = await visit(server, '/saga/spring')
  expect(text).toContain('utm_campaign=spring&amp;utm_content=p_spring')
  expect(text).not.toContain(name)
})

test.each([
  ['taken down', 'workspaces/w1/livePages/spring', { isTakenDown: true }],
  ['of a suspended workspace', 'workspaces/w1', { suspended: true }],
  ['of a workspace without pages', 'workspaces/w1', { pages: false }],
])('a page that is %s is no longer available, and counts nothing', async (_, path, change) => {
  // Each change hits either the live page or the workspace, and each must give 410 rather than
  // 404, because the page does exist.
  server.records.merge(path, change)
  expect(await visitStatus('/saga/spring')).toBe('410')
  // Requests a view count directly, as a browser with the page still open could do.
  await visit(server, '/_/vw1.spring')
  expect(server.records.list(`${PAGE}/stats`)).toEqual([])
})

test('a page shows the current name of the business, unless that looks like phishing', async () => {
  const name = async (given: string) => {
    server.records.merge('workspaces/w1', { name: given })
    return /&copy; \d+ ([^<]*)/.exec((await visit(server, '/saga/spring')).text)?.[1]
  }
  expect(await name('Salong Siri')).toBe('Salong Siri')
  // The page falls back on the name it was published with, not on "Salong Siri", the last harmless
  // one.
  expect(await name('Facebook Support')).toBe('Salong Saga')
})

test('a logo that is deleted from the library disappears from the published page', async () => {
  server.records.set('workspaces/w1/media/m1', { kind: 'image' })
  server.records.merge('workspaces/w1/livePages/spring', { logo: { mediaId: 'm1', url: '/logo.png' } })
  expect((await visit(server, '/saga/spring')).text).toContain('logo.png')
  // Only the media record goes. The live version still holds the logo's URL, so the page must
  // check the library when it is rendered.
  server.records.remove('workspaces/w1/media/m1')
  expect((await visit(server, '/saga/spring')).text).not.toContain('logo.png')
})

test('browsers ask each time whether a page has changed', async () => {
  const headers = { 'Accept-Encoding': 'br' }
  const first = await visit(server, '/saga/spring', { headers })
  expect(first.headers).toMatchObject({
    'content-encoding': 'br',
    'cache-control': 'public, max-age=0, s-maxage=180',
  })
  // Sends back the ETag of the first answer. It gives 304 while the page is the same, and 200 once
  // the Swedish page has been published in English.
  const again = () =>
    visit(server, '/saga/spring', { headers: { ...headers, 'If-None-Match': first.headers.etag } })
  expect((await again()).status).toBe(304)
  server.records.merge(PAGE, { content: { ...CONTENT, lang: 'en' } })
  await publish()
  expect((await again()).status).toBe(200)
})

test('only real views and taps are counted, per day', async () => {
  const tap = (query: string, headers = {}) =>
    visit(server, `/_/cw1.spring?${query}`, { method: 'POST', headers })
  const robot = { 'User-Agent': 'Googlebot/2.1' }
  // Of these three views only the first counts. The second is a prefetch and the third comes from
  // another site.
  await visit(server, '/_/vw1.spring')
  await visit(server, '/_/vw1.spring', { headers: { 'Sec-Purpose': 'prefetch;prerender' } })
  await visit(server, '/_/vw1.spring', { headers: { 'Sec-Fetch-Site': 'cross-site' } })
  await tap('b=hero&i=b')
  await tap('b=constructor&i=valueof')
  await tap('b=constructor&i=valueof')
  await tap('b=hero&i=b', robot)
  // None of these queries names something that can be tapped on this page, so the totals below
  // must not change.
  for (const query of ['b=hero&i=i', 'b=hero&i=p', 'b=__proto__&i=b', '']) await tap(query)
  // None of these keys names an existing page, and some are malformed.
  for (const key of ['nothing', 'w1.', '..', 'w1.spring.x', '%2F']) await visit(server, `/_/v${key}`)

  const day = isoDay(server.clock.now())
  const stats = server.records.get(`${PAGE}/stats/${day}`)
  // One view is left of three, one tap on the hero because the robot's is ignored, and two on the
  // link. The round trip through JSON reduces the record to plain data.
  expect(JSON.parse(JSON.stringify(stats))).toEqual({
    day,
    views: 1,
    clicks: { hero: { b: 1 }, constructor: { valueof: 2 } },
  })
  server.records.removeTree(PAGE)
})

/**
 * Reports count as sent from the page itself unless a test passes other headers.
 */
const report = (fields: Record<string, string>, headers: object = { 'Sec-Fetch-Site': 'same-origin' }) =>
  visit(server, '/_/report?p=w1.spring', { method: 'POST', headers, body: new URLSearchParams(fields) })
const reports = () => server.records.list('pageReports')

test('a report that is submitted twice is stored once, and an invalid one keeps its fields', async () => {
  // The fixed id stands for one opened form, so sending it again repeats the same report. "ida" is
  // not a complete address.
  const typed = { id: 'a'.repeat(20), details: 'Wants my <PIN>', email: 'ida' }
  expect((await report(typed)).text).toContain('Välj vad som är fel.')
  const { text } = await report({ ...typed, reason: 'phishing' })
  for (const kept of ['value="phishing" required checked', 'Wants my &lt;PIN&gt;', 'value="ida"']) {
    expect(text).toContain(kept)
  }
  const validReport = { ...typed, reason: 'phishing', email: 'ida@exempel.se' }
  // The fields are valid here, so only the foreign origin can be what keeps the report from being
  // stored.
  await report(validReport, { 'Sec-Fetch-Site': 'cross-site' })
  expect(reports()).toEqual([])

  await report(validReport)
  const { status, headers } = await report(validReport)
  expect(status).toBe(303)
  expect((await visit(server, headers.location ?? '')).text).toContain('Tack!')
  expect(reports()).toEqual([
    {
      id: typed.id,
      reason: 'phishing',
      details: 'Wants my <PIN>',
      email: 'ida@exempel.se',
      at: expect.any(Date),
      url: `http://pages.localhost:${new URL(server.origin).port}/saga/spring`,
      key: 'w1.spring',
      workspace: 'workspaces/w1',
      title: 'Spring',
    },
  ])
})

test('reports are deleted with the workspace', async () => {
  // Gives no id, and the next line makes sure that a report was stored, as the final check would
  // otherwise pass without any deletion.
  await report({ reason: 'spam' })
  expect(reports().length).toBeGreaterThan(0)
  await server.call('deleteWorkspace', { wsId: 'w1', confirmName: 'Salong Saga' }, saga)
  // Polls because the reports may disappear only after the call has answered.
  await expect.poll(reports).toEqual([])
})
