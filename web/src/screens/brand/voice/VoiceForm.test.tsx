import { act, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { normalizeBrand } from '../../../../../shared/brand/brand.ts'
import '../../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { answerConfirm, setConfirmHost } from '../../../services/confirm.ts'
import { useNotices } from '../../../services/notices.ts'
import { VoiceForm } from './VoiceForm.tsx'

const { getBrand, aiBrandFromWebsite } = vi.hoisted(() => ({
  getBrand: vi.fn(),
  aiBrandFromWebsite: vi.fn(),
}))
vi.mock('../../../services/database.ts')
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Saga' }, canEdit: true }),
}))
vi.mock('../../../data/brand/brand.ts', () => ({ getBrand }))
vi.mock('../../../data/brand/scan.ts', () => ({ aiBrandFromWebsite }))

const BEFORE = { website: 'saga.example', description: 'Vi klipper i [ort].', cta: 'Ring oss.' }
const open = (stored: object) =>
  render(<VoiceForm profile={normalizeBrand(stored)} />, { wrapper: LocaleProvider })
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))
const textIn = (name: string) => screen.getByLabelText<HTMLInputElement>(name).value

test('a draft is finished after its member has left the screen, and keeps texts that were saved meanwhile', async () => {
  let finish: (draft: object) => void = () => {}
  aiBrandFromWebsite.mockReturnValue(new Promise((resolve) => (finish = resolve)))
  setConfirmHost(() => answerConfirm(true))
  const form = open(BEFORE)
  expect(screen.getByText(/Fill in the square brackets/)).toBeTruthy()
  await press('Fill from my website')
  form.unmount()

  const saved = { ...BEFORE, cta: 'Boka här.' }
  getBrand.mockResolvedValue(normalizeBrand(saved))
  open(saved)
  await press('Fill from my website')
  await press('Fill from my posts')
  expect(aiBrandFromWebsite).toHaveBeenCalledOnce()

  const profile = { description: 'Vi klipper i Umeå.', cta: 'Kom förbi.' }
  await act(async () => finish({ profile, pagesRead: 3, postsRead: 0, costUsd: 0.01 }))
  expect([textIn('What you do'), textIn('What people should do')]).toEqual([profile.description, 'Boka här.'])
  expect(screen.getByText(/^Your draft is ready/)).toBeTruthy()
  expect(renderHook(useNotices).result.current).toEqual([])
})
