import { isBlankMail } from '../../../../../shared/mail/document/blockMarkup.ts'
import { createMailTemplate } from '../../../data/mail/mailTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { BlockInspector } from './inspector/BlockInspector.tsx'
import { MailRail } from './rail/MailRail.tsx'
import type { MailEditorState } from './useMailEditor.ts'

/**
 * The editor's side panels: the "rail" with blocks and templates, and the "inspector" with the settings of the selected
 * block. Phones and tablets show them in bottom sheets.
 */

interface EditorRailProps {
  editor: MailEditorState
  campaignId: string
  /** Closes the bottom sheet. Undefined in the side panel. */
  onDone?: () => void
}

export function EditorRail({ editor, campaignId, onDone }: EditorRailProps) {
  const { t } = useT()
  const { wsId, content, actions, readNewest } = editor
  return (
    <MailRail
      wsId={wsId}
      campaignId={campaignId}
      isEmpty={isBlankMail(content)}
      onInsertAtEnd={(type) => {
        onDone?.()
        actions.append(type)
      }}
      onApplyContent={(value) => {
        onDone?.()
        actions.applyContent(value, true)
      }}
      onSaveAsTemplate={async (name) => {
        await createMailTemplate(wsId, { name, content: readNewest() })
        onDone?.()
      }}
      onNotice={(word) => notify({ name: t('mail.editor.ai.applied'), text: t(`mail.notice.${word}`) })}
    />
  )
}

export const EditorInspector = ({ editor }: { editor: MailEditorState }) => (
  <BlockInspector
    wsId={editor.wsId}
    block={editor.selected?.block ?? null}
    websiteUrl={editor.footerCtx.footer.website}
    patch={editor.actions.patch}
  />
)
