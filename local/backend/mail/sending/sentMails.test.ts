/*
 * Checks what happens once a mail has been sent: how it is rendered, what its links do, and how
 * bounces and complaints are recorded. Before each test, a sent campaign is stored with one mail
 * to Anna, whose address belongs to two contacts. The tests then use real HTTP requests, to the
 * links in the mail or to the local outbox, which can simulate events. Each event may touch three
 * places, which are compared separately: the campaign's `counts`, its tally by time window, and
 * the consent of contacts and address.
 */
import { beforeEach, expect, test } from 'vitest'
import { openServer } from '../../../testSalon.ts'
import { addressConsentPath } from '../../inbox/addressConsent.ts'
import { renderSentMail } from './renderSentMail.ts'
import { mailIdOf, mailsPath, mailUrl, mailVersionPath } from './sentRecords.ts'
import { tallyPath } from './tally.ts'

const WORKSPACE = 'workspaces/w1'
const CAMPAIGN = `${WORKSPACE}/campaigns/c1`
const ANNA = 'anna@mejl.se'

const server = openServer()
let id: string

beforeEach(() => {
  const { records, clock } = server
  records.set(WORKSPACE, { name: 'Salong Saga', locale: 'sv' })
  // The counts claim two delivered mails although only Anna's is stored, so a change of one is
  // easy to tell from a reset. The campaign starts now, and the events below land in window 0.
  records.set(CAMPAIGN, {
    status: 'sent',
    startedAt: new Date(clock.now()),
    counts: { total: 2, delivered: 2 },
    countsOpens: true,
    content: {
      subject: 'Hej {{first_name|du}}!',
      blocks: [{ id: 'b-1', type: 'button', label: 'Boka', href: 'https://salong.se/' }],
    },
  })
  records.set(mailVersionPath(CAMPAIGN), {
    from: '"Saga" <saga@mail.brindlemark.com>',
    replyTo: 'saga@salong.se',
    sender: { companyName: 'Salong Saga' },
    footer: {},
  })
  // The id is a keyed hash of campaign and mailbox, so it can't be written out here. The record
  // and the links must use the same one.
  id = mailIdOf(server, CAMPAIGN, ANNA)
  const at = new Date(clock.now())
  // The angle brackets show that a subject is plain text and keeps them as they are.
  records.set(`${mailsPath(CAMPAIGN)}/${id}`, { to: ANNA, contact: { first_name: '<Anna>' }, at })
  for (const contact of ['instagram', 'facebook']) {
    // One contact is blocked from the start, to show that answers on the unsubscribe page change
    // `status` but leave `blocked` alone.
    const emailConsent = { status: 'confirmed', blocked: contact === 'facebook' || undefined }
    records.set(`${WORKSPACE}/conversations/${contact}`, { email: ANNA, emailConsent })
  }
})

const linkTo = (kind: 'u' | 'a') => mailUrl(server, `m/${kind}`, CAMPAIGN, id)
const post = (url: string, body: string, headers: Record<string, string> = {}) =>
  fetch(url, {
    method: 'POST',
    body,
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', ...headers },
  })
/**
 * Acts like a button on the outbox page. The server ignores the event if the request comes from
 * another site.
 */
const triggerEvent = (event: string, site = 'same-origin') =>
  post(`${server.origin}/local/outbox/w1/c1/${id}`, `event=${event}`, { 'Sec-Fetch-Site': site })
const counts = () => server.records.get(CAMPAIGN)?.counts
const tally = () => server.records.get(tallyPath(CAMPAIGN))
const consents = () =>
  server.records.list(`${WORKSPACE}/conversations`).map(({ emailConsent }) => emailConsent)

