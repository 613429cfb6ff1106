/*
 * Checks which name the preview shows as the sender: the stored one without its double quotes, or
 * else the company name. The workspace and the footer data are mocked, so only the stored sender
 * varies.
 */
import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import '../../../i18n/mailTexts.ts'
import { usePreviewedMail } from './usePreviewedMail.ts'

/**
 * `vi.mock` is moved above the imports, so an object that its factory uses has to be created by
 * `vi.hoisted`.
 */
const stored = vi.hoisted(() => ({ sender: {} }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: null }) }))
vi.mock('../../../data/mail/mailFooter.ts', () => ({
  useMailFooterContext: () => ({ sender: { companyName: 'Saga AB' }, footer: {} }),
  useMailSender: () => ({ item: stored.sender }),
}))

test.each([
  [{ fromName: 'Salong "Saga"' }, 'Salong Saga'],
  [{}, 'Saga AB'],
])('the sender %j is called %j', (sender, name) => {
  // Has to come before `renderHook`, because the mocked `useMailSender` reads it while the hook
  // runs.
  stored.sender = sender
  const content = normalizeMail({})
  const { result } = renderHook(() => usePreviewedMail({ wsId: 'w1', content }), { wrapper: LocaleProvider })
  expect(result.current.senderName).toBe(name)
})
