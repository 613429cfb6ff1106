/*
 * Swedish texts for the admin roadmap: an inbox for quick notes, and a searchable backlog with
 * filters and statuses.
 */
import type { roadmap as roadmapEn } from '../../en/admin/roadmap.ts'

/**
 * Filters are capitalised plurals ("Klara") and statuses lower-case singulars ("klar"), so one set
 * cannot stand in for the other. inboxHint puts {n} after a colon, which lets 1 and 12 use the
 * same sentence.
 */
export const roadmap: Record<keyof typeof roadmapEn, string> = {
  'roadmap.inbox': 'Inkorg',
  'roadmap.inboxHint': 'Anteckningar att sortera: {n}',
  'roadmap.inboxStatus.done': 'Klart',
  'roadmap.inboxStatus.backlog': 'I backloggen',
  'roadmap.inboxStatus.dismissed': 'Avfärdat',
  'roadmap.inboxPlaceholder':
    'En bugg, en fråga, en idé eller en anteckning. Cmd eller Ctrl med Enter lägger till den.',
  'roadmap.addToInbox': 'Lägg till',
  'roadmap.type.bug': 'Bugg',
  'roadmap.type.question': 'Fråga',
  'roadmap.type.idea': 'Idé',
  'roadmap.type.note': 'Anteckning',
  'roadmap.backlog': 'Backlogg',
  'roadmap.search': 'Sök i backloggen…',
  'roadmap.filter.all': 'Alla',
  'roadmap.filter.open': 'Öppna',
  'roadmap.filter.wip': 'Pågår',
  'roadmap.filter.shipped': 'Klara',
  'roadmap.filter.blocked': 'Blockerade',
  'roadmap.status.shipped': 'klar',
  'roadmap.status.wip': 'pågår',
  'roadmap.status.open': 'öppen',
  'roadmap.status.blocked': 'blockerad',
}
