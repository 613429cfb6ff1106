import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { normalizeBrand } from '../../../../../shared/brand/brand.ts'
import '../../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { useVoiceEdit } from './useVoiceEdit.ts'

vi.mock('../../../services/database.ts', () => ({ writesKept: async () => {} }))
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => vi.fn() }))
vi.mock('../../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'saga' } }) }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Saga' }, canEdit: true }),
}))

test('a start that somebody has begun to change stays whole, whatever is stored elsewhere', () => {
  const begun = { industry: 'salon' }
  const { result, rerender } = renderHook(({ stored }) => useVoiceEdit(normalizeBrand(stored)), {
    initialProps: { stored: begun },
    wrapper: LocaleProvider,
  })
  const { description } = result.current.fields
  expect([description, result.current.hasChanges]).toEqual([expect.stringMatching(/^Saga/), false])
  act(() => result.current.change({ voice: 'Warm' }))
  rerender({ stored: { ...begun, voice: 'Theirs' } as typeof begun })
  expect(result.current.toSave).toMatchObject({ description, voice: 'Warm' })
  expect(result.current.theirs).toEqual({ voice: 'Theirs' })
})
