/*
 * Opens the tag picker on a conversation before each test, then searches, presses buttons or
 * Enter, and compares the recorded `tagConversation` calls. The `conv` prop stays the same
 * throughout, so a tag that was added or removed does not change what the picker is given.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { normalizeTag } from '../../../../shared/inbox/tag.ts'
import '../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ConversationTagPicker } from './ConversationTagPicker.tsx'

const { createTag, tagConversation } = vi.hoisted(() => ({
  createTag: vi.fn(),
  tagConversation: vi.fn(),
}))
/**
 * Shared and changed in place. The picker sees a new `loading` only when it renders again.
 */
const tagList = vi.hoisted(() => ({ items: [], loading: false, error: null }))
vi.mock('../../data/inbox/tags.ts', () => ({ createTag, useTags: () => tagList }))
vi.mock('../../data/inbox/conversationActions.ts', () => ({ tagConversation }))

/**
 * "No VIP" stands before "VIP" on purpose: a search for "vip" finds both, and the exact name must
 * win over the first one.
 */
const tags = [
  normalizeTag({ name: 'No VIP' }, 't0'),
  normalizeTag({ name: 'VIP' }, 't1'),
  normalizeTag({ name: 'Cut', folder: 'Hair' }, 't2'),
  normalizeTag({ name: 'Colour', folder: 'Hair' }, 't3'),
]
const onError = vi.fn()

beforeEach(() => {
  tagList.loading = false
  render(
    <LocaleProvider>
      <ConversationTagPicker
        wsId="w1"
        conv={normalizeConversation({ tags: ['t3', 'deleted'] }, 'c1')}
        tags={tags}
        uid="saga"
        canEdit
        onError={onError}
      />
    </LocaleProvider>,
  )
  fireEvent.click(screen.getByRole('button', { name: 'Add tag' }))
})
afterEach(() => {
  cleanup()
  // Resets implementations too, such as the promise in the last test that never settles.
  vi.resetAllMocks()
})

const search = (value: string) => fireEvent.change(screen.getByRole('searchbox'), { target: { value } })
const pressEnter = () => act(async () => fireEvent.keyDown(screen.getByRole('searchbox'), { key: 'Enter' }))
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
/**
 * One pair of added and removed ids for each call, in order.
 */
const changes = () => tagConversation.mock.calls.map(([{ add, remove }]) => [add, remove])

test('tags are found by name or folder, and can be added and removed', async () => {
  search(' HAIR ')
  expect(screen.queryByRole('button', { name: 'VIP' })).toBeNull()
  await press('Cut')
  // `t3` is already on the conversation, so pressing it removes it. The prop still contains it
  // afterwards, which is why the second removal is recorded as well.
  await press('Colour')
  await press('Delete: Colour')
  expect(changes()).toEqual([
    [['t2'], []],
    [[], ['t3']],
    [[], ['t3']],
  ])
})

test('Enter adds the tag with that name, or else the first one that is found, and never removes one', async () => {
  // With an empty search, Enter does nothing.
  await pressEnter()
  for (const name of ['vip', 'cu', 'colour']) {
    search(name)
    await pressEnter()
    // The second Enter must not undo or repeat the first. "colour" is already set, so it leads to
    // no call at all.
    await pressEnter()
  }
  expect(changes()).toEqual([
    [['t1'], []],
    [['t2'], []],
  ])
  expect(createTag).not.toHaveBeenCalled()
})

test('a tag can be created only after all tags have loaded', () => {
  tagList.loading = true
  search('Wedding')
  expect(screen.queryByRole('button', { name: /^Create/ })).toBeNull()
  tagList.loading = false
  // A different text than before, so that the field changes and the picker renders with the new
  // `loading`.
  search('Weddings')
  expect(screen.getByRole('button', { name: 'Create "Weddings"' })).toBeTruthy()
})

test('an unused name creates a tag, and returns to the search field if that fails', async () => {
  search('vip')
  expect(screen.queryByRole('button', { name: /^Create/ })).toBeNull()
  search(' Wedding')
  const refused = new Error('No.')
  createTag.mockRejectedValueOnce(refused).mockResolvedValue('t4')
  await press('Create "Wedding"')
  // The refusal reaches `onError`, and no tag is put on the conversation.
  expect([onError.mock.calls, changes()]).toEqual([[[refused]], []])
  // Works without typing again, because the name is still in the field.
  await pressEnter()
  expect(createTag).toHaveBeenLastCalledWith('w1', { name: 'Wedding' }, 'saga')
  expect(changes()).toEqual([[['t4'], []]])

  search('Party')
  // Never settles, so the field has to be emptied before the tag exists.
  createTag.mockReturnValue(new Promise(() => {}))
  await pressEnter()
  const { value } = screen.getByRole<HTMLInputElement>('searchbox')
  expect(value, 'the next name can be typed meanwhile').toBe('')
})
