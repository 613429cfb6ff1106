/*
 * Renders `useVoiceEdit` for a profile with only an industry and looks at what reaches the mocked
 * `saveBrand`. The mock calls its second argument with the normalized `server.profile` and keeps
 * the result in `server.written`. The order of the saves matters, as the third still runs against
 * the profile set for the second.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { type BrandProfile, normalizeBrand } from '../../../../../shared/brand/brand.ts'
import '../../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { useVoiceEdit } from './useVoiceEdit.ts'

/**
 * Vitest moves `vi.mock` above the imports, so an object that a mock factory uses is created with
 * `vi.hoisted`.
 */
const server = vi.hoisted(() => ({ profile: {} as object, written: {} as object | null }))
vi.mock('../../../data/brand/brand.ts', () => ({
  async saveBrand(_: string, changesFor: (now: BrandProfile) => object | null) {
    server.written = changesFor(normalizeBrand(server.profile))
  },
}))
vi.mock('../../../services/confirm.ts', () => ({ askConfirm: async () => true }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Saga' }, canEdit: true }),
}))

test('suggested texts are saved together, but not over texts that were saved meanwhile', async () => {
  const begun = { industry: 'salon' }
  const { result } = renderHook(() => useVoiceEdit(normalizeBrand(begun)), { wrapper: LocaleProvider })
  const { description } = result.current.fields
  const describe = vi.fn(() => ['Theirs'])
  const save = () => act(() => result.current.save({ describe, onSaved() {} }))
  // The suggestion is already in the form, yet does not count as a change.
  expect([description, result.current.hasChanges]).toEqual([expect.stringMatching(/^Saga/), false])
  server.profile = begun
  await save()
  expect(server.written).toMatchObject({ description })
  server.profile = { ...begun, voice: 'Theirs', language: 'sv', languageSource: 'detected' }
  await save()
  expect(server.written).toEqual({ language: 'sv', languageSource: 'detected', templateSeeded: false })

  act(() => result.current.change({ voice: 'Warm' }))
  await save()
  // The count covers all three saves, since `describe` is not reset between them.
  expect(describe).toHaveBeenCalledExactlyOnceWith({ voice: 'Theirs' })
  expect(server.written).toMatchObject({ description, voice: 'Warm', language: 'sv' })
})
