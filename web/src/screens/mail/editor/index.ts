import '../../../i18n/mailTexts.ts'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { setExtension } from '../../../services/extensionPoints.ts'

setExtension('preview', MailPreview)

export { MailScreen } from './MailScreen.tsx'
