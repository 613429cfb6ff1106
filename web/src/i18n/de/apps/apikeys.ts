/*
 * Contains the German texts for the life of an API key: naming it, choosing its scope, showing it
 * once, listing its last use and revoking it. The three scopes build on one another, from reading
 * through drafting to publishing, and each has a short label with a longer explanation. The texts
 * shown after creation assume that the key is visible at that moment and not later, so they tell
 * the reader to copy it first.
 */
import type { apikeys as apikeysEn } from '../../en/apps/apikeys.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'apikeys.scope', 'apikeys.scope.read' and 'apikeys.scope.read.text' are all texts in their own
 * right, so this object cannot be turned into nested objects: one entry would have to be a string
 * and a parent at once. In the command-line hint, -s user is a literal option and must stay
 * untranslated.
 */
export const apikeys: LanguagePackTexts<typeof apikeysEn> = {
  'apikeys.title': 'API-Schlüssel',
  'apikeys.intro':
    'Ein Schlüssel gibt einem Agenten (Meta Muse oder Claude über den MCP-Server) oder einer Integration Zugriff auf diesen Arbeitsbereich. Wähle, was er darf, und behandle ihn wie ein Passwort.',
  'apikeys.ownerOnly': 'Nur der Inhaber des Arbeitsbereichs kann API-Schlüssel verwalten.',
  'apikeys.name': 'Name',
  'apikeys.namePlaceholder': 'Claude Code auf meinem Mac',
  'apikeys.create': 'Schlüssel erstellen',
  'apikeys.defaultName': 'API-Schlüssel',
  'apikeys.scope': 'Was der Schlüssel darf',
  'apikeys.scope.read': 'Nur lesen',
  'apikeys.scope.read.text':
    'Kalender, Kanäle, Markenprofil, Medien und Veröffentlichungsprotokoll. Nichts wird geändert.',
  'apikeys.scope.draft': 'Nur Entwürfe',
  'apikeys.scope.draft.text':
    'Zusätzlich Entwürfe erstellen und ändern und Planungen aufheben. Ein so erstellter Entwurf kann nie einen Termin bekommen, es geht also nichts raus.',
  'apikeys.scope.publish': 'Planen und veröffentlichen',
  'apikeys.scope.publish.text': 'Alles, auch Beiträgen einen Termin geben und sofort veröffentlichen.',
  'apikeys.freshTitle': 'Der Schlüssel „{name}“ ist erstellt',
  'apikeys.freshText':
    'Er wird nur einmal angezeigt. Wenn du Claude Code nutzt, kopiere die Zeile unten. Der Schlüssel steckt schon drin, mehr musst du nicht aufheben.',
  'apikeys.claudeCode': 'Zu Claude Code hinzufügen',
  'apikeys.claudeCodeHint':
    'Füge die Zeile in ein Terminal ein. Sie funktioniert genau so: Der Schlüssel steckt schon drin, und der Server läuft bei Brindlemark, du musst also nichts installieren. Mit „-s user“ ist Brindlemark in jedem Ordner verfügbar. Für Cursor, Claude Desktop und andere Apps gibt es die Hilfeseite zu MCP.',
  'apikeys.onlyKey': 'Brauchst du nur den Schlüssel? (Muse, Zapier, eigener Code)',
  'apikeys.done': 'Fertig, ich habe ihn kopiert',
  'apikeys.none': 'Noch keine Schlüssel.',
  'apikeys.revoked': 'Ungültig',
  'apikeys.revoke': 'Widerrufen',
  'apikeys.revokeConfirm':
    '„{name}“ widerrufen? Alles, was diesen Schlüssel nutzt, funktioniert sofort nicht mehr.',
  'apikeys.lastUsed': 'Zuletzt genutzt: {when}',
  'apikeys.neverUsed': 'Nie genutzt',
  'apikeys.copied': 'Kopiert',
}
