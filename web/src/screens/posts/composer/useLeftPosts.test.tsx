/*
 * Checks what becomes of post words left on the device: whether they are saved, let go of, left
 * alone or handed to the caller. A test stores an entry with `keepUnsaved`, runs the hook through
 * `openPosts`, and then looks at the calls of `savePost`, the names still stored or the hook's
 * result. The data layer and the contexts are mocked, but the storage service is not, so storage
 * is emptied after each test.
 */
import { renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { keepUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import { wait } from '../../../utils/wait.ts'
import { EMPTY_EDIT } from './postEdit.ts'
import { useLeftPosts } from './useLeftPosts.ts'

/**
 * Vitest moves `vi.mock` above the imports, so the functions its factories use have to be hoisted
 * as well. By default `getPost` finds no record.
 */
const { getPost, savePost, useWorkspace } = vi.hoisted(() => ({
  getPost: vi.fn(async () => null as object | null),
  savePost: vi.fn(async () => {}),
  useWorkspace: vi.fn(),
}))
vi.mock('../../../data/posts/posts.ts', () => ({ getPost, savePost }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace }))
vi.mock('../../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'saga' } }) }))

afterEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
})

/**
 * Twenty letters and digits, as the hook's pattern for post ids demands. The name 'k3x9q2ab'
 * further down has only eight and is passed over.
 */
const LEFT = 'aB3dE6gH9jK2mN5pQ8sT'
const edit = { ...EMPTY_EDIT, baseText: 'Sagt i farten' }
const time = { when: '', stored: '' }
const kept = { wsId: 'w1', edit, before: EMPTY_EDIT, sent: EMPTY_EDIT, time }

/**
 * The hook saves from an effect and gives no promise to wait for, so a short pause lets the mocked
 * calls finish first.
 */
const openPosts = async (canEdit = true, workspaces = ['w1', 'w2']) => {
  useWorkspace.mockReturnValue({ current: { id: 'w1' }, canEdit, workspaces })
  const { result } = renderHook(() => useLeftPosts())
  await wait(5)
  return result.current
}

test('a new post that no record has is saved where it was written', async () => {
  keepUnsaved('saga', LEFT, kept)
  await openPosts()
  const post = { wsId: 'w1', uid: 'saga', postId: LEFT, create: true }
  expect(savePost.mock.calls).toMatchObject([[{ ...post, data: { baseText: 'Sagt i farten' } }]])
  expect(unsavedNames('saga')).toEqual([])
})

test('words that name no workspace belong to the only one there is', async () => {
  keepUnsaved('saga', LEFT, { ...kept, wsId: undefined })
  expect(await openPosts()).toEqual([])
  expect(savePost).not.toHaveBeenCalled()
  // The same entry is used again: it must have survived the first opening, where two workspaces
  // left its owner unclear.
  await openPosts(true, ['w1'])
  expect(savePost).toHaveBeenCalled()
})

test.each<[string, string, object]>([
  ['of another workspace', LEFT, { ...kept, wsId: 'w2' }],
  ['in a composer that may still be open', 'k3x9q2ab', kept],
  ['into a post that was stored', LEFT, { ...kept, before: { ...EMPTY_EDIT, baseText: 'Sagt' } }],
])('words %s stay as they are', async (_, name, value) => {
  keepUnsaved('saga', name, value)
  await openPosts()
  expect([savePost.mock.calls, unsavedNames('saga')]).toEqual([[], [name]])
})

test('nothing is written over a record, or by somebody who may only look, and is told of it', async () => {
  keepUnsaved('saga', LEFT, kept)
  expect(await openPosts(false)).toEqual([{ id: LEFT, edit }])
  // The entry is still there after the opening without edit rights. This time a record with other
  // words exists, which must not be overwritten.
  getPost.mockResolvedValueOnce({ baseText: 'Hej' })
  await openPosts()
  expect(savePost).not.toHaveBeenCalled()
})

test('words that a record has are let go of, so that nothing brings a deleted post back', async () => {
  keepUnsaved('saga', LEFT, kept)
  getPost.mockResolvedValueOnce(edit)
  await openPosts()
  expect([savePost.mock.calls, unsavedNames('saga')]).toEqual([[], []])
})
