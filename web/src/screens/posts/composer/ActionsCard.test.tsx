/*
 * Checks that `ActionsCard` reports a failed save as not saved, even though no action is running.
 */
import '../../../i18n/postTexts.ts'
import { render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ActionsCard } from './ActionsCard.tsx'
import type { usePostActions } from './usePostActions.ts'

// Without a factory, vitest replaces the module by its `__mocks__` file or by automatic mocks.
vi.mock('../../../services/database.ts')

test('changes that the server has refused are not shown as saved', () => {
  // Only `action` is filled in, so the cast has to go through `unknown`.
  const saving = { action: null } as unknown as ReturnType<typeof usePostActions>
  const post = { zone: 'UTC', when: '', onWhen: vi.fn(), tiktokProblem: '', saving }
  const card = <ActionsCard {...post} editable isReady isPreparing={false} hasTargets saveState="failed" />
  render(card, { wrapper: LocaleProvider })
  expect(screen.getByRole('status').textContent).toBe('Not saved yet')
})
