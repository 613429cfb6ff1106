/*
 * Portuguese wording for having AI draft, rewrite or shorten a post in the brand's voice.
 */
import type { ai as aiEn } from '../../en/posts/ai.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * In cost the dollar sign is literal text followed by the token {c}, so c = 0.02 reads "custo
 * $0.02". Keep the plain quotes: in backticks, JavaScript would look for a variable c while
 * loading.
 */
export const ai: LanguagePackTexts<typeof aiEn> = {
  'ai.brief': 'Briefing para a IA',
  'ai.briefPlaceholder': 'Por exemplo: aula de yoga na quinta-feira às 19:00, restam duas vagas.',
  'ai.cost': 'custo ${c}',
  'ai.generate': 'Gerar rascunho',
  'ai.generateHint':
    'Escreve o texto e uma versão para cada canal escolhido, com a voz da sua marca (Configurações → Voz da marca).',
  'ai.hashtags': 'Hashtags',
  'ai.needBrief': 'Escreva primeiro algumas palavras sobre o post.',
  'ai.needChannelHint': 'Escolha primeiro os canais e depois diga sobre o que é o post.',
  'ai.replaceText': 'Substituir seu texto por um rascunho?',
  'ai.rewrite': 'Reescrever',
  'ai.rewriteHint': 'Reescreve o texto para este canal, com a voz da sua marca',
  'ai.shorter': 'Encurtar',
  'ai.shortcut': 'Cmd+Enter gera o rascunho.',
  'ai.shortcutCtrl': 'Ctrl+Enter gera o rascunho.',
}
