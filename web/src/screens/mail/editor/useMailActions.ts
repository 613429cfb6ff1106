/*
 * Keeps the editor's selection, open text, sheet and scroll target, and turns the member's actions
 * into changes of the e-mail. The changes go through `commitContent` as functions of the newest
 * content, so they don't depend on what was last rendered. A change that can't be made returns the
 * same array, and that identity tells the callers whether to select, scroll or announce anything.
 */
import { useState } from 'react'
import {
  type BlockPosition,
  duplicateMailBlock,
  findMailBlock,
  insertMailBlock,
  moveBlockOutOfColumns,
  moveBlockToColumn,
  moveMailBlock,
  type NewBlockOptions,
  newMailBlock,
  patchMailBlock,
  removeMailBlock,
  reorderColumnBlocks,
  reorderMailBlocks,
} from '../../../../../shared/mail/document/blockChanges.ts'
import { blockToMarkup } from '../../../../../shared/mail/document/blockMarkup.ts'
import {
  MAIL_LIMITS,
  type MailBlock,
  type MailBlockType,
} from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail, normalizeMailBlock } from '../../../../../shared/mail/document/normalizeMail.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { blockLabel } from './blockTypes.ts'
import type { CanvasEvents } from './canvas/canvasContext.ts'
import type { Reveal } from './canvas/MailCanvas.tsx'
import type { useMailHistory } from './useMailHistory.ts'

type EditorSheet =
  { kind: 'rail' | 'inspector' } | { kind: 'picker'; target: BlockPosition; leafOnly: boolean }

type MailHistory = ReturnType<typeof useMailHistory>

