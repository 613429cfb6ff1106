import type { Locale, MainLanguage } from '../../../../shared/locales.ts'
import type { MailBlock, MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import type { RecordServices } from '../../../services.ts'

export interface EditContext {
  services: RecordServices
  /** The path of the workspace's record. */
  workspace: string
  /** The language of the answer to the member. */
  lang: MainLanguage
  /** The language of the e-mail. */
  textLang: Locale
  selected?: MailBlock
}

/**
 * Returns a sentence if the change is impossible, and undefined if the e-mail lacks what the member wants to change. The
 * request then counts as not understood.
 */
export type MailEdit = (mail: MailDocument, context: EditContext) => MailDocument | string | undefined
