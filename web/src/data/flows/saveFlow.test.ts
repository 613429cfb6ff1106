// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { createLink } from './flowActions.ts'
import { saveFlow } from './saveFlow.ts'

type Fields = Record<string, unknown>

const stored = vi.hoisted(() => new Map<string, Record<string, unknown>>())

vi.mock('../../services/database.ts')
vi.mock('../../services/useLiveList.ts', () => ({}))
vi.mock('./flowActions.ts', () => ({ createLink: vi.fn() }))
vi.mock('firebase/firestore', () => {
  const transaction = {
    get: async (id: string) => ({ id, exists: () => stored.has(id), data: () => stored.get(id) }),
    set: (id: string, fields: Fields) => stored.set(id, fields),
    delete: (id: string) => stored.delete(id),
    update: (id: string, fields: Fields) => stored.set(id, { ...stored.get(id), ...fields }),
  }
  return {
    collection: () => 'flows',
    doc: (_: unknown, id: string) => id,
    serverTimestamp: () => 'now',
    deleteField: () => 'deleted',
    runTransaction: (_: unknown, action: (one: typeof transaction) => Promise<unknown>) =>
      action(transaction),
  }
})

beforeEach(() => {
  stored.clear()
  vi.mocked(createLink)
    .mockReset()
    .mockImplementation(async ({ flowId, stepIndex }) => {
      expect(stored.get(flowId)).toBeDefined()
      return { code: `code${stepIndex}` }
    })
})

const linkTo = (url: string, code?: string) => ({ type: 'message', text: 'Här: {link}', link: { url, code } })
const opening = { type: 'message', text: 'Hej' }
const twoLinks = [opening, linkTo('https://a.se'), linkTo('https://b.se')]
const flowOf = (fields: object) => normalizeFlow({ name: 'Priser', ...fields })
const codesOf = (id: string) =>
  normalizeFlow(stored.get(id)).steps.flatMap((step) => (step.type === 'message' && step.link?.code) || [])

test('a new auto-reply is off until its links have codes, and is deleted if these cannot be created', async () => {
  const save = () => saveFlow('w1', 'new', () => flowOf({ steps: twoLinks }), 'saga')
  vi.mocked(createLink)
    .mockResolvedValueOnce({ code: 'a' })
    .mockImplementationOnce(async () => {
      expect(stored.get('new')).toMatchObject({ enabled: false })
      throw new Error('link refused')
    })
  await expect(save()).rejects.toThrow('refused')
  expect(stored.size).toBe(0)

  // A tab that was closed during the first save leaves this behind.
  stored.set('new', { enabled: false, steps: twoLinks, createdBy: 'saga' })
  await save()
  expect(stored.get('new')).toMatchObject({ enabled: true, createdBy: 'saga' })
  expect([...stored.keys(), ...codesOf('new')]).toEqual(['new', 'code1', 'code2'])
})

test('a retry changes the auto-reply that the first try has created', async () => {
  stored.set('new', { name: 'Priser', enabled: false, steps: [opening], stats: { entries: 7 } })
  const make = vi.fn(() => flowOf({ name: 'Nya priser' }))
  await saveFlow('w1', 'new', make, 'saga')
  expect(make).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'Priser' }))
  expect(stored.get('new')).toMatchObject({ name: 'Nya priser', enabled: false, stats: { entries: 7 } })
})

test('saving keeps fields that the form does not have, and the code for each URL', async () => {
  const otherFields = {
    stats: { entries: 7 },
    boundPosts: { a: {} },
    createdBy: 'olle',
    enabled: false,
    seen: 1,
  }
  const trigger = { type: 'ref_link', refCode: 'skylt' }
  stored.set('f1', {
    ...otherFields,
    trigger,
    steps: [linkTo('https://a.se', 'a'), linkTo('https://b.se', 'b')],
  })
  const steps = ['b', 'c', 'a', 'a'].map((name) => linkTo(`https://${name}.se`))
  await saveFlow('w1', 'f1', () => flowOf({ steps }))
  expect(stored.get('f1')).toMatchObject({ ...otherFields, trigger, 'trigger.refCode': 'deleted' })
  expect(stored.get('f1')).toMatchObject({ 'trigger.type': 'dm_keyword', channelIds: 'deleted' })
  expect(codesOf('f1')).toEqual(['b', 'code1', 'a', 'code3'])
})

test('nothing is saved if the auto-reply was deleted or if `buildFlow` throws', async () => {
  await expect(saveFlow('w1', 'f1', () => flowOf({}))).rejects.toMatchObject({ i18n: 'flows.err.notFound' })
  expect(stored.size).toBe(0)
  const before = { name: 'Priser' }
  stored.set('f1', before)
  const refuse = () => {
    throw new Error('Its writer decides first.')
  }
  await expect(saveFlow('w1', 'f1', refuse)).rejects.toThrow('decides')
  expect(stored.get('f1')).toBe(before)
})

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
  stored.set('f1', { ...ofComments(before), resolvedPosts })
  await saveFlow('w1', 'f1', () => flowOf(ofComments({ postIds })))
  expect(stored.get('f1')).toMatchObject({ 'trigger.armedAt': armedAt })
})
