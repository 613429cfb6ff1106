import { createContext, type RefObject, useContext } from 'react'
import type { BlockPosition, NewBlockOptions } from '../../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock, MailBlockType } from '../../../../../../shared/mail/document/mailDocument.ts'
import type { DeviceTier } from '../deviceTier.ts'
import type { OpenText, TextValue } from '../text/useTextView.ts'

/** What people do on the canvas. Each works on the e-mail as it is by then. */
export interface CanvasEvents {
  onSelect: (id: string | null) => void
  onEnterEdit: (id: string) => void
  onCommitEdit: (id: string, value: TextValue) => void
  onInsert: (type: MailBlockType, position: BlockPosition, options?: NewBlockOptions) => void
  /** Another block in place of an empty text. */
  onSlashPick: (id: string, type: MailBlockType, options?: NewBlockOptions) => void
  onMove: (id: string, direction: 'up' | 'down') => void
  onDuplicate: (id: string) => void
  onDelete: (id: string) => void
  onReorderTop: (from: number, to: number) => void
  onReorderColumn: (columnsId: string, colIndex: number, from: number, to: number) => void
  onMoveToColumn: (id: string, columnsId: string, colIndex: number) => void
  onMoveOut: (id: string) => void
  /** On a phone, which has no room for a menu. */
  onRequestPicker: (position: BlockPosition, leafOnly: boolean) => void
  onGlobalKeyDown: (event: KeyboardEvent) => void
}

export interface CanvasState {
  selectedId: string | null
  editingId: string | null
  /** What the AI has changed just now. */
  changedIds: ReadonlySet<string> | null
  fieldKeys: string[]
  tier: DeviceTier
  events: CanvasEvents
  openText: RefObject<OpenText | null>
  /** The one menu that is open, by what it belongs to. */
  menu: string | null
  setMenu: (menu: string | null) => void
}

/** The e-mail's blocks, for the one that is selected. The others are not drawn anew when one of them changes. */
export const BlocksContext = createContext<MailBlock[]>([])

export const CanvasContext = createContext<CanvasState | null>(null)

export function useCanvas(): CanvasState {
  const canvas = useContext(CanvasContext)
  if (!canvas) throw new Error('Only the canvas draws this.')
  return canvas
}
