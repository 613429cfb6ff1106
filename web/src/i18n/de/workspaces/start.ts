/*
 * Holds the German texts of the checklist for a new workspace. Each of its three steps, channel,
 * brand and post, has a title, an explanation ending in Text and a button label ending in Go.
 */
import type { start as startEn } from '../../en/workspaces/start.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The total comes in as {total}, but the next sentence of the subtitle says three steps in words,
 * so adding a step means editing that sentence as well.
 */
export const start: LanguagePackTexts<typeof startEn> = {
  'start.title': 'Los geht’s',
  'start.subtitle': '{n} von {total} erledigt. Drei Schritte bis zu deinem ersten geplanten Beitrag.',
  'start.done': 'Erledigt',
  'start.dismiss': 'Diese Checkliste ausblenden',
  'start.channel': 'Instagram und Facebook verbinden',
  'start.channelText':
    'Brindlemark veröffentlicht auf den Konten, die du verbindest. Gib im Facebook-Fenster alle deine Seiten frei.',
  'start.channelGo': 'Verbinden',
  'start.brand': 'Deine Markenstimme festlegen',
  'start.brandText':
    'Lass Brindlemark deine Website und deine letzten Beiträge lesen, dann klingt jeder Entwurf nach dir.',
  'start.brandGo': 'Markenstimme',
  'start.post': 'Deinen ersten Beitrag schreiben',
  'start.postText':
    'Schreib ihn selbst oder lass Claude aus ein paar Worten einen Entwurf machen. Wähle eine Zeit, dann veröffentlicht er sich von selbst.',
  'start.postGo': 'Neuer Beitrag',
}
