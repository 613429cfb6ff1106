// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { useContactFilter } from './useContactFilter.ts'

// The hook takes nothing but the page size from this module, so the mock keeps the data layer out.
vi.mock('../../../data/inbox/contacts.ts', () => ({ CONTACTS_PAGE: 100 }))

/**
 * A new router starts with the navigation type POP, so each call looks like going back.
 */
const show = (wsId: string) => renderHook(() => useContactFilter(wsId), { wrapper: MemoryRouter })

test('a segment that was saved slowly is selected only if its filter is still shown', () => {
  const { result } = show('w1')
  act(() => result.current.change({ hasEmail: true }))
  // Keep this very object: `updateIfUnchanged` compares by identity, not by content.
  const saved = result.current.filter
  act(() => result.current.updateIfUnchanged(saved, { segmentId: 'vip' }))
  expect(result.current.segmentId).toBe('vip')

  // Without a segment, `apply` puts the filter object of `ALL_CONTACTS` in place, so the late
  // update finds another one and is dropped.
  act(() => result.current.apply())
  act(() => result.current.updateIfUnchanged(saved, { segmentId: 'vip' }))
  expect(result.current).toMatchObject({ segmentId: '', isFiltered: false })
})

test('going back restores the filter, but only in the same workspace', () => {
  const { result } = show('w1')
  act(() => result.current.change({ hasEmail: true }))
  expect(show('w1').result.current.isFiltered).toBe(true)
  expect(show('w2').result.current.isFiltered).toBe(false)
})
