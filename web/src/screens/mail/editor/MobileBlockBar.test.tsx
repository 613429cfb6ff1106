/*
 * Checks which buttons the toolbar offers for a heading and for a divider, and how it treats
 * disabled tools and double presses. One rendering is reused: the bar is drawn for the heading,
 * then for the divider, and the clicks go to the divider's bar.
 */
import '../../../i18n/mailTexts.ts'
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { newMailBlock } from '../../../../../shared/mail/document/blockChanges.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { MobileBlockBar } from './MobileBlockBar.tsx'

test('the toolbar of a block has the actions for its type', () => {
  const move = vi.fn()
  const remove = vi.fn()
  const others = { onEdit: vi.fn(), onStyle: vi.fn(), onDuplicate: vi.fn(), onRewrite: vi.fn() }
  const bar = (type: 'heading' | 'divider') => (
    <MobileBlockBar
      block={newMailBlock(type)}
      canUp={false}
      canDown
      onMoveUp={move}
      onMoveDown={move}
      onDelete={remove}
      {...others}
    />
  )
  const names = () => screen.getAllByRole('button').map(({ textContent }) => textContent)
  const { rerender } = render(bar('heading'), { wrapper: LocaleProvider })
  const all = ['Edit', 'Style', 'Move up', 'Move down', 'Duplicate', 'Rewrite', 'Delete']
  expect(names()).toEqual(all)
  rerender(bar('divider'))
  expect(names()).toEqual(all.filter((name) => name !== 'Edit' && name !== 'Rewrite'))

  // `canUp` is false, but the button is not natively disabled. The click does arrive, and the
  // handler has to ignore it.
  fireEvent.click(screen.getByText('Move up'))
  expect(move).not.toHaveBeenCalled()
  // A double press moves the block twice, but deletes only once.
  for (const detail of [1, 2]) {
    // `detail` is the browser's count of clicks in quick succession, so 1 and 2 together make a
    // double press.
    fireEvent.click(screen.getByText('Move down'), { detail })
    fireEvent.click(screen.getByText('Delete'), { detail })
  }
  expect([move.mock.calls.length, remove.mock.calls.length]).toEqual([2, 1])
})
