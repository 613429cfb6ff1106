/*
 * Builds the edits to a page's blocks as functions from page to page, so that they can be applied
 * to whichever page is current. `changeAt` finds a block by id and `changeBlocks` puts the new
 * list into a copied page; nothing is mutated.
 */
import type { PageDocument } from '../../../../../shared/pages/document/normalizePage.ts'
import {
  normalizeBlock,
  type PageBlock,
  pageLimits,
  randomBlockId,
} from '../../../../../shared/pages/document/pageDocument.ts'
import { reorder } from '../../../../../shared/reorder.ts'

/** Returns the same object if the change can't be made. */
export type PageChange = (page: PageDocument) => PageDocument

const changeBlocks =
  (change: (blocks: PageBlock[]) => PageBlock[]): PageChange =>
  (page) => {
    const blocks = change(page.blocks)
    // Identity is the signal for "nothing changed", so a change must return the very array it was
    // given when it declines.
    return blocks === page.blocks ? page : { ...page, blocks }
  }

const changeAt = (id: string, change: (blocks: PageBlock[], index: number) => PageBlock[]): PageChange =>
  changeBlocks((blocks) => {
    const index = blocks.findIndex((block) => block.id === id)
    return index < 0 ? blocks : change(blocks, index)
  })

export const patchBlock = (id: string, fields: object): PageChange =>
  changeAt(id, (blocks, index) => {
    // Fields that normalize to no valid block leave the old one in place.
    const block = normalizeBlock({ ...blocks[index], ...fields })
    return block ? blocks.with(index, block) : blocks
  })

export const addBlock = (block: PageBlock): PageChange =>
  changeBlocks((blocks) => (blocks.length < pageLimits.blocks ? [...blocks, block] : blocks))

export const moveBlock = (id: string, step: 1 | -1): PageChange =>
  changeAt(id, (blocks, index) => reorder(blocks, index, index + step))

export const copyBlock = (id: string): PageChange =>
  changeAt(id, (blocks, index) => {
    const block = blocks[index]
    if (!block || blocks.length >= pageLimits.blocks) return blocks
    // The block and its items need fresh ids, because blocks are looked up by id and a duplicate
    // would lead to the first match.
    const copy = { ...block, id: randomBlockId() }
    if ('items' in copy) copy.items = copy.items.map((item) => ({ ...item, id: randomBlockId() })) as never
    return blocks.toSpliced(index + 1, 0, copy)
  })

export const removeBlock = (id: string): PageChange =>
  changeAt(id, (blocks, index) => blocks.toSpliced(index, 1))

/**
 * Two blocks, one of them with three items, count as 2 + 3 = 5.
 */
export const countBlocksAndItems = ({ blocks }: PageDocument): number =>
  blocks.reduce((sum, block) => sum + 1 + ('items' in block ? block.items.length : 0), 0)
