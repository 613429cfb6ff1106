// Measures how long a calendar query takes while another workspace causes heavy load: npm run bench
// To run some scenarios only, add a part of their name: npx tsx scripts/benchNeighbours.ts "test emails"
import { Worker } from 'node:worker_threads'
import { PAGES_DOMAIN } from '../local/backend/pages/getDeploymentUrls.ts'
import { setRecord } from '../local/documents/records.ts'
import type { Fields } from '../local/documents/values.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import { addPerson, addWorkspace, type Person } from '../local/testPeople.ts'
import { startServices, type TestServer } from '../local/testServer.ts'
import { buildTemplatePage } from '../shared/pages/templates/buildTemplatePage.ts'

const POSTS = 300
const IDEAS = 100_000

const server = await startServices()
const saga = addPerson(server, 'saga@brindlemark.se', 'Saga')
const mallory = addPerson(server, 'mallory@brindlemark.se', 'Mallory')
// The two workspaces have different owners. Load goes to "busy", while the waiting time is
// measured in "calm".
addWorkspace(server, 'calm', { owner: saga })
addWorkspace(server, 'busy', { owner: mallory })
// `fill` can be called above its declaration because function declarations are hoisted, but it
// reads `server`, so this call has to stay below the line that sets it.
fill('calm', 'posts', POSTS, (n) => ({
  baseText: `Nya tider ${n}!`,
  status: 'scheduled',
  scheduledAt: new Date(),
}))

/**
 * Writes the records in commits of at most 500: a count of 1,200 gives commits of 500, 500 and
 * 200. What `recordOf` returns is spread last, so it can replace the two default dates.
 */
function fill(wsId: string, collection: string, count: number, recordOf: (n: number) => object): void {
  const createdAt = new Date(server.clock.now())
  for (let from = 0; from < count; from += 500) {
    // For a count of 1,200 and a `from` of 1,000, the length is 200 and the numbers run from 1,000
    // to 1,199.
    const numbers = Array.from({ length: Math.min(500, count - from) }, (_, index) => from + index)
    const pathOf = (n: number) => `workspaces/${wsId}/${collection}/${collection}${n}`
    server.records.commit(
      numbers.map((n) => setRecord(pathOf(n), { createdAt, updatedAt: createdAt, ...recordOf(n) })),
    )
  }
}

/**
 * `prepare` is awaited before the measurement, and `sendRequests` runs within it. The server is
 * shared and nothing is reset in between, so records of one scenario are still there for the next
 * ones.
 */
interface Scenario {
  name: string
  prepare?(server: TestServer): void | Promise<void>
  /**
   * Starts the work and returns its promises without awaiting them, so that the requests overlap.
   * A promise may resolve to nothing, resolve to an answer with an `error`, or reject; the loop at
   * the end handles these cases.
   */
  sendRequests(server: TestServer, mallory: Person): Promise<unknown>[]
}

const times = <Result>(count: number, make: (n: number) => Result): Result[] =>
  Array.from({ length: count }, (_, n) => make(n))

/**
 * Looks five times a second and has no time limit, so a condition that stays false keeps the
 * benchmark running. The end may be noticed up to about 200 ms late.
 */
async function waitUntil(condition: () => boolean): Promise<void> {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 200))
}

/** A worker thread sends the requests, so that this process has time to answer them. */
async function flood(count: number, url: string, request: RequestInit): Promise<void> {
  // The thread runs this string as CommonJS and can't see the variables of this module. What it
  // needs comes through `workerData`, which is cloned, so the request has to consist of plain
  // values: a string as its body and a simple object as its headers.
  const code = `
const { parentPort, workerData: { count, url, request } } = require('node:worker_threads')
const ask = async () => {
  const response = await fetch(url, request)
  if (!response.ok) throw new Error(await response.text())
  await response.arrayBuffer()
}
Promise.all(Array.from({ length: count }, ask)).then(() => parentPort.postMessage('done'))
`
  const worker = new Worker(code, { eval: true, workerData: { count, url, request } })
  // A request that fails or is answered with an error status rejects the `Promise.all` in the
  // thread. Nothing catches that there, so it surfaces as the `error` event and rejects this
  // promise.
  await new Promise((resolve, reject) => worker.once('message', resolve).once('error', reject))
  await worker.terminate()
}

