// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useContactFilter } from './useContactFilter.ts'

vi.mock('../../../data/inbox/contacts.ts', () => ({ CONTACTS_PAGE: 100 }))

test('a list that was saved slowly is named only while what it holds is still shown', () => {
  const { result } = renderHook(useContactFilter)
  act(() => result.current.change({ hasEmail: true }))
  const saved = result.current.filter
  act(() => result.current.follow(saved, { segmentId: 'vip' }))
  expect(result.current.segmentId).toBe('vip')

  act(() => result.current.apply())
  act(() => result.current.follow(saved, { segmentId: 'vip' }))
  expect(result.current).toMatchObject({ segmentId: '', isFiltered: false })
})
