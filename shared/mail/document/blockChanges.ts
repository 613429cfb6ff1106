import { reorder } from '../../reorder.ts'
import {
  type BlockInColumn,
  COLUMN_RATIOS,
  type ColumnRatio,
  type ColumnsBlock,
  MAIL_LIMITS,
  type MailBlock,
  type MailBlockType,
} from './mailDocument.ts'
import { newBlockId, normalizeMailBlock } from './normalizeMail.ts'

/**
 * The functions that change a list of blocks never modify the given list. They return a new one, which shares the
 * unchanged blocks. If the change is impossible, for example because the block is missing, they return the given list
 * itself.
 */

/** Without `parentId`, the index refers to the top level of the e-mail. */
export interface BlockPosition {
  index: number
  /** The id of a columns block. `colIndex` is the index of the column in it. */
  parentId?: string | null
  colIndex?: number | null
}

export interface BlockLocation {
  block: MailBlock
  parentId: string | null
  colIndex: number | null
  index: number
}

export interface ColumnTarget {
  columnsId: string
  colIndex: number
  /** The position among the e-mail's columns blocks, from 1. */
  row: number
}

export interface NewBlockOptions {
  ratio?: ColumnRatio
}

export function newMailBlock(type: MailBlockType, { ratio }: NewBlockOptions = {}): MailBlock {
  const fields = { id: newBlockId(), type, ratio, ...(type === 'text' && { paras: [[]] }) }
  return (normalizeMailBlock(fields) ?? newMailBlock('text')) as MailBlock
}

function changeList(
  blocks: MailBlock[],
  { parentId = null, colIndex = null }: Omit<BlockPosition, 'index'>,
  change: (list: MailBlock[], maxBlocks: number) => MailBlock[],
): MailBlock[] {
  if (parentId === null) return change(blocks, MAIL_LIMITS.blocks)
  const changedBlocks = blocks.map((block) => {
    const column = block.id === parentId && block.type === 'columns' && block.cols[colIndex ?? -1]
    if (!column) return block
    const changed = change(column.blocks, MAIL_LIMITS.columnBlocks) as BlockInColumn[]
    return changed === column.blocks
      ? block
      : { ...block, cols: block.cols.with(colIndex as number, { ...column, blocks: changed }) }
  })
  return changedBlocks.some((block, index) => block !== blocks[index]) ? changedBlocks : blocks
}

export const insertMailBlock = (
  blocks: MailBlock[],
  block: MailBlock,
  { index, ...target }: BlockPosition,
): MailBlock[] =>
  changeList(blocks, target, (list, maxBlocks) =>
    list.length >= maxBlocks ? list : list.toSpliced(Math.max(0, index), 0, block),
  )

export function findMailBlock(blocks: MailBlock[], id: string | null | undefined): BlockLocation | null {
  for (const [index, block] of blocks.entries()) {
    if (block.id === id) return { block, parentId: null, colIndex: null, index }
    if (block.type !== 'columns') continue
    for (const [colIndex, column] of block.cols.entries()) {
      const inner = column.blocks.findIndex((one) => one.id === id)
      if (inner < 0) continue
      return { block: column.blocks[inner] as MailBlock, parentId: block.id, colIndex, index: inner }
    }
  }
  return null
}

export function cloneMailBlock<Block extends MailBlock>(block: Block): Block {
  const copy = { ...block, id: newBlockId() }
  if (copy.type !== 'columns') return copy
  return { ...copy, cols: copy.cols.map(({ blocks }) => ({ blocks: blocks.map(cloneMailBlock) })) }
}

function replaceBlock(
  blocks: MailBlock[],
  id: string,
  change: (block: MailBlock) => MailBlock[],
): MailBlock[] {
  const found = findMailBlock(blocks, id)
  return found
    ? changeList(blocks, found, (list) => list.toSpliced(found.index, 1, ...change(found.block)))
    : blocks
}

export const removeMailBlock = (blocks: MailBlock[], id: string): MailBlock[] =>
  replaceBlock(blocks, id, () => [])

type BlockPatch = object | ((block: MailBlock) => MailBlock)

export const patchMailBlock = (blocks: MailBlock[], id: string, patch: BlockPatch): MailBlock[] =>
  replaceBlock(blocks, id, (block) => [
    typeof patch === 'function' ? patch(block) : ({ ...block, ...patch } as MailBlock),
  ])

export function duplicateMailBlock(blocks: MailBlock[], id: string): MailBlock[] {
  const found = findMailBlock(blocks, id)
  return found
    ? insertMailBlock(blocks, cloneMailBlock(found.block), { ...found, index: found.index + 1 })
    : blocks
}

export const reorderMailBlocks = (blocks: MailBlock[], from: number, to: number): MailBlock[] =>
  reorder(blocks, from, to)

export const reorderColumnBlocks = (
  blocks: MailBlock[],
  parentId: string,
  colIndex: number,
  from: number,
  to: number,
): MailBlock[] => changeList(blocks, { parentId, colIndex }, (list) => reorder(list, from, to))

export function moveMailBlock(blocks: MailBlock[], id: string, direction: 'up' | 'down'): MailBlock[] {
  const found = findMailBlock(blocks, id)
  if (!found) return blocks
  const to = found.index + (direction === 'up' ? -1 : 1)
  return changeList(blocks, found, (list) => reorder(list, found.index, to))
}

/**
 * Lists the columns to which the block can be moved: those that are not full and don't contain it already. The caller
 * checks that the block's type is allowed in columns.
 */
export const columnTargets = (blocks: MailBlock[], id: string): ColumnTarget[] =>
  blocks
    .filter((block): block is ColumnsBlock => block.type === 'columns')
    .flatMap((columns, row) =>
      columns.cols.flatMap((column, colIndex) =>
        column.blocks.length >= MAIL_LIMITS.columnBlocks || column.blocks.some((one) => one.id === id)
          ? []
          : [{ columnsId: columns.id, colIndex, row: row + 1 }],
      ),
    )

/** If the target is full, the block stays where it is. */
function moveToEnd(blocks: MailBlock[], id: string, target: Omit<BlockPosition, 'index'>): MailBlock[] {
  const found = findMailBlock(blocks, id)
  if (!found) return blocks
  const moved = insertMailBlock(removeMailBlock(blocks, id), found.block, {
    ...target,
    index: Number.POSITIVE_INFINITY,
  })
  return findMailBlock(moved, id) ? moved : blocks
}

export const moveBlockToColumn = (
  blocks: MailBlock[],
  id: string,
  columnsId: string,
  colIndex: number,
): MailBlock[] => moveToEnd(blocks, id, { parentId: columnsId, colIndex })

export const moveBlockOutOfColumns = (blocks: MailBlock[], id: string): MailBlock[] =>
  findMailBlock(blocks, id)?.parentId ? moveToEnd(blocks, id, {}) : blocks

/** If the new ratio has fewer columns, the last ones are deleted with their blocks. */
export const changeColumnRatio = (block: ColumnsBlock, ratio: ColumnRatio): ColumnsBlock => ({
  ...block,
  ratio,
  cols: COLUMN_RATIOS[ratio].map((_, index) => block.cols[index] ?? { blocks: [] }),
})
