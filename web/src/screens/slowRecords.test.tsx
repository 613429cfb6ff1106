/*
 * Renders five settings forms against a database that never answers, and checks that each shows a
 * notice about the server instead of its fields. The Firestore mock keeps the real module except
 * for the functions that build references or subscribe.
 */
import { act, cleanup, render } from '@testing-library/react'
import type { ReactElement } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../i18n/LocaleProvider.tsx'
import '../i18n/brandTexts.ts'
import '../i18n/inboxTexts.ts'
import '../i18n/mailTexts.ts'
import '../i18n/managerTexts.ts'
import '../i18n/postTexts.ts'
import { EmailPrefsCard } from './account/EmailPrefsCard.tsx'
import { LookPart } from './brand/look/LookPart.tsx'
import { VoicePart } from './brand/voice/VoicePart.tsx'
import { MailSenderSettings } from './mail/settings/MailSenderSettings.tsx'
import { ManagerSoulTab } from './manager/personality/ManagerSoulTab.tsx'

vi.mock('firebase/firestore', async (original) => {
  // A plain object is enough, because the mocked `onSnapshot` doesn't look at what it is given.
  const target = () => ({ type: 'query' })
  return {
    ...(await original<object>()),
    ...{
      collection: target,
      doc: () => ({ type: 'document' }),
      query: target,
      where: target,
      orderBy: target,
      limit: target,
    },
    // Hands back a function for unsubscribing but never calls a listener, so each record stays on
    // its way for good.
    onSnapshot: () => () => {},
  }
})
vi.mock('../services/database.ts')
vi.mock('../services/firebase.ts', () => ({ auth: {}, functions: {}, storage: {} }))
// Calls to the backend stay pending too, so neither a result nor an error ends the wait.
vi.mock('firebase/functions', () => ({ httpsCallable: () => () => new Promise(() => {}) }))
vi.mock('../context/AuthContext.tsx')
vi.mock('../context/WorkspaceContext.tsx', () => {
  const current = { id: 'w1', name: 'Salong Saga', role: 'owner' }
  return { useWorkspace: () => ({ current, workspaces: [current], canEdit: true, isOwner: true }) }
})

beforeEach(() => void vi.useFakeTimers())
// Unmounts first, so that components clear their timers on the fake clock that created them.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test.each<[name: string, shown: ReactElement]>([
  ['look', <LookPart key="" />],
  ['voice', <VoicePart key="" />],
  ['how the agent works', <ManagerSoulTab key="" />],
  ['who e-mails come from', <MailSenderSettings key="" wsId="w1" />],
  ['which e-mails somebody wants', <EmailPrefsCard key="" />],
])('a form can not be edited before its record has loaded: %s', async (_name, shown) => {
  const { container } = render(<MemoryRouter>{shown}</MemoryRouter>, { wrapper: LocaleProvider })
  // The async variant also lets promises settle between timers, and `act` applies the state
  // updates before the checks.
  await act(() => vi.advanceTimersByTimeAsync(10_000))
  expect(container.textContent).toMatch(/cannot reach the server/)
  // The notice alone proves too little, as a form could show it and still offer its fields.
  expect(container.querySelector('input, textarea, select')).toBeNull()
})
