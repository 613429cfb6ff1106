/*
 * Spanish texts that explain the included AI and the option to connect a key of one's own.
 */
import type { aiTab as aiTabEn } from '../../en/apps/aiTab.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {name} is filled in by the caller, while 'aiTab.own.text' has the app's name written out. That
 * text also lists the providers, so it has to change when the accepted keys do.
 */
export const aiTab: LanguagePackTexts<typeof aiTabEn> = {
  'aiTab.included.title': '{name} funciona con Claude',
  'aiTab.included.text':
    '{name} usa Claude, la IA de Anthropic. También se encarga de ayudarte a escribir, de los planes semanales y de las respuestas con IA a los mensajes.',
  'aiTab.included.nothingToDo': 'Está incluido y no tienes que conectar nada.',
  'aiTab.own.title': 'Usa tu propia clave de IA (opcional)',
  'aiTab.own.text':
    '¿Ya pagas Claude, ChatGPT, Gemini, DeepSeek o Mistral? Conecta esa clave y la IA de Brindlemark funcionará con tu cuenta de allí, y te lo cobrarán ellos. Casi nadie lo necesita.',
  'aiTab.own.help': 'Cómo funciona',
}
