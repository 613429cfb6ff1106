/*
 * Checks which notices the host shows, and what it says when an action fails after its screen is
 * gone. One test calls `notify` directly, and the other goes through `useAttempt`.
 */
import { act, cleanup, render, renderHook, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { notify } from '../../services/notices.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { NoticeHost } from './NoticeHost.tsx'

afterEach(cleanup)

test('a newer notice replaces the one with the same name, and other notices stay', () => {
  render(
    <LocaleProvider>
      <NoticeHost />
    </LocaleProvider>,
  )
  act(() => {
    notify({ name: 'Prices', text: 'refused' })
    notify({ name: 'Hours', text: 'refused' })
    // This notice goes to the end instead of taking the first one's place, so `Hours` is expected
    // before it.
    notify({ name: 'Prices', text: 'too long' })
  })
  const shown = screen.getAllByRole('alert').map(({ textContent }) => textContent)
  expect(shown).toEqual(['Hours refused', 'Prices too long'])
})

test.each([
  ['refused', 'permission-denied', true],
  ['not answered', 'functions/deadline-exceeded', false],
])(
  'after the screen was left, the notice about an action that was %s says what is known',
  (_, code, isSaid) => {
    // The router is here for notices with a `path`, which render a `Link`.
    render(<NoticeHost />, {
      wrapper: ({ children }) => (
        <MemoryRouter>
          <LocaleProvider>{children}</LocaleProvider>
        </MemoryRouter>
      ),
    })
    const { result, unmount } = renderHook(() => useAttempt(), { wrapper: LocaleProvider })
    // Unmounting before `fail` stands for leaving the screen while the action still runs.
    unmount()
    act(() => result.current.fail(Object.assign(new Error(), { code })))
    // Takes the last alert, because `cleanup` unmounts components but doesn't itself clear earlier
    // notices.
    const said = screen.getAllByRole('alert').at(-1)?.textContent ?? ''
    expect(said.startsWith('What you started did not go through')).toBe(isSaid)
  },
)
