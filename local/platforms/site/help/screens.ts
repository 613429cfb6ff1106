import type { MainLanguage } from '../../../../shared/locales.ts'

interface ScreenNames extends Record<MainLanguage, string> {
  /** What `/go/` calls it, which opens it in whichever workspace the reader has. */
  go?: string
}

/** The screens that the help leads to, by their path below `/w/{wsId}/`, as the product calls them. */
const NAMES = {
  dashboard: { en: 'Dashboard', sv: 'Översikt' },
  calendar: { en: 'Calendar', sv: 'Kalender', go: 'calendar' },
  compose: { en: 'New post', sv: 'Nytt inlägg', go: 'compose' },
  queue: { en: 'Posts', sv: 'Inlägg' },
  manager: { en: 'Manager', sv: 'Assistent', go: 'ruvo' },
  media: { en: 'Media', sv: 'Media' },
  analytics: { en: 'Analytics', sv: 'Statistik', go: 'analytics' },
  inbox: { en: 'Inbox', sv: 'Inkorg', go: 'inbox' },
  'chat/settings': { en: 'Chat settings', sv: 'Chattinställningar' },
  flows: { en: 'Auto-replies', sv: 'Autosvar', go: 'automation' },
  'flows/new': { en: 'New auto-reply', sv: 'Nytt autosvar' },
  contacts: { en: 'Contacts', sv: 'Kontakter' },
  'contacts/import': { en: 'Import contacts', sv: 'Importera kontakter' },
  mail: { en: 'Campaigns', sv: 'Utskick' },
  'mail/automations': { en: 'Automations', sv: 'Mejlflöden' },
  'email/settings': { en: 'Email settings', sv: 'E-postinställningar' },
  pages: { en: 'Landing pages', sv: 'Landningssidor' },
  channels: { en: 'Channels', sv: 'Kanaler', go: 'channels' },
  settings: { en: 'Settings', sv: 'Inställningar' },
  'settings/members': { en: 'Members', sv: 'Medlemmar' },
  'settings/look': { en: 'Brand kit', sv: 'Grafisk profil' },
  'settings/brand': { en: 'Brand voice', sv: 'Tonläge', go: 'brand-voice' },
  'settings/ai': { en: 'AI', sv: 'AI' },
  'settings/apps': { en: 'Apps', sv: 'Appar' },
  account: { en: 'Account', sv: 'Konto' },
} satisfies Record<string, ScreenNames>

export type HelpScreen = keyof typeof NAMES

export const SCREENS: Readonly<Record<HelpScreen, ScreenNames>> = NAMES
