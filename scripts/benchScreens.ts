// Measures how fast the built client is in a large workspace: npm run bench
import { chromium } from '@playwright/test'
import { analytics } from '../local/backend/channels/analytics.ts'
import { receiveMessage } from '../local/backend/inbox/receiveMessage.ts'
import { buildClient } from '../local/buildClient.ts'
import { setRecord } from '../local/documents/records.ts'
import { startLocal } from '../local/server.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import { addConversations } from '../local/testConversations.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { daysBefore } from '../shared/channels/analytics.ts'
import { HOUR_MS } from '../shared/durations.ts'
import { signIn } from '../tests/brindlemark.ts'
import { benchTyping } from './benchTyping.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'

const POSTS = 5000
const SCHEDULED = 100
const MEDIA = 2000
const CHANNELS = 12
const CONTACTS = 10_000
const CONVERSATIONS = 4800
const FLOWS = 300
const MAILS = 300
const YEAR_DAYS = 365

process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
/**
 * The first 100 posts are scheduled and the rest are published, four hours apart, with the newest
 * first. Post 0 lies 400 hours ahead, post 99 four hours ahead, post 100 is dated now, and post
 * 4,999 lies 19,596 hours back, more than two years.
 */
const postWrites = (workspace: string) =>
  Array.from({ length: POSTS }, (_, n) =>
    setRecord(`${workspace}/posts/p${n}`, {
      baseText: `Inlägg nummer ${n}, med lite text om veckans lediga tider.`,
      status: n < SCHEDULED ? 'scheduled' : 'published',
      scheduledAt: new Date(Date.now() + (SCHEDULED - n) * 4 * HOUR_MS),
      targets: { facebook1: { platform: 'facebook' }, instagram1: { platform: 'instagram' } },
    }),
  )
server.records.commit([
  ...sampleChannelWrites('workspaces/w1', 'Salong Saga', 'sv', Date.now()),
  setRecord('workspaces/w1/channels/x2', { platform: 'x', name: 'Salong Saga 2' }),
  ...postWrites('workspaces/w1'),
  ...Array.from({ length: MEDIA }, (_, n) =>
    setRecord(`workspaces/w1/media/m${n}`, {
      kind: 'image',
      status: 'ready',
      originalName: `bild-${n}.jpg`,
      urls: { thumb: '/favicon.svg' },
      createdAt: new Date(Date.now() - n * HOUR_MS),
    }),
  ),
])

/**
 * Lets the analytics job write its snapshots for the channels, then copies each dated one to the
 * 365 days before. Because the job itself makes the originals, the copies have the shape that it
 * stores. The channels must exist before the job runs.
 */
async function addYearOfStatistics(): Promise<void> {
  const workspace = 'workspaces/w2'
  addWorkspace(server, 'w2', { owner: saga }, { name: 'Gym Goliat' })
  server.records.commit(
    Array.from({ length: CHANNELS }, (_, n) => {
      const platform = n % 2 ? 'facebook' : 'instagram'
      return setRecord(`${workspace}/channels/c${n}`, { platform, name: `Gym Goliat ${n}` })
    }),
  )
  const caller = { uid: saga.uid, email: saga.email, emailVerified: true }
  await analytics.refreshAnalytics({ ...server, caller, argument: { wsId: 'w2' } })
  const snapshots = server.records.list<{ date?: string }>(`${workspace}/analytics`)
  server.records.commit(
    snapshots.flatMap(({ id, date: today, ...numbers }) => {
      // An entry without a date can't be moved to another day, so it is left out.
      if (!today) return []
      return Array.from({ length: YEAR_DAYS }, (_, n) => {
        // Begins with the day before, as n + 1 runs from 1 to 365. The original snapshot of today
        // stays as it is.
        const date = daysBefore(n + 1, today)
        // Swaps the date within the id, so that the copies of one snapshot become separate records
        // instead of overwriting each other.
        return setRecord(`${workspace}/analytics/${id.replace(today, date)}`, { ...numbers, date })
      })
    }),
  )
}
await addYearOfStatistics()

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)

/**
 * Matches the start of the name, so a link with something after it is found too. The name goes
 * into the pattern unescaped, which is fine for the plain words passed here.
 */
