/*
 * Importing this module loads the mail texts and registers two components as extensions, besides
 * exporting the editor's screen.
 */
import '../../../i18n/mailTexts.ts'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { setExtension } from '../../../services/extensionPoints.ts'
import { ClaudePanel } from './ai/ClaudePanel.tsx'

setExtension('preview', MailPreview)
setExtension('claudePanel', ClaudePanel)

export { MailEditorScreen } from './MailEditorScreen.tsx'
