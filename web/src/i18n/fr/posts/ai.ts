/*
 * French wording for drafting and rewriting a post with AI, including the brief, the cost label
 * and the keyboard shortcut hints.
 */
import type { ai as aiEn } from '../../en/posts/ai.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'ai.cost' needs its ordinary quotes: the `$` is a currency sign and `{c}` the placeholder, so a
 * value of 5 gives "coût $5". In backticks, JavaScript would try to read a variable `c`.
 */
export const ai: LanguagePackTexts<typeof aiEn> = {
  'ai.brief': 'De quoi parle la publication ?',
  'ai.briefPlaceholder': 'Ex. Yin yoga jeudi 19h00, encore deux places.',
  'ai.cost': 'coût ${c}',
  'ai.generate': 'Rédiger un brouillon',
  'ai.generateHint':
    'Rédige le texte et une version pour chaque canal choisi, sur le ton de votre marque (Paramètres → Ton de la marque).',
  'ai.hashtags': 'Hashtags',
  'ai.needBrief': 'Écrivez d’abord quelques mots sur la publication.',
  'ai.needChannelHint': 'Choisissez d’abord les canaux ci-dessus, puis décrivez la publication.',
  'ai.replaceText': 'Remplacer votre texte par un brouillon ?',
  'ai.rewrite': 'Reformuler',
  'ai.rewriteHint': 'Reformule le texte pour ce canal, sur le ton de votre marque',
  'ai.shorter': 'Plus court',
  'ai.shortcut': 'Cmd+Entrée rédige le brouillon.',
  'ai.shortcutCtrl': 'Ctrl+Entrée rédige le brouillon.',
}