/**
 * `node:http` lets the Host header differ from the address of the connection. The agent opens at
 * most 300 sockets, so of 500 requests 200 first wait for a free one. The body has to be drained
 * by `resume`, or `end` would not come. The thread reports the distinct status codes, then
 * destroys the agent to close the sockets that are kept alive.
 */
const VISITORS_THREAD = `
const { parentPort, workerData: { count, options } } = require('node:worker_threads')
const { Agent, request } = require('node:http')
const agent = new Agent({ keepAlive: true, maxSockets: 300 })
const open = () => new Promise((resolve, reject) => {
  request({ ...options, agent }, (response) => {
    response.resume().on('end', () => resolve(response.statusCode))
  }).on('error', reject).end()
})
Promise.all(Array.from({ length: count }, open)).then((codes) => {
  parentPort.postMessage([...new Set(codes)])
  agent.destroy()
})
`

function simulateVisitors(count: number, host: string, path: string, method = 'GET'): Promise<void> {
  const { port } = new URL(server.origin)
  const headers = { Host: `${host}:${port}`, 'Accept-Encoding': 'gzip, br' }
  const options = { host: '127.0.0.1', port, path, method, headers }
  // The worker isn't terminated here. It ends by itself once its agent is destroyed and it has
  // nothing left to do.
  return new Promise((resolve, reject) =>
    new Worker(VISITORS_THREAD, { eval: true, workerData: { count, options } })
      .once('message', (codes: number[]) => {
        if (codes.some((code) => code >= 400)) console.log(`${path} answered ${codes.join(', ')}`)
        resolve()
      })
      .once('error', reject),
  )
}

/**
 * The phrase has 25 characters, so one copy per 20 wanted characters is enough for the multiples
 * of 20 used here. For 60, three copies give 75 characters, which are cut to 60.
 */
const buildText = (length: number) => 'Boka din första träning, '.repeat(length / 20).slice(0, length)

/**
 * Asks for `records` alone, because the scenario with 440 pages passes nothing else.
 */
function preparePage({ records }: Pick<TestServer, 'records'>): void {
  const content = {
    blocks: times(24, (n) => ({
      id: `b${n}`,
      type: 'list',
      heading: buildText(60),
      items: times(12, () => ({ title: buildText(60), text: buildText(300) })),
    })),
  }
  // Empties the handle, so that a scenario that publishes after this starts without one, even if
  // an earlier scenario has set it.
  records.merge('workspaces/busy', { pagesHandle: '' })
  records.set('workspaces/busy/pages/spring', { kind: 'landing', name: 'Spring', slug: 'spring', content })
}

/**
 * Turns an answer without `ok` into an exception. During `prepare` that ends the benchmark, and
 * within `sendRequests` it is printed as a refusal.
 */
async function publishPage({ call }: TestServer): Promise<void> {
  await call('setPagesHandle', { wsId: 'busy', handle: 'busy' }, mallory)
  const answer = await call('publishPage', { wsId: 'busy', pageId: 'spring' }, mallory)
  if (!(answer.result as { ok?: boolean } | undefined)?.ok) throw new Error(JSON.stringify(answer))
}

/**
 * 60 blocks with 20 paragraphs of 4 links each make 4,800 links, which is the number of entries in
 * `links`. Change these numbers together. The blocks are one shared object, so building them costs
 * little memory.
 */
function prepareMail({ records, clock }: TestServer): void {
  const runs = times(4, () => ({ t: 'Boka', href: 'https://gym.se/' }))
  const text = { type: 'text', paras: times(20, () => ({ runs })) }
  const content = { subject: 'Våra nya tider', blocks: times(60, () => text) }
  records.set('workspaces/busy/campaigns/letter', {
    status: 'sent',
    startedAt: new Date(clock.now()),
    countsOpens: true,
    counts: { total: 1000, delivered: 1000 },
    links: Object.fromEntries(times(4800, (n) => [`text-${n + 1}`, { url: 'https://gym.se/', edits: [] }])),
    content,
  })
}

/**
 * Carries the code of the form from `prepare` to `sendRequests`, which can't know it earlier
 * because the form is created during the preparation.
 */
