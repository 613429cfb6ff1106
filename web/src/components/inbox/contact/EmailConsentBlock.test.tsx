import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../../shared/inbox/conversation.ts'
import '../../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { EmailConsentBlock } from './EmailConsentBlock.tsx'

const { useImportDoc } = vi.hoisted(() => ({ useImportDoc: vi.fn() }))
vi.mock('../../../data/inbox/contactImport/imports.ts', () => ({ useImportDoc }))
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => async () => {} }))

afterEach(cleanup)

const blockFor = (emailConsent: object) => (
  <LocaleProvider>
    <EmailConsentBlock
      canEdit
      wsId="w1"
      conv={normalizeConversation({ email: 'eva@kund.se', emailSource: 'manual', emailConsent }, 'eva')}
    />
  </LocaleProvider>
)

test('a reported consent shows as valid only once its import is approved', async () => {
  const isNoted = () => screen.queryByText(/They can get your emails now/) !== null
  const { rerender } = render(blockFor({}))
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'They have said yes' })))
  const steps = [isNoted()]
  rerender(blockFor({ status: 'confirmed', importId: 'i1' }))
  steps.push(isNoted())
  for (const decision of ['waiting', 'approved']) {
    useImportDoc.mockReturnValue({ review: { decision } })
    rerender(blockFor({ status: 'confirmed', importId: 'i1' }))
    steps.push(isNoted())
  }
  expect(steps).toEqual([false, false, false, true])
})
