// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { createLink } from './flowActions.ts'
import type { StoredFlow } from './flows.ts'
import { saveFlow } from './saveFlow.ts'

/** What has reached the database, in order. */
const writes = vi.hoisted(() => [] as [kind: string, id: string, fields?: Record<string, unknown>][])
const refused = vi.hoisted(() => new Set<string>())
/** What the device knows, by id. */
const known = vi.hoisted(() => new Map<string, object>())

vi.mock('../../services/database.ts', () => ({ db: {} }))
vi.mock('../../services/useLiveQuery.ts', () => ({}))
vi.mock('./flowActions.ts', () => ({ createLink: vi.fn() }))
vi.mock('firebase/firestore', () => {
  const write =
    (kind: string) =>
    async ({ id }: { id: string }, fields?: Record<string, unknown>) => {
      if (refused.has(kind)) throw new Error(`${kind} refused`)
      writes.push([kind, id, fields])
    }
  return {
    collection: () => 'flows',
    doc: (_: unknown, id = 'another') => ({ id }),
    getDocFromCache: async ({ id }: { id: string }) => ({
      exists: () => known.has(id),
      data: () => known.get(id),
    }),
    waitForPendingWrites: async () => {},
    serverTimestamp: () => 'now',
    deleteField: () => 'deleted',
    setDoc: write('create'),
    updateDoc: write('update'),
    deleteDoc: write('delete'),
  }
})

beforeEach(() => {
  writes.length = 0
  refused.clear()
  known.clear()
  vi.mocked(createLink)
    .mockReset()
    .mockImplementation(async ({ stepIndex }) => ({ code: `code${stepIndex}` }))
})

const linkTo = (url: string, code?: string) => ({ type: 'message', text: 'Här: {link}', link: { url, code } })
const opening = { type: 'message', text: 'Hej' }
const twoLinks = [opening, linkTo('https://a.se'), linkTo('https://b.se')]
const flowOf = (fields: object) =>
  normalizeFlow({ name: 'Priser', stats: { entries: 7 }, boundPosts: {}, ...fields }) as StoredFlow

test('a new automation without links is written once', async () => {
  expect(await saveFlow('w1', flowOf({ steps: [opening] }), 'saga', 'new')).toMatchObject({ id: 'new' })
  expect(writes).toEqual([['create', 'new', expect.objectContaining({ enabled: true, createdBy: 'saga' })]])
  expect(writes[0]?.[2]).not.toHaveProperty('stats')
  expect(createLink).not.toHaveBeenCalled()
})

test('a new automation is off until its links have their codes', async () => {
  await saveFlow('w1', flowOf({ steps: twoLinks }), 'saga', 'new')
  expect(writes).toMatchObject([
    ['create', 'new', { enabled: false }],
    [
      'update',
      'new',
      { enabled: true, steps: [{}, { link: { code: 'code1' } }, { link: { code: 'code2' } }] },
    ],
  ])
})

test.each(['the second link', 'the last write'])('nothing stays behind when %s fails', async (what) => {
  if (what === 'the last write') refused.add('update')
  else
    vi.mocked(createLink)
      .mockResolvedValueOnce({ code: 'a' })
      .mockRejectedValueOnce(new Error('link refused'))
  const saving = saveFlow('w1', flowOf({ steps: twoLinks }), 'saga', 'new').then(({ written }) => written)
  await expect(saving).rejects.toThrow('refused')
  expect(writes.map(([kind]) => kind)).toEqual(['create', 'delete'])
})

test.each([
  ['goes on with what was cut off', 'new', { enabled: false, steps: twoLinks }],
  ['leaves alone what somebody has switched on since', 'another', { enabled: true, steps: twoLinks }],
  ['leaves alone what somebody has finished since', 'another', { enabled: false, steps: [opening] }],
])('saving a new automation again %s', async (_, id, stored) => {
  known.set('new', { name: 'Priser', ...stored })
  expect(await saveFlow('w1', flowOf({ steps: twoLinks }), 'saga', 'new')).toMatchObject({ id })
})

test('a stored automation keeps what the form does not mean, and stays on or off', async () => {
  const existing = flowOf({ id: 'f1', trigger: { type: 'ref_link', refCode: 'skylt' } })
  await saveFlow('w1', flowOf({ steps: [linkTo('https://a.se', 'old')] }), 'saga', existing)
  expect(writes).toEqual([['update', 'f1', expect.objectContaining({ channelIds: 'deleted' })]])
  expect(writes[0]?.[2]).toMatchObject({ 'trigger.type': 'dm_keyword', 'trigger.refCode': 'deleted' })
  for (const field of ['trigger', 'id', 'enabled', 'stats', 'boundPosts', 'createdAt', 'createdBy']) {
    expect(writes[0]?.[2]).not.toHaveProperty(field)
  }
  expect(createLink).not.toHaveBeenCalled()

  writes.length = 0
  vi.mocked(createLink).mockRejectedValue(new Error('link refused'))
  await expect(saveFlow('w1', flowOf({ steps: twoLinks }), 'saga', existing)).rejects.toThrow('refused')
  expect(writes).toEqual([])
})

test.each([
  ['begins anew until it has found one', 'next', { postIds: 'next', armedAt: 'then' }, {}, 'now'],
  [
    'keeps the one that it has found',
    'next',
    { postIds: 'next', armedAt: 'then' },
    { a: { postId: 'p' } },
    'then',
  ],
  ['begins when it is chosen', 'next', { postIds: 'any' }, { a: { postId: 'p' } }, 'now'],
  ['ends with another choice', 'any', { postIds: 'next', armedAt: 'then' }, {}, null],
])('waiting for the next post %s', async (_, postIds, before, resolvedPosts, armedAt) => {
  const ofComments = (trigger: object) => ({ trigger: { type: 'comment_keyword', ...trigger } })
  const existing = flowOf({ ...ofComments(before), id: 'f1', resolvedPosts })
  await saveFlow('w1', flowOf(ofComments({ postIds })), 'saga', existing)
  expect(writes[0]?.[2]).toMatchObject({ 'trigger.armedAt': armedAt })
})
