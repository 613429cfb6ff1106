// How fast the local services answer, with their data on disk: npm run bench
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setRecord } from '../local/documents/records.ts'
import { encodeFields } from '../local/documents/values.ts'
import { startServices } from '../local/testServer.ts'

const WRITES = 1000
const DOCUMENTS = 5000
const DATABASE = 'projects/bench/databases/(default)'

const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-bench-'))
const server = await startServices({ dataFolder })
const { uid } = server.accounts.create({ email: 'bench@brindlemark.se' }, 'hemligt')
const authorization = `Bearer ${server.accounts.openSession(uid).idToken}`
for (const wsId of ['w1', 'w2']) server.records.set(`workspaces/${wsId}/members/${uid}`, { role: 'owner' })
server.records.commit(
  Array.from({ length: DOCUMENTS }, (_, n) =>
    setRecord(`workspaces/w2/posts/p${n}`, { n, baseText: 'Nya tider!' }),
  ),
)

async function write(): Promise<void> {
  for (let n = 0; n < WRITES; n++) {
    const update = { name: `${DATABASE}/documents/workspaces/w1/posts/p${n}`, fields: encodeFields({ n }) }
    const response = await fetch(`${server.origin}/v1/${DATABASE}/documents:commit`, {
      method: 'POST',
      headers: { authorization },
      body: JSON.stringify({ writes: [{ update }] }),
    })
    if (!response.ok) throw new Error(await response.text())
    await response.arrayBuffer()
  }
}

/** Opens a live list as the client does, and reads until it is complete. */
async function openList(): Promise<void> {
  const channel = `${server.origin}/google.firestore.v1.Firestore/Listen/channel`
  const query = { from: [{ collectionId: 'posts' }], orderBy: [{ field: { fieldPath: 'n' } }] }
  const addTarget = {
    targetId: 1,
    query: { parent: `${DATABASE}/documents/workspaces/w2`, structuredQuery: query },
  }
  const body = new URLSearchParams({
    headers: `Authorization:${authorization}`,
    count: '1',
    req0___data__: JSON.stringify({ database: DATABASE, addTarget }),
  })
  const opened = await fetch(channel, { method: 'POST', body })
  const answers = await fetch(`${channel}?SID=${opened.headers.get('x-http-session-id')}&AID=0&CI=1`)
  const text = await answers.text()
  if (text.split('"documentChange"').length <= DOCUMENTS) throw new Error('The list came incomplete.')
}

async function time(action: () => Promise<void>): Promise<number> {
  const started = performance.now()
  await action()
  return Math.round(performance.now() - started)
}

console.log(`${WRITES} writes, one after the other: ${await time(write)} ms`)
console.log(`A list of ${DOCUMENTS} documents: ${await time(openList)} ms`)
await server.stop()
rmSync(dataFolder, { recursive: true })
