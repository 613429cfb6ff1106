/*
 * Ties `block` and `set` to the same block type, so a form can only patch fields its own block
 * has.
 */
import type { BlockType, PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'

export interface FieldsProps<Type extends BlockType = BlockType> {
  block: PageBlock<Type>
  set: (fields: Partial<PageBlock<Type>>) => void
  wsId: string
  ctx: PagePreviewContext
  canEdit: boolean
  hasForm: boolean
}
