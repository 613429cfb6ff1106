/*
 * Supplies the German wording for the administration lists of workspaces and users, from column
 * heads and row actions to the questions asked before something is transferred, deleted or
 * removed. Both imports are type-only and vanish on compilation, so the English texts serve as a
 * shape to check against and are not loaded from here. The values are plain strings, and those
 * with braces are templates that still need a value before they are shown.
 */
import type { deskLists as deskListsEn } from '../../en/admin/deskLists.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are flat names containing dots, not nested objects, so 'admin.col.owner' is looked up as
 * one string. The operator texts use the same admin. prefix, so the prefix alone does not tell
 * which object holds a key. The German quotation marks around {name} belong to the template: the
 * bare name Atelier gives „Atelier“ in the delete question, while a name passed with quotes would
 * show them twice.
 */
export const deskLists: LanguagePackTexts<typeof deskListsEn> = {
  'admin.empty': 'Hier ist noch nichts.',
  'admin.col.workspace': 'Arbeitsbereich',
  'admin.col.owner': 'Inhaber',
  'admin.col.members': 'Mitglieder',
  'admin.col.channels': 'Kanäle',
  'admin.col.posts': 'Beiträge',
  'admin.col.storage': 'Speicher',
  'admin.col.created': 'Erstellt',
  'admin.col.user': 'Nutzer',
  'admin.col.workspaces': 'Arbeitsbereiche',
  'admin.col.source': 'Quelle',
  'admin.open': 'Öffnen',
  'admin.transfer': 'Zum Inhaber machen',
  'admin.transferHint': 'Übergibt den Arbeitsbereich an ein anderes Mitglied.',
  'admin.transferPrompt':
    'Welches Mitglied soll Inhaber von {name} werden? Gib die E-Mail-Adresse ein. Der bisherige Inhaber bleibt Mitglied.',
  'admin.brindlemailOn': 'E-Mail einschalten',
  'admin.brindlemailOff': 'E-Mail ausschalten',
  'admin.brindlemailHint':
    'E-Mail-Versand (brindlemail) für diesen Arbeitsbereich, solange Amazon SES in der Sandbox ist.',
  'admin.pagesOn': 'Seiten einschalten',
  'admin.pagesOff': 'Seiten ausschalten',
  'admin.pagesHint':
    'Landingpages für diesen Arbeitsbereich, solange sie getestet werden. Wenn du sie ausschaltest, sind die Seiten offline.',
  'admin.deleteWorkspace': 'Arbeitsbereich löschen',
  'admin.deleteWorkspaceConfirm':
    '„{name}“ mit allen Beiträgen, Medien und Kanälen endgültig löschen? Das kann nicht rückgängig gemacht werden.',
  'admin.adminBadge': 'Admin',
  'admin.deleteUser': 'Nutzer löschen',
  'admin.deleteUserConfirm':
    '{email} endgültig löschen? Arbeitsbereiche, die dieser Person gehören, müssen vorher gelöscht werden.',
  'admin.copyEmails': 'Alle Adressen kopieren',
  'admin.removeConfirm': 'Diesen Plattform-Admin entfernen?',
  'admin.addAdmin': 'Admin hinzufügen',
  'admin.addAdminPlaceholder': 'E-Mail einer Person mit Konto',
}
