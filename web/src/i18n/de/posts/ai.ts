/*
 * Holds the German texts for drafting and rewriting a post with AI, including the hints shown
 * before a brief or a channel is given.
 */
import type { ai as aiEn } from '../../en/posts/ai.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The cost text is in single quotes, so its dollar sign is literal and {c} is a placeholder: with
 * 0.02 it reads "Kosten $0.02". Turning it into a template literal would make JavaScript look for
 * a variable c.
 */
export const ai: LanguagePackTexts<typeof aiEn> = {
  'ai.brief': 'Beschreibung für die KI',
  'ai.briefPlaceholder': 'Zum Beispiel: zwei freie Termine für Strähnchen am Donnerstag.',
  'ai.cost': 'Kosten ${c}',
  'ai.generate': 'Entwurf generieren',
  'ai.generateHint':
    'Schreibt den Text und eine Version für jeden gewählten Kanal, so wie deine Marke klingt (Einstellungen → Markenstimme).',
  'ai.hashtags': 'Hashtags',
  'ai.needBrief': 'Schreib zuerst ein paar Worte zum Beitrag.',
  'ai.needChannelHint': 'Wähle zuerst deine Kanäle und sag dann, worum es im Beitrag geht.',
  'ai.replaceText': 'Deinen Text durch einen Entwurf ersetzen?',
  'ai.rewrite': 'Umschreiben',
  'ai.rewriteHint': 'Schreibt den Text für diesen Kanal um, in deiner Markenstimme',
  'ai.shorter': 'Kürzer',
  'ai.shortcut': 'Cmd+Enter schreibt den Entwurf.',
  'ai.shortcutCtrl': 'Strg+Enter schreibt den Entwurf.',
}
