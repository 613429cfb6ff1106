/*
 * Spanish wording for drafting and rewriting post text with AI: the brief field, the buttons with
 * their hints, and the prompts shown when a brief or channel is still needed.
 */
import type { ai as aiEn } from '../../en/posts/ai.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * In 'ai.cost' the dollar sign is literal and {c} is the placeholder, so a value of 0.02 reads
 * "coste $0.02". The single quotes matter: in backticks, ${c} would be evaluated as a JavaScript
 * variable.
 */
export const ai: LanguagePackTexts<typeof aiEn> = {
  'ai.brief': 'Indicaciones para la IA',
  'ai.briefPlaceholder': 'Por ejemplo: dos huecos libres para mechas el jueves.',
  'ai.cost': 'coste ${c}',
  'ai.generate': 'Generar borrador',
  'ai.generateHint':
    'Escribe el texto y una versión para cada canal elegido, con tu voz de marca (Ajustes → Voz de marca).',
  'ai.hashtags': 'Hashtags',
  'ai.needBrief': 'Escribe primero unas palabras sobre la publicación.',
  'ai.needChannelHint': 'Elige primero tus canales y luego cuenta de qué va la publicación.',
  'ai.replaceText': '¿Reemplazar tu texto por un borrador?',
  'ai.rewrite': 'Reescribir',
  'ai.rewriteHint': 'Reescribe el texto para este canal con tu voz de marca',
  'ai.shorter': 'Más corto',
  'ai.shortcut': 'Cmd+Enter genera el borrador.',
  'ai.shortcutCtrl': 'Ctrl+Enter genera el borrador.',
}
