/*
 * Renders the welcome row for a form linked to one stored sequence and checks what a member who
 * can edit gets to see and press. The call that changes a sequence's status is a mock, so the
 * tests read the requested action from its arguments.
 */
import '../../../../i18n/mailTexts.ts'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeMailForm } from '../../../../../../shared/mail/mailForm.ts'
import { normalizeMailSequence } from '../../../../../../shared/mail/mailSequences.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { FormWelcomeRow } from './FormWelcomeRow.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the mock has to be hoisted with it or the factory
 * would use it before it exists.
 */
const setMailSequenceStatus = vi.hoisted(() => vi.fn(async () => null))
vi.mock('../../../../context/AuthContext.tsx')
vi.mock('../../../../data/mail/automations.ts', () => ({ setMailSequenceStatus }))

// Without this, rows from earlier cases would stay in the document and `queryByRole` would throw
// on finding several buttons.
afterEach(cleanup)

function renderRow(stored: object, mailId?: string) {
  // The form and the sequence share the id `s1`; that match is what makes the row find the
  // sequence.
  const form = normalizeMailForm({ welcome: { sequenceId: 's1', mailId } }, 'f1')
  const items = [normalizeMailSequence({ kind: 'welcome', ...stored }, 's1')]
  const sequences = { items, error: null, loading: false }
  render(
    <LocaleProvider>
      <MemoryRouter>
        <FormWelcomeRow wsId="w1" form={form} sequences={sequences} canEdit />
      </MemoryRouter>
    </LocaleProvider>,
  )
}

test.each([
  [{ status: 'draft' }, 'Off', 'Switch on', 'start'],
  [{ status: 'active' }, 'On', 'Switch off', 'pause'],
  [{ status: 'paused', pauseReason: 'user' }, 'Paused', 'Switch on', 'resume'],
  [{ status: 'paused', pauseReason: 'bounces' }, 'Paused', null, null],
  [{ status: 'archived' }, null, null, null],
])('a form’s welcome e-mail can be switched on and off: %o', (stored, badge, label, action) => {
  renderRow(stored, 'm1')
  if (badge) screen.getByText(badge)
  screen.getByText(badge ? 'Edit the welcome email' : 'Write a welcome email')
  const button = screen.queryByRole('button')
  expect(button?.textContent ?? null).toBe(label)
  // Archived sequences and those paused for bounces have no button, so these cases end here.
  if (!button) return
  fireEvent.click(button)
  expect(setMailSequenceStatus).toHaveBeenLastCalledWith({ wsId: 'w1', sequenceId: 's1', action })
})

test('a welcome automation without an e-mail has only a link to the automation', () => {
  renderRow({ steps: [{ id: 'e1', mailId: null }] })
  const links = screen.getAllByRole('link').map((link) => link.getAttribute('href'))
  expect(links).toEqual(['/w/w1/mail/automations/s1'])
})
