/*
 * Checks that the meter stays busy until the usage of both workspaces has arrived. Subscriptions
 * are replaced by a list of their arguments, and the test plays the server by calling the stored
 * callbacks.
 */
import '../../i18n/brandTexts.ts'
import { act, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { AiUsageMeter } from './AiUsageMeter.tsx'

type Listener = [target: string, onNext: (answer: object) => void, onError: (error: Error) => void]
/**
 * Mock factories run before the rest of this module, so the list they share has to be hoisted with
 * them.
 */
const listeners = vi.hoisted(() => [] as Listener[])

vi.mock('firebase/firestore', () => ({ doc: (_: unknown, ...names: string[]) => names.join('/') }))
vi.mock('../../services/database.ts')
vi.mock('../../services/subscribeWithGrace.ts', () => ({
  subscribeWithGrace: (...listener: Listener) => {
    listeners.push(listener)
    return () => {}
  },
}))
vi.mock('../../context/WorkspaceContext.tsx', () => {
  const workspaces = ['w1', 'w2'].map((id) => ({ id, ownerUid: 'saga' }))
  return { useWorkspace: () => ({ current: workspaces[0], workspaces }) }
})

test('the total is hidden until the usage of every workspace is loaded', () => {
  const { container } = render(<AiUsageMeter />, { wrapper: LocaleProvider })
  const isBusy = () => container.querySelector('[aria-busy=true]') !== null
  act(() => listeners[0]?.[1]({ data: () => ({ costUsd: 0.5, calls: 2 }) }))
  expect(isBusy()).toBe(true)
  // A workspace without a usage record also counts as loaded. Otherwise the meter would stay busy
  // forever.
  act(() => listeners[1]?.[1]({ data: () => undefined }))
  expect(isBusy()).toBe(false)
  screen.getByText(/AI calls: 2\./)
})
