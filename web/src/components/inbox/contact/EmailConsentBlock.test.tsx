/*
 * Checks what the consent block shows for a confirmed consent that came with an import, depending
 * on the decision about that import. The import document and the server operations are mocked, so
 * each case sets only the decision.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../../shared/inbox/conversation.ts'
import '../../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { EmailConsentBlock } from './EmailConsentBlock.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the mock function has to be hoisted as well to
 * exist by then.
 */
const { useImportDoc } = vi.hoisted(() => ({ useImportDoc: vi.fn() }))
vi.mock('../../../data/inbox/contactImport/imports.ts', () => ({ useImportDoc }))
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => async () => {} }))

// Otherwise the hints and buttons of one case would still be found in the next.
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

test.each([
  ['waiting', /has not checked yet/, 0],
  ['rejected', /did not approve/, 1],
  ['approved', null, 0],
])('a consent from an import that is %s', (decision, hint, buttonCount) => {
  useImportDoc.mockReturnValue({ review: { decision } })
  render(blockFor({ status: 'confirmed', importId: 'i1' }))
  // With no hint expected, the missing element becomes '' and has to match /^$/.
  expect(screen.queryByText(/has not checked yet|did not approve/)?.textContent ?? '').toMatch(hint ?? /^$/)
  // After a rejection, the person can be asked instead.
  expect(screen.queryAllByRole('button')).toHaveLength(buttonCount)
})
