import { expect, test, vi } from 'vitest'
import {
  deleteFailedPost,
  moveFailedTargetsToDraft,
  readStatusAfterPublishing,
  waitUntilPublished,
} from './posts.ts'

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
  ['cut off, but is still running', ENDED, 'draft', { status: 'publishing' }, 'fine'],
  ['cut off after everything was published', ENDED, 'failed', { status: 'published' }, 'fine'],
  ['cut off after some channels failed', ENDED, 'draft', { status: 'partial' }, 'fine'],
  ['too long for the client', TOO_LATE, 'draft', { status: 'publishing' }, 'fine'],
  ['cut off before it started', ENDED, 'draft', { status: 'draft' }, ENDED],
  ['cut off before the retry started', ENDED, 'failed', { status: 'failed' }, ENDED],
  ['cut off, and whose post is deleted', ENDED, 'draft', null, ENDED],
  ['refused', REFUSED, 'draft', { status: 'published' }, REFUSED],
] as const)('a publishing run that was %s', async (_, failure, before, post, outcome) => {
  readFromServer.mockResolvedValue(post)
  const ended = waitUntilPublished(Promise.reject(failure), { wsId: 'w1', postId: 'p1' }, before)
  expect(await ended.then(() => 'fine').catch((error) => error)).toBe(outcome)
})

test('a lost answer is a failure if the post cannot be read', async () => {
  readFromServer.mockRejectedValue(new Error('Offline'))
  const run = waitUntilPublished(Promise.reject(ENDED), { wsId: 'w1', postId: 'p1' })
  await expect(run).rejects.toBe(ENDED)
})

test("a post's outcome is read from the server, not from a cached list", async () => {
  const address = { wsId: 'w1', postId: 'p1' }
  readFromServer.mockResolvedValueOnce({ status: 'failed' }).mockRejectedValueOnce(new Error('Offline'))
  expect([await readStatusAfterPublishing(address), await readStatusAfterPublishing(address)]).toEqual([
    'failed',
    'publishing',
  ])
})

test('a lost answer is no failure if the failed post was deleted or moved to a draft', async () => {
  const address = { wsId: 'w1', postId: 'p1' }
  const stored: Record<string, unknown> = { p1: { status: 'partial' } }
  readFromServer.mockImplementation(async ({ id }) => stored[id] ?? null)
  operation.mockRejectedValue(ENDED)
  await expect(moveFailedTargetsToDraft(address)).rejects.toBe(ENDED)
  await expect(deleteFailedPost(address)).rejects.toBe(ENDED)

  stored.new = { status: 'draft' }
  expect(await moveFailedTargetsToDraft(address)).toBe('new')
  expect(operation).toHaveBeenLastCalledWith({ ...address, action: 'rest', attemptId: 'new' })
  delete stored.p1
  await deleteFailedPost(address)
})

test('the id of the new draft is the one that the server returns', async () => {
  operation.mockResolvedValueOnce({ postId: 'elsewhere' }).mockResolvedValueOnce(undefined)
  const address = { wsId: 'w1', postId: 'p1' }
  expect([await moveFailedTargetsToDraft(address), await moveFailedTargetsToDraft(address)]).toEqual([
    'elsewhere',
    'new',
  ])
})
