/*
 * Shows the bottom sheet that `actions.sheet` names, or nothing. The sheet state lives in the
 * editor's actions: other components set it, and `close` sets it back to null. The rail gets
 * `close` as `onDone`, so it can close its own sheet when a choice is finished.
 */
import { BottomSheet } from '../../../components/dialogs/BottomSheet.tsx'
import { useT } from '../../../i18n/useT.ts'
import { handleUndoKey } from '../../../utils/handleUndoKey.ts'
import { blockLabel } from './blockTypes.ts'
import type { DeviceTier } from './deviceTier.ts'
import { EditorInspector, EditorRail } from './EditorTools.tsx'
import { BlockPickerGrid } from './rail/BlockPickerGrid.tsx'
import type { MailEditorState } from './useMailEditor.ts'

interface EditorSheetsProps {
  editor: MailEditorState
  campaignId: string
  tier: DeviceTier
}

/** Desktops show the blocks and the settings in side panels. Only the picker for a new block is a sheet there, too. */
export function EditorSheets({ editor, campaignId, tier }: EditorSheetsProps) {
  const { t } = useT()
  const { selected, actions } = editor
  const { sheet } = actions
  const close = () => actions.setSheet(null)
  // A rail or inspector sheet that is still set when the tier becomes "desktop" is not shown, as
  // the side panels have the same content.
  if (!sheet || (tier === 'desktop' && sheet.kind !== 'picker')) return null
  switch (sheet.kind) {
    case 'rail':
      return (
        <BottomSheet title={t('mail.mobile.blocksSheetTitle')} onClose={close}>
          <EditorRail editor={editor} campaignId={campaignId} onDone={close} />
        </BottomSheet>
      )
    // The undo keys are passed to the editor's history from inside this sheet. The title names the
    // selected block's type, and "text" stands in when nothing is selected.
    case 'inspector':
      return (
        <BottomSheet
          title={blockLabel(t, selected?.block.type ?? 'text')}
          onClose={close}
          onKey={(event) => handleUndoKey(event, editor.history)}
        >
          <EditorInspector editor={editor} />
        </BottomSheet>
      )
    case 'picker':
      return (
        <BottomSheet title={t('mail.mobile.blockPickerTitle')} onClose={close}>
          <BlockPickerGrid leafOnly={sheet.leafOnly} onPick={actions.pickFromSheet} />
        </BottomSheet>
      )
  }
}
