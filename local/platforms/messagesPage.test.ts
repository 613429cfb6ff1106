/*
 * Tests the messages page over HTTP against one test server, the way a tester's browser uses it.
 * `press` submits a form as a named customer and returns the page that follows; `customer` and
 * `conversation` look at the stored state behind it. The tests cover writing and withdrawing,
 * auto-replies with buttons and links, time that passes for one customer, requests from other
 * sites, and accounts whose inbox doesn't work.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, HOUR_MS } from '../../shared/durations.ts'
import type { Conversation } from '../../shared/inbox/conversation.ts'
import { TestCustomer } from '../backend/flows/testCustomer.ts'
import { sampleChannelWrites } from '../testChannels.ts'
import { openSalon } from '../testSalon.ts'
import { simulateTrouble } from './troubles.ts'

const { server } = openSalon({})

beforeEach(() => {
  // Written again before each test, since a test may break a channel, as the last one does.
  server.records.commit(sampleChannelWrites('workspaces/w1', 'Salong Saga', 'sv', server.clock.now()))
})

const pageOf = async (path = '') => (await fetch(`${server.origin}/local/messages${path}`)).text()

/** Submits a form on the page where the customer `name` writes to the business. Returns the page that follows. */
async function press(name: string, form: Record<string, string>, site = 'same-origin'): Promise<string> {
  // `fetch` follows redirects, so the text is that of the final page. The name goes into the
  // address unescaped and should stay a plain word.
  const response = await fetch(`${server.origin}/local/messages/w1/instagram1?as=${name}`, {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': site },
    body: new URLSearchParams(form),
  })
  return response.text()
}

const customer = (name: string) => new TestCustomer(server, 'w1', name, 'instagram1')

/**
 * Takes the first conversation without looking at whose it is, so it suits a test with a single
 * customer.
 */
const conversation = () => server.records.list<Conversation>('workspaces/w1/conversations')[0]

test('a customer can write, withdraw a message, and let a day pass', async () => {
  // The markup must come back escaped, as text and not as bold type.
  expect(await press('Kim', { write: 'message', text: 'Hej <b>du</b>' })).toContain('Hej &lt;b&gt;du')
  expect(conversation()).toMatchObject({ participant: { name: 'Kim', username: 'kim' }, unread: 1 })
  const page = await press('Kim', { write: 'picture', text: '' })
  // The id is read from the withdraw button on the page. If there is none, it stays empty and the
  // next check fails.
  const [, messageId = ''] = /name="withdraw" value="(\w+)"/.exec(page) ?? []
  expect(await press('Kim', { withdraw: messageId })).toContain('Taken back')
  expect(await press('Kim', { passes: 'day' })).toContain('once you have written')
  // A day passes by moving the customer's times back, not the clock forward, so the last message
  // now looks at least a day old.
  expect(Number(conversation()?.lastInboundAt)).toBeLessThanOrEqual(server.clock.now() - DAY_MS)
})

/** Adds an auto-reply. Without `trigger`, a link with the code `id` starts it. */
function addFlow(id: string, steps: object[], trigger: object = { type: 'ref_link', refCode: id }): void {
  server.records.set(`workspaces/w1/flows/${id}`, { trigger, steps, createdAt: new Date() })
}

test('a customer comments, taps the answer, and sees only links that lead to the web', async () => {
  const comments = { type: 'comment_keyword', keywords: ['PRIS'] }
  const question = { type: 'message', text: 'Vill du ha prislistan?', buttons: [{ title: 'Ja' }] }
  // The full stop after the address tests that the link ends before it; the pattern further down
  // expects it behind the closing tag.
  addFlow('price', [question, { type: 'message', text: 'Se https://salong.se/priser.' }], comments)
  server.records.merge('workspaces/w1/flows/price', { publicReplies: ['Kolla dina meddelanden!'] })
  await press('Lisa', { comment: 'sample1-instagram1', text: 'Pris?' })

  // The answers may arrive after the response to the form, so the page is loaded again until the
  // text is there or the wait times out.
  const see = (text: string | RegExp) =>
    vi.waitFor(async () => expect(await pageOf('/w1/instagram1?as=Lisa')).toMatch(text))
  await see('Kolla dina meddelanden!')
  await see('Vill du ha prislistan?')
  const [, tap = ''] = /name="tap" value="(\w+:0)"/.exec(await pageOf('/w1/instagram1?as=Lisa')) ?? []
  await press('Lisa', { tap })
  await see(/<a href="https:\/\/salong.se\/priser" [^>]*>https:\/\/salong.se\/priser<\/a>\./)

  const { path } = customer('Lisa')
  const linkButton = { title: 'Öppna', url: 'javascript:alert(1)' }
  // Stored directly, without a flow, so that the page itself has to leave out the `javascript:`
  // link.
  server.records.set(`${path}/messages/odd`, { direction: 'out', text: 'Hej', linkButton })
  expect(await pageOf('/w1/instagram1?as=Lisa')).not.toContain('javascript:')
})

test('letting time pass affects one customer and their auto-replies only', async () => {
  // Thirty hours lie between one day and two: after the first press 24 hours have passed and the
  // tag is still missing, after the second 48 have and it is there.
  const wait = { type: 'delay', amount: 30, unit: 'hours' }
  addFlow('later', [{ type: 'message', text: 'Hej' }, wait, { type: 'addTag', tagIds: ['patient'] }])
  await press('Maja', { ref: 'later' })
  await press('Nora', { ref: 'later' })
  const tagsOf = (name: string) => customer(name).contact.tags
  await press('Maja', { passes: 'day' })
  expect(tagsOf('Maja')).toBeUndefined()
  await press('Maja', { passes: 'day' })
  expect([tagsOf('Maja'), tagsOf('Nora')]).toEqual([['patient'], undefined])
  // The server's clock must still agree with real time, or Nora's wait would have become shorter
  // too.
  expect(Math.abs(server.clock.now() - Date.now())).toBeLessThan(1000)
  // Two presses move the time back 48 hours; the hour of slack allows for the test's own running
  // time.
  expect(Number(customer('Maja').contact.lastFlowAt)).toBeLessThan(server.clock.now() - 47 * HOUR_MS)
})

test('requests from another website are ignored', async () => {
  await press('Mallory', { write: 'message', text: 'Hej' }, 'cross-site')
  // This works only as long as the page has no `Hej` of its own.
  expect(await pageOf('/w1/instagram1?as=Mallory')).not.toContain('Hej')
})

test('nobody can write to an account without a working inbox', async () => {
  // Checked first, so that the absence below is known to come from the simulated troubles.
  expect(await pageOf()).toContain('/w1/facebook1')
  simulateTrouble(server, 'w1', 'facebook1', 'inbox')
  simulateTrouble(server, 'w1', 'facebook2', 'runsOut')
  expect(await pageOf()).not.toContain('/w1/facebook')
  // Knowing the address doesn't help: the page falls back to the choice of accounts.
  expect(await pageOf('/w1/facebook1?as=Kim')).toContain('Write to a business')
})
