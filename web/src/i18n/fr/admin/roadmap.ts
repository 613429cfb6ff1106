/*
 * Supplies the French wording for a roadmap screen with an inbox for quick notes and a searchable
 * backlog. It is static text, checked against the English table's type.
 */
import type { roadmap as roadmapEn } from '../../en/admin/roadmap.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Filters are capitalised plurals and statuses are lowercase singulars, so « Bloqués » pairs with
 * « bloqué ». The inbox count sits after a colon and therefore fits 0, 1 or 12 alike.
 */
export const roadmap: LanguagePackTexts<typeof roadmapEn> = {
  'roadmap.inbox': 'Boîte de réception',
  'roadmap.inboxHint': 'Notes : {n}',
  'roadmap.inboxPlaceholder': 'Un bug, une question, une idée ou une note. Cmd/Ctrl + Entrée pour ajouter.',
  'roadmap.addToInbox': 'Ajouter',
  'roadmap.type.bug': 'Bug',
  'roadmap.type.question': 'Question',
  'roadmap.type.idea': 'Idée',
  'roadmap.type.note': 'Note',
  'roadmap.backlog': 'Backlog',
  'roadmap.search': 'Rechercher dans le backlog…',
  'roadmap.filter.all': 'Tous',
  'roadmap.filter.open': 'Ouverts',
  'roadmap.filter.wip': 'En cours',
  'roadmap.filter.shipped': 'Terminés',
  'roadmap.filter.blocked': 'Bloqués',
  'roadmap.status.shipped': 'terminé',
  'roadmap.status.wip': 'en cours',
  'roadmap.status.open': 'ouvert',
  'roadmap.status.blocked': 'bloqué',
}
