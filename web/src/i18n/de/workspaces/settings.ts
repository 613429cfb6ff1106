/*
 * Holds the German texts of the workspace settings: the tabs, the general fields, the members and
 * the invitations. An invitation has texts for its whole course, from sending through pending to
 * resending or revoking, and two results: emailed, or ready but not emailed, where the user must
 * pass on the link.
 */
import type { settings as settingsEn } from '../../en/workspaces/settings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * Two tab keys are easy to confuse: settings.tab.look is the Brand Kit and settings.tab.brand is
 * the brand voice. Texts in templates.ts, ai.ts and postCheck.ts send users to these tabs by their
 * German labels. The 14 days of the link are digits, so they must equal the English number.
 */
export const settings: PackTexts<typeof settingsEn> = {
  'settings.title': 'Einstellungen',
  'settings.tab.general': 'Allgemein',
  'settings.tab.members': 'Mitglieder',
  'settings.tab.look': 'Brand Kit',
  'settings.tab.brand': 'Markenstimme',
  'settings.tab.ai': 'KI',
  'settings.tab.apps': 'Apps',
  'settings.name': 'Name',
  'settings.timezone': 'Zeitzone',
  'settings.language': 'Sprache',
  'settings.workspaceId': 'ID des Arbeitsbereichs',
  'settings.save': 'Speichern',
  'settings.saved': 'Gespeichert',
  'settings.members': 'Mitglieder',
  'settings.you': 'Du',
  'settings.roleLabel': 'Rolle',
  'settings.remove': 'Entfernen',
  'settings.removeConfirm': '{name} aus dem Arbeitsbereich entfernen?',
  'settings.invite': 'Einladen',
  'settings.inviteHint':
    'Die Person bekommt eine E-Mail mit einem Link zum Beitreten. Der Link gilt 14 Tage.',
  'settings.inviteEmail': 'anna@beispiel.de',
  'settings.sendInvite': 'Einladung senden',
  'settings.inviteSent': 'Wir haben die Einladung an {email} geschickt. Du kannst den Link auch kopieren.',
  'settings.inviteNotEmailed':
    'Die Einladung ist fertig, aber wir konnten sie nicht per E-Mail schicken. Kopiere den Link und schick ihn selbst.',
  'settings.copy': 'Kopieren',
  'settings.copyLink': 'Link kopieren',
  'settings.copied': 'Kopiert',
  'settings.pendingTitle': 'Offene Einladungen',
  'settings.pendingHint': 'Eingeladen, noch nicht beigetreten',
  'settings.resend': 'Noch einmal senden',
  'settings.revoke': 'Widerrufen',
  'settings.revokeConfirm': 'Die Einladung an {email} widerrufen? Der Link funktioniert dann nicht mehr.',
}
