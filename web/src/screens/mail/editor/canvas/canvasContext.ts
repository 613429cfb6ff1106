import { createContext, type RefObject, useContext } from 'react'
import type { BlockPosition, NewBlockOptions } from '../../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock, MailBlockType } from '../../../../../../shared/mail/document/mailDocument.ts'
import type { DeviceTier } from '../deviceTier.ts'
import type { OpenText, TextValue } from '../text/useTextView.ts'

export interface CanvasEvents {
  onSelect: (id: string | null) => void
  onEnterEdit: (id: string) => void
  onCommitEdit: (id: string, value: TextValue) => void
  onInsert: (type: MailBlockType, position: BlockPosition, options?: NewBlockOptions) => void
  /** Replaces a text block with a block of the type that was chosen from its "/" menu. */
  onSlashPick: (id: string, type: MailBlockType, options?: NewBlockOptions) => void
  onMove: (id: string, direction: 'up' | 'down') => void
  onDuplicate: (id: string) => void
  onDelete: (id: string) => void
  onReorderTop: (from: number, to: number) => void
  onReorderColumn: (columnsId: string, colIndex: number, from: number, to: number) => void
  onMoveToColumn: (id: string, columnsId: string, colIndex: number) => void
  onMoveOut: (id: string) => void
  /** Opens the block picker of phones, a bottom sheet. `leafOnly` offers only the types that a column can contain. */
  onRequestPicker: (position: BlockPosition, leafOnly: boolean) => void
  onGlobalKeyDown: (event: KeyboardEvent) => void
}

export interface CanvasState {
  selectedId: string | null
  editingId: string | null
  /** Blocks to highlight, because the AI has changed them. */
  changedIds: ReadonlySet<string> | null
  /** The keys of the workspace's own contact fields that can be merge tags, such as `city`. */
  fieldKeys: string[]
  tier: DeviceTier
  events: CanvasEvents
  openText: RefObject<OpenText | null>
  /** The key of the one open menu, such as "replace <block id>". */
  menu: string | null
  setMenu: (menu: string | null) => void
}

/**
 * Only the toolbar of the selected block needs all blocks. In `CanvasContext`, they would make every block render again
 * whenever one has changed.
 */
export const BlocksContext = createContext<MailBlock[]>([])

export const CanvasContext = createContext<CanvasState | null>(null)

export function useCanvas(): CanvasState {
  const canvas = useContext(CanvasContext)
  if (!canvas) throw new Error('Only the canvas draws this.')
  return canvas
}
