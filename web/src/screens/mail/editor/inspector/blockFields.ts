import type { MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'

/** Fields to lay over a block's. Null clears one that it can do without. */
export type BlockChanges<Block = MailBlock> = { [Name in keyof Block]?: Block[Name] | null }

/** What the settings of one type of block work with. */
export interface BlockFieldsProps<Block extends MailBlock> {
  block: Block
  change: (fields: BlockChanges<Block>) => void
}
