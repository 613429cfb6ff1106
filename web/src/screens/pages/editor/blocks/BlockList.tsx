/*
 * Lists the page's blocks as cards, with the menu for a new block below them and a notice with an
 * undo button where a block was removed. The editor state says which card is open, which one gets
 * the focus and where the notice stands, and each card receives just its own share of that.
 * Changes go back through the editor's callbacks.
 */
import { Fragment } from 'react'
import type { PageFinding } from '../../../../../../shared/pages/check/checkPage.ts'
import { type PageBlock, pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { useStableCallbacks } from '../../../../components/hooks/useStableCallbacks.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { PageEditorState } from '../usePageEditor.ts'
import { AddBlockMenu } from './AddBlockMenu.tsx'
import { BlockCard } from './BlockCard.tsx'
import { RemovedNotice } from './RemovedNotice.tsx'
import './BlockList.css'

interface BlockListProps {
  wsId: string
  editor: PageEditorState
  blocks: PageBlock[]
  faults: PageFinding[]
  ctx: PagePreviewContext
  hasForm: boolean
}

export function BlockList({ wsId, editor, blocks, faults, ctx, hasForm }: BlockListProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  // `BlockCard` is memoized, so callbacks that changed on every render would make every card
  // render on each keystroke.
  const events = useStableCallbacks(editor.blockEvents)
  const { removal, focusRequest } = editor
  // `>=` rather than `===`, so a page that already exceeds the limit counts as full too. Copying
  // is then disabled, and a text replaces the menu.
  const isFull = blocks.length >= pageLimits.blocks
  const removedNotice = removal && canEdit && <RemovedNotice key="removed" onUndo={editor.undoRemoval} />
  // The notice belongs below the block that `noticeBlockId` names. If no such block is in the
  // list, it stands above all cards, so the undo button stays reachable even when the last block
  // was removed.
  const isNoticeBelowBlock = blocks.some(({ id }) => id === removal?.noticeBlockId)

  // Cards other than the requested one get null as `focusRequest`, so a new request doesn't change
  // their props.
  return (
    <section className="bm-page-blocks" aria-label={t('pages.tab.blocks')}>
      {!isNoticeBelowBlock && removedNotice}
      {blocks.map((block, index) => (
        <Fragment key={block.id}>
          <BlockCard
            wsId={wsId}
            block={block}
            index={index}
            isLast={index === blocks.length - 1}
            isFull={isFull}
            isOpen={block.id === editor.openId}
            isFaulty={canEdit && faults.some(({ blockId }) => blockId === block.id)}
            focusRequest={focusRequest?.id === block.id ? focusRequest : null}
            canEdit={canEdit}
            ctx={ctx}
            hasForm={hasForm}
            {...events}
          />
          {block.id === removal?.noticeBlockId && removedNotice}
        </Fragment>
      ))}
      {canEdit && !isFull && <AddBlockMenu onAdd={editor.add} />}
      {canEdit && isFull && (
        <p className="bm-muted">{t('pages.editor.blocksFull', { n: pageLimits.blocks })}</p>
      )}
    </section>
  )
}
