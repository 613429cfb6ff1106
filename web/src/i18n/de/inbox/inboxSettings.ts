/*
 * German texts for the inbox settings: the pause after a manual reply, saved replies, tags with
 * their colours, contact fields and notifications. Like any plain constant object it holds no
 * state, and its English counterpart is imported purely as a type. The keys do not share one
 * prefix: most start with settings.inbox, but the subtitle sits under chatSettings and the tab
 * label under settings.tab, so searching for a single prefix misses some.
 */
import type { inboxSettings as inboxSettingsEn } from '../../en/inbox/inboxSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The token {name} plays two roles here. In deleteConfirm it stands for the item being deleted, so
 * "VIP" gives „VIP“ löschen?, whereas replyHint explains the token itself and makes sense only if
 * the braces reach the reader as typed. closedCount puts {n} after a colon, which reads correctly
 * for 1 as well as 7. fieldHint promises rules that live elsewhere, namely the characters
 * permitted in a key and that stored values outlast a deleted field, so it must change whenever
 * that behaviour does.
 */
export const inboxSettings: LanguagePackTexts<typeof inboxSettingsEn> = {
  'chatSettings.subtitle': 'Gespeicherte Antworten, Tags, Kontaktfelder und die Pause nach deiner Antwort.',
  'settings.tab.inbox': 'Posteingang',
  'settings.inbox.pause': 'Automatisierungen nach deiner Antwort pausieren',
  'settings.inbox.pauseHint':
    'Wenn jemand aus deinem Team in einer Unterhaltung antwortet, warten die Automatisierungen dort so lange, damit nicht zwei Stimmen gleichzeitig reden.',
  'settings.inbox.pauseOff': 'Keine Pause',
  'settings.inbox.minutes': '{n} Minuten',
  'settings.inbox.closeMine': 'Alle meine Unterhaltungen schließen',
  'settings.inbox.closedCount': 'Geschlossen: {n}',
  'settings.inbox.deleteConfirm':
    '„{name}“ löschen? Das gilt für alle im Arbeitsbereich. Deine Unterhaltungen und Kontakte bleiben.',
  'settings.inbox.savedReplies': 'Gespeicherte Antworten',
  'settings.inbox.replyTitle': 'Titel',
  'settings.inbox.replyText': 'Antwort',
  'settings.inbox.replyHint': 'Aus {name} wird der Vorname der Person, der du antwortest.',
  'settings.inbox.fillIn': 'Auszufüllen:',
  'settings.inbox.addReply': 'Antwort hinzufügen',
  'settings.inbox.tags': 'Tags',
  'settings.inbox.tagName': 'Tag',
  'settings.inbox.tagFolder': 'Ordner (optional)',
  'settings.inbox.tagColor': 'Farbe',
  'settings.inbox.color.slate': 'Grau',
  'settings.inbox.color.blue': 'Blau',
  'settings.inbox.color.green': 'Grün',
  'settings.inbox.color.amber': 'Gelb',
  'settings.inbox.color.red': 'Rot',
  'settings.inbox.color.purple': 'Lila',
  'settings.inbox.addTag': 'Tag hinzufügen',
  'settings.inbox.fields': 'Kontaktfelder',
  'settings.inbox.fieldLabel': 'Feld',
  'settings.inbox.fieldKey': 'Schlüssel',
  'settings.inbox.fieldType': 'Typ',
  'settings.inbox.type.text': 'Text',
  'settings.inbox.type.number': 'Zahl',
  'settings.inbox.type.date': 'Datum',
  'settings.inbox.type.datetime': 'Datum und Uhrzeit',
  'settings.inbox.type.boolean': 'Ja oder Nein',
  'settings.inbox.type.list': 'Liste',
  'settings.inbox.addField': 'Feld hinzufügen',
  'settings.inbox.fieldHint':
    'In Feldern steht, was du dir über deine Kunden merken möchtest, zum Beispiel eine Allergie. Exporte und die API nutzen den Schlüssel eines Felds: Kleinbuchstaben von a bis z, Ziffern und Unterstriche. Wenn du ein Feld löschst, bleibt, was bei deinen Kontakten schon darin steht.',
  'settings.inbox.notifications': 'Benachrichtigungen',
  'settings.inbox.notificationsHint':
    'Wir schicken dir eine E-Mail, wenn sich um eine Unterhaltung niemand kümmert, und wenn dir eine zugewiesen wird.',
}
