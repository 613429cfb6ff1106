/*
 * Renders the status view with its action buttons, while the workspace, the backend calls, the
 * thumbnail and the preview are mocked. One test re-renders a campaign with new counts and checks
 * that its content and its report request are left alone. The table then checks which buttons a
 * state offers, in their order on the page.
 */
import '../../../../i18n/mailTexts.ts'
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeCampaign } from '../../../../../../shared/mail/campaign.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { CampaignActions } from './CampaignActions.tsx'
import { CampaignStatusView } from './CampaignStatusView.tsx'

/**
 * Mock factories are hoisted above the imports, so what they share must be hoisted too. `refresh`
 * returns a promise because the view calls `.catch` on the result.
 */
const seen = vi.hoisted(() => ({ contents: new Set(), refresh: vi.fn(async () => null) }))
vi.mock('../../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: null }) }))
vi.mock('../../../../data/mail/campaigns.ts', () => ({}))
vi.mock('../../../../data/mail/sending.ts', () => ({
  refreshCampaignReport: seen.refresh,
  unscheduleCampaign: null,
  pauseCampaign: null,
  resumeCampaign: null,
  cancelCampaign: null,
}))
vi.mock('../../../../components/mail/preview/MailPreview.tsx', () => ({ MailPreview: () => null }))
vi.mock('../../../../components/mail/MailThumbnail.tsx', () => ({
  MailThumbnail: ({ content }: { content: unknown }) => {
    // The set compares by identity: a second content object with equal fields would raise its size
    // to 2.
    seen.contents.add(content)
    return null
  },
}))

const view = (fields: object) => {
  const stored = { content: { subject: 'Autumn' }, updatedAt: new Date(0), ...fields }
  const campaign = normalizeCampaign(stored, 'c1')
  const actions = <CampaignActions wsId="w1" campaign={campaign} />
  return (
    <LocaleProvider>
      <MemoryRouter>
        <CampaignStatusView wsId="w1" campaign={campaign} actions={actions} />
      </MemoryRouter>
    </LocaleProvider>
  )
}

afterEach(cleanup)

test('while an e-mail is being sent, only its numbers are updated', () => {
  const sending = (total: number) =>
    view({ status: 'sending', counts: { total, failed: 4 }, links: { a: { url: 'https://salong.se' } } })
  const { rerender } = render(sending(250))
  rerender(sending(500))
  // 500 in total minus 4 failed.
  screen.getByText('496')
  // Nothing empties `seen` between tests, so these totals hold only while this test runs before
  // the others.
  expect([seen.contents.size, seen.refresh.mock.calls.length]).toEqual([1, 1])
})

test.each([
  ['Edit, Cancel sending', { status: 'review' }],
  ['Pause, Cancel sending', { status: 'preparing' }],
  ['Resume, Cancel sending', { status: 'paused', pauseReason: 'user', pausedFrom: 'sending' }],
  ['Edit, Cancel sending', { status: 'paused', pauseReason: 'checks', pausedFrom: 'preparing' }],
  ['Cancel sending', { status: 'paused', pausedFrom: 'preparing', reservation: 1 }],
  ['Copy to a new draft', { status: 'failed' }],
])('offers "%s" for %o', (offered, fields) => {
  render(view(fields))
  const names = screen.getAllByRole('button').map(({ textContent }) => textContent?.trim())
  expect(names).toEqual(['Back to campaigns', ...offered.split(', '), 'Preview'])
})
