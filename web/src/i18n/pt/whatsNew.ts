/*
 * Portuguese wording for the list of news about the app.
 */
import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * changelog is marked "(admin)" to tell it from the list of all news.
 */
export const whatsNew: LanguagePackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Novidades',
  'whatsNew.close': 'Fechar',
  'whatsNew.empty': 'Nada por aqui ainda.',
  'whatsNew.all': 'Todas as novidades',
  'whatsNew.changelog': 'Registro completo de mudanças (admin)',
}