let formCode = ''

const SCENARIOS: Scenario[] = [
  {
    name: 'twenty questions about 100,000 ideas',
    prepare: () => fill('busy', 'ideas', IDEAS, (n) => ({ text: `Idé ${n}`, status: 'open' })),
    sendRequests: ({ call }) =>
      times(20, () => call('managerChat', { wsId: 'busy', text: 'What should I post this week?' }, mallory)),
  },
  {
    name: 'twenty reports, and bookings, beside 100,000 tags and contacts',
    // The conversations are numbered from 0, so their first 20 addresses are the same ones that
    // the bookings below use.
    prepare({ records, clock }) {
      records.commit(sampleChannelWrites('workspaces/busy', 'Mallory', 'en', clock.now()))
      fill('busy', 'tags', 100_000, (n) => ({ name: `Tagg ${n}` }))
      fill('busy', 'conversations', 100_000, (n) => ({ platform: 'email', email: `kund${n}@mejl.se` }))
    },
    sendRequests({ call }) {
      // The first seven characters of an ISO date are the year and the month, as in "2031-05". The
      // month is that of UTC.
      const month = new Date().toISOString().slice(0, 7)
      // Takes two steps: it asks for the webhook address as the owner, then posts the booking
      // there without signing in. The address belongs to the local server and is looked up for
      // each booking, which adds to the load.
      const book = async (n: number) => {
        const { result } = await call('bookingWebhookAddress', { wsId: 'busy' }, mallory)
        const body = JSON.stringify({ id: `b${n}`, email: `kund${n}@mejl.se` })
        return fetch((result as { url: string }).url, { method: 'POST', body })
      }
      return [...times(20, () => call('monthlyReport', { wsId: 'busy', month }, mallory)), ...times(20, book)]
    },
  },
  {
    name: 'thirty times 500 ideas of 20,000 letters each, written at once',
    // Writes through the REST interface with a token of Mallory instead of `call`. One request
    // holds 500 times 19,000 letters, about 9.5 million, and thirty of them about 285 million.
    // They all name the same 500 documents, so they also compete for them.
    sendRequests: ({ origin, accounts }, { uid }) => {
      const ideas = 'projects/p/databases/(default)/documents/workspaces/busy/ideas'
      const fields = { text: { stringValue: 'a'.repeat(19_000) }, status: { stringValue: 'open' } }
      const writes = times(500, (n) => ({ update: { name: `${ideas}/large${n}`, fields } }))
      const headers = { authorization: `Bearer ${accounts.openSession(uid).idToken}` }
      const url = `${origin}/v1/projects/p/databases/(default)/documents:commit`
      return [flood(30, url, { method: 'POST', headers, body: JSON.stringify({ writes }) })]
    },
  },
  {
    name: '3,000 posts that are due at one moment',
    prepare: ({ records, clock }) =>
      records.commit(sampleChannelWrites('workspaces/busy', 'Mallory', 'en', clock.now())),
    // The posts are written here and not in `prepare`, because they are due at once and their
    // publishing has to fall within the measured time.
    sendRequests: ({ records }) => {
      const targets = {
        facebook1: { platform: 'facebook', enabled: true, text: 'Nya tider!', status: 'pending' },
      }
      fill('busy', 'posts', 3000, () => ({ status: 'scheduled', scheduledAt: new Date(), targets }))
      // The filter receives stored fields, in which a text is wrapped as `stringValue`. A post
      // without a status counts as finished, and so does one with any status but these two, so
      // failed posts don't keep the wait going.
      const isUnderWay = (_: string, { status }: Fields) =>
        ['scheduled', 'publishing'].includes(status?.stringValue ?? '')
      return [waitUntil(() => records.ids('workspaces/busy/posts', isUnderWay).length === 0)]
    },
  },
  {
    name: 'a page that 300 visitors open',
    async prepare(server) {
      preparePage(server)
      await publishPage(server)
    },
    sendRequests: () => [simulateVisitors(300, PAGES_DOMAIN, '/busy/spring')],
  },
  {
    name: 'a page whose visits and taps are counted 1,000 times',
    async prepare(server) {
      preparePage(server)
      await publishPage(server)
    },
    sendRequests: () => [
      simulateVisitors(500, PAGES_DOMAIN, '/_/vbusy.spring'),
      simulateVisitors(500, PAGES_DOMAIN, '/_/cbusy.spring?b=b1&i=b', 'POST'),
    ],
  },
  {
    name: 'the largest page, published 20 times',
    // Publishes once beforehand, so the twenty measured calls publish a page that is already
    // public.
    prepare(server) {
      preparePage(server)
      return publishPage(server)
    },
    sendRequests: (server) => times(20, () => publishPage(server)),
  },
  {
    name: 'a sign-up form that 1,000 visitors open',
    // The 30,000 example posts of 20 letters put 600,000 letters into the brand profile of the
    // workspace that owns the form.
    async prepare({ call, records }) {
      const settings = { name: 'Nyhetsbrev', heading: 'Nyheter från gymmet' }
      const { result } = await call('createMailForm', { wsId: 'busy', settings }, mallory)
      const { formId } = result as { formId: string }
      records.merge('workspaces/busy/brand/profile', { examplePosts: times(30_000, () => buildText(20)) })
      // Reads the code from the stored form, since the answer of the call is used for its id
      // alone.
      formCode = String(records.field(`workspaces/busy/mailForms/${formId}`, 'code'))
    },
    sendRequests: () => [simulateVisitors(1000, 'localhost', `/f/${formCode}`)],
  },
  {
    name: 'an auto-reply whose link 500 people open, and an email that 500 leave',
    // Prepares both halves of the load: the link "boka" with its flow and conversation, and the
    // mail to "anna" that the second path names. The flow is large on purpose of the test: 3,000
    // steps of 200 letters make 600,000 letters.
    prepare(server) {
      const { records, clock } = server
      prepareMail(server)
      const mail = { to: 'anna@mejl.se', contact: {}, at: new Date(clock.now()) }
      records.set('workspaces/busy/campaigns/letter/mails/anna', mail)
      const link = { workspace: 'workspaces/busy', flowId: 'boka', code: 'boka', url: 'https://gym.se/' }
      records.set('localLinks/boka', { ...link, conversationId: 'anna' })
      const steps = times(3000, (n) => ({ id: `s${n}`, type: 'message', text: buildText(200) }))
      records.set('workspaces/busy/flows/boka', { trigger: { type: 'comment_keyword' }, steps })
      records.set('workspaces/busy/conversations/anna', { platform: 'instagram' })
    },
    sendRequests: () => [
      simulateVisitors(500, 'localhost', '/l/boka'),
      simulateVisitors(500, 'localhost', '/m/u/busy/letter/anna'),
    ],
  },
  {
    name: 'an email whose link 1,000 readers open',
    prepare: prepareMail,
    sendRequests: () => [simulateVisitors(1000, 'localhost', '/c/busy/letter/1')],
  },
  {
    name: 'an email whose picture 1,000 readers load',
    prepare: prepareMail,
    sendRequests: () => [simulateVisitors(1000, 'localhost', '/o/busy/letter/open.gif')],
  },
  {
    name: '29 test emails',
    prepare: prepareMail,
    sendRequests: ({ call }) =>
      times(29, () => call('sendTestMail', { wsId: 'busy', campaignId: 'letter' }, mallory)),
  },
  {
    name: '50 new pages beside 440',
    // Gives the 440 pages the content of the full page and slugs without a gap: number 0 gets the
    // plain slug of the template, number 1 gets it with "-2", and number 439 with "-440". The
    // calls below use the same template.
    prepare: ({ records }) => {
      preparePage({ records })
      const { content } = records.get('workspaces/busy/pages/spring') ?? {}
      const slug = buildTemplatePage('class-signup', { lang: 'sv' })?.slug
      fill('busy', 'pages', 440, (n) => ({ kind: 'landing', slug: n ? `${slug}-${n + 1}` : slug, content }))
    },
    sendRequests: ({ call }) =>
      times(50, () => call('createPage', { wsId: 'busy', templateId: 'class-signup' }, mallory)),
  },
]

