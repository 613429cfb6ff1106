/*
 * Drives ListenStream without a network: records go into a store, and a callback collects the
 * messages that the stream sends. The tests cover resuming with a token, losing the right to read,
 * and the limit on targets. Answers are expected as soon as a call returns, so nothing here waits.
 */
import { expect, test, vi } from 'vitest'
import { Clock } from '../clock.ts'
import { ListenStream } from './listen.ts'
import { Records, setRecord } from './records.ts'
import { DocumentStore } from './store.ts'

const DATABASE = 'projects/local/databases/(default)'
const ADA = { uid: 'ada', email: 'ada@gym.se', emailVerified: true }

interface Answer {
  documentChange?: { document: { name: string } }
  documentRemove?: { document: string }
  documentDelete?: { document: string }
  targetChange?: { targetChangeType: string; resumeToken?: string }
}

/** What a client hears that asks for the posts of w1, and its token for the next time. */
function ask(store: DocumentStore, structuredQuery: object, resumeToken?: string) {
  const answers: Answer[] = []
  const stream = new ListenStream(store, ADA, (message) => answers.push(message as Answer))
  const query = {
    parent: `${DATABASE}/documents/workspaces/w1`,
    structuredQuery: { from: [{ collectionId: 'posts' }], ...structuredQuery },
  }
  stream.receive({ database: DATABASE, addTarget: { targetId: 2, query, resumeToken } })
  // Each call is a short visit. What changes afterwards can reach the client only through its
  // token on the next one.
  stream.close()
  // Shortens the messages to the last part of the document's name, with a minus if it was removed
  // or deleted. A reset becomes "all again", and other target changes vanish because flatMap drops
  // empty lists.
  const heard = answers.flatMap(({ documentChange, documentRemove, documentDelete, targetChange }) => {
    const gone = documentRemove?.document ?? documentDelete?.document
    if (targetChange) return targetChange.targetChangeType === 'RESET' ? 'all again' : []
    return `${gone ? '-' : ''}${(gone ?? documentChange?.document.name ?? '').split('/').at(-1)}`
  })
  // The token comes from the last message, so it stands for everything heard in this visit.
  return { heard, token: answers.at(-1)?.targetChange?.resumeToken }
}

test('a client that comes back hears only what it has missed', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  const post = (id: string, status: string, n: number) =>
    records.set(`workspaces/w1/posts/${id}`, { status, n })
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  // The index serves as n: a has 0, b 1, c 2 and d 3.
  for (const [n, id] of ['a', 'b', 'c', 'd'].entries()) post(id, 'draft', n)

  const drafts = {
    where: {
      fieldFilter: { field: { fieldPath: 'status' }, op: 'EQUAL', value: { stringValue: 'draft' } },
    },
  }
  const firstTwo = { orderBy: [{ field: { fieldPath: 'n' } }], limit: 2 }
  const all = ask(store, drafts)
  const two = ask(store, firstTwo)
  expect(all.heard).toEqual(['a', 'b', 'c', 'd'])
  expect(two.heard).toEqual(['a', 'b'])

  // This commit touches no post, so both tokens have to yield silence rather than a repeated list.
  records.set('workspaces/w1/members/eva', { role: 'editor' })
  expect(ask(store, drafts, all.token).heard).toEqual([])
  expect(ask(store, firstTwo, two.token).heard).toEqual([])

  post('a', 'published', 0)
  post('b', 'draft', 9)
  post('e', 'draft', 5)
  records.remove('workspaces/w1/posts/c')
  // Post a no longer matches the filter and c is gone, while b still matches with its new n and e
  // is new. The unchanged d isn't sent.
  expect(ask(store, drafts, all.token).heard).toEqual(['-a', 'b', 'e', '-c'])
  // This query has no filter on the status. By n the posts are now a 0, d 3, e 5 and b 9, so d
  // moves up into the first two, and the limited list is sent afresh.
  expect(ask(store, firstTwo, two.token).heard).toEqual(['all again', 'a', 'd'])

  // The new store has the membership but no posts, and it didn't issue the token. The client has
  // to be told to forget its list, though nothing follows.
  const restarted = new DocumentStore(new Clock())
  const members = [setRecord('workspaces/w1', {}), setRecord('workspaces/w1/members/ada', { role: 'owner' })]
  new Records(restarted).commit(members)
  expect(ask(restarted, drafts, all.token).heard).toEqual(['all again'])
})

test('a client that left in the middle of a long list gets all of it', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  records.commit(Array.from({ length: 1500 }, (_, n) => setRecord(`workspaces/w1/posts/p${n}`, { n })))
  const answers: Answer[] = []
  const stream = new ListenStream(store, ADA, (message) => answers.push(message as Answer))
  const query = {
    parent: `${DATABASE}/documents/workspaces/w1`,
    structuredQuery: { from: [{ collectionId: 'posts' }] },
  }
  stream.receive({ database: DATABASE, addTarget: { targetId: 2, query } })
  stream.close()
  // Takes the earliest token of the visit, not the last as ask does, to act as a client that left
  // before the list was complete.
  const [first] = answers.flatMap(({ targetChange }) => targetChange?.resumeToken ?? [])
  // One reset and 1500 posts.
  expect(ask(store, {}, first).heard).toHaveLength(1501)
})

test('rights end at once, and a commit elsewhere asks nobody', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  for (const id of ['w1', 'w2']) records.set(`workspaces/${id}`, {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  const answers: { targetChange?: { targetChangeType: string; targetIds?: number[]; cause?: object } }[] = []
  const stream = new ListenStream(store, ADA, (message) => answers.push(message as (typeof answers)[number]))
  // Reduces the messages to pairs of a target's id and the cause for which it ended.
  const refused = () =>
    answers.flatMap(({ targetChange: change }) =>
      change?.cause ? [[change.targetIds?.[0], change.cause]] : [],
    )
  const parent = `${DATABASE}/documents/workspaces/w1`
  const structuredQuery = { from: [{ collectionId: 'posts' }] }
  stream.receive({ database: DATABASE, addTarget: { targetId: 1, query: { parent, structuredQuery } } })
  // The second target follows a single document instead of a query, so that both kinds are
  // checked.
  stream.receive({ addTarget: { targetId: 2, documents: { documents: [parent] } } })

  // Spying starts after the targets are set up, as their own check of the membership may read it.
  const read = vi.spyOn(store, 'get')
  records.set('workspaces/w2/posts/p1', {})
  records.set('workspaces/w1/media/m1', {})
  // One commit was in another workspace and one in a collection that no target follows, so neither
  // may lead to a new check of Ada's rights.
  expect(read).not.toHaveBeenCalledWith('workspaces/w1/members/ada')

  records.remove('workspaces/w1/members/ada')
  const denied = expect.objectContaining({ code: 7 })
  expect(refused()).toEqual([
    [1, denied],
    [2, denied],
  ])
  stream.close()
})

test('a connection follows a thousand things at most', () => {
  const store = new DocumentStore(new Clock())
  const answers: unknown[] = []
  const stream = new ListenStream(store, undefined, (message) => answers.push(message))
  const documents = [`${DATABASE}/documents/config/signup`]
  // Goes one past the limit, all for the same document, which shows that targets are counted and
  // not documents.
  for (let targetId = 1; targetId <= 1001; targetId++) {
    stream.receive({ database: DATABASE, addTarget: { targetId, documents: { documents } } })
  }
  stream.close()
  // A single match means that the first thousand were accepted. It also shows that this document
  // can be followed without signing in, or there would be more causes.
  expect(JSON.stringify(answers).match(/"cause":{"code":\d+/g)).toEqual(['"cause":{"code":8'])
})
