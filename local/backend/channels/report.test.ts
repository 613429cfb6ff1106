/*
 * Tests the monthly report from the call that creates it to the mail that announces it: its URL
 * and access rules, the months on offer, month borders in other time zones, page count, text
 * fitting and the mail to owners. The tests run against one server with the workspace w1 and work
 * with months relative to its clock, so they don't depend on today's date. Rendering and
 * typesetting are also tested directly, without a call.
 */
import PDFDocument from 'pdfkit'
import { beforeAll, expect, test, vi } from 'vitest'
import { HOUR_MS } from '../../../shared/durations.ts'
import { addPerson, addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { loadMonthNumbers } from './loadMonthNumbers.ts'
import { renderReportPdf } from './renderReportPdf.ts'
import { Typesetter } from './typesetter.ts'

const { server, saga, ove } = openSalon(
  { owner: 'saga', viewer: 'ove' },
  { data: { name: 'Salong Åsa' }, scope: 'file' },
)

// c1 has follower numbers and posts to report. c2 has neither a name nor shared numbers, which
// covers the fallbacks.
beforeAll(() => {
  server.records.set('workspaces/w1/channels/c1', { platform: 'instagram', name: 'Åsa' })
  server.records.set('workspaces/w1/channels/c2', { platform: 'x', name: null })
})

/**
 * Calls as the viewer unless told otherwise, so whatever succeeds by default needs no higher role.
 */
const call = (name: string, data = {}, caller = ove) => server.call(name, { wsId: 'w1', ...data }, caller)

/**
 * `Date.UTC` carries months over: in December, one month ahead is month 12, which becomes January
 * of the next year. Using day 1 avoids skipping a short month.
 */
function firstOfMonth(monthsAhead: number): Date {
  const now = new Date(server.clock.now())
  return new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + monthsAhead, 1, 9))
}

const monthAt = (monthsAhead: number) => firstOfMonth(monthsAhead).toISOString().slice(0, 7)

test("the URL of a report is stable and can't be guessed", async () => {
  const createReport = async () =>
    ((await call('monthlyReport', { month: monthAt(-1) })) as { result: { url: string } }).result.url
  const url = await createReport()
  const response = await fetch(url)
  expect(response.headers.get('Content-Type')).toBe('application/pdf')
  expect(response.headers.get('Content-Disposition')).toContain('Salong%20%C3%85sa')
  expect((await response.text()).startsWith('%PDF')).toBe(true)

  // Asking again returns the same URL and leaves a single file in storage.
  expect(await createReport()).toBe(url)
  expect(server.files.list('workspaces/w1/reports/')).toHaveLength(1)
  // Replaces only the last part of the URL, so the rest of the path is still right and the page
  // has to refuse because of that part alone.
  const guessed = await fetch(url.replace(/\w+$/, 'abc'))
  expect(await guessed.text()).toContain('finns inte kvar')

  // Suspending the workspace closes a link that was handed out before, and stops new reports. It
  // is undone below because later tests use w1 again.
  server.records.merge('workspaces/w1', { suspended: true })
  expect(await (await fetch(url)).text()).toContain('finns inte kvar')
  expect(await call('monthlyReport', { month: monthAt(-1) })).toEqual(
    refusal('FAILED_PRECONDITION', /suspended|avstängd/),
  )
  server.records.merge('workspaces/w1', { suspended: false })
}, 20_000)

test('members can get reports of this month and of the last two years', async () => {
  expect(await call('monthlyReport', { month: monthAt(0) })).toHaveProperty('result.url')
  expect(await call('monthlyReport', { month: monthAt(-24) })).toHaveProperty('result.url')
  // Just outside the range on both sides, then a 13th month, a missing zero, a full date, a path,
  // a number and null.
  for (const month of [monthAt(1), monthAt(-25), '2026-13', '2026-1', '2026-09-01', '../..', 202609, null]) {
    expect(await call('monthlyReport', { month })).toEqual(refusal('INVALID_ARGUMENT', /month/))
  }
  const stranger = addPerson(server, 'eva@kund.se')
  expect(await call('monthlyReport', { month: monthAt(0) }, stranger)).toEqual(
    refusal('PERMISSION_DENIED', /member/),
  )
})