/**
 * Sends one query at a time, 5 ms apart, and remembers the slowest. It posts "ready" after a first
 * query that isn't counted, and the longest time once it is told to stop. The stop is noticed
 * between two queries, so one that is still waiting is finished and counted. A lost connection is
 * tried again without restarting the clock, so that delay counts too.
 */
const NEIGHBOUR_THREAD = `
const { parentPort, workerData } = require('node:worker_threads')
let longest = 0
let isOver = false
parentPort.once('message', () => { isOver = true })
// An overloaded server may close the connection.
const ask = () => fetch(workerData.url, workerData.request).catch(ask)
const open = async () => {
  await ask()
  parentPort.postMessage('ready')
  while (!isOver) {
    const begunAt = performance.now()
    const response = await ask()
    if (!response.ok) throw new Error(await response.text())
    await response.arrayBuffer()
    longest = Math.max(longest, performance.now() - begunAt)
    await new Promise((resolve) => setTimeout(resolve, 5))
  }
  parentPort.postMessage(longest)
}
open()
`

/**
 * Runs the queries in a thread of their own, so that a busy main thread delays the answers but not
 * the clock that times them. Resolves to the longest wait in milliseconds while `causeLoad` was
 * under way, including the short lead before it.
 */
async function measureLongestWait(causeLoad: () => Promise<unknown>): Promise<number> {
  const body = {
    structuredQuery: {
      from: [{ collectionId: 'posts' }],
      orderBy: [{ field: { fieldPath: 'scheduledAt' } }],
    },
  }
  const workerData = {
    url: `${server.origin}/v1/projects/p/databases/(default)/documents/workspaces/calm:runQuery`,
    request: {
      method: 'POST',
      headers: { authorization: `Bearer ${server.accounts.openSession(saga.uid).idToken}` },
      body: JSON.stringify(body),
    },
  }
  // Nothing listens for the `error` event of this worker, so a query that is answered with an
  // error status ends the whole benchmark.
  const neighbour = new Worker(NEIGHBOUR_THREAD, { eval: true, workerData })
  const nextMessage = () => new Promise((resolve) => neighbour.once('message', resolve))
  await nextMessage()
  // Lets the neighbour send some queries undisturbed before the load begins.
  await new Promise((resolve) => setTimeout(resolve, 200))
  await causeLoad()
  neighbour.postMessage('over')
  // The listener is added after the stop message is posted, which is early enough: the answer
  // can't be delivered before this code gives control back to the event loop. The thread sends
  // just two messages, so this one is the result.
  const longest = (await nextMessage()) as number
  await neighbour.terminate()
  return longest
}

