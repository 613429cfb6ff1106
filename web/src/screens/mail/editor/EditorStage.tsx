/*
 * Shows the canvas with what floats over it: the buttons that open sheets, the panel with the
 * findings, and a status text for screen readers. Content, selection and actions come from
 * `editor`; the open text comes from `writing`, and the parent decides whether the findings are
 * open. Events from the canvas go straight to the editor's actions, while a jump from a finding
 * goes up to the parent.
 */
import { LayoutGrid, type LucideIcon, SlidersHorizontal } from 'lucide-react'
import { findMailBlock } from '../../../../../shared/mail/document/blockChanges.ts'
import { useStableCallbacks } from '../../../components/hooks/useStableCallbacks.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { describeBlock } from './blockTypes.ts'
import { ChecksPanel } from './ChecksPanel.tsx'
import { MailCanvas } from './canvas/MailCanvas.tsx'
import type { DeviceTier } from './deviceTier.ts'
import type { MailEditorState } from './useMailEditor.ts'
import type { MailWriting } from './useMailWriting.ts'

interface EditorStageProps {
  editor: MailEditorState
  writing: MailWriting
  tier: DeviceTier
  checksOpen: boolean
  onCloseChecks: () => void
  onJump: (target: string) => void
}

export function EditorStage({ editor, writing, tier, checksOpen, onCloseChecks, onJump }: EditorStageProps) {
  const { t } = useT()
  const { content, actions, selected, isTyping } = editor
  const { editingId, setSheet } = actions
  // Adds the editor's key handler to the block events, so that a key pressed in the canvas is
  // treated like one pressed elsewhere on the screen.
  const events = useStableCallbacks({ ...actions.canvasEvents, onGlobalKeyDown: editor.pressKey })

  // A tablet with a selected block shows both corner buttons. A phone shows just the one for the
  // rail, and not while a text is being typed. A desktop shows neither.
  return (
    <div className="bm-mail-stage">
      <MailCanvas
        blocks={content.blocks}
        theme={content.theme}
        lang={content.lang}
        footerCtx={editor.footerCtx}
        selectedId={editor.selectedId}
        editingId={editingId}
        changedIds={editor.changedIds}
        fieldKeys={editor.fieldKeys}
        tier={tier}
        events={events}
        openText={writing.openText}
        reveal={actions.reveal}
      />
      {tier !== 'desktop' && !(tier === 'phone' && isTyping) && (
        <CornerButton corner="rail" Icon={LayoutGrid} label="mail.mobile.openBlocks" onOpen={setSheet} />
      )}
      {tier === 'tablet' && selected && (
        <CornerButton
          corner="inspector"
          Icon={SlidersHorizontal}
          label="mail.mobile.style"
          onOpen={setSheet}
        />
      )}
      {checksOpen && (
        <ChecksPanel
          result={editor.checks}
          nameOf={(id) => {
            // The findings may be older than the blocks, so the block can be gone by now. It then
            // gets an empty name.
            const found = findMailBlock(content.blocks, id)
            return found ? describeBlock(t, found.block) : ''
          }}
          onJump={(target) => {
            // On a phone, the panel could cover the block.
            if (tier === 'phone') onCloseChecks()
            onJump(target)
          }}
          onClose={onCloseChecks}
        />
      )}
      <p className="bm-sr-only" role="status">
        {actions.announcement}
      </p>
    </div>
  )
}

interface CornerButtonProps {
  /**
   * What the button opens: the `rail` with the blocks, or the `inspector` with the style. Also decides the corner in
   * which the button is.
   */
  corner: 'rail' | 'inspector'
  Icon: LucideIcon
  label: MessageKey
  onOpen: (sheet: { kind: 'rail' | 'inspector' }) => void
}

/**
 * `corner` does two jobs: "rail" gives the class `bm-mail-open-rail` and opens `{ kind: 'rail' }`.
 * A new value needs both a style and a sheet of that name.
 */
function CornerButton({ corner, Icon, label, onOpen }: CornerButtonProps) {
  const { t } = useT()
  return (
    <button
      type="button"
      className={`bm-btn bm-btn-secondary bm-btn-small bm-mail-open-${corner}`}
      onClick={() => onOpen({ kind: corner })}
    >
      <Icon size={16} aria-hidden />
      {t(label)}
    </button>
  )
}
