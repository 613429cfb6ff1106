/*
 * Portuguese labels for the states of a post.
 */
import type { status as statusEn } from '../../en/posts/status.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Participles are masculine to agree with "post". partial means some of it is out, so it differs
 * from failed.
 */
export const status: LanguagePackTexts<typeof statusEn> = {
  'status.cancelled': 'Cancelado',
  'status.deleted': 'Apagado',
  'status.draft': 'Rascunho',
  'status.failed': 'Com falha',
  'status.partial': 'Publicado em parte',
  'status.published': 'Publicado',
  'status.publishing': 'Publicando',
  'status.scheduled': 'Agendado',
}
