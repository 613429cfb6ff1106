import { expect, test, vi } from 'vitest'
import type { Caller } from '../caller.ts'
import { Clock } from '../clock.ts'
import { FairQueue } from './FairQueue.ts'
import { ListenStream } from './ListenStream.ts'
import { Records, setRecord } from './records.ts'
import { DocumentStore } from './store.ts'
import type { Send } from './WebChannelSession.ts'

const DATABASE = 'projects/local/databases/(default)'
const ADA = { uid: 'ada', email: 'ada@gym.se', emailVerified: true }

/** Each request is answered before `receive` returns, so the tests needn't wait for the answer. */
const openListen = (store: DocumentStore, caller: Caller | undefined, send: Send) =>
  new ListenStream({ store, work: new FairQueue(Infinity) }, caller, send, fail)

function fail(error: unknown): never {
  throw error
}

interface ListenMessage {
  documentChange?: { document: { name: string } }
  documentRemove?: { document: string }
  documentDelete?: { document: string }
  targetChange?: { targetChangeType: string; resumeToken?: string }
}

/**
 * Listens to the posts of w1. Returns the client's resume token and the ids of the changed posts, with a "-" before
 * those that left the list. "all again" means that the server sends the whole list again.
 */
function listenToPosts(store: DocumentStore, structuredQuery: object, resumeToken?: string) {
  const messages: ListenMessage[] = []
  const stream = openListen(store, ADA, (message) => messages.push(message as ListenMessage))
  const query = {
    parent: `${DATABASE}/documents/workspaces/w1`,
    structuredQuery: { from: [{ collectionId: 'posts' }], ...structuredQuery },
  }
  void stream.receive({ database: DATABASE, addTarget: { targetId: 2, query, resumeToken } })
  stream.close()
  const changes = messages.flatMap(({ documentChange, documentRemove, documentDelete, targetChange }) => {
    const removed = documentRemove?.document ?? documentDelete?.document
    if (targetChange) return targetChange.targetChangeType === 'RESET' ? 'all again' : []
    return `${removed ? '-' : ''}${(removed ?? documentChange?.document.name ?? '').split('/').at(-1)}`
  })
  return { changes, token: messages.at(-1)?.targetChange?.resumeToken }
}

test('a client that resumes gets only the changes that it missed', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  const post = (id: string, status: string, n: number) =>
    records.set(`workspaces/w1/posts/${id}`, { status, n })
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  for (const [n, id] of ['a', 'b', 'c', 'd'].entries()) post(id, 'draft', n)

  const drafts = {
    where: {
      fieldFilter: { field: { fieldPath: 'status' }, op: 'EQUAL', value: { stringValue: 'draft' } },
    },
  }
  const firstTwo = { orderBy: [{ field: { fieldPath: 'n' } }], limit: 2 }
  const all = listenToPosts(store, drafts)
  const two = listenToPosts(store, firstTwo)
  expect(all.changes).toEqual(['a', 'b', 'c', 'd'])
  expect(two.changes).toEqual(['a', 'b'])

  records.set('workspaces/w1/members/eva', { role: 'editor' })
  expect(listenToPosts(store, drafts, all.token).changes).toEqual([])
  expect(listenToPosts(store, firstTwo, two.token).changes).toEqual([])

  post('a', 'published', 0)
  post('b', 'draft', 9)
  post('e', 'draft', 5)
  records.remove('workspaces/w1/posts/c')
  expect(listenToPosts(store, drafts, all.token).changes).toEqual(['-a', 'b', 'e', '-c'])
  expect(listenToPosts(store, firstTwo, two.token).changes).toEqual(['all again', 'a', 'd'])

  const restarted = new DocumentStore(new Clock())
  const members = [setRecord('workspaces/w1', {}), setRecord('workspaces/w1/members/ada', { role: 'owner' })]
  new Records(restarted).commit(members)
  expect(listenToPosts(restarted, drafts, all.token).changes).toEqual(['all again'])
})

test('a client that disconnected during a long list gets all of it again', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  records.commit(Array.from({ length: 1500 }, (_, n) => setRecord(`workspaces/w1/posts/p${n}`, { n })))
  const messages: ListenMessage[] = []
  const stream = openListen(store, ADA, (message) => messages.push(message as ListenMessage))
  const query = {
    parent: `${DATABASE}/documents/workspaces/w1`,
    structuredQuery: { from: [{ collectionId: 'posts' }] },
  }
  void stream.receive({ database: DATABASE, addTarget: { targetId: 2, query } })
  stream.close()
  const [first] = messages.flatMap(({ targetChange }) => targetChange?.resumeToken ?? [])
  // 1500 posts, and "all again" before them.
  expect(listenToPosts(store, {}, first).changes).toHaveLength(1501)
})

