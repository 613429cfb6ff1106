/*
 * Runs WordsToCopy against the actual store of unsaved input, with only the copy function and the
 * signed-in user replaced.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { keepUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { WordsToCopy } from './WordsToCopy.tsx'

/**
 * `vi.mock` is moved above the imports, so the function its factory uses has to be created in
 * `vi.hoisted`.
 */
const copyText = vi.hoisted(() => vi.fn(async () => true))
vi.mock('../../services/nativeBridge.ts', () => ({ copyText }))
vi.mock('../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'saga' } }) }))

afterEach(() => {
  cleanup()
  localStorage.clear()
})

test('what was typed into the forms of a place can be copied and thrown away, and nothing else', async () => {
  keepUnsaved('saga', 'tag.w1', { name: 'VIP', color: 'slate', newId: 'x' })
  keepUnsaved('saga', 'tag.w1.t1', { before: { name: 'Old' }, changes: { folder: ' Hair ' } })
  // `tag.w12` starts with `tag.w1`, but no dot follows, so it must not count as a row of that
  // form.
  for (const other of ['tag.w12', 'idea.w1']) keepUnsaved('saga', other, { name: 'Other' })
  render(<WordsToCopy forms={['tag.w1']} fields={['name', 'folder']} />, { wrapper: LocaleProvider })
  fireEvent.click(screen.getByRole('button', { name: 'Copy what you wrote' }))
  // One entry holds its fields directly, the other under `changes`. The name in `before` is left
  // out, and the spaces around `Hair` are trimmed.
  expect(copyText).toHaveBeenCalledWith('VIP\n\nHair')
  await screen.findByRole('button', { name: 'Copied' })
  fireEvent.click(screen.getByRole('button', { name: 'Undo changes' }))
  expect(screen.queryByRole('status')).toBeNull()
  expect(unsavedNames('saga').sort()).toEqual(['idea.w1', 'tag.w12'])
})
