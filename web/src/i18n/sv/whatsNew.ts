/*
 * Swedish texts for the list of news, with a separate label for the full change log, marked as
 * admin.
 */
import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'

export const whatsNew: Record<keyof typeof whatsNewEn, string> = {
  'whatsNew.title': 'Nyheter',
  'whatsNew.close': 'Stäng',
  'whatsNew.empty': 'Inget här än.',
  'whatsNew.all': 'Alla nyheter',
  'whatsNew.changelog': 'Hela ändringsloggen (admin)',
}
