/*
 * Hands an AI tab the current e-mail, and takes a whole e-mail back through `onApply`.
 */
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import type { T } from '../../../../i18n/useT.ts'

export interface AiTabProps {
  t: T
  wsId: string
  content: MailDocument
  onApply: (mail: MailDocument) => void
}
