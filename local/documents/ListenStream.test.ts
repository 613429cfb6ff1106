/*
 * Runs `ListenStream` against a real store in memory and reads the messages that it sends. The
 * first test follows resume tokens through missed changes and a new store. The second follows
 * commits to an open stream, up to the loss of membership. Messages are sent during `receive` or
 * the commit itself, so nothing has to be awaited.
 */
import { expect, test, vi } from 'vitest'
import { Clock } from '../clock.ts'
import { ListenStream } from './ListenStream.ts'
import { Records, setRecord } from './records.ts'
import { DocumentStore } from './store.ts'

const DATABASE = 'projects/local/databases/(default)'
const ADA = { uid: 'ada', email: 'ada@gym.se', emailVerified: true }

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
  const stream = new ListenStream(store, ADA, (message) => messages.push(message as ListenMessage))
  const query = {
    parent: `${DATABASE}/documents/workspaces/w1`,
    structuredQuery: { from: [{ collectionId: 'posts' }], ...structuredQuery },
  }
  // The whole answer is in `messages` when this returns, so the stream can be closed at once.
  // Changes made later reach the client only through its next call with a token.
  stream.receive({ database: DATABASE, addTarget: { targetId: 2, query, resumeToken } })
  stream.close()
  const changes = messages.flatMap(({ documentChange, documentRemove, documentDelete, targetChange }) => {
    // A removed post comes as `documentRemove` if it still exists and as `documentDelete` if not.
    // Both are shown with "-".
    const removed = documentRemove?.document ?? documentDelete?.document
    if (targetChange) return targetChange.targetChangeType === 'RESET' ? 'all again' : []
    return `${removed ? '-' : ''}${(removed ?? documentChange?.document.name ?? '').split('/').at(-1)}`
  })
  // The last message is the snapshot that ends the start of a target, and it carries the newest
  // token.
  return { changes, token: messages.at(-1)?.targetChange?.resumeToken }
}

test('a client that resumes gets only the changes that it missed', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  const post = (id: string, status: string, n: number) =>
    records.set(`workspaces/w1/posts/${id}`, { status, n })
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  // The index becomes `n`, so a to d have 0 to 3 and `firstTwo` selects a and b.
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

  // This commit is newer than both tokens but touches no post, so resuming must send nothing, not
  // even for the limited query.
  records.set('workspaces/w1/members/eva', { role: 'editor' })
  expect(listenToPosts(store, drafts, all.token).changes).toEqual([])
  expect(listenToPosts(store, firstTwo, two.token).changes).toEqual([])

  post('a', 'published', 0)
  post('b', 'draft', 9)
  post('e', 'draft', 5)
  records.remove('workspaces/w1/posts/c')
  // a is no longer a draft and c is gone, so both leave. b is still a draft but has changed, and e
  // is new. d is unchanged and isn't sent.
  expect(listenToPosts(store, drafts, all.token).changes).toEqual(['-a', 'b', 'e', '-c'])
  // This query has no filter, so the published a stays first with 0, and d follows with 3, ahead
  // of e with 5 and b with 9. What moves up into a limited list may not have changed itself, as
  // with d, so the list is sent anew.
  expect(listenToPosts(store, firstTwo, two.token).changes).toEqual(['all again', 'a', 'd'])

  const restarted = new DocumentStore(new Clock())
  const members = [setRecord('workspaces/w1', {}), setRecord('workspaces/w1/members/ada', { role: 'owner' })]
  new Records(restarted).commit(members)
  // The token names the run of the first store, so the new store can't tell what was missed. It
  // has no posts, so only the reset is seen.
  expect(listenToPosts(restarted, drafts, all.token).changes).toEqual(['all again'])
})

test('revoked access ends a listener at once, and unrelated commits cause no permission check', () => {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  for (const id of ['w1', 'w2']) records.set(`workspaces/${id}`, {})
  records.set('workspaces/w1/members/ada', { role: 'owner' })
  const messages: { targetChange?: { targetChangeType: string; targetIds?: number[]; cause?: object } }[] = []
  const stream = new ListenStream(store, ADA, (message) =>
    messages.push(message as (typeof messages)[number]),
  )
  // Lists the target id and cause of each target that the server ended with an error.
  const listRefusals = () =>
    messages.flatMap(({ targetChange: change }) =>
      change?.cause ? [[change.targetIds?.[0], change.cause]] : [],
    )
  const parent = `${DATABASE}/documents/workspaces/w1`
  const structuredQuery = { from: [{ collectionId: 'posts' }] }
  // One target is a query and the other names a document, as the two get their permission check in
  // different ways. Both depend on the same membership.
  stream.receive({ database: DATABASE, addTarget: { targetId: 1, query: { parent, structuredQuery } } })
  stream.receive({ addTarget: { targetId: 2, documents: { documents: [parent] } } })

  // The spy starts after both targets have begun, so it sees only the reads that later commits
  // cause.
  const read = vi.spyOn(store, 'get')
  // Neither another workspace's posts nor another collection of w1 is watched by these targets.
  records.set('workspaces/w2/posts/p1', {})
  records.set('workspaces/w1/media/m1', {})
  expect(read).not.toHaveBeenCalledWith('workspaces/w1/members/ada')

  records.remove('workspaces/w1/members/ada')
  // 7 is the code that `ListenStream` sends for `PERMISSION_DENIED`.
  const denied = expect.objectContaining({ code: 7 })
  // Removing the membership is the only change here, so the refusals come from watching its path
  // and not from a change to the data.
  expect(listRefusals()).toEqual([
    [1, denied],
    [2, denied],
  ])
  stream.close()
})
