/*
 * Lays out the e-mail editor and decides what happens around the writing: opening dialogs,
 * sending, leaving and moving the focus. `useMailEditor` supplies one `editor` object with
 * content, history, selection and actions, which the rail, stage, inspector and sheets share. This
 * component adds the state for the findings panel and for the one open dialog. Typed text stays in
 * `writing.openText` until it is committed, so dialogs open through `openDialog`, which commits
 * first, and sending or finishing goes through `saveAll`.
 */
import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { campaignTitle } from '../../../../../shared/mail/campaign.ts'
import { isSendingOpen } from '../../../../../shared/workspaces/workspaces.ts'
import { hasOpenDialog } from '../../../components/dialogs/useFocusTrap.ts'
import { UnsavableText } from '../../../components/editing/UnsavableText.tsx'
import { useAboveKeyboard } from '../../../components/hooks/useAboveKeyboard.ts'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import { useHideNavigation } from '../../../components/layout/useHideNavigation.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useMailSequence } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import { useExtension } from '../../../services/extensionPoints.ts'
import { requireDelivery } from '../../../services/waitForDelivery.ts'
import { SayBar } from './ai/SayBar.tsx'
import { useDeviceTier } from './deviceTier.ts'
import { EditorSheets } from './EditorSheets.tsx'
import { EditorStage } from './EditorStage.tsx'
import { EditorInspector, EditorRail } from './EditorTools.tsx'
import { isTypingTarget } from './editorKeys.ts'
import { MailEditorTopBar } from './MailEditorTopBar.tsx'
import { MobileBlockBar } from './MobileBlockBar.tsx'
import { SubjectFields } from './SubjectFields.tsx'
import { SendDialog } from './sending/SendDialog.tsx'
import { useEditorKeys } from './useEditorKeys.ts'
import { useMailEditor } from './useMailEditor.ts'
import type { MailWriting } from './useMailWriting.ts'
import './MailEditor.css'

interface MailEditorProps {
  wsId: string
  campaignId: string
  writing: MailWriting
}

/** `claude` is the AI panel, which may open with a block to rewrite. */
type EditorDialog = { kind: 'preview' | 'send' } | { kind: 'claude'; blockId?: string }

