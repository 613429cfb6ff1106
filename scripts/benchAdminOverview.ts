// Measures the response time of the operator's overview, and how long other requests wait meanwhile: npm run bench
import { setTimeout } from 'node:timers/promises'
import { setRecord } from '../local/documents/records.ts'
import { addConversations } from '../local/testConversations.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { startServices } from '../local/testServer.ts'
import { newTarget } from '../shared/posts/post.ts'

const WORKSPACES = 300
const CONTACTS = 10_000
const POSTS = 5000
const ROUNDS = 5

const server = await startServices()
const operator = addPerson(server, 'olle@brindlemark.com')
server.records.set(`platformAdmins/${operator.uid}`, {})
const target = { ...newTarget({ platform: 'x' }), status: 'published' as const }
for (let n = 0; n < WORKSPACES; n++) {
  const owner = addPerson(server, `saga${n}@salong.se`)
  const workspace = `workspaces/w${n}`
  addWorkspace(server, `w${n}`, { owner }, { ownerUid: owner.uid })
  // The first workspace is the big one, with 5000 posts. The other 299 have 30 each, so there are
  // 13,970 in all. Every fiftieth post has failed, beginning with `p0`: 100 in the first workspace
  // and one in each other.
  const posts = Array.from({ length: n === 0 ? POSTS : 30 }, (_, post) =>
    setRecord(`${workspace}/posts/p${post}`, {
      baseText: 'Nya tider på salongen',
      targets: { c1: target },
      status: post % 50 === 0 ? 'failed' : 'published',
      updatedAt: new Date(),
    }),
  )
  const channels = ['instagram', 'x'].map((platform) =>
    setRecord(`${workspace}/channels/${platform}`, { platform, name: 'Saga', status: 'active' }),
  )
  server.records.commit([...posts, ...channels])
}
addConversations(server, 'w0', { conversations: 0, emailOnly: CONTACTS })

/**
 * Sends one small request after another until `work` has settled, and returns the longest time in
 * milliseconds that one took. The loop looks at `isDone` only between requests, so at least one is
 * always measured.
 */
async function measureLongestWait(work: Promise<unknown>): Promise<number> {
  let isDone = false
  work.finally(() => {
    isDone = true
  })
  let longest = 0
  while (!isDone) {
    const started = performance.now()
    // The body is read too, so the time covers the whole response.
    await fetch(`${server.origin}/local/keys`).then((response) => response.arrayBuffer())
    longest = Math.max(longest, performance.now() - started)
    // This pause is outside the measured time.
    await setTimeout(1)
  }
  return longest
}

const times: string[] = []
let wait = 0
for (let round = 0; round < ROUNDS; round++) {
  const started = performance.now()
  // Not awaited here, because the other requests have to run while the overview is being made.
  const overview = server.call('adminOverview', {}, operator).then(({ error }) => {
    // Nobody catches this error, so Node ends the script instead of printing the time of a failed
    // call.
    if (error) throw new Error(JSON.stringify(error))
    times.push(`${Math.round(performance.now() - started)} ms`)
  })
  // This returns only after the overview has settled, so rounds never overlap.
  wait = Math.max(wait, await measureLongestWait(overview))
}
console.log(
  `The operator's overview of ${WORKSPACES} workspaces takes ${times.join(', ')}; nobody else waits longer than ${Math.round(wait)} ms`,
)
await server.stop()
