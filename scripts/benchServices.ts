// Measures how fast the local services answer, with their data on disk: npm run bench
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { get, type IncomingMessage } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { issueToken } from '../local/backend/account/hashedTokens.ts'
import { addressConsentPath, findAddressConsent } from '../local/backend/inbox/addressConsent.ts'
import { setRecord } from '../local/documents/records.ts'
import { encodeFields } from '../local/documents/values.ts'
import { addConversations } from '../local/testConversations.ts'
import { startServices } from '../local/testServer.ts'

const WRITES = 1000
const DOCUMENTS = 5000
const LISTS = 50
const CONTACTS = 10_000
const DOCUMENT_MARKER = '"documentChange"'
const DATABASE = 'projects/bench/databases/(default)'

const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-bench-'))
const server = await startServices({ dataFolder })
const { uid } = server.accounts.add({ email: 'bench@brindlemark.se' })
const authorization = `Bearer ${server.accounts.openSession(uid).idToken}`
// Writes to w1 are timed without any list, while the lists follow the posts of w2.
for (const wsId of ['w1', 'w2']) {
  server.records.set(`workspaces/${wsId}`, { ownerUid: uid })
  server.records.set(`workspaces/${wsId}/members/${uid}`, { role: 'owner' })
}
server.records.commit(
  Array.from({ length: DOCUMENTS }, (_, n) =>
    setRecord(`workspaces/w2/posts/p${n}`, { attempts: n, baseText: 'Nya tider!' }),
  ),
)

addConversations(server, 'w1', { conversations: 0, emailOnly: CONTACTS })
const emails = server.records.list<{ email: string }>('workspaces/w1/conversations').map(({ email }) => email)

/**
 * Goes through all contacts twice, so every question for consent comes before the first token.
 */
async function issueAllConsentTokens(): Promise<void> {
  for (const email of emails) findAddressConsent(server, 'workspaces/w1', email)
  for (const email of emails) issueToken(server, 'emailConsent', addressConsentPath('workspaces/w1', email))
}

/**
 * Waits for each answer before the next write. The mask names only `baseText`, so posts in w2 keep
 * their `attempts` and with it their place in the lists.
 */
async function write(wsId: string): Promise<void> {
  for (let n = 0; n < WRITES; n++) {
    const name = `${DATABASE}/documents/workspaces/${wsId}/posts/p${n}`
    const update = { name, fields: encodeFields({ baseText: `Nya tider ${n}!` }) }
    const response = await fetch(`${server.origin}/v1/${DATABASE}/documents:commit`, {
      method: 'POST',
      headers: { authorization },
      body: JSON.stringify({ writes: [{ update, updateMask: { fieldPaths: ['baseText'] } }] }),
    })
    if (!response.ok) throw new Error(await response.text())
    // Reads the answer to its end, so that the connection is free for the next write.
    await response.arrayBuffer()
  }
}

/** Resolves once this number of further documents has arrived. */
type AwaitDocuments = (documents: number) => Promise<void>

/** Opens a live query with the protocol of the Firestore client library. */
async function openList(): Promise<AwaitDocuments> {
  const channel = `${server.origin}/google.firestore.v1.Firestore/Listen/channel`
  const query = { from: [{ collectionId: 'posts' }], orderBy: [{ field: { fieldPath: 'attempts' } }] }
  const addTarget = {
    targetId: 1,
    query: { parent: `${DATABASE}/documents/workspaces/w2`, structuredQuery: query },
  }
  // The first request of the channel is a form: `count` tells how many messages it carries, and
  // `req0___data__` is the first of them, here the query to follow.
  const body = new URLSearchParams({
    headers: `Authorization:${authorization}`,
    count: '1',
    req0___data__: JSON.stringify({ database: DATABASE, addTarget }),
  })
  const opened = await fetch(channel, { method: 'POST', body })
  // This second request stays open, and the server streams the documents through it. Waiting for
  // `response` takes only the headers; the body arrives later, in the `data` events.
  const answers = get(`${channel}?SID=${opened.headers.get('x-http-session-id')}&AID=0&CI=0`)
  const [response] = (await once(answers, 'response')) as [IncomingMessage]
  // Goes below zero when documents arrive before anybody asks for them. If 3,000 came early, it
  // stands at -3,000, and asking for 5,000 leaves 2,000 to wait for.
  let expected = 0
  let endOfChunk = ''
  let finish = () => {}
  response.setEncoding('utf8').on('data', (text: string) => {
    // The marker may be split between two chunks, so the end of each chunk is searched again with the next one.
    const pieces = (endOfChunk + text).split(DOCUMENT_MARKER)
    expected -= pieces.length - 1
    // Keeps at most 15 characters, one fewer than the marker has, and only from behind the last
    // marker found. So a split marker is completed by the next chunk, and none is counted twice.
    endOfChunk = (pieces.at(-1) as string).slice(1 - DOCUMENT_MARKER.length)
    if (expected <= 0) finish()
  })
  // Holds a single `finish`, so a list can serve one waiting caller at a time; a second call
  // before the first resolves would replace it.
  return (documents) =>
    new Promise((resolve) => {
      finish = resolve
      expected += documents
      if (expected <= 0) resolve()
    })
}

async function measureTime(action: () => Promise<unknown>): Promise<number> {
  const started = performance.now()
  await action()
  return Math.round(performance.now() - started)
}

console.log(`${WRITES} writes, one after the other: ${await measureTime(() => write('w1'))} ms`)
const consentLabel = `${CONTACTS} questions for consent and ${CONTACTS} tokens in a workspace with ${CONTACTS} contacts`
console.log(`${consentLabel}: ${await measureTime(issueAllConsentTokens)} ms`)
const lists: AwaitDocuments[] = []
/**
 * Only the first call is timed. All the lists stay open, because the last measurement needs them
 * to follow the writes.
 */
async function openWholeList(): Promise<void> {
  const awaitDocuments = await openList()
  await awaitDocuments(DOCUMENTS)
  lists.push(awaitDocuments)
}
console.log(`A list of ${DOCUMENTS} documents: ${await measureTime(openWholeList)} ms`)
while (lists.length < LISTS) await openWholeList()
/**
 * `write` pauses at its first request, so all lists have raised their expected number before any
 * write is answered. Each then waits for 1,000 changes, 50,000 in all, and the time ends when the
 * slowest has them.
 */
const writeTime = measureTime(() =>
  Promise.all([write('w2'), ...lists.map((awaitDocuments) => awaitDocuments(WRITES))]),
)
console.log(`${WRITES} writes that ${LISTS} such lists follow: ${await writeTime} ms`)
await server.stop()
rmSync(dataFolder, { recursive: true })