test('a mail has the reader’s name, links that count clicks, and unsubscribe links that do not', () => {
  const mail = renderSentMail(server, CAMPAIGN, id)
  expect(mail).toMatchObject({
    to: ANNA,
    subject: 'Hej <Anna>!',
    headers: {
      'List-Unsubscribe': `<${linkTo('u')}>`,
      'List-Unsubscribe-Post': 'List-Unsubscribe=One-Click',
    },
  })
  for (const url of [linkTo('u'), linkTo('a'), mailUrl(server, 'c', CAMPAIGN, '1')]) {
    expect(mail?.html).toContain(`href="${url}"`)
  }
  // The address of the opening image ends in `open.gif` instead of the mail's id, so it names the
  // campaign but not the reader.
  expect(mail?.html).toMatch(/\/o\/w1\/c1\/open\.gif"[^>]*><\/body>/)
})

test('only the button of the unsubscribe page unsubscribes, it counts once, and people can change their minds', async () => {
  const url = linkTo('u')
  // Opening the page must not unsubscribe anybody, because mail programs and filters may fetch
  // links on their own.
  expect(await (await fetch(url)).text()).toContain('Avregistrera mig')
  expect(counts()).toEqual({ total: 2, delivered: 2 })

  // Three of the five answers unsubscribe, yet `unsubs` stays at 1, and changing back does not
  // lower it.
  for (const answer of ['unsubscribed', 'unsubscribed', 'confirmed', 'unsubscribed', 'confirmed']) {
    await post(url, `answer=${answer}`)
    expect(consents()).toMatchObject([{ status: answer }, { status: answer, blocked: true }])
  }
  expect(counts()).toEqual({ total: 2, delivered: 2, unsubs: 1 })
  expect(tally()).toEqual({ windows: { 0: { unsubs: 1, unsubsLink: 1 } } })
})

test.each([
  ['a form', 'List-Unsubscribe=One-Click', 'application/x-www-form-urlencoded'],
  [
    'a form in parts',
    '--x\r\nContent-Disposition: form-data; name="List-Unsubscribe"\r\n\r\nOne-Click\r\n--x--\r\n',
    'multipart/form-data; boundary=x',
  ],
])('one-click unsubscribe works by %s, also for a deleted contact', async (_what, body, type) => {
  // Without contacts, the answer can only be kept for the address itself.
  server.records.removeTree(`${WORKSPACE}/conversations`)
  // The request comes from a mail service, so a foreign `Origin` has to be accepted here, unlike
  // for the events of the outbox.
  const answered = await post(linkTo('u'), body, { 'Content-Type': type, Origin: 'https://mail.example' })
  expect([answered.status, answered.redirected]).toEqual([200, false])
  expect(server.records.get(addressConsentPath(WORKSPACE, ANNA))?.status).toBe('unsubscribed')
  expect(tally()).toEqual({ windows: { 0: { unsubs: 1, unsubsOneClick: 1 } } })
  expect(await (await fetch(linkTo('u'))).text()).toContain('Jag vill ha mejl ändå')
})

test('a person who reports a mail or marks it as spam counts once, and gets no more', async () => {
  expect(await (await fetch(linkTo('a'))).text()).toContain('Anmäl missbruk')
  // On this link the same answer counts as a complaint, not as an unsubscription. Marking the mail
  // as spam afterwards adds nothing.
  await post(linkTo('a'), 'answer=unsubscribed')
  await triggerEvent('spam')
  expect(counts()).toEqual({ total: 2, delivered: 2, complained: 1 })
  expect(consents()).toMatchObject([{ status: 'unsubscribed' }, { status: 'unsubscribed' }])
})

test('a bounced mail does not count as delivered, and an address that does not exist gets no other', async () => {
  await triggerEvent('soft', 'cross-site')
  expect(counts()).toEqual({ total: 2, delivered: 2 })
  for (const _ of [1, 2]) await triggerEvent('soft')
  expect(counts()).toEqual({ total: 2, delivered: 1 })
  expect(tally()).toEqual({ windows: { 0: { delivered: -1, soft: 1 } } })
  // A hard bounce replaces the soft one: `soft` goes back to 0, and `delivered` is not lowered
  // again. The soft bounce that follows doesn't undo it.
  for (const event of ['hard', 'hard', 'soft']) await triggerEvent(event)
  expect(counts()).toEqual({ total: 2, delivered: 1, hard: 1 })
  expect(tally()).toEqual({ windows: { 0: { delivered: -1, soft: 0 } } })
  expect(consents()).toEqual([
    { status: 'confirmed', blocked: true },
    { status: 'confirmed', blocked: true },
  ])
  expect(server.records.get(addressConsentPath(WORKSPACE, ANNA))).toEqual({ blocked: true })
})

test('an invalid link changes nothing', async () => {
  // The first link has an id that no mail has. The second lacks two of the three parts that
  // `parseMailUrl` requires.
  for (const url of [`${linkTo('u')}x`, `${server.origin}/m/a/w1`]) {
    expect(await (await post(url, 'answer=unsubscribed')).text()).toContain('no longer works')
  }
  expect(consents()).toMatchObject([{ status: 'confirmed' }, { status: 'confirmed' }])
})

test('the outbox has one entry for a campaign, lists its recipients in pages, and runs no script of a mail', async () => {
  const read = async (path: string) => (await fetch(`${server.origin}/local/outbox${path}`)).text()
  // Adds 51 people, so there are 52 with Anna. The first page holds 50, Anna and `kund10` to
  // `kund58`, and the last two are on the next.
  for (let number = 10; number < 61; number++) {
    server.records.set(`${mailsPath(CAMPAIGN)}/m${number}`, { to: `kund${number}@mejl.se`, contact: {} })
  }
  const list = await read('')
  expect(list).toContain('Hej du!')
  expect(list).not.toContain('kund10')
  const people = await read('/w1/c1')
  expect(people).toContain('kund58')
  expect(people).not.toContain('kund59')
  expect(people).toContain('?from=50')
  expect(await read('/w1/c1?from=50')).toContain('kund60')
  expect(await read('/w1/c1?to=KUND60')).toContain('kund60')
  // The sandbox leaves out `allow-scripts`, so the browser runs none, while links can still open
  // in a new window.
  expect(await read(`/w1/c1/${id}`)).toMatch(
    /<iframe [^>]*sandbox="allow-popups allow-popups-to-escape-sandbox"/,
  )
})
