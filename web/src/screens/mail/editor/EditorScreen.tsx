/*
 * Puts the whole e-mail editor together: top bar, subject lines, canvas, side panels or bottom
 * sheets, AI bar and dialogs. The content lives in `writing`; `useMailSteps` turns changes into
 * steps that can be undone, and `useMailActions` builds the block events and the open sheet on top
 * of them. The canvas, keyboard, phone bar and rail go through these same actions. A text that is
 * being typed is held in `openText` until it is committed, so code that needs the newest words
 * must commit first and then read `latest`.
 */
import { LayoutGrid, SlidersHorizontal } from 'lucide-react'
import { useMemo, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { checkMail } from '../../../../../shared/mail/check/checkMail.ts'
import { findMailBlock } from '../../../../../shared/mail/document/blockChanges.ts'
import { BottomSheet } from '../../../components/dialogs/BottomSheet.tsx'
import { useAboveKeyboard } from '../../../components/hooks/useAboveKeyboard.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useRested } from '../../../components/hooks/useRested.ts'
import { useWholeScreen } from '../../../components/layout/useWholeScreen.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { useMailFooterContext } from '../../../data/mail/mailFooter.ts'
import { MAIL_SERVICE } from '../../../data/mail/mailService.ts'
import { createMailTemplate } from '../../../data/mail/mailTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import { useExtension } from '../../../services/extensionPoints.ts'
import { notify } from '../../../services/notices.ts'
import { SayBar } from './ai/SayBar.tsx'
import { blockLabel } from './blockTypes.ts'
import { ChecksPanel } from './ChecksPanel.tsx'
import { MailCanvas } from './canvas/MailCanvas.tsx'
import { useDeviceTier } from './deviceTier.ts'
import { pressEditorKey } from './editorKeys.ts'
import { BlockInspector } from './inspector/BlockInspector.tsx'
import { LostMail } from './LostMail.tsx'
import { MailEditorTopBar } from './MailEditorTopBar.tsx'
import { MailLines } from './MailLines.tsx'
import { MobileBlockBar } from './MobileBlockBar.tsx'
import { BlockPickerGrid } from './rail/BlockPickerGrid.tsx'
import { MailRail } from './rail/MailRail.tsx'
import { useEditorKeys } from './useEditorKeys.ts'
import { useMailActions, useSteadyEvents } from './useMailActions.ts'
import type { MailWriting } from './useMailEdit.ts'
import { useMailSteps } from './useMailSteps.ts'
import { useMissingPictures } from './useMissingPictures.ts'
import { useWayBack } from './useWayBack.ts'
import './EditorScreen.css'

/**
 * `writing` holds the e-mail with its save state, and this screen changes it through `setEdit` or
 * the steps. The two ids serve for paths and for what the child components load.
 */
interface EditorScreenProps {
  wsId: string
  campaignId: string
  writing: MailWriting
}

/** The editor of one e-mail: where it is written, moved about, checked and seen as others will see it. */
export function EditorScreen({ wsId, campaignId, writing }: EditorScreenProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const tier = useDeviceTier()
  const { edit, setEdit, latest, campaign } = writing
  const { name, content } = edit
  const steps = useMailSteps(writing)
  const { commitContent, openText } = steps
  // The blocks are passed as a function that reads the ref, so a call gets the blocks of that
  // moment and not those of the render in which the actions were made.
  const actions = useMailActions(steps, () => latest.current.content.blocks)
  const { sheet, setSheet, canvasEvents, applyContent } = actions
  // The AI bar sets these ids after a change, and the canvas receives them. Null means that there
  // is no change to point out.
  const [changedIds, setChangedIds] = useState<ReadonlySet<string> | null>(null)
  const [checksOpen, setChecksOpen] = useState(false)
  /** The AI panel, and the block that it begins with. */
  const [panel, setPanel] = useState<{ blockId?: string } | null>(null)
  const [isPreviewed, setPreviewed] = useState(false)
  // An extension may be absent. Its value is then falsy, which leaves out both its callback for
  // the top bar and the component itself further down.
  const Preview = useExtension('preview')
  const ClaudePanel = useExtension('claudePanel')
  const { error, fail } = useAttempt()
  const screen = useRef<HTMLDivElement>(null)
  useWholeScreen(true)
  useAboveKeyboard(screen)

  const footerCtx = useMailFooterContext(wsId)
  const { items: fieldDefs } = useFieldDefs(wsId)
  // Only text fields are passed on as keys. The memo keeps the same array while the definitions
  // stay the same; a new array in each render would make the check below run each time, because it
  // depends on `fieldKeys`.
  const fieldKeys = useMemo(
    () => fieldDefs.filter(({ type }) => type === 'text').map(({ id }) => id),
    [fieldDefs],
  )
  // The check reads this delayed copy and not `content`, so it need not run for every letter. The
  // findings may therefore trail behind what the canvas shows for a moment.
  const rested = useRested(content, 300)
  const checks = useMemo(() => checkMail(rested, { service: MAIL_SERVICE, fieldKeys }), [rested, fieldKeys])

  useMissingPictures(wsId, content, steps.fill)

  // The stored id is looked up in the current blocks, and `selectedId` is taken from the block
  // that was found. An id whose block is gone, such as after an undo, therefore counts as no
  // selection for everything below.
  const selected = findMailBlock(content.blocks, actions.selectedId)
  const selectedId = selected?.block.id ?? null
  // Set only for an e-mail that is a step of a sequence. It decides where the way back leads and
  // whether the top bar gets a Continue action.
  const sequenceId = campaign?.kind === 'sequence' ? campaign.sequenceId : undefined
  // For workspace "a" and sequence "s", this is `/w/a/mail/automations/s`. Without a sequence, it
  // is `/w/a/mail`.
  const home = `/w/${wsId}/mail${sequenceId ? `/automations/${sequenceId}` : ''}`
  const goBack = useWayBack(home)

  // Undo, redo and clearing the selection are handed over in every case. The block commands exist
  // only while a block is selected, so they can't run with a null id.
  const handleKey = useEditorKeys((event) =>
    pressEditorKey(event, {
      undo: steps.undo,
      redo: steps.redo,
      selectNothing: () => canvasEvents.onSelect(null),
      selected: selectedId
        ? {
            duplicate: () => canvasEvents.onDuplicate(selectedId),
            move: (direction) => canvasEvents.onMove(selectedId, direction),
            remove: () => canvasEvents.onDelete(selectedId),
          }
        : undefined,
    }),
  )
  // Keys pressed inside the canvas are reported through `onGlobalKeyDown` and reach the same
  // handler as those of the screen, so shortcuts work in both places.
  const events = useSteadyEvents({ ...canvasEvents, onGlobalKeyDown: handleKey })

  // Commits before it reads. The other way round, the returned content would lack the words that
  // are still being typed.
  function readNewest() {
    openText.current?.commit()
    return latest.current.content
  }

  /** What others are shown or given has the latest words too. */
  function withText<Arguments extends unknown[]>(action: (...given: Arguments) => void) {
    // Passes the arguments on unchanged after the commit. The action then opens its panel, which
    // renders with the committed content.
    return (...given: Arguments) => {
      openText.current?.commit()
      action(...given)
    }
  }

  // `place` is a line name such as "subject" or a block id. An element marked with that name in
  // `data-line` gets the focus; if there is none, the place is taken for a block and shown through
  // the actions.
  function jumpTo(place: string) {
    const line = screen.current?.querySelector<HTMLElement>(`[data-line="${place}"]`)
    if (line) line.focus()
    else actions.show(place)
  }

  const closeSheet = () => setSheet(null)
  // One rail serves two places. The desktop panel calls it without an argument, so `after` does
  // nothing; the bottom sheet passes `closeSheet`, so a finished choice closes the sheet.
  const rail = (after = () => {}) => (
    <MailRail
      wsId={wsId}
      campaignId={campaignId}
      isEmpty={content.blocks.length === 0}
      onInsertAtEnd={(type) => {
        after()
        // The length is read from `latest` at the time of the click. With three blocks, the index
        // is 3, which is the place after the last one.
        canvasEvents.onInsert(type, { index: latest.current.content.blocks.length })
      }}
      onApplyContent={(value) => {
        after()
        applyContent(value)
      }}
      onSaveAsTemplate={async (templateName) => {
        // The sheet is closed only after the template is stored. If storing fails, the error
        // leaves this function before `after()`, and the sheet stays open.
        await createMailTemplate(wsId, { name: templateName, content: readNewest() })
        after()
      }}
      onNotice={(word) => notify({ text: t(`mail.notice.${word}`) })}
    />
  )
  // A single element is enough here, because the side panel shows it on desktops and the bottom
  // sheet on the other tiers, never both at once.
  const inspector = (
    <BlockInspector
      wsId={wsId}
      block={selected?.block ?? null}
      websiteUrl={footerCtx.footer.website}
      patch={actions.patch}
    />
  )

  const isPhone = tier === 'phone'
  // The null check matters: with nothing selected and nothing edited, both ids are null and the
  // comparison alone would report typing. An edited block that isn't the selected one doesn't
  // count either.
  const isTyping = actions.editingId !== null && actions.editingId === selectedId
  // The first reason that applies wins: an e-mail that is gone and also contested is reported as
  // "gone". The reason alone shows nothing; the notice below also needs unsaved changes.
  const lost = writing.isGone
    ? 'gone'
    : !writing.isDraft
      ? 'locked'
      : writing.isContested
        ? 'contested'
        : null
  // While a text is being typed on a phone, the bar makes room. It returns once the editing ends
  // and the block is still selected.
  const hasBlockBar = isPhone && selected && !isTyping

  return (
    <div ref={screen} className={`bm-mail-editor bm-mail-editor-${tier}`}>
      <MailEditorTopBar
        name={name}
        onNameChange={(next) => setEdit((held) => ({ ...held, name: next }))}
        saveState={writing.saveState}
        canUndo={steps.canUndo}
        canRedo={steps.canRedo}
        onUndo={steps.undo}
        onRedo={steps.redo}
        findings={checks.errors.length + checks.warnings.length}
        checksOpen={checksOpen}
        onToggleChecks={() => setChecksOpen(!checksOpen)}
        onBack={goBack}
        onPreview={Preview && withText(() => setPreviewed(true))}
        onDraft={ClaudePanel && withText(() => setPanel({}))}
        onContinue={
          sequenceId
            ? async () => {
                // The order counts: the commit brings the typed words into the content, the flush
                // saves them, and only then does the page change. A failed flush is reported
                // through `fail` and doesn't hold back the navigation.
                openText.current?.commit()
                await writing.flush().catch(fail)
                navigate(home)
              }
            : undefined
        }
        tier={tier}
      />
      {lost && writing.isUnsaved && <LostMail wsId={wsId} reason={lost} writing={writing} onError={fail} />}
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-mail-desk">
        {tier === 'desktop' && <aside className="bm-mail-side">{rail()}</aside>}
        <div className="bm-mail-centre">
          {!(isPhone && isTyping) && (
            <MailLines
              subject={content.subject}
              preheader={content.preheader}
              onChange={(line, text) => commitContent((mail) => ({ ...mail, [line]: text }), { merge: true })}
            />
          )}
          <div className="bm-mail-stage">
            <MailCanvas
              blocks={content.blocks}
              theme={content.theme}
              lang={content.lang}
              footerCtx={footerCtx}
              selectedId={selectedId}
              editingId={actions.editingId}
              changedIds={changedIds}
              fieldKeys={fieldKeys}
              tier={tier}
              events={events}
              openText={openText}
              reveal={actions.reveal}
            />
            {checksOpen && (
              <ChecksPanel result={checks} onJump={jumpTo} onClose={() => setChecksOpen(false)} />
            )}
            {tier !== 'desktop' && !(isPhone && isTyping) && (
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small bm-mail-open-rail"
                onClick={() => setSheet({ kind: 'rail' })}
              >
                <LayoutGrid size={16} aria-hidden />
                {t('mail.mobile.openBlocks')}
              </button>
            )}
            {tier === 'tablet' && selected && (
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small bm-mail-open-style"
                onClick={() => setSheet({ kind: 'inspector' })}
              >
                <SlidersHorizontal size={16} aria-hidden />
                {t('mail.mobile.style')}
              </button>
            )}
          </div>
          {!(isPhone && selected) && (
            <SayBar
              wsId={wsId}
              content={content}
              selectedId={selectedId}
              onApply={applyContent}
              onUndo={steps.undo}
              onChanged={setChangedIds}
              compact={isPhone}
              readNewest={readNewest}
            />
          )}
        </div>
        {tier === 'desktop' && <aside className="bm-mail-side">{inspector}</aside>}
      </div>
      {hasBlockBar && (
        <MobileBlockBar
          block={selected.block}
          canUp={selected.index > 0}
          canDown={selected.index < countBeside(selected) - 1}
          onEdit={() => canvasEvents.onEnterEdit(selected.block.id)}
          onStyle={() => setSheet({ kind: 'inspector' })}
          onMoveUp={() => canvasEvents.onMove(selected.block.id, 'up')}
          onMoveDown={() => canvasEvents.onMove(selected.block.id, 'down')}
          onDuplicate={() => canvasEvents.onDuplicate(selected.block.id)}
          onRewrite={() => setPanel({ blockId: selected.block.id })}
          onDelete={() => canvasEvents.onDelete(selected.block.id)}
        />
      )}
      {sheet?.kind === 'rail' && tier !== 'desktop' && (
        <BottomSheet title={t('mail.mobile.blocksSheetTitle')} onClose={closeSheet}>
          {rail(closeSheet)}
        </BottomSheet>
      )}
      {sheet?.kind === 'inspector' && tier !== 'desktop' && (
        <BottomSheet title={blockLabel(t, selected?.block.type ?? 'text')} onClose={closeSheet}>
          {inspector}
        </BottomSheet>
      )}
      {sheet?.kind === 'picker' && (
        <BottomSheet title={t('mail.mobile.blockPickerTitle')} onClose={closeSheet}>
          <BlockPickerGrid leafOnly={sheet.leafOnly} onPick={actions.pickFromSheet} />
        </BottomSheet>
      )}
      {isPreviewed && Preview && (
        <Preview wsId={wsId} content={content} onClose={() => setPreviewed(false)} />
      )}
      {panel && ClaudePanel && (
        <ClaudePanel
          wsId={wsId}
          content={content}
          onApply={applyContent}
          initialBlockId={panel.blockId}
          onClose={() => setPanel(null)}
        />
      )}
    </div>
  )

  // Counts the blocks in the list that holds the selected one, which tells whether it can move
  // down. In a column with two blocks, the second has index 1, and `1 < 2 - 1` is false, so it
  // can't. As a function declaration, it can be used in the markup above.
  function countBeside({ parentId, colIndex }: NonNullable<typeof selected>): number {
    const parent = findMailBlock(content.blocks, parentId)?.block
    // Inside a columns block, only the blocks of the same column count, and a column that doesn't
    // exist counts as 0. Without such a parent, the block is at the top level, so the whole list
    // counts.
    return parent?.type === 'columns'
      ? (parent.cols[colIndex ?? 0]?.blocks.length ?? 0)
      : content.blocks.length
  }
}
