import {
  type BlockInColumn,
  MAIL_LIMITS,
  type MailBlock,
} from '../../../../../shared/mail/document/mailDocument.ts'
import { mergeFields, type PickVersion } from '../../../../../shared/merging.ts'
import { type ListVersions, mergeOrder } from '../../editing/mergeLists.ts'

/** The key of the list of blocks that are not in a column. */
const TOP_LIST = ''
const columnKey = (columnsId: string, index: number) => `${columnsId}/${index}`

interface BlockIndex {
  /**
   * Blocks of the type "columns" have empty columns here, so that a change inside a column doesn't count as a change of
   * the columns block.
   */
  blocks: Map<string, MailBlock>
  lists: Map<string, string[]>
  /** For each block, the key of its list. */
  listOfBlock: Map<string, string>
}

function indexBlocks(blocks: readonly MailBlock[]): BlockIndex {
  const blockIndex: BlockIndex = { blocks: new Map(), lists: new Map(), listOfBlock: new Map() }
  function add(list: readonly MailBlock[], key: string) {
    const ids = list.map(({ id }) => id)
    blockIndex.lists.set(key, ids)
    for (const block of list) {
      blockIndex.listOfBlock.set(block.id, key)
      const isColumns = block.type === 'columns'
      blockIndex.blocks.set(
        block.id,
        isColumns ? { ...block, cols: block.cols.map(() => ({ blocks: [] })) } : block,
      )
      if (isColumns)
        for (const [index, column] of block.cols.entries()) add(column.blocks, columnKey(block.id, index))
    }
  }
  add(blocks, TOP_LIST)
  return blockIndex
}

type MaybeBlock = MailBlock | undefined

/** One person can change the words of a text while another changes its style, without a conflict. */
function mergeBlock(base: MaybeBlock, local: MaybeBlock, remote: MaybeBlock, pick: PickVersion): MaybeBlock {
  const isText =
    (base?.type === 'text' || base?.type === 'heading') &&
    local?.type === base.type &&
    remote?.type === base.type
  return isText ? mergeFields(base, local, remote, pick) : pick(base, local, remote)
}

export function mergeBlocks(
  base: readonly MailBlock[],
  local: readonly MailBlock[],
  remote: readonly MailBlock[],
  pick: PickVersion,
): MailBlock[] {
  const versions = [indexBlocks(base), indexBlocks(local), indexBlocks(remote)] as const
  const [baseIndex, localIndex, remoteIndex] = versions

  const chosen = new Map<string, MailBlock>()
  for (const id of new Set(versions.flatMap(({ blocks }) => [...blocks.keys()]))) {
    const block = mergeBlock(
      baseIndex.blocks.get(id),
      localIndex.blocks.get(id),
      remoteIndex.blocks.get(id),
      pick,
    )
    if (block) chosen.set(id, block)
  }

  const idsByList = new Map<string, string[]>()
  for (const id of chosen.keys()) {
    const [baseList, localList, remoteList] = versions.map(({ listOfBlock }) => listOfBlock.get(id))
    // A version without the block counts as not having moved it.
    const mergedList =
      pick(
        baseList ?? localList ?? remoteList,
        localList ?? baseList ?? remoteList,
        remoteList ?? baseList ?? localList,
      ) ?? TOP_LIST
    const [columnsId = '', index] = mergedList.split('/')
    const columns = chosen.get(columnsId)
    // If the column no longer exists, the last column gets its blocks. If the columns block was deleted, they move to
    // the top level.
    const key =
      columns?.type === 'columns'
        ? columnKey(columnsId, Math.min(Number(index), columns.cols.length - 1))
        : TOP_LIST
    idsByList.set(key, [...(idsByList.get(key) ?? []), id])
  }

  function build(key: string): MailBlock[] {
    const ids = new Set(idsByList.get(key))
    const lists = versions.map(({ lists: all }) => (all.get(key) ?? []).filter((id) => ids.has(id)))
    return mergeOrder(lists as ListVersions, [...ids], pick).flatMap((id): MailBlock[] => {
      const block = chosen.get(id) as MailBlock
      if (block.type !== 'columns') return [block]
      const columns = block.cols.map((_, index) => build(columnKey(id, index)) as BlockInColumn[])
      const cols = columns.map((blocks) => ({ blocks: blocks.slice(0, MAIL_LIMITS.columnBlocks) }))
      // Two people may have added blocks to one column. Those that don't fit move below the columns.
      return [{ ...block, cols }, ...columns.flatMap((blocks) => blocks.slice(MAIL_LIMITS.columnBlocks))]
    })
  }
  return build(TOP_LIST)
}