const sidebarLink = (name: string) =>
  page.getByRole('complementary').getByRole('link', { name: new RegExp(`^${name}`) })

/**
 * Measures from the click to the first visible item, not to the complete list. It ends on the
 * dashboard both times, so code that goes on with the same screen has to open it again.
 */
async function timeScreen(name: string, item: string): Promise<void> {
  const link = sidebarLink(name)
  for (const visit of ['first', 'again']) {
    await link.waitFor()
    const started = performance.now()
    await link.click()
    await page.locator(item).first().waitFor()
    console.log(`${name}, ${visit}: ${Math.round(performance.now() - started)} ms`)
    await sidebarLink('Dashboard').click()
  }
}

console.log(`A workspace with ${POSTS} posts and ${MEDIA} media:`)
await timeScreen('Calendar', '.bm-chip')
await timeScreen('Posts', '.bm-post')
await timeScreen('Media', '.bm-tile')
// Loads the app anew in the other workspace. This happens before `timeScreen` starts its clock and
// so isn't part of the result.
await page.goto(`${server.origin}/w/w2`)
console.log(`A year of numbers of ${CHANNELS} channels:`)
await timeScreen('Analytics', '.bm-kpi-value')
await page.goto(`${server.origin}/w/w1`)
await sidebarLink('Posts').click()
/**
 * The list of posts is already opening at this point, so the time covers the click on the filter
 * and the wait for the first published post.
 */
const started = performance.now()
await page.getByRole('button', { name: 'Published', exact: true }).click()
await page.locator('.bm-post .bm-badge-ok').first().waitFor()
console.log(`The 500 newest published posts: ${Math.round(performance.now() - started)} ms`)

await page.getByRole('link', { name: 'New post' }).click()
const channels = page.getByRole('region', { name: 'Channels' }).getByRole('button')
// Counting starts at 0, so this waits for the twelfth button. It is needed because `all` below
// takes the buttons that exist at that moment and doesn't wait for more.
await channels.nth(CHANNELS - 1).waitFor()
for (const channel of await channels.all()) await channel.click()
// Prints the number of articles on the page rather than a constant, so the line shows how many
// channels really were switched on.
console.log(`A key in a composer with ${await page.getByRole('article').count()} channels:`)
await benchTyping(page.locator('textarea[rows="8"]'))

/**
 * Loads the whole app at the dashboard's address, unlike `timeScreen`, which clicks within the
 * running app. The number of documents is the difference between two readings of the server's
 * counter, so nothing else may read from the server meanwhile.
 */
async function timeDashboard(wsId: string, visit: string): Promise<void> {
  const sent = server.documentsSent()
  const started = performance.now()
  await page.goto(`${server.origin}/w/${wsId}/dashboard`)
  // `waitForFunction` checks at every frame. A locator may wait half a second between two checks.
  await page.waitForFunction(
    () => document.querySelector('.bm-dash-card') && !document.querySelector('.bm-dash-loading'),
  )
  // Read before the pause below, which serves the document count and must not add its second to
  // the time.
  const time = Math.round(performance.now() - started)
  // More documents may still arrive, and they count, too.
  await page.waitForTimeout(1000)
  console.log(`Dashboard, ${visit}: ${time} ms, ${server.documentsSent() - sent} documents read`)
}

/**
 * The order matters. The dashboard is timed before the messages start, because they would add
 * documents to its count. The inbox, the auto-replies and the contacts are then timed while
 * messages arrive.
 */
