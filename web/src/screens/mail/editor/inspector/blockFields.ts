/*
 * Defines the props that the field components of the block types share.
 */
import type { MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'

/** Null removes an optional field. */
type BlockChanges<Block = MailBlock> = { [Name in keyof Block]?: Block[Name] | null }

/**
 * The function form of `change` suits results that arrive late, when `block` may be outdated.
 */
export interface BlockFieldsProps<Block extends MailBlock> {
  block: Block
  change: (fields: BlockChanges<Block> | ((latest: Block) => Block)) => void
}
