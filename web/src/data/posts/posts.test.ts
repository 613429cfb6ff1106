import { expect, test, vi } from 'vitest'
import {
  deleteFailedPost,
  moveFailedTargetsToDraft,
  readStatusAfterPublishing,
  waitForPublishAttempt,
} from './posts.ts'

const { readFromServer, operation } = vi.hoisted(() => ({ readFromServer: vi.fn(), operation: vi.fn() }))
vi.mock('../../services/database.ts')
vi.mock('../../services/firebase.ts', () => ({ auth: {} }))
vi.mock('../../services/changeDocument.ts', () => ({ createReader: () => null, readFromServer }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => operation }))
vi.mock('firebase/firestore', async (original) => ({
  ...(await original<typeof import('firebase/firestore')>()),
  collection: () => 'posts',
  doc: (_posts: string, id = 'new') => ({ id }),
}))

const NO_RESPONSE = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })
const TIMED_OUT = Object.assign(new Error('deadline-exceeded'), { code: 'functions/deadline-exceeded' })
const REFUSED = Object.assign(new Error('Post not found. [404]'), { code: 'functions/not-found' })

test.each([
  ['cut off, but is still running', NO_RESPONSE, 'draft', { status: 'publishing' }, 'fine'],
  ['cut off after everything was published', NO_RESPONSE, 'failed', { status: 'published' }, 'fine'],
  ['cut off after some channels failed', NO_RESPONSE, 'draft', { status: 'partial' }, 'fine'],
  ['too long for the client', TIMED_OUT, 'draft', { status: 'publishing' }, 'fine'],
  ['cut off before it started', NO_RESPONSE, 'draft', { status: 'draft' }, NO_RESPONSE],
  ['cut off before the retry started', NO_RESPONSE, 'failed', { status: 'failed' }, NO_RESPONSE],
  ['cut off, and whose post is deleted', NO_RESPONSE, 'draft', null, NO_RESPONSE],
  ['refused', REFUSED, 'draft', { status: 'published' }, REFUSED],
] as const)('a publishing run that was %s', async (_, failure, before, post, outcome) => {
  readFromServer.mockResolvedValue(post)
  const ended = waitForPublishAttempt(Promise.reject(failure), { wsId: 'w1', postId: 'p1' }, before)
  expect(await ended.then(() => 'fine').catch((error) => error)).toBe(outcome)
})

test('a lost answer is a failure if the post cannot be read', async () => {
  readFromServer.mockRejectedValue(new Error('Offline'))
  const run = waitForPublishAttempt(Promise.reject(NO_RESPONSE), { wsId: 'w1', postId: 'p1' })
  await expect(run).rejects.toBe(NO_RESPONSE)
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
  operation.mockRejectedValue(NO_RESPONSE)
  await expect(moveFailedTargetsToDraft(address)).rejects.toBe(NO_RESPONSE)
  await expect(deleteFailedPost(address)).rejects.toBe(NO_RESPONSE)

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