test('a month begins and ends in the time zone of the workspace', async () => {
  addWorkspace(server, 'w2', { owner: ove }, { timezone: 'Asia/Tokyo' })
  server.records.set('workspaces/w2/channels/c1', { platform: 'instagram' })
  server.records.set('workspaces/w2/channels/c2', { platform: 'x', name: null })
  server.records.set('workspaces/w2/channels/c3', { platform: 'facebook', status: 'moved' })
  // Midnight in Tokyo is 15:00 UTC on the day before. `firstOfMonth` is 18 hours later, at 9:00 UTC.
  const [start, end] = [firstOfMonth(-2), firstOfMonth(-1)].map((time) => time.getTime() - 18 * HOUR_MS) as [
    number,
    number,
  ]
  // Four posts around the borders. Only `start` and `end - 1` belong to the month, hence the 2
  // posts expected below.
  for (const time of [start - 1, start, end - 1, end]) {
    const item = { platform: 'x', text: '', media: [], publishedAt: new Date(time) }
    server.records.set(`workspaces/w2/localPublished/${time}-c2`, item)
  }
  const { channels, followersByDay } = loadMonthNumbers(server, 'w2', monthAt(-2))
  // The moved account is left out.
  expect(channels).toHaveLength(2)
  const [instagram, x] = channels
  expect(x).toMatchObject({ name: 'X', posts: 2, ownPosts: 2, followers: null, likes: null, top: [] })
  // The first point is the last day of the previous month, so the difference between last and
  // first is the change within the month.
  const [before, after] = [followersByDay[0]?.value ?? 0, followersByDay.at(-1)?.value ?? 0]
  expect(followersByDay.at(-1)?.date).toBe(
    new Date(firstOfMonth(-1).getTime() - 24 * HOUR_MS).toISOString().slice(0, 10),
  )
  expect(instagram).toMatchObject({ ownPosts: 0, followers: after, change: after - before })
  // The simulated history of an account goes back only 13 months.
  const old = loadMonthNumbers(server, 'w2', monthAt(-20))
  expect(old.channels[0]).toMatchObject({ followers: null, likes: null })
})

test('a report has two pages at most, whatever is in it', async () => {
  const numbers = loadMonthNumbers(server, 'w1', monthAt(-1))
  const [channel] = numbers.channels
  const [post] = numbers.top
  if (!channel || !post) throw new Error('The sample account has no posts.')
  // Fills every name and caption with the same text, to strain all parts of the layout at once.
  const pagesWith = async (count: number, text: string) => {
    const many = { ...numbers, channels: Array(count).fill({ ...channel, name: text }) }
    const top = Array(5).fill({ ...post, text, channelName: text })
    const pdf = await renderReportPdf({ ...many, top, workspaceName: text }, 'sv', server.clock.now())
    // `\b` keeps "/Type /Pages", the node that lists the pages, out of the count. As latin1, each
    // byte becomes one character, so the compressed parts do no harm.
    return pdf.toString('latin1').match(/\/Type \/Page\b/g)?.length
  }
  expect(await pagesWith(1, 'Hej')).toBe(1)
  expect(await pagesWith(4, 'Hej')).toBe(1)
  expect(await pagesWith(12, 'Lång text. '.repeat(180))).toBe(2)
  // Far more channels than a page holds: the table is cut instead of going on to a third page.
  expect(await pagesWith(60, 'Ö'.repeat(2000))).toBe(2)
  expect(await pagesWith(0, '🎉')).toBe(1)
})

