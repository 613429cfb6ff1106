// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { createLink } from './flowActions.ts'
import { saveFlow } from './saveFlow.ts'

type Fields = Record<string, unknown>

/**
 * Plays the part of the database, with fields by document id. Vitest moves `vi.mock` to the top of
 * the file, so the map that the factory uses is created by `vi.hoisted`, which runs that early
 * too.
 */
const stored = vi.hoisted(() => new Map<string, Record<string, unknown>>())

vi.mock('../../services/database.ts')
vi.mock('../../services/useLiveList.ts', () => ({}))
vi.mock('./flowActions.ts', () => ({ createLink: vi.fn() }))
// A reference made without an id gets the id 'new'. The texts 'now' and 'deleted' take the place
// of Firestore's special values, so that the tests can compare them.
vi.mock('firebase/firestore', () => ({
  collection: () => 'flows',
  doc: (_: unknown, id = 'new') => ({ id }),
  serverTimestamp: () => 'now',
  deleteField: () => 'deleted',
  setDoc: async ({ id }: { id: string }, fields: Fields) => void stored.set(id, fields),
  updateDoc: async ({ id }: { id: string }, fields: Fields) =>
    void stored.set(id, { ...stored.get(id), ...fields }),
  deleteDoc: async ({ id }: { id: string }) => void stored.delete(id),
}))

// `mockReset` also drops answers queued with `Once` that a failed test has left. The default code
// contains the step's index, which shows that each code ends up in its own step.
beforeEach(() => {
  stored.clear()
  vi.mocked(createLink)
    .mockReset()
    .mockImplementation(async ({ stepIndex }) => ({ code: `code${stepIndex}` }))
})

const linkTo = (url: string, code?: string) => ({ type: 'message', text: 'Här: {link}', link: { url, code } })
const opening = { type: 'message', text: 'Hej' }
const flowOf = (fields: object) => normalizeFlow({ name: 'Priser', ...fields })
/**
 * Stores the raw fields and returns the normalized auto-reply, as the editor would have loaded it.
 * A test can then change the stored document without changing the loaded one.
 */
const storedFlow = (fields: object) => {
  stored.set('f1', { ...fields })
  return { ...flowOf(fields), id: 'f1' }
}

test('a new auto-reply is off until its links have codes, and is deleted if these cannot be created', async () => {
  // Without links there is nothing to wait for, so the auto-reply is on from its first write.
  expect(await saveFlow('w1', flowOf({ steps: [opening] }), 'saga')).toBe('new')
  expect(stored.get('new')).toMatchObject({ enabled: true, createdBy: 'saga', createdAt: 'now' })

  const flow = flowOf({ steps: [opening, linkTo('https://a.se'), linkTo('https://b.se')] })
  // The first link gets its code. The second request looks at the stored document while the save
  // is still under way, and then fails.
  vi.mocked(createLink)
    .mockResolvedValueOnce({ code: 'a' })
    .mockImplementationOnce(async () => {
      expect(stored.get('new')).toMatchObject({ enabled: false })
      throw new Error('link refused')
    })
  await expect(saveFlow('w1', flow, 'saga')).rejects.toThrow('refused')
  // saveFlow does not wait for the deletion, but the mocked `deleteDoc` removes the entry as soon
  // as it is called.
  expect(stored.size).toBe(0)

  await saveFlow('w1', flow, 'saga')
  const steps = [{}, { link: { code: 'code1' } }, { link: { code: 'code2' } }]
  expect(stored.get('new')).toMatchObject({ enabled: true, steps })
})

test('saving an existing auto-reply keeps it paused, and changes nothing without a code for each link', async () => {
  const existing = storedFlow({ enabled: true, stats: { entries: 7 } })
  // After the editor loaded the auto-reply, a colleague paused it and its count rose from 7 to 8.
  // The save must overwrite neither.
  stored.set('f1', { enabled: false, stats: { entries: 8 } })
  // The first link already has the code 'a', so only the step with index 1 asks for one.
  const flow = flowOf({ name: 'Nya priser', steps: [linkTo('https://a.se', 'a'), linkTo('https://b.se')] })
  vi.mocked(createLink).mockRejectedValueOnce(new Error('link refused'))
  await expect(saveFlow('w1', flow, 'saga', existing)).rejects.toThrow('refused')
  expect(stored.get('f1')).toEqual({ enabled: false, stats: { entries: 8 } })

  await saveFlow('w1', flow, 'saga', existing)
  expect(stored.get('f1')).toMatchObject({
    name: 'Nya priser',
    enabled: false,
    stats: { entries: 8 },
    channelIds: 'deleted',
    steps: [{ link: { code: 'a' } }, { link: { code: 'code1' } }],
  })
})

// Columns: the new choice of posts, the stored trigger, the posts found so far, and the expected
// time. 'then' is the stored time and 'now' a new one. Posts found under another choice than
// 'next' do not count.
test.each([
  ['starts again until a post has been found', 'next', { postIds: 'next', armedAt: 'then' }, {}, 'now'],
  [
    'keeps the post that has been found',
    'next',
    { postIds: 'next', armedAt: 'then' },
    { a: { postId: 'p' } },
    'then',
  ],
  ['starts when it is chosen', 'next', { postIds: 'any' }, { a: { postId: 'p' } }, 'now'],
  ['ends with another choice', 'any', { postIds: 'next', armedAt: 'then' }, {}, null],
])('waiting for the next post %s', async (_, postIds, before, resolvedPosts, armedAt) => {
  const ofComments = (trigger: object) => ({ trigger: { type: 'comment_keyword', ...trigger } })
  const existing = storedFlow({ ...ofComments(before), resolvedPosts })
  await saveFlow('w1', flowOf(ofComments({ postIds })), 'saga', existing)
  expect(stored.get('f1')).toMatchObject({ trigger: { armedAt } })
})
