/*
 * Checks that the panel counts errors and warnings, and that clicking a finding reports the place
 * to jump to.
 */
import '../../../i18n/mailTexts.ts'
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ChecksPanel } from './ChecksPanel.tsx'

test('a click on a finding jumps to the block or field that has the problem', () => {
  const jump = vi.fn()
  // Two blocks share a code here, so the jump has to use the block's id. Findings without a block
  // lead to a field, or nowhere.
  const errors = [
    { code: 'subject_missing', blockId: null },
    { code: 'image_empty', blockId: 'b1' },
    { code: 'image_empty', blockId: 'b2' },
    { code: 'size_over_100kb', blockId: null },
  ] as const
  const warnings = [{ code: 'preheader_missing', blockId: null }] as const
  render(
    <ChecksPanel
      result={{ errors: [...errors], warnings: [...warnings] }}
      nameOf={(id) => `Image ${id}`}
      onJump={jump}
      onClose={() => {}}
    />,
    { wrapper: LocaleProvider },
  )
  screen.getByText('4 to fix before sending')
  screen.getByText('1 worth a look')
  // Skips the first button, which doesn't belong to a finding.
  const [, ...findings] = screen.getAllByRole('button')
  for (const finding of findings) fireEvent.click(finding)
  // Five findings give only four jumps: `size_over_100kb` concerns the whole e-mail, so there is
  // no block or field to go to.
  expect(jump.mock.calls.flat()).toEqual(['subject', 'b1', 'b2', 'preheader'])
})
