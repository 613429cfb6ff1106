// How long a neighbour's calendar waits while others ask for much: npm run bench, or with words of a name for that alone
import { Worker } from 'node:worker_threads'
import { setRecord } from '../local/documents/records.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import { addPerson, addWorkspace, type Person } from '../local/testPeople.ts'
import { startServices, type TestServer } from '../local/testServer.ts'

const POSTS = 300
const IDEAS = 100_000

const server = await startServices()
const saga = addPerson(server, 'saga@brindlemark.se', 'Saga')
const mallory = addPerson(server, 'mallory@brindlemark.se', 'Mallory')
addWorkspace(server, 'calm', { owner: saga })
addWorkspace(server, 'busy', { owner: mallory })
fill('calm', 'posts', POSTS, (n) => ({
  baseText: `Nya tider ${n}!`,
  status: 'scheduled',
  scheduledAt: new Date(),
}))

/** Puts so many records into a collection, some at a time as a client would. */
function fill(wsId: string, collection: string, count: number, recordOf: (n: number) => object): void {
  const createdAt = new Date(server.clock.now())
  for (let from = 0; from < count; from += 500) {
    const numbers = Array.from({ length: Math.min(500, count - from) }, (_, index) => from + index)
    const pathOf = (n: number) => `workspaces/${wsId}/${collection}/${collection}${n}`
    server.records.commit(
      numbers.map((n) => setRecord(pathOf(n), { createdAt, updatedAt: createdAt, ...recordOf(n) })),
    )
  }
}

interface Rush {
  name: string
  prepare?(server: TestServer): void
  /** What comes in all at once. */
  rush(server: TestServer, mallory: Person): Promise<unknown>[]
}

const times = <Result>(count: number, make: (n: number) => Result): Result[] =>
  Array.from({ length: count }, (_, n) => make(n))

async function until(isSo: () => boolean): Promise<void> {
  while (!isSo()) await new Promise((resolve) => setTimeout(resolve, 200))
}

/** Asks the same at once so many times, in a thread of its own since it takes the asker's time too. */
async function flood(count: number, url: string, request: RequestInit): Promise<void> {
  const code = `
const { parentPort, workerData: { count, url, request } } = require('node:worker_threads')
const ask = async () => {
  const response = await fetch(url, request)
  if (!response.ok) throw new Error(await response.text())
  await response.arrayBuffer()
}
Promise.all(Array.from({ length: count }, ask)).then(() => parentPort.postMessage('done'))
`
  const asker = new Worker(code, { eval: true, workerData: { count, url, request } })
  await new Promise((resolve, reject) => asker.once('message', resolve).once('error', reject))
  await asker.terminate()
}

const RUSHES: Rush[] = [
  {
    name: 'twenty questions about 100,000 ideas',
    prepare: () => fill('busy', 'ideas', IDEAS, (n) => ({ text: `Idé ${n}`, status: 'open' })),
    rush: ({ call }) =>
      times(20, () => call('managerChat', { wsId: 'busy', text: 'What should I post this week?' }, mallory)),
  },
  {
    name: 'thirty times 500 ideas of 20,000 letters each, written at once',
    rush: ({ origin, accounts }, { uid }) => {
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
    rush: ({ records }) => {
      const targets = {
        facebook1: { platform: 'facebook', enabled: true, text: 'Nya tider!', status: 'pending' },
      }
      fill('busy', 'posts', 3000, () => ({ status: 'scheduled', scheduledAt: new Date(), targets }))
      return [
        until(
          () =>
            records.list('workspaces/busy/posts', (_, { status }) => status?.stringValue !== 'published')
              .length === 0,
        ),
      ]
    },
  },
]

/** Opens the calendar again and again in a thread of its own, and tells the longest wait. */
const NEIGHBOUR = `
const { parentPort, workerData } = require('node:worker_threads')
let longest = 0
let isOver = false
parentPort.once('message', () => { isOver = true })
const open = async () => {
  await fetch(workerData.url, workerData.request)
  parentPort.postMessage('ready')
  while (!isOver) {
    const begunAt = performance.now()
    const response = await fetch(workerData.url, workerData.request)
    if (!response.ok) throw new Error(await response.text())
    await response.arrayBuffer()
    longest = Math.max(longest, performance.now() - begunAt)
    await new Promise((resolve) => setTimeout(resolve, 5))
  }
  parentPort.postMessage(longest)
}
open()
`

async function longestWait(during: () => Promise<unknown>): Promise<number> {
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
  const neighbour = new Worker(NEIGHBOUR, { eval: true, workerData })
  const heard = () => new Promise((resolve) => neighbour.once('message', resolve))
  await heard()
  await new Promise((resolve) => setTimeout(resolve, 200))
  await during()
  neighbour.postMessage('over')
  const longest = (await heard()) as number
  await neighbour.terminate()
  return longest
}

// What the server does once it has started is over.
await new Promise((resolve) => setTimeout(resolve, 3000))

const [wanted = ''] = process.argv.slice(2)
console.log(
  `nothing else: ${Math.round(await longestWait(() => new Promise((resolve) => setTimeout(resolve, 500))))} ms`,
)
for (const { name, prepare, rush } of RUSHES) {
  if (!name.includes(wanted)) continue
  prepare?.(server)
  const begunAt = performance.now()
  const waited = await longestWait(() => Promise.allSettled(rush(server, mallory)))
  const took = Math.round(performance.now() - begunAt)
  console.log(`${name}: the neighbour waited ${Math.round(waited)} ms at most, in ${took} ms`)
}
await server.stop()
