/*
 * Joins the e-mail being written with its history, actions, checks and AI answers into one state
 * for the editor. Rendering uses `content`, while changes start from `readNewest`, which may be
 * ahead of the last render. Key presses go to `handleEditorKey` with callbacks that act on the
 * selected block.
 */
import { useMemo, useState } from 'react'
import { flushSync } from 'react-dom'
import { type BlockLocation, findMailBlock } from '../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock } from '../../../../../shared/mail/document/mailDocument.ts'
import { useDebounced } from '../../../components/hooks/useDebounced.ts'
import { useMailChecks } from '../../../components/mail/useMailChecks.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useMailFooterContext } from '../../../data/mail/mailFooter.ts'
import { handleEditorKey } from './editorKeys.ts'
import { BUTTON_TEXT_ID } from './inspector/MailButtonFields.tsx'
import { useAiAnswer } from './useAiAnswer.ts'
import { useMailActions } from './useMailActions.ts'
import { useMailHistory } from './useMailHistory.ts'
import type { MailWriting } from './useMailWriting.ts'
import { useMissingPictures } from './useMissingPictures.ts'

const CHECK_AFTER_MS = 300

export type MailEditorState = ReturnType<typeof useMailEditor>

/** `count` is the number of blocks in the list that contains the selected one. */
interface SelectedBlock extends BlockLocation {
  count: number
}

export function useMailEditor(wsId: string, writing: MailWriting) {
  const { content } = writing.edit
  const history = useMailHistory(writing)
  const readNewest = () => writing.readLatest().content
  const actions = useMailActions(history, () => readNewest().blocks)
  const { canvasEvents } = actions
  // Filled-in picture URLs are applied without a step, so that undo takes back the member's own
  // changes and not the arrival of a URL.
  useMissingPictures(wsId, content, history.applyWithoutStep)

  const { checks, fieldKeys } = useMailChecks(wsId, useDebounced(content, CHECK_AFTER_MS))

  const selected = useMemo(
    () => selectedIn(content.blocks, actions.selectedId),
    [content, actions.selectedId],
  )
  // Taken from the block that was found, not from the stored id. If an undo or a change from
  // outside removes the block, this becomes null, and `isTyping` becomes false, although
  // `actions.selectedId` still holds the old id.
  const selectedId = selected?.block.id ?? null
  const isTyping = actions.editingId !== null && actions.editingId === selectedId

  /** The blocks to highlight, because the AI has just changed them. */
  const [changedIds, setChangedIds] = useState<ReadonlySet<string> | null>(null)

  // Lets a member start writing while a block is only selected. Headings and texts open with the
  // letter inserted, a button gets it at the end of its label, and other blocks have no writer.
  function findWriter(block: MailBlock): ((letter: string) => void) | undefined {
    switch (block.type) {
      case 'heading':
      case 'text':
        return (letter) => {
          // The text must be rendered at once, because its layout effect is what sets `openText`.
          // Without the flush, the letter would find no open text.
          flushSync(() => canvasEvents.onEnterEdit(block.id))
          writing.openText.current?.resumeEditing(letter)
        }
      case 'button':
        return (letter) => {
          const findField = () => document.getElementById(BUTTON_TEXT_ID)
          // The flush puts the new label and, if needed, the inspector on the page before the
          // field is focused below.
          flushSync(() => {
            actions.patch(block.id, { label: block.label + letter })
            // On phones and tablets, the field is in a bottom sheet.
            if (!findField()) actions.setSheet({ kind: 'inspector' })
          })
          findField()?.focus()
        }
      default:
        return undefined
    }
  }

  return {
    wsId,
    content,
    history,
    actions,
    checks,
    fieldKeys,
    footerCtx: useFooter(wsId),
    selected,
    selectedId,
    isTyping,
    readNewest,
    changedIds,
    setChangedIds,
    ...useAiAnswer(history, actions, readNewest),
    pressKey: (event: KeyboardEvent) =>
      handleEditorKey(event, {
        isTextOpen: isTyping,
        undo: history.undo,
        redo: history.redo,
        selectNothing: () => canvasEvents.onSelect(null),
        selected: selected && {
          duplicate: () => canvasEvents.onDuplicate(selected.block.id),
          move: (direction) => canvasEvents.onMove(selected.block.id, direction),
          // While its text is open, the key belongs there.
          remove: () =>
            isTyping ? writing.openText.current?.resumeEditing() : canvasEvents.onDelete(selected.block.id),
          write: findWriter(selected.block),
        },
      }),
  }
}

/**
 * Finds the selected block and the length of its own list. In an e-mail with five top blocks, a
 * block in a column of two gets a count of 2.
 */
function selectedIn(blocks: MailBlock[], id: string | null): SelectedBlock | undefined {
  const found = findMailBlock(blocks, id)
  if (!found) return undefined
  const parent = findMailBlock(blocks, found.parentId)?.block
  const list = parent?.type === 'columns' ? parent.cols[found.colIndex ?? 0]?.blocks : blocks
  return { ...found, count: list?.length ?? 0 }
}

/** Shows the workspace's name until the sender settings have a company name. */
function useFooter(wsId: string) {
  const context = useMailFooterContext(wsId)
  const workspaceName = useWorkspace().current?.name
  return useMemo(() => {
    // With `||`, an empty company name also falls back to the workspace's name. `??` would keep
    // the empty one.
    const companyName = context.sender.companyName || workspaceName
    return { ...context, sender: { ...context.sender, companyName } }
  }, [context, workspaceName])
}
