import { act, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { notify } from '../../services/notices.ts'
import { NoticeHost } from './NoticeHost.tsx'

test('what still goes on is told of each by its name, until that one is over', async () => {
  render(
    <LocaleProvider>
      <NoticeHost />
    </LocaleProvider>,
  )
  const text = 'waits for a connection'
  const unsettled = new Promise(() => {})
  act(() => {
    notify({ name: 'Prices', text, until: unsettled })
    notify({ name: 'Hours', text, until: unsettled })
  })
  const shown = () => screen.queryAllByRole('status').map(({ textContent }) => textContent)
  expect(shown()).toEqual([`Prices ${text}`, `Hours ${text}`])
  await act(async () => notify({ name: 'Prices', text, until: Promise.reject(new Error('refused')) }))
  expect(shown()).toEqual([`Hours ${text}`])
})
