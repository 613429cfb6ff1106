// Measures how long an e-mail to 10,000 people takes, and how long other requests wait meanwhile: npm run bench
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { Worker } from 'node:worker_threads'
import { sendingStatePath } from '../local/backend/mail/sending/sendingState.ts'
import { setRecord } from '../local/documents/records.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { startServices } from '../local/testServer.ts'

const PEOPLE = 10_000

const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-bench-'))
const server = await startServices({ dataFolder })
const owner = addPerson(server, 'ada@kaffekvarnen.se')
const WORKSPACE = 'workspaces/w1'
addWorkspace(server, 'w1', { owner })
server.records.set(sendingStatePath(WORKSPACE), { hasSent: true })
const sender = { companyName: 'Kaffekvarnen', postalAddress: 'Umeå', fromName: 'Ada', handle: 'kvarnen' }
server.records.set(`${WORKSPACE}/mailSettings/sender`, { ...sender, replyTo: owner.email, status: 'active' })
// Every guest gets a different address, gast0 to gast9999, and a confirmed consent, and one commit
// stores them all.
server.records.commit(
  Array.from({ length: PEOPLE }, (_, n) =>
    setRecord(`${WORKSPACE}/conversations/g${n}`, {
      email: `gast${n}@example.se`,
      emailConsent: { status: 'confirmed' },
      fields: { first_name: `Gäst ${n}` },
    }),
  ),
)
/**
 * The repeated sentence has 24 characters, so each paragraph holds 1,440 of them beside the name,
 * and the 20 blocks together nearly 29,000.
 */
const paragraph = [
  { t: 'Hej ' },
  { tag: 'first_name', fb: 'du' },
  { t: '! Nybakat varje morgon. '.repeat(60) },
]
const blocks = Array.from({ length: 20 }, (_, n) => ({
  id: `t${n}`,
  type: 'text',
  paras: [{ runs: paragraph }],
}))
const content = { subject: 'Bullar', preheader: 'Varma', blocks }
server.records.set(`${WORKSPACE}/campaigns/c1`, { kind: 'campaign', status: 'draft', content })

/**
 * Asks from a thread of its own, so that work on the main thread can't hold up the clock. Requests
 * follow one another without a pause, and only finished ones count towards the longest.
 */
const waitMonitor = new Worker(
  `const { parentPort } = require('node:worker_threads')
  let longest = 0
  parentPort.on('message', () => parentPort.postMessage(longest))
  ;(async () => {
    for (;;) {
      const begun = performance.now()
      await (await fetch('${server.origin}/local/keys')).arrayBuffer()
      longest = Math.max(longest, performance.now() - begun)
    }
  })()`,
  { eval: true },
)
// Lets the worker start and send requests before the e-mail goes out. Their times count towards
// the longest wait too.
await setTimeout(500)

const begun = performance.now()
const answer = await server.call(
  'scheduleCampaign',
  { wsId: 'w1', campaignId: 'c1', when: 'now', segmentId: null },
  owner,
)
if (answer.error) throw new Error(JSON.stringify(answer.error))
// Each pause hands the event loop back to other work in this process. Looking every 20 ms can add
// about that much to the measured time.
while (server.records.get(`${WORKSPACE}/campaigns/c1`)?.status !== 'sent') await setTimeout(20)
const seconds = (performance.now() - begun) / 1000
const longest = await new Promise((resolve) => {
  waitMonitor.once('message', resolve)
  waitMonitor.postMessage('tell')
})
// The worker's loop has no end, so it has to stop before the server does; otherwise its next
// request would fail.
await waitMonitor.terminate()
const mails = server.records.list(`${WORKSPACE}/campaigns/c1/mails`).length
console.log(
  `${mails} e-mails go out in ${seconds.toFixed(1)} s; no other request waits longer than ${Math.round(Number(longest))} ms.`,
)
await server.stop()
rmSync(dataFolder, { recursive: true })