async function timeInboxAndContacts(): Promise<void> {
  addWorkspace(server, 'w3', { owner: saga }, { name: 'Café Kaj' })
  server.records.commit([
    ...sampleChannelWrites('workspaces/w3', 'Café Kaj', 'sv', Date.now()),
    ...postWrites('workspaces/w3'),
  ])
  // 4,800 people with conversations and 5,200 with an e-mail address alone make the 10,000
  // contacts.
  addConversations(server, 'w3', { conversations: CONVERSATIONS, emailOnly: CONTACTS - CONVERSATIONS })
  server.records.commit(
    Array.from({ length: FLOWS }, (_, n) =>
      setRecord(`workspaces/w3/flows/f${n}`, {
        name: `Erbjudande ${n}`,
        trigger: { type: 'comment_keyword', keywords: [`ord${n}`] },
        steps: [{ type: 'message', text: 'Här är det: {link}', link: { url: 'https://example.com' } }],
        stats: { entries: n, clicks: n },
        createdAt: new Date(Date.now() - n * HOUR_MS),
      }),
    ),
  )
  console.log(`A workspace with ${POSTS} posts and ${CONTACTS} contacts:`)
  for (const visit of ['first', 'again']) await timeDashboard('w3', visit)

  const writer = { wsId: 'w3', channelId: 'instagram1', platform: 'instagram', participantId: 'kaj' }
  // Sends two messages a second as the same participant on the same channel, so the open lists
  // keep receiving changes. The interval has to be cleared at the end, since a running one keeps
  // the process alive.
  const writing = setInterval(() => receiveMessage(server, writer, { text: 'Hej!' }), 500)

  await page.goto(`${server.origin}/w/w3`)
  console.log(
    `A workspace with ${CONTACTS} contacts, ${CONVERSATIONS} of whom have written, and ${FLOWS} auto-replies:`,
  )
  await timeScreen('Inbox', '.bm-thread')
  // `timeScreen` has left for the dashboard, so the inbox is opened again for typing.
  await sidebarLink('Inbox').click()
  console.log('A key in an answer, while messages arrive:')
  await benchTyping(page.getByRole('textbox', { name: 'Write an answer' }))

  await timeScreen('Auto-replies', '.bm-flow')
  await timeScreen('Contacts', '.bm-contact-item')
  await sidebarLink('Contacts').click()
  // Starts after the click on the link, so the printed time is what the full count needs beyond
  // that.
  const started = performance.now()
  // Two minutes instead of Playwright's usual 30 seconds, as this line may take long to appear
  // with so many contacts.
  await page.getByText(/^Contacts: /).waitFor({ timeout: 120_000 })
  console.log(`All of them: ${Math.round(performance.now() - started)} ms more`)
  console.log('A key in their search, while messages arrive:')
  await benchTyping(page.getByRole('searchbox'))
  clearInterval(writing)
}
await timeInboxAndContacts()

/**
 * The 300 e-mails share one list of 20 text blocks and differ in name, subject and date. Their
 * dates lie an hour apart, with number 0 the newest.
 */
async function timeMails(): Promise<void> {
  addWorkspace(server, 'w4', { owner: saga }, { name: 'Blommor Bo' })
  const blocks = Array.from({ length: 20 }, (_, n) => ({
    type: 'text',
    paras: [
      { runs: [{ t: `Stycke ${n}: vi har fått in nya buketter, och håller öppet hela helgen. `.repeat(5) }] },
    ],
  }))
  server.records.commit(
    Array.from({ length: MAILS }, (_, n) =>
      setRecord(`workspaces/w4/campaigns/c${n}`, {
        name: `Nyhetsbrev ${n}`,
        status: 'draft',
        content: { subject: `Nyhetsbrev ${n}`, lang: 'sv', blocks },
        updatedAt: new Date(Date.now() - n * HOUR_MS),
      }),
    ),
  )
  await page.goto(`${server.origin}/w/w4`)
  console.log(`A workspace with ${MAILS} e-mails:`)
  await timeScreen('Campaigns', '.bm-campaign')
  await sidebarLink('Campaigns').click()
  // The last card has index 299. The wait for it makes sure that the whole list is there before
  // the clock starts.
  const last = page.locator('.bm-campaign').nth(MAILS - 1)
  await last.waitFor()
  const started = performance.now()
  // Scrolls to the last card and then waits for its preview frame, so the time shows how soon a
  // preview follows the scrolling.
  await last.scrollIntoViewIfNeeded()
  await last.locator('iframe').waitFor()
  // Counts the previews that exist at this moment. Compared with 300, it tells how many of the
  // e-mails the list has drawn.
  const frames = await page.locator('.bm-campaign iframe').count()
  console.log(`The last of them: ${Math.round(performance.now() - started)} ms, ${frames} drawn`)
}
await timeMails()

// The browser goes first, so that no open page is still talking to the server while it stops.
await browser.close()
await server.stop()
