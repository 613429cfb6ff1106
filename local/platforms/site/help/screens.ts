/*
 * Names the screens of the client in both languages for the help, keyed by path. The table is
 * written once as `NAMES`, and both the type of the valid keys and the exported `SCREENS` are
 * derived from it.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'

/**
 * The `goName` is set apart from the path because the two can differ: "flows" opens as
 * "automation", and "settings/brand" as "brand-voice".
 */
interface ScreenNames extends Record<MainLanguage, string> {
  /** The screen's name in a `/go/` URL, which opens it in the reader's own workspace. */
  goName?: string
}

/** The names of the screens in the interface, by the screen's path below `/w/{wsId}/`. */
const NAMES = {
  dashboard: { en: 'Dashboard', sv: 'Översikt' },
  calendar: { en: 'Calendar', sv: 'Kalender', goName: 'calendar' },
  compose: { en: 'New post', sv: 'Nytt inlägg', goName: 'compose' },
  queue: { en: 'Posts', sv: 'Inlägg' },
  manager: { en: 'Manager', sv: 'Assistent', goName: 'ruvo' },
  media: { en: 'Media', sv: 'Media' },
  analytics: { en: 'Analytics', sv: 'Statistik', goName: 'analytics' },
  inbox: { en: 'Inbox', sv: 'Inkorg', goName: 'inbox' },
  'chat/settings': { en: 'Chat settings', sv: 'Chattinställningar' },
  flows: { en: 'Auto-replies', sv: 'Autosvar', goName: 'automation' },
  'flows/new': { en: 'New auto-reply', sv: 'Nytt autosvar' },
  contacts: { en: 'Contacts', sv: 'Kontakter' },
  'contacts/import': { en: 'Import contacts', sv: 'Importera kontakter' },
  mail: { en: 'Campaigns', sv: 'Utskick' },
  'mail/automations': { en: 'Automations', sv: 'Mejlflöden' },
  'email/settings': { en: 'Email settings', sv: 'E-postinställningar' },
  pages: { en: 'Landing pages', sv: 'Landningssidor' },
  channels: { en: 'Channels', sv: 'Kanaler', goName: 'channels' },
  settings: { en: 'Settings', sv: 'Inställningar' },
  'settings/members': { en: 'Members', sv: 'Medlemmar' },
  'settings/look': { en: 'Brand kit', sv: 'Grafisk profil' },
  'settings/brand': { en: 'Brand voice', sv: 'Tonläge', goName: 'brand-voice' },
  'settings/ai': { en: 'AI', sv: 'AI' },
  'settings/apps': { en: 'Apps', sv: 'Appar' },
  account: { en: 'Account', sv: 'Konto' },
} satisfies Record<string, ScreenNames>

/**
 * `satisfies` keeps the exact keys of `NAMES`, so a help section that leads to a misspelt screen
 * does not compile.
 */
export type HelpScreen = keyof typeof NAMES

/**
 * The wider type lets a reader ask any entry for `goName`, also those that have none.
 */
export const SCREENS: Readonly<Record<HelpScreen, ScreenNames>> = NAMES
