import { expect, test, vi } from 'vitest'
import { untilPublished } from './posts.ts'

const readFromServer = vi.hoisted(() => vi.fn())
vi.mock('../../services/database.ts', () => ({ db: {} }))
vi.mock('../../services/firebase.ts', () => ({ auth: {} }))
vi.mock('../../services/changeDocument.ts', () => ({ readerOf: () => null, readFromServer }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => vi.fn() }))
vi.mock('firebase/firestore', async (original) => ({
  ...(await original<typeof import('firebase/firestore')>()),
  collection: () => 'posts',
  doc: () => 'post',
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
