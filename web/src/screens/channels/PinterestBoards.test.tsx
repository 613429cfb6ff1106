/*
 * Tests PinterestBoards through what a member sees and presses, with the server replaced by one
 * mock. That mock receives the name of the operation and its argument, so a test can check both
 * and let a single call fail. The channel's data is passed in by each test and doesn't change
 * after a call.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import '../../i18n/channelTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { PinterestBoards } from './PinterestBoards.tsx'

/**
 * Vitest moves vi.mock above the other code, so the mock it refers to has to be created in
 * vi.hoisted.
 */
const operation = vi.hoisted(() => vi.fn())
vi.mock('../../services/serverOperation.ts', () => ({
  serverOperation: (name: string) => (argument: object) => operation(name, argument),
}))
vi.mock('../../context/AuthContext.tsx')

// The reset also removes recorded calls and queued failures, which would otherwise leak into the
// next test.
afterEach(() => {
  cleanup()
  operation.mockReset()
})

const board = { id: 'b1', name: 'Hair' }
const names = { wsId: 'w1', channelId: 'c1' }

function show(meta: object, canEdit = true, onReconnect = vi.fn()) {
  const channel = { id: 'c1', platform: 'pinterest', meta }
  render(
    <LocaleProvider>
      <PinterestBoards wsId="w1" channel={channel} canEdit={canEdit} onReconnect={onReconnect} />
    </LocaleProvider>,
  )
  // Returned so that a test can check whether reconnecting was asked for.
  return onReconnect
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

test('a missing permission asks to reconnect, and the form keeps the name', async () => {
  const onReconnect = show({})
  expect(screen.getByText(/no boards yet/)).toBeTruthy()
  press('New board')
  // A function, so that the button is looked up again after each change.
  const isLocked = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Create board' }).disabled
  fireEvent.change(screen.getByLabelText('Board name'), { target: { value: '  ' } })
  expect(isLocked()).toBe(true)
  fireEvent.change(screen.getByLabelText('Board name'), { target: { value: ' Hair ' } })
  expect(isLocked()).toBe(false)

  operation.mockRejectedValueOnce(Object.assign(new Error('No.'), { details: { reason: 'pinterest_scope' } }))
  press('Create board')
  expect(await screen.findByText(/^Reconnect Pinterest/)).toBeTruthy()
  // The name is sent without the spaces around it, although the field keeps them, as the last
  // check shows.
  expect(operation).toHaveBeenCalledWith('createPinterestBoard', { ...names, name: 'Hair' })
  expect([screen.queryByLabelText('Board name'), screen.queryByText('No.')]).toEqual([null, null])
  press('Reconnect')
  expect(onReconnect).toHaveBeenCalled()

  press('New board')
  expect(screen.queryByText(/^Reconnect Pinterest/)).toBeNull()
  expect(screen.getByLabelText<HTMLInputElement>('Board name').value).toBe(' Hair ')
})

test('a default board that no longer exists has to be picked again', async () => {
  show({ boards: [board], defaultBoardId: 'gone' })
  const select = screen.getByLabelText<HTMLSelectElement>('Default board')
  expect(select.selectedOptions[0]?.text).toBe('Pick a board')
  operation.mockRejectedValueOnce(new Error('Pinterest is away.'))
  fireEvent.change(select, { target: { value: 'b1' } })
  expect(await screen.findByText('Pinterest is away.')).toBeTruthy()
  expect(operation).toHaveBeenCalledWith('setPinterestDefaultBoard', { ...names, boardId: 'b1' })
  // The select takes its value from the channel, so after the failure it is back at the empty
  // choice and can be used again.
  expect([select.value, select.disabled]).toEqual(['', false])
})

test('viewers can look, but not change anything', () => {
  show({ boards: [board], defaultBoardId: 'b1' }, false)
  expect(screen.getByLabelText<HTMLSelectElement>('Default board').disabled).toBe(true)
  expect(screen.queryAllByRole('button')).toEqual([])
})
