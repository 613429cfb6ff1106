import type { BlockType, PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'

/** What the fields of a type of block are given. */
export interface FieldsProps<Type extends BlockType = BlockType> {
  block: PageBlock<Type>
  /** Lays fields over those of the block. */
  set: (fields: Partial<PageBlock<Type>>) => void
  wsId: string
  ctx: PagePreviewContext
  canEdit: boolean
  /** Whether the page has a sign-up form. */
  hasForm: boolean
}