// Gives the server time to finish its start-up jobs.
await new Promise((resolve) => setTimeout(resolve, 3000))

/**
 * Without an argument the filter is empty, and as each name includes the empty string, all
 * scenarios run. Upper and lower case matter.
 */
const [nameFilter = ''] = process.argv.slice(2)
// The baseline: half a second without load shows what a query takes by itself.
console.log(
  `nothing else: ${Math.round(await measureLongestWait(() => new Promise((resolve) => setTimeout(resolve, 500))))} ms`,
)
for (const { name, prepare, sendRequests } of SCENARIOS) {
  if (!name.includes(nameFilter)) continue
  await prepare?.(server)
  // Read before the neighbour starts, so the printed total also contains the start of its thread
  // and its 200 ms of lead.
  const begunAt = performance.now()
  // A set, so that twenty equal refusals are printed as one line.
  const refusals = new Set<string>()
  const waited = await measureLongestWait(async () => {
    // `allSettled` waits for the slowest request even when others reject. With `Promise.all`, the
    // first rejection would end the measurement while the load still ran.
    for (const answer of await Promise.allSettled(sendRequests(server, mallory))) {
      // `Object` turns an undefined result, as from `simulateVisitors`, into an empty object,
      // which can be destructured. A rejection is brought into the same shape as an answer with an
      // `error`.
      const { error } = Object(answer.status === 'rejected' ? { error: answer.reason } : answer.value)
      if (error) refusals.add(error.message)
    }
  })
  for (const refusal of refusals) console.log(`  refused: ${refusal}`)
  const took = Math.round(performance.now() - begunAt)
  console.log(`${name}: the neighbour waited ${Math.round(waited)} ms at most, in ${took} ms`)
}
await server.stop()
