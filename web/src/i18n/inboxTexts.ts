import { editing as editingEn } from './en/editing.ts'
import { contactPanel as contactPanelEn } from './en/inbox/contactPanel.ts'
import { contacts as contactsEn } from './en/inbox/contacts.ts'
import { inbox as inboxEn } from './en/inbox/inbox.ts'
import { inboxSettings as inboxSettingsEn } from './en/inbox/inboxSettings.ts'
import { addMessages } from './messages.ts'
import { editing as editingSv } from './sv/editing.ts'
import { contactPanel as contactPanelSv } from './sv/inbox/contactPanel.ts'
import { contacts as contactsSv } from './sv/inbox/contacts.ts'
import { inbox as inboxSv } from './sv/inbox/inbox.ts'
import { inboxSettings as inboxSettingsSv } from './sv/inbox/inboxSettings.ts'

export const INBOX_MESSAGES_EN = {
  ...editingEn,
  ...inboxEn,
  ...contactPanelEn,
  ...contactsEn,
  ...inboxSettingsEn,
}
export const INBOX_MESSAGES_SV = {
  ...editingSv,
  ...inboxSv,
  ...contactPanelSv,
  ...contactsSv,
  ...inboxSettingsSv,
}

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof INBOX_MESSAGES_EN, string> {}
}

addMessages('en', INBOX_MESSAGES_EN)
addMessages('sv', INBOX_MESSAGES_SV)
