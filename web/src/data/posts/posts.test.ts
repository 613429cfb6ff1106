import { expect, test, vi } from 'vitest'
import { deleteFailedPost, moveRestToDraft, outcomeOf, untilPublished } from './posts.ts'

const { readFromServer, operation } = vi.hoisted(() => ({ readFromServer: vi.fn(), operation: vi.fn() }))
vi.mock('../../services/database.ts')
vi.mock('../../services/firebase.ts', () => ({ auth: {} }))
vi.mock('../../services/changeDocument.ts', () => ({ readerOf: () => null, readFromServer }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => operation }))
vi.mock('firebase/firestore', async (original) => ({
  ...(await original<typeof import('firebase/firestore')>()),
  collection: () => 'posts',
  doc: (_posts: string, id = 'new') => ({ id }),
}))

const ENDED = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })
const TOO_LATE = Object.assign(new Error('deadline-exceeded'), { code: 'functions/deadline-exceeded' })
const REFUSED = Object.assign(new Error('Post not found. [404]'), { code: 'functions/not-found' })

test.each([
  ['ended, while it goes on', ENDED, 'draft', { status: 'publishing' }, 'fine'],
  ['ended, when all was out', ENDED, 'failed', { status: 'published' }, 'fine'],
  ['ended, after some channels failed', ENDED, 'draft', { status: 'partial' }, 'fine'],
  ['too long for the client', TOO_LATE, 'draft', { status: 'publishing' }, 'fine'],
  ['ended before it began', ENDED, 'draft', { status: 'draft' }, ENDED],
  ['ended before it was tried again', ENDED, 'failed', { status: 'failed' }, ENDED],
  ['ended, and the post is deleted', ENDED, 'draft', null, ENDED],
  ['refused', REFUSED, 'draft', { status: 'published' }, REFUSED],
] as const)('a run that was %s', async (_, failure, before, post, outcome) => {
  readFromServer.mockResolvedValue(post)
  const ended = untilPublished(Promise.reject(failure), { wsId: 'w1', postId: 'p1' }, before)
  expect(await ended.then(() => 'fine').catch((error) => error)).toBe(outcome)
})

test('nobody takes a run for done that the server can not be asked about', async () => {
  readFromServer.mockRejectedValue(new Error('Offline'))
  const run = untilPublished(Promise.reject(ENDED), { wsId: 'w1', postId: 'p1' })
  await expect(run).rejects.toBe(ENDED)
})

test('what has become of a post is asked of the server, however late its lists are', async () => {
  const address = { wsId: 'w1', postId: 'p1' }
  readFromServer.mockResolvedValueOnce({ status: 'failed' }).mockRejectedValueOnce(new Error('Offline'))
  expect([await outcomeOf(address), await outcomeOf(address)]).toEqual(['failed', 'publishing'])
})

test('a failed post that was dealt with is no failure when the answer is lost', async () => {
  const address = { wsId: 'w1', postId: 'p1' }
  const stored: Record<string, unknown> = { p1: { status: 'partial' } }
  readFromServer.mockImplementation(async ({ id }) => stored[id] ?? null)
  operation.mockRejectedValue(ENDED)
  await expect(moveRestToDraft(address)).rejects.toBe(ENDED)
  await expect(deleteFailedPost(address)).rejects.toBe(ENDED)

  stored.new = { status: 'draft' }
  expect(await moveRestToDraft(address)).toBe('new')
  expect(operation).toHaveBeenLastCalledWith({ ...address, action: 'rest', attemptId: 'new' })
  delete stored.p1
  await deleteFailedPost(address)
})

test('the draft of the rest lies where the server says', async () => {
  operation.mockResolvedValueOnce({ postId: 'elsewhere' }).mockResolvedValueOnce(undefined)
  const address = { wsId: 'w1', postId: 'p1' }
  expect([await moveRestToDraft(address), await moveRestToDraft(address)]).toEqual(['elsewhere', 'new'])
})
