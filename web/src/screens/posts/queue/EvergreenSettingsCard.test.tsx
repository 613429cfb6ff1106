/*
 * Checks that the settings card keeps a change made while a save is still running, and that the
 * next save sends it. The mocked save stays pending until the test ends it, which opens a gap for
 * the second change.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { EVERGREEN_DEFAULTS } from '../../../../../shared/posts/evergreen.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { EvergreenSettingsCard } from './EvergreenSettingsCard.tsx'

const { saveEvergreenSettings } = vi.hoisted(() => ({ saveEvergreenSettings: vi.fn() }))
/**
 * One object for all renders, so the card never sees new settings arrive and has to rely on its
 * own edits.
 */
const stored = { ...EVERGREEN_DEFAULTS, lastRun: {} }
vi.mock('../../../data/posts/evergreen.ts', () => ({
  saveEvergreenSettings,
  useEvergreenSettings: () => stored,
}))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ canEdit: true }) }))

test('changes made during a save are kept, and stored by the next save', async () => {
  const ends: (() => void)[] = []
  saveEvergreenSettings.mockImplementation(() => new Promise<void>((end) => ends.push(end)))
  render(
    <LocaleProvider>
      <EvergreenSettingsCard wsId="w1" zone="Europe/Stockholm" onError={() => {}} />
    </LocaleProvider>,
  )
  const isOn = screen.getByRole<HTMLInputElement>('checkbox', { name: /^Bring/ })
  const hour = screen.getByRole<HTMLSelectElement>('combobox', { name: 'Hour' })
  const save = () => fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  // Ends the oldest pending save, inside `act` so that the resulting state updates are rendered
  // before the checks.
  const end = () => act(async () => ends.shift()?.())

  fireEvent.click(isOn)
  save()
  fireEvent.change(hour, { target: { value: '17' } })
  await end()
  // The first save sent the settings without hour 17, so "Saved" must not appear yet.
  expect([isOn.checked, hour.value, screen.queryByText('Saved')]).toEqual([true, '17', null])
  save()
  await end()
  expect(saveEvergreenSettings.mock.lastCall).toMatchObject([{ settings: { enabled: true, hour: 17 } }])
  expect([isOn.checked, hour.value, screen.queryByText('Saved')]).toEqual([true, '17', expect.anything()])
})
