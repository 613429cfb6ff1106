/*
 * Shows the buttons that move, copy or delete a block, and the menu that moves it into or out of a
 * column. The toolbar changes no blocks itself: each press goes to the canvas events with the
 * block's id. Whether the column menu is open is kept in the canvas's shared `menu` value, so
 * opening it replaces any other menu there.
 */
import { ArrowDown, ArrowUp, Columns2, Copy, GripVertical, type LucideIcon, Trash2 } from 'lucide-react'
import { type ComponentProps, useContext, useRef } from 'react'
import { type BlockLocation, columnTargets } from '../../../../../../shared/mail/document/blockChanges.ts'
import { COLUMN_BLOCK_TYPES } from '../../../../../../shared/mail/document/mailDocument.ts'
import { useScrollAnchor } from '../../../../components/hooks/useScrollAnchor.ts'
import { useT } from '../../../../i18n/useT.ts'
import { blockLabel } from '../blockTypes.ts'
import { BlocksContext, useCanvas } from './canvasContext.ts'
import type { BlockDrag } from './SortableBlockList.tsx'

interface BlockToolbarProps {
  /**
   * `index` counts within the same list as `count`. Together they decide which arrows are off.
   */
  location: BlockLocation
  /** The number of blocks in the e-mail, or in the column if the block is in one. */
  count: number
  /**
   * Its handle goes on the first button, so that the drag props sit there and not on the whole
   * toolbar.
   */
  drag: BlockDrag
}

/**
 * In a list of three blocks, index 0 can't go up and index 2 can't go down. A lone block has index
 * 0 and count 1, so both arrows are off.
 */
export function BlockToolbar({ location, count, drag }: BlockToolbarProps) {
  const { t } = useT()
  const { events, menu, setMenu } = useCanvas()
  const { block, parentId, index } = location
  const blocks = useContext(BlocksContext)
  // Types that can't be in a column get no targets. Outside of columns, that hides the column
  // button too.
  const targets = COLUMN_BLOCK_TYPES.some((type) => type === block.type)
    ? columnTargets(blocks, block.id)
    : []
  // The first word keeps this key apart from the row's "replace" key for the same block, and the
  // id keeps it apart from other blocks' toolbars.
  const menuKey = `column ${block.id}`
  const isMenuOpen = menu === menuKey
  const toolbar = useRef<HTMLDivElement>(null)
  // The index is passed along because it changes when the block has moved.
  const keepPosition = useScrollAnchor(toolbar, String(index))

  function move(direction: 'up' | 'down') {
    // Has to come before the move, while the toolbar is still in its old place.
    keepPosition()
    events.onMove(block.id, direction)
  }

  return (
    <>
      <div
        ref={toolbar}
        className="bm-mail-toolbar-float"
        role="toolbar"
        aria-label={blockLabel(t, block.type)}
      >
        <ToolButton
          Icon={GripVertical}
          label={t('mail.canvas.dragHandle')}
          ref={drag.handleRef}
          {...drag.handleProps}
        />
        <ToolButton
          Icon={ArrowUp}
          label={t('mail.canvas.moveUp')}
          disabled={index === 0}
          onClick={() => move('up')}
        />
        <ToolButton
          Icon={ArrowDown}
          label={t('mail.canvas.moveDown')}
          disabled={index === count - 1}
          onClick={() => move('down')}
        />
        {(parentId || targets.length > 0) && (
          <ToolButton
            Icon={Columns2}
            label={t('mail.canvas.moveToColumn')}
            aria-expanded={isMenuOpen}
            onClick={() => setMenu(isMenuOpen ? null : menuKey)}
          />
        )}
        <ToolButton
          Icon={Copy}
          label={t('mail.canvas.duplicate')}
          onClick={() => events.onDuplicate(block.id)}
        />
        <ToolButton Icon={Trash2} label={t('mail.canvas.delete')} onClick={() => events.onDelete(block.id)} />
      </div>
      {isMenuOpen && (
        <div className="bm-mail-colmenu">
          {parentId && (
            <button
              type="button"
              onClick={() => {
                // The key depends on the block's id and not on its place, so moving the block
                // wouldn't close the menu by itself.
                setMenu(null)
                events.onMoveOut(block.id)
              }}
            >
              {t('mail.canvas.moveOut')}
            </button>
          )}
          {targets.map(({ columnsId, colIndex, row }) => (
            <button
              key={`${columnsId} ${colIndex}`}
              type="button"
              onClick={() => {
                setMenu(null)
                // The event takes the index from 0, while the button's text counts from 1: row 2
                // with `colIndex` 0 is shown as 2.1.
                events.onMoveToColumn(block.id, columnsId, colIndex)
              }}
            >
              {t('mail.canvas.column', { n: `${row}.${colIndex + 1}` })}
            </button>
          ))}
        </div>
      )}
    </>
  )
}

/**
 * `disabled` is taken out of the other props, so that it never reaches the button element. The
 * rest, such as the drag handle's ref and `aria-expanded`, is spread last and would win over the
 * attributes set here.
 */
function ToolButton({
  Icon,
  label,
  disabled,
  onClick,
  ...button
}: ComponentProps<'button'> & { Icon: LucideIcon; label: string }) {
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      // Not `disabled`, which would take the focus from the pressed button.
      aria-disabled={disabled}
      onClick={disabled ? undefined : onClick}
      {...button}
    >
      <Icon size={13} aria-hidden />
    </button>
  )
}