export function useMailActions({ commitContent }: MailHistory, readBlocks: () => MailBlock[]) {
  const { t } = useT()
  const [selectedId, setSelectedId] = useState<string | null>(null)
  const [editingId, setEditingId] = useState<string | null>(null)
  const [sheet, setSheet] = useState<EditorSheet | null>(null)
  // Each request is a new object, so asking for the same block twice in a row still changes the
  // state.
  const [reveal, setReveal] = useState<Reveal | null>(null)
  const [announcement, setAnnouncement] = useState('')

  // Returns whether the list was changed, judged by identity and not by content. `change` must
  // therefore return the array it got when there is nothing to do.
  function changeBlocks(change: (blocks: MailBlock[]) => MailBlock[]): boolean {
    const before = readBlocks()
    commitContent((content) => {
      const blocks = change(content.blocks)
      return blocks === content.blocks ? content : { ...content, blocks }
    })
    // `readBlocks` has to return the newest list, not the rendered one, because this comparison
    // runs before React renders again.
    return readBlocks() !== before
  }

  // For changes that make a list longer. If the list stays as it was, the notice names the limit
  // of a column or of the whole e-mail, and the caller gets false.
  function add(change: (blocks: MailBlock[]) => MailBlock[], isInColumn: boolean): boolean {
    if (changeBlocks(change)) return true
    const [key, n] = isInColumn
      ? (['mail.editor.columnFull', MAIL_LIMITS.columnBlocks] as const)
      : (['mail.editor.mailFull', MAIL_LIMITS.blocks] as const)
    notify({ text: t(key, { n }) })
    return false
  }

  // Ends text editing as well, also when the same block is selected again. Selecting nothing
  // closes the inspector, but leaves the rail or the picker open.
  function select(id: string | null) {
    setSelectedId(id)
    setEditingId(null)
    if (!id) setSheet((open) => (open?.kind === 'inspector' ? null : open))
  }

  // Sets both ids, because `useMailEditor` counts a text as open only while its block is also the
  // selected one.
  function enterEdit(id: string) {
    setSelectedId(id)
    setEditingId(id)
  }

  /** `isLow` aligns the block with the bottom of the visible area. */
  function show(id: string, isLow?: boolean) {
    select(id)
    setReveal({ id, isLow })
  }

  // The block is created before the change, so that its id is known afterwards. If it didn't fit,
  // the selection stays where it was.
  function insert(type: MailBlockType, position: BlockPosition, options?: NewBlockOptions) {
    const block = newMailBlock(type, options)
    if (add((blocks) => insertMailBlock(blocks, block, position), Boolean(position.parentId))) show(block.id)
  }

  function replace(id: string, type: MailBlockType, options?: NewBlockOptions) {
    const block = newMailBlock(type, options)
    if (changeBlocks((blocks) => patchMailBlock(blocks, id, () => block))) show(block.id)
  }

  /** Replaces an empty text at the end, unless it has its own padding or background. */
  function append(type: MailBlockType) {
    const last = readBlocks().at(-1)
    if (last?.type === 'text' && !last.pad && !last.bg && !blockToMarkup(last)) replace(last.id, type)
    else insert(type, { index: readBlocks().length })
  }

  // The location is looked up before the removal, because the old index is needed to find the
  // neighbour afterwards.
  function remove(id: string) {
    const found = findMailBlock(readBlocks(), id)
    if (!found) return
    changeBlocks((blocks) => removeMailBlock(blocks, id))
    select(null)
    const list = found.parentId
      ? columnOf(findMailBlock(readBlocks(), found.parentId)?.block, found.colIndex)
      : readBlocks()
    // The following block has moved up into the old index. After removing index 1 of three,
    // `list[1]` is the former third block. After removing index 2, `list[2]` is missing and
    // `list[1]` is used. An empty list gives no neighbour. The neighbour is scrolled to, but not
    // selected.
    const next = list[found.index] ?? list[found.index - 1]
    if (next) setReveal({ id: next.id })
  }

  function move(id: string, direction: 'up' | 'down') {
    if (changeBlocks((blocks) => moveMailBlock(blocks, id, direction))) announcePosition(id)
  }

  // Counts within the list that holds the block: the second of three blocks in a column is
  // position 2 of 3, wherever the column is.
  function announcePosition(id: string) {
    const found = findMailBlock(readBlocks(), id)
    if (!found) return
    const { block, parentId, colIndex, index } = found
    const total = (parentId ? columnOf(findMailBlock(readBlocks(), parentId)?.block, colIndex) : readBlocks())
      .length
    setAnnouncement(
      t('mail.canvas.dragOver', { type: blockLabel(t, block.type), position: index + 1, total }),
    )
  }

  // The ids from before are kept, because the change returns only a list and doesn't say which
  // block is the copy.
  function duplicate(id: string) {
    const before = new Set(readBlocks().map((block) => block.id))
    if (!add((blocks) => duplicateMailBlock(blocks, id), Boolean(findMailBlock(readBlocks(), id)?.parentId)))
      return
    const copy = readBlocks().find((block) => !before.has(block.id))
    if (copy) announcePosition(copy.id)
  }

  /** `isOtherMail`: a template or an earlier e-mail replaces the content, so the editor scrolls to the top. */
  function applyContent(value: unknown, isOtherMail = false) {
    // The value can have any shape, so it is normalized before it becomes the content. The
    // selection is cleared because its block may not exist in the new content.
    commitContent(() => normalizeMail(value))
    select(null)
    if (isOtherMail) setReveal({ id: null })
  }

  const canvasEvents: Omit<CanvasEvents, 'onGlobalKeyDown'> = {
    onSelect: select,
    onEnterEdit: enterEdit,
    // Finds the block by its id at the time of the commit. If the block has been deleted
    // meanwhile, the content stays the same object and the late text is dropped.
    onCommitEdit: (id, value) =>
      commitContent((content) => {
        const blocks = patchMailBlock(content.blocks, id, (block) =>
          block.type === 'heading' ? { ...block, runs: value } : ({ ...block, paras: value } as MailBlock),
        )
        return blocks === content.blocks ? content : { ...content, blocks }
      }),
    onInsert: insert,
    onSlashPick: replace,
    onMove: move,
    onDuplicate: duplicate,
    onDelete: remove,
    onReorderTop: (from, to) => changeBlocks((blocks) => reorderMailBlocks(blocks, from, to)),
    onReorderColumn: (columnsId, colIndex, from, to) =>
      changeBlocks((blocks) => reorderColumnBlocks(blocks, columnsId, colIndex, from, to)),
    onMoveToColumn: (id, columnsId, colIndex) =>
      changeBlocks((blocks) => moveBlockToColumn(blocks, id, columnsId, colIndex)),
    // Moving out makes the top list longer, so a refusal is reported with the limit of the whole
    // e-mail.
    onMoveOut: (id) => add((blocks) => moveBlockOutOfColumns(blocks, id), false),
    onRequestPicker: (target, leafOnly) => setSheet({ kind: 'picker', target, leafOnly }),
  }

  return {
    selectedId,
    editingId,
    reveal,
    announcement,
    show,
    sheet,
    setSheet,
    canvasEvents,
    append,
    // `fields` can be a function when the new value depends on the block as it is at the time of
    // the commit.
    patch(id: string, fields: object | ((latest: MailBlock) => MailBlock)) {
      const isInColumn = Boolean(findMailBlock(readBlocks(), id)?.parentId)
      function change(block: MailBlock) {
        const next = typeof fields === 'function' ? fields(block) : { ...block, ...fields }
        // If normalizing gives no block, the old one stays, so a bad value can't remove it.
        return (isInColumn ? normalizeMailBlock(next, true) : normalizeMailBlock(next)) ?? block
      }
      // `joins` lets quick changes in the inspector share one undo step.
      commitContent((content) => ({ ...content, blocks: patchMailBlock(content.blocks, id, change) }), {
        joins: true,
      })
    },
    applyContent,
    // The position was stored in the sheet when the picker was requested. A pick without an open
    // picker has no position and is ignored.
    pickFromSheet(type: MailBlockType, options?: NewBlockOptions) {
      if (sheet?.kind !== 'picker') return
      setSheet(null)
      insert(type, sheet.target, options)
    },
  }
}

/**
 * Returns an empty list when the block is missing, isn't a columns block or lacks that column, so
 * callers can index and count without a check.
 */
const columnOf = (block: MailBlock | undefined, colIndex: number | null): MailBlock[] =>
  (block?.type === 'columns' && block.cols[colIndex ?? 0]?.blocks) || []