export function MailEditor({ wsId, campaignId, writing }: MailEditorProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const tier = useDeviceTier()
  const isPhone = tier === 'phone'
  const editor = useMailEditor(wsId, writing)
  const { content, history, actions, checks, selected, selectedId, isTyping, readNewest } = editor
  const { canvasEvents, applyContent } = actions
  // Kept apart from `dialog`, because the findings can stay open beside the canvas. The dialogs
  // share one state, so opening one replaces another.
  const [checksOpen, setChecksOpen] = useState(false)
  const [dialog, setDialog] = useState<EditorDialog | null>(null)
  const Preview = useExtension('preview')
  const ClaudePanel = useExtension('claudePanel')
  // Also the place where `jumpTo` looks for the subject fields, so these must stay inside this
  // element.
  const screen = useRef<HTMLDivElement>(null)
  useHideNavigation(true)
  useAboveKeyboard(screen)
  // The stage gives the same `pressKey` to the canvas, so the shortcuts behave alike inside and
  // outside it.
  useEditorKeys(editor.pressKey)

  const { current, canEdit } = useWorkspace()
  // Both must hold: the member may edit, and sending is open for the workspace. Otherwise an
  // e-mail outside a sequence gets no Continue action.
  const maySend = canEdit && isSendingOpen(current)
  const { campaign } = writing
  const sequenceId = campaign?.kind === 'sequence' ? campaign.sequenceId : undefined
  // A step of an automation leads back to that automation, and another e-mail to the list.
  // `finishStep` and the back button share this path.
  const parentPath = `/w/${wsId}/mail${sequenceId ? `/automations/${sequenceId}` : ''}`
  const goBack = useGoBack(parentPath)
  // A hook must run in every render, so without a sequence it is called with null for the
  // workspace instead of being skipped. The result is true only for a status of "active", which
  // shows the hint above the desk.
  const isAutomationActive =
    useMailSequence(sequenceId ? wsId : null, sequenceId ?? '').item?.status === 'active'

  // After a dialog, the member goes on writing in the text that is still open.
  useEffect(() => {
    // Runs on mount and whenever `dialog` changes, but acts only when no dialog is open. If no
    // text is open either, `current` is empty and nothing happens.
    if (!dialog) writing.openText.current?.resumeEditing()
  }, [dialog, writing.openText])

  function openDialog(next: typeof dialog) {
    // Commits the text that is being typed, so that the dialog sees it.
    readNewest()
    // Comes after the commit. If the dialog were opened first, it could start from content without
    // the last words.
    setDialog(next)
  }

  /** The server sends the saved version. */
  const saveAll = () => requireDelivery(writing.flush())

  // Used in place of the send dialog for a step of a sequence. A failed save is swallowed here, so
  // the member can leave even while offline; the send dialog gets `saveAll` itself and does see
  // the failure.
  async function finishStep() {
    // What can't be saved now is kept on the device.
    await saveAll().catch(() => {})
    navigate(parentPath)
  }

  // The findings give "subject", "preheader" or a block id. The fields are found by their
  // `data-line` mark and get the focus; a target without such a field is shown as a block.
  function jumpTo(target: string) {
    const line = screen.current?.querySelector<HTMLElement>(`[data-line="${target}"]`)
    if (line) line.focus()
    else actions.show(target, !isPhone)
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only follows where the member writes.
    <div
      ref={screen}
      className={`bm-editor bm-mail-editor bm-mail-editor-${tier} ${isTyping ? 'is-typing' : ''}`.trim()}
      // On touch screens, the styles hide the other fields while a text is edited. Focusing one ends the editing.
      onFocus={({ target }) => {
        // Three things must hold: the element belongs to this page and not to the document of an
        // iframe, it takes typing, and no dialog is open. Without the first, focusing the edited
        // text in a frame could end its own editing.
        const isOtherField = target.ownerDocument === document && isTypingTarget(target) && !hasOpenDialog()
        // Selects the block that is already selected, which ends the editing but keeps the
        // selection. Desktops skip this, because their other fields stay visible during editing.
        if (tier !== 'desktop' && isTyping && isOtherField) canvasEvents.onSelect(selectedId)
      }}
    >
      <MailEditorTopBar
        name={writing.edit.name}
        title={campaignTitle(writing.edit)}
        onNameChange={(name) => writing.setEdit((edit) => ({ ...edit, name }))}
        saveState={writing.saveState}
        canUndo={history.canUndo}
        canRedo={history.canRedo}
        onUndo={history.undo}
        onRedo={history.redo}
        errors={checks.errors.length}
        warnings={checks.warnings.length}
        checksOpen={checksOpen}
        onToggleChecks={() => setChecksOpen(!checksOpen)}
        onBack={goBack}
        backLabel={t(sequenceId ? 'mail.editor.toAutomation' : 'mail.editor.back')}
        onPreview={Preview && (() => openDialog({ kind: 'preview' }))}
        onDraft={ClaudePanel && (() => openDialog({ kind: 'claude' }))}
        onContinue={sequenceId ? finishStep : maySend ? () => openDialog({ kind: 'send' }) : undefined}
        tier={tier}
      />
      {isAutomationActive && <p className="bm-hint">{t('mail.editor.goesOut')}</p>}
      <UnsavableText text={writing.unsavableText} onDiscard={writing.discardUnsavableText} />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only keeps the focus where it is. */}
      <div
        className="bm-mail-desk"
        // A pressed button leaves the focus and the selection in the open text. Also handles buttons in the canvas.
        onMouseDown={(event) => {
          // `closest` also catches a press on an icon or label inside a button. A press elsewhere,
          // such as on a field, keeps its normal effect and may move the focus.
          if (!isTyping || !(event.target as Element).closest('button')) return
          // Stopping the default of `mousedown` keeps the browser from moving the focus to the
          // button. The click still follows, so the button does its work, and by then the typed
          // text has been committed below.
          event.preventDefault()
          // The focus may be in another field, such as the subject.
          if (!document.activeElement?.matches('iframe')) writing.openText.current?.resumeEditing()
          // Commits the text that is being typed, as if it had lost the focus.
          readNewest()
        }}
      >
        {tier === 'desktop' && (
          <aside className="bm-mail-side" aria-label={t('mail.mobile.blocksSheetTitle')}>
            <EditorRail editor={editor} campaignId={campaignId} />
          </aside>
        )}
        <div className="bm-mail-centre">
          <SubjectFields
            subject={content.subject}
            preheader={content.preheader}
            onChange={(line, text) =>
              history.commitContent((mail) => ({ ...mail, [line]: text }), { joins: true })
            }
          />
          <EditorStage
            editor={editor}
            writing={writing}
            tier={tier}
            checksOpen={checksOpen}
            onCloseChecks={() => setChecksOpen(false)}
            onJump={jumpTo}
          />
          {/* Hidden instead of unmounted, so that the answer to a running AI request isn't lost. */}
          <div hidden={isPhone && selected !== undefined}>
            <SayBar
              wsId={wsId}
              content={content}
              selectedId={selectedId}
              onApply={editor.applyAnswer}
              onUndo={editor.undoAnswer}
              onChanged={editor.setChangedIds}
              compact={isPhone}
              readNewest={readNewest}
            />
          </div>
        </div>
        {tier === 'desktop' && (
          <aside className="bm-mail-side" aria-label={t('mail.mobile.style')}>
            <EditorInspector editor={editor} />
          </aside>
        )}
      </div>
      {isPhone && selected && !isTyping && (
        <MobileBlockBar
          block={selected.block}
          canUp={selected.index > 0}
          canDown={selected.index < selected.count - 1}
          onEdit={() => canvasEvents.onEnterEdit(selected.block.id)}
          onStyle={() => actions.setSheet({ kind: 'inspector' })}
          onMoveUp={() => canvasEvents.onMove(selected.block.id, 'up')}
          onMoveDown={() => canvasEvents.onMove(selected.block.id, 'down')}
          onDuplicate={() => canvasEvents.onDuplicate(selected.block.id)}
          onRewrite={() => openDialog({ kind: 'claude', blockId: selected.block.id })}
          onDelete={() => canvasEvents.onDelete(selected.block.id)}
        />
      )}
      <EditorSheets editor={editor} campaignId={campaignId} tier={tier} />
      {dialog?.kind === 'preview' && Preview && (
        <Preview wsId={wsId} content={content} onClose={() => setDialog(null)} />
      )}
      {dialog?.kind === 'send' && (
        <SendDialog
          wsId={wsId}
          campaignId={campaignId}
          name={writing.edit.name || content.subject}
          plan={campaign?.plan}
          errors={checks.errors.length}
          beforeSend={saveAll}
          onClose={() => setDialog(null)}
        />
      )}
      {dialog?.kind === 'claude' && ClaudePanel && (
        <ClaudePanel
          wsId={wsId}
          content={content}
          onApply={applyContent}
          initialBlockId={dialog.blockId}
          onClose={() => setDialog(null)}
        />
      )}
    </div>
  )
}