test('captions leave out characters that the font lacks, and fit into their box', () => {
  const document = new PDFDocument({ margin: 0 })
  const typesetter = new Typesetter(document)
  const body = { face: 'body', size: 10, color: '#000' } as const
  // Each key is a caption, each value what should be left of it. Letters with separate accents and
  // mathematical bold letters turn into plain ones, and gaps left by emoji close up. In the last
  // case even the printable A after 100,000 other characters is dropped.
  const cases = {
    'Nya tider 💇‍♀️! Boka 👉 länk': 'Nya tider! Boka länk',
    '🎉🎉 Zażółć gęślą jaźń, Łódź\n\nça œuvre Nguyễn': 'Zażółć gęślą jaźń, Łódź ça œuvre Nguyễn',
    'A\u030Asa 𝗕𝗼𝗸𝗮 𝘯𝘶': 'Åsa Boka nu',
    '🇸🇪👍🏽': '',
    'Кафе Καλημέρα': 'Кафе Καλημέρα',
    [`${'世'.repeat(100_000)} A`]: '',
  }
  for (const [text, readable] of Object.entries(cases))
    expect(typesetter.removeUnprintable(text, body)).toBe(readable)

  // The spy still draws, and records each line handed to pdfkit. Clearing it first makes `write`
  // return only its own lines.
  const drawn = vi.spyOn(document, 'text')
  const write = (text: string, lines: number) => {
    drawn.mockClear()
    typesetter.write(text, body, { x: 0, y: 0, width: 120, lines, lineHeight: 12 })
    return drawn.mock.calls.map(([line]) => line)
  }
  expect(write('Kort', 2)).toEqual(['Kort'])
  // The long word has no spaces, so it must be broken inside, and the cut text must end in an
  // ellipsis.
  const lines = write(`Ett ${'långtord'.repeat(10)} och mer`, 3)
  expect(lines).toHaveLength(3)
  expect(lines.at(-1)).toMatch(/…$/)
  for (const line of [...lines, ...write('W'.repeat(60), 2)]) {
    // The extra 0.1 allows for rounding.
    expect(typesetter.widthOf(line, body)).toBeLessThanOrEqual(120.1)
  }
})

test('an owner gets the report of last month by mail, once', async () => {
  expect(await call('setReportMail', { on: true })).toEqual(refusal('PERMISSION_DENIED', /role/))
  const mails = () => server.outbox.list().filter(({ to }) => to === saga.email)
  // Moves the clock by the distance to the given time. `firstOfMonth` counts from the clock as it
  // stands, so each call below starts where the last jump ended.
  const goTo = (time: Date) => server.clock.advance(time.getTime() - server.clock.now())
  const waitForMails = (count: number) => vi.waitFor(() => expect(mails()).toHaveLength(count), 5000)

  await call('setReportMail', { on: true }, saga)
  expect(server.records.get(`workspaces/w1/members/${saga.uid}`)).toMatchObject({ reportMail: true })
  // Has to be read before the jump: it is the month that the first mail reports on once it is
  // over.
  const first = monthAt(0)
  goTo(firstOfMonth(1))
  await waitForMails(1)
  expect(mails()[0]).toMatchObject({ subject: expect.stringMatching(/^Salong Åsa: din rapport för/) })
  const url = mails()[0]?.link?.url ?? ''
  expect(url).toContain(`/${first}-sv/`)
  expect((await fetch(url)).headers.get('Content-Type')).toBe('application/pdf')

  // The clock jumps three months, as after a long shutdown. Only the newest report is sent.
  goTo(firstOfMonth(3))
  await waitForMails(2)
  // The newest mail comes first in the list, and `monthAt(-1)` now counts from the new time.
  expect(mails()[0]?.link?.url).toContain(`/${monthAt(-1)}-sv/`)

  await call('setReportMail', { on: false }, saga)
  goTo(firstOfMonth(1))
  // There is no event to wait for when no mail should come, so the test gives the job some time
  // and then checks that the count is unchanged.
  await new Promise((resolve) => setTimeout(resolve, 600))
  expect(mails()).toHaveLength(2)
}, 20_000)