test('a list that is sent in portions includes changes made meanwhile', async () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  const post = (id: number, n: number) => setRecord(`workspaces/w1/posts/p${id}`, { n })
  records.commit(Array.from({ length: 3000 }, (_, id) => post(id, id)))
  const clientDocuments = new Map<number, Map<string, unknown>>([1, 2].map((id) => [id, new Map()]))
  const send = (message: unknown) => {
    const { documentChange, documentRemove, documentDelete } = message as {
      documentChange?: { document: { name: string; fields: object }; targetIds: number[] }
    } & Record<
      'documentRemove' | 'documentDelete',
      { document: string; removedTargetIds: number[] } | undefined
    >
    const removed = documentRemove ?? documentDelete
    if (removed) clientDocuments.get(removed.removedTargetIds[0] as number)?.delete(removed.document)
    if (!documentChange) return
    const { document, targetIds } = documentChange
    clientDocuments.get(targetIds[0] as number)?.set(document.name, document.fields)
  }
  const stream = new ListenStream({ store, work: new FairQueue(0.2) }, ADA, send, fail)
  const orderBy = [{ field: { fieldPath: 'n' } }]
  const lists = [{}, { orderBy, limit: 20 }].map((more, index) => {
    const query = {
      parent: `${DATABASE}/documents/workspaces/w1`,
      structuredQuery: { from: [{ collectionId: 'posts' }], ...more },
    }
    return stream.receive({ database: DATABASE, addTarget: { targetId: index + 1, query } })
  })
  for (let round = 0; round < 60; round++) {
    records.commit([post(round, 3000 - round), post(2000 + round, -round)])
    if (round % 3 === 0) records.remove(`workspaces/w1/posts/p${2000 + round}`)
    await new Promise(setImmediate)
  }
  await Promise.all([...lists, stream.receive({})])
  stream.close()

  const stored = Array.from(store.collection('workspaces/w1/posts'), ({ path, fields }) => ({ path, fields }))
  const byFullName = (documents: typeof stored) =>
    new Map(documents.map(({ path, fields }) => [`${DATABASE}/documents/${path}`, fields]))
  expect(clientDocuments.get(1)).toEqual(byFullName(stored))
  stored.sort((a, b) => Number(a.fields.n?.integerValue) - Number(b.fields.n?.integerValue))
  expect(clientDocuments.get(2)).toEqual(byFullName(stored.slice(0, 20)))
})

test('revoked access ends a listener at once, and unrelated commits cause no permission check', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  for (const id of ['w1', 'w2']) records.set(`workspaces/${id}`, {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  const messages: { targetChange?: { targetChangeType: string; targetIds?: number[]; cause?: object } }[] = []
  const stream = openListen(store, ADA, (message) => messages.push(message as (typeof messages)[number]))
  const listRefusals = () =>
    messages.flatMap(({ targetChange: change }) =>
      change?.cause ? [[change.targetIds?.[0], change.cause]] : [],
    )
  const parent = `${DATABASE}/documents/workspaces/w1`
  const structuredQuery = { from: [{ collectionId: 'posts' }] }
  void stream.receive({ database: DATABASE, addTarget: { targetId: 1, query: { parent, structuredQuery } } })
  void stream.receive({ addTarget: { targetId: 2, documents: { documents: [parent] } } })

  const read = vi.spyOn(store, 'get')
  records.set('workspaces/w2/posts/p1', {})
  records.set('workspaces/w1/media/m1', {})
  expect(read).not.toHaveBeenCalledWith('workspaces/w1/members/ada')

  records.remove('workspaces/w1/members/ada')
  const denied = expect.objectContaining({ code: 7 })
  expect(listRefusals()).toEqual([
    [1, denied],
    [2, denied],
  ])
  stream.close()
})

test('a connection has a thousand listen targets at most', () => {
  const store = new DocumentStore(new Clock())
  const messages: unknown[] = []
  const stream = openListen(store, undefined, (message) => messages.push(message))
  const documents = [`${DATABASE}/documents/config/signup`]
  for (let targetId = 1; targetId <= 1001; targetId++) {
    void stream.receive({ database: DATABASE, addTarget: { targetId, documents: { documents } } })
  }
  stream.close()
  expect(JSON.stringify(messages).match(/"cause":{"code":\d+/g)).toEqual(['"cause":{"code":8'])
})
