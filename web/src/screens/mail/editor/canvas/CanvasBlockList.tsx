/*
 * Lists the blocks of an e-mail or of one column, with a row for each block and points between
 * them where new ones can be added. A row decides from the selection and the screen size whether a
 * press selects its block or opens its text. A columns block draws another `CanvasBlockList` for
 * each of its columns, so the same code serves both levels. Selection, editing and the open menu
 * live in the canvas context, and changes to the blocks go out through its events.
 */
import { type KeyboardEvent, type MouseEvent, useCallback, useMemo, useRef } from 'react'
import { flushSync } from 'react-dom'
import type { ColumnsBlock, MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import {
  mailThemeOnBackground,
  type ResolvedMailTheme,
} from '../../../../../../shared/mail/document/mailTheme.ts'
import { CARD_WIDTH, CONTENT_WIDTH, columnWidths } from '../../../../../../shared/mail/render/renderBlock.ts'
import { useT } from '../../../../i18n/useT.ts'
import { blockLabel, describeBlock } from '../blockTypes.ts'
import { BlockTypeGrid } from '../rail/BlockTypeGrid.tsx'
import { BlockToolbar } from './BlockToolbar.tsx'
import { CanvasBlock, EditedText } from './CanvasBlock.tsx'
import { CanvasMenu } from './CanvasMenu.tsx'
import { useCanvas } from './canvasContext.ts'
import { canvasRowStyle } from './canvasRowStyle.ts'
import { InsertPoint } from './InsertPoint.tsx'
import { type BlockDrag, SortableBlockList } from './SortableBlockList.tsx'
import { StopClicks } from './StopClicks.tsx'

/**
 * The list that contains a block. `parentId` is the id of the columns block around the list. Outside of columns,
 * `parentId` and `colIndex` are null.
 */
interface ParentList {
  parentId: string | null
  colIndex: number | null
  /** In the sent e-mail, in pixels. */
  width: number
  /**
   * Already adapted to the background around the list. Inside columns, that is the background of
   * the columns block if it has one.
   */
  theme: ResolvedMailTheme
}

interface CanvasBlockListProps extends ParentList {
  blocks: MailBlock[]
  /**
   * The indexes count within this list. The parent adds which column it is, if any.
   */
  onReorder: (from: number, to: number) => void
}

export function CanvasBlockList({
  blocks,
  onReorder,
  parentId,
  colIndex,
  width,
  theme,
}: CanvasBlockListProps) {
  const { t } = useT()
  const { events } = useCanvas()
  const count = blocks.length
  // Keeps the same function until the list changes. The `list` object is built inside, because as
  // a dependency a new object would differ each time. `count` matters too: the last row's down
  // arrow depends on it.
  const renderItem = useCallback(
    (block: MailBlock, index: number, drag: BlockDrag) => (
      <CanvasRow
        block={block}
        index={index}
        count={count}
        drag={drag}
        list={{ parentId, colIndex, width, theme }}
      />
    ),
    [count, parentId, colIndex, width, theme],
  )
  // Each row brings the point before it, and the one here comes after the last. Three blocks give
  // four points, with index 0 to 3. An empty column has just this one.
  return (
    <>
      <SortableBlockList
        items={blocks}
        // Ends the editing of the block's text, because dragging removes the browser's selection.
        onDragStart={events.onSelect}
        onReorder={onReorder}
        getLabel={({ type }) => blockLabel(t, type)}
        renderItem={renderItem}
      />
      <InsertPoint position={{ index: count, parentId, colIndex }} isLone={count === 0} />
    </>
  )
}

interface CanvasRowProps {
  block: MailBlock
  index: number
  count: number
  drag: BlockDrag
  list: ParentList
}

function CanvasRow({ block, index, count, drag, list }: CanvasRowProps) {
  const { t } = useT()
  const canvas = useCanvas()
  const { selectedId, editingId, changedIds, tier, events, menu, setMenu } = canvas
  const { parentId, colIndex, width, theme } = list
  const { id } = block
  // Gets the focus when the text is left, so that the keyboard stays at the block.
  const selectButton = useRef<HTMLButtonElement>(null)
  /** Only set while a press opens the text. */
  const pressedAt = useRef<MouseEvent>(null)
  // Rows render again whenever the selection or the menu changes, but the description depends only
  // on the block and the language.
  const name = useMemo(() => describeBlock(t, block), [t, block])
  const isText = block.type === 'heading' || block.type === 'text'
  const isSelected = id === selectedId
  // Checks the type too, so an id of another kind of block never opens the text editor.
  const isEdited = isText && id === editingId
  const isInColumn = parentId !== null
  const isPhone = tier === 'phone'
  // Has the block's id, so that only this row shows the menu.
  const blockMenuKey = `replace ${id}`

  /** Puts the caret where the text was pressed. */
  function openPressedText(event: MouseEvent) {
    pressedAt.current = event
    // `flushSync` renders the editor before the next line runs. With an ordinary update, the ref
    // would be null again by the time the editor could read it.
    flushSync(() => events.onEnterEdit(id))
    pressedAt.current = null
  }

  function handleClick(event: MouseEvent) {
    // Otherwise the click would reach the canvas, which deselects. For a block in a column, it
    // would also select the columns block around it.
    event.stopPropagation()
    // In an open text, a click is left to the browser, which moves the caret.
    if (isEdited) return
    // With the keyboard, a block has to be selected before its text can be edited. On a phone, a tap only selects.
    const isByKey = event.detail === 0
    // Enter on an unselected text selects it, and Enter again opens it. No press position is set
    // then. A mouse click opens the text at once, except on a phone.
    if (isText && isByKey && isSelected) events.onEnterEdit(id)
    else if (isText && !isByKey && !isPhone) openPressedText(event)
    else events.onSelect(id)
  }

  // On a phone, this is how a tap opens a text. Elsewhere the first click has done so already, and
  // `isEdited` stops a second opening.
  function handleDoubleClick(event: MouseEvent) {
    event.stopPropagation()
    if (isText && !isEdited) openPressedText(event)
  }

  // Closes only this block's own menu. The editor may report that its menu is closed while another
  // one, such as an insert menu, is open.
  function toggleBlockMenu(isOpen: boolean) {
    if (isOpen) setMenu(blockMenuKey)
    else if (menu === blockMenuKey) setMenu(null)
  }

  // For leaving the menu without a choice: the text is still open, and typing goes on there.
  function closeBlockMenu() {
    setMenu(null)
    canvas.openText.current?.resumeEditing()
  }

  /** Arrow down moves the focus from the text into the open block menu. */
  function handleKey(event: KeyboardEvent) {
    // While the menu is closed, the keys belong to the text.
    if (menu !== blockMenuKey) return
    if (event.key === 'Escape') closeBlockMenu()
    else if (event.key === 'ArrowDown')
      event.currentTarget.querySelector<HTMLElement>('.bm-mail-typebtn')?.focus()
    else return
    // Only reached for a key that was handled here. It neither scrolls nor moves the caret, and
    // rows further out don't see it. Other keys have returned above and still type.
    event.preventDefault()
    event.stopPropagation()
  }

  // Conditions that don't hold leave false or undefined in the list, which is filtered before
  // joining.
  const classNames = [
    'bm-mail-row',
    isSelected && 'is-selected',
    isEdited && 'is-written',
    changedIds?.has(id) && 'is-changed',
    drag.isDragging && 'is-dragged',
  ]
  return (
    <>
      <InsertPoint position={{ index, parentId, colIndex }} />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the row's first button handles the keyboard. */}
      <div
        ref={drag.setNodeRef}
        className={classNames.filter(Boolean).join(' ')}
        style={{
          ...drag.style,
          ...canvasRowStyle(block, theme, { isFirst: !isInColumn && index === 0, isInColumn, isPhone }),
        }}
        data-row={id}
        onClick={handleClick}
        onDoubleClick={handleDoubleClick}
        onKeyDown={handleKey}
      >
        <button
          ref={selectButton}
          type="button"
          className="bm-mail-pick"
          aria-pressed={isSelected}
          aria-label={name}
        />
        {isSelected && !isPhone && (
          <StopClicks>
            <BlockToolbar location={{ block, parentId, colIndex, index }} count={count} drag={drag} />
          </StopClicks>
        )}
        {block.type === 'columns' ? (
          <Columns block={block} theme={theme} />
        ) : isEdited ? (
          <EditedText
            block={block}
            theme={theme}
            pressedAt={pressedAt}
            onSlashMenu={toggleBlockMenu}
            onLeave={() => {
              // On a phone, other fields come back when the text is closed. Focusing the block scrolls past them.
              flushSync(() => events.onSelect(id))
              // Works only after the `flushSync` above, when the editor has been replaced and can
              // no longer hold the focus.
              selectButton.current?.focus()
            }}
          />
        ) : (
          <CanvasBlock
            block={block}
            theme={theme}
            width={block.type === 'image' && block.width === 'full' && !isInColumn ? CARD_WIDTH : width}
          />
        )}
        {menu === blockMenuKey && (
          <StopClicks>
            <CanvasMenu>
              <BlockTypeGrid
                leafOnly={isInColumn}
                onClose={closeBlockMenu}
                onPick={(type, options) => {
                  // Not `closeBlockMenu`, which would resume editing the text that is about to be
                  // replaced.
                  setMenu(null)
                  events.onSlashPick(id, type, options)
                }}
              />
            </CanvasMenu>
          </StopClicks>
        )}
      </div>
    </>
  )
}

/**
 * Each column is a list of its own, so its indexes start at 0. Reordering therefore has to name
 * both the columns block and the column.
 */
function Columns({ block, theme }: { block: ColumnsBlock; theme: ResolvedMailTheme }) {
  const { events } = useCanvas()
  // The blocks inside inherit this theme, so their text suits the background of the columns even
  // if they have none themselves.
  const columnsTheme = block.bg ? mailThemeOnBackground(theme, block.bg) : theme
  // Shares out the content width by ratio, so that pictures and buttons are rendered at the size
  // they have in the sent e-mail.
  const widths = columnWidths(block.ratio, CONTENT_WIDTH)
  return (
    <div className="bm-mail-cols">
      {block.cols.map(({ blocks }, colIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: columns have no id, and never move.
        <div key={colIndex} className="bm-mail-col">
          <CanvasBlockList
            blocks={blocks}
            parentId={block.id}
            colIndex={colIndex}
            width={widths[colIndex] ?? CONTENT_WIDTH}
            theme={columnsTheme}
            onReorder={(from, to) => events.onReorderColumn(block.id, colIndex, from, to)}
          />
        </div>
      ))}
    </div>
  )
}
