/*
 * Merges nine Portuguese message groups into one flat map typed from the combined English map. The
 * spreads run once at load and copy the entries, leaving the source groups untouched.
 */
import type { MAIL_MESSAGES_EN } from '../../en/mail/messages.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'
import { campaigns } from './messages/campaigns.ts'
import { checks } from './messages/checks.ts'
import { editor } from './messages/editor.ts'
import { inspector } from './messages/inspector.ts'
import { preview } from './messages/preview.ts'
import { review } from './messages/review.ts'
import { sending } from './messages/sending.ts'
import { starters } from './messages/starters.ts'
import { writing } from './messages/writing.ts'

/**
 * Spread order matters if two groups share a key: the later one wins, so an entry in writing would
 * replace the same key from campaigns. Keep keys distinct across groups, and add both an import
 * and a spread for a new group.
 */
export const MAIL_MESSAGES_PT: LanguagePackTexts<typeof MAIL_MESSAGES_EN> = {
  ...campaigns,
  ...checks,
  ...editor,
  ...inspector,
  ...preview,
  ...review,
  ...sending,
  ...starters,
  ...writing,
}
