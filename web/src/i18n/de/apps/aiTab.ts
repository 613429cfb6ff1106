/*
 * Explains in German that the built-in AI needs no setup and that connecting a key of one's own is
 * optional.
 */
import type { aiTab as aiTabEn } from '../../en/apps/aiTab.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {name} appears in both the title and the text of the included part and opens each sentence, so
 * the inserted value has to work as the subject of a German sentence.
 */
export const aiTab: LanguagePackTexts<typeof aiTabEn> = {
  'aiTab.included.title': '{name} läuft mit Claude',
  'aiTab.included.text':
    '{name} nutzt Claude, die KI von Anthropic. Claude hilft auch beim Schreiben, macht die Wochenpläne und formuliert die KI-Antworten auf Nachrichten.',
  'aiTab.included.nothingToDo': 'Das steckt schon drin, du musst nichts verbinden.',
  'aiTab.own.title': 'Eigenen KI-Schlüssel nutzen (optional)',
  'aiTab.own.text':
    'Zahlst du schon für Claude, ChatGPT, Gemini, DeepSeek oder Mistral? Verbinde diesen Schlüssel, dann läuft die KI in Brindlemark über dein eigenes Konto, und abgerechnet wird dort. Die meisten überspringen das.',
  'aiTab.own.help': 'So funktioniert es',
}
