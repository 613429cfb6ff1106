/*
 * Checks how an e-mail that can't be saved is kept as a new one. The writing object is a small
 * fake, whose `latest` is exchanged while a save is running. Two presses lead to three saves,
 * whose arguments are compared at the end.
 */
import '../../../i18n/mailTexts.ts'
import { act, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { UnsavableMailNotice } from './UnsavableMailNotice.tsx'
import type { MailWriting } from './useMailWriting.ts'

/**
 * `vi.mock` is moved above the imports, so the mock that it hands out has to be created in
 * `vi.hoisted`.
 */
const { saveAsNewCampaign } = vi.hoisted(() => ({ saveAsNewCampaign: vi.fn() }))
vi.mock('../../../data/mail/campaigns.ts', () => ({ saveAsNewCampaign }))

test('local changes are discarded only once the server has them all, and a retry creates no second e-mail', async () => {
  const discardChanges = vi.fn()
  const writing = { latest: { current: { name: 'News' } }, openText: { current: null }, discardChanges }
  const onError = vi.fn()
  render(
    <MemoryRouter>
      <LocaleProvider>
        <UnsavableMailNotice
          wsId="w1"
          reason="gone"
          writing={writing as unknown as MailWriting}
          onError={onError}
        />
      </LocaleProvider>
    </MemoryRouter>,
  )
  const press = () =>
    act(async () => screen.getByRole('button', { name: 'Keep mine as a new email' }).click())
  saveAsNewCampaign.mockRejectedValueOnce(new Error('No answer'))
  await press()
  expect([onError.mock.calls.length, discardChanges.mock.calls.length]).toEqual([1, 0])

  saveAsNewCampaign.mockImplementationOnce(async () => {
    // The e-mail changes while it is being saved. The copy on the server is then out of date, and
    // one more save must follow before anything is discarded.
    writing.latest.current = { name: 'News of May' }
  })
  await press()
  expect(discardChanges).toHaveBeenCalledOnce()
  // The id comes from the first call, which failed. The other two must carry it too, so that they
  // write to the same e-mail: first `News` again, then `News of May`.
  const [, id] = saveAsNewCampaign.mock.calls[0] ?? []
  expect(saveAsNewCampaign.mock.calls).toEqual(
    ['News', 'News', 'News of May'].map((name) => ['w1', id, { name }]),
  )
})
