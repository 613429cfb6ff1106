/*
 * Supplies the German wording for a channel's chat settings: greeting, start button, conversation
 * starters, menu, default reply and links that open a chat. Screen code looks a text up by its key
 * and replaces the names in braces, so the keys and brace names are a contract while the wording
 * around them is free. The English table is imported as a type only. That import disappears when
 * compiled, so loading this table does not load the English one.
 */
import type { chatMenu as chatMenuEn } from '../../en/channels/chatMenu.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Brace names must survive translation exactly: {n}, {starters}, {items}, {message} and {time}
 * mark where values go, so 'Bis zu {n}.' with n = 4 reads 'Bis zu 4.'. Two limits are written into
 * the wording instead, 160 characters for the greeting and four starters, and must be edited by
 * hand if the limits change. The permission texts form a sequence: noPermission covers the wait
 * for Meta's consent, and reconnectHint names the step after it, because the account gets the new
 * permission only by reconnecting.
 */
export const chatMenu: LanguagePackTexts<typeof chatMenuEn> = {
  'channels.profile.addItem': 'Menüpunkt hinzufügen',
  'channels.profile.addStarter': 'Frage hinzufügen',
  'channels.profile.baseLink': 'Link zu diesem Chat',
  'channels.profile.createDefault': 'Standardantwort erstellen',
  'channels.profile.createFlow': 'Automatisierung erstellen',
  'channels.profile.defaultReply': 'Standardantwort',
  'channels.profile.defaultReplyHint':
    'Geht pro Person einmal am Tag raus, wenn keine andere Automatisierung antwortet. Du kannst sie auf bestimmte Uhrzeiten begrenzen, zum Beispiel auf die Nacht.',
  'channels.profile.flow': 'Darauf antwortet',
  'channels.profile.getStarted': 'Los-geht’s-Button',
  'channels.profile.getStartedHint':
    'Neue Leute auf Messenger tippen zuerst darauf. Ohne den Button startet für sie keine Automatisierung, und auch die Links unten funktionieren nicht.',
  'channels.profile.greeting': 'Begrüßung',
  'channels.profile.greetingHint': 'Steht über dem Los-geht’s-Button, höchstens 160 Zeichen.',
  'channels.profile.growth': 'Links, die einen Chat öffnen',
  'channels.profile.growthHint':
    'Jeder Link öffnet einen Chat mit diesem Konto und startet eine Automatisierung. Pack ihn in deine Bio, auf einen Flyer oder als QR-Code auf einen Bildschirm.',
  'channels.profile.itemType': 'Was passiert',
  'channels.profile.max': 'Bis zu {n}.',
  'channels.profile.menu': 'Chat-Menü',
  'channels.profile.menuFlow': 'Automatisierung starten',
  'channels.profile.menuHint':
    'Im Chat immer griffbereit. Jeder Menüpunkt startet eine Automatisierung oder öffnet einen Link.',
  'channels.profile.menuTitle': 'Menüpunkt',
  'channels.profile.menuUrl': 'Link öffnen',
  'channels.profile.metaGetStarted': 'Los geht’s ist an.',
  'channels.profile.metaHas': 'Gerade im Chat: {starters} unter Gesprächseinstiege, {items} im Menü.',
  'channels.profile.neverSynced': 'Noch nicht bei Meta gespeichert',
  'channels.profile.newRefFlow': 'Neuer Link',
  'channels.profile.noFlows': 'Du hast noch keine Automatisierung, die hier starten könnte.',
  'channels.profile.noPermission':
    'Meta hat Brindlemark diese Berechtigung noch nicht gegeben. Sie gilt hier, sobald Meta zugestimmt hat.',
  'channels.profile.noRefFlows': 'Noch keine Links.',
  'channels.profile.pickFlow': 'Automatisierung wählen',
  'channels.profile.question': 'Frage',
  'channels.profile.readFailed': 'Was gerade angezeigt wird, ließ sich nicht abrufen: {message}',
  'channels.profile.reconnectHint':
    'Sobald Meta zugestimmt hat, verbinde dieses Konto neu, damit es die neue Berechtigung bekommt.',
  'channels.profile.remove': 'Entfernen',
  'channels.profile.save': 'Bei Meta speichern',
  'channels.profile.saved': 'Bei Meta gespeichert',
  'channels.profile.starters': 'Gesprächseinstiege',
  'channels.profile.startersHint':
    'Wer zum ersten Mal einen Chat mit dir öffnet, kann eine dieser Fragen antippen. Links auf Instagram brauchen mindestens eine. Bis zu vier.',
  'channels.profile.synced': 'Bei Meta gespeichert: {time}',
  'channels.profile.title': 'Chat-Einstellungen',
}
