/*
 * Gives the German labels for a notes inbox and a searchable backlog. Notes are sorted by four
 * types, and backlog entries by four states that each have a filter label and a status label.
 */
import type { roadmap as roadmapEn } from '../../en/admin/roadmap.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Filter labels start with a capital and status labels are lower case, as in "Offen" and "offen",
 * so one set cannot replace the other without changing how the text looks.
 */
export const roadmap: LanguagePackTexts<typeof roadmapEn> = {
  'roadmap.inbox': 'Posteingang',
  'roadmap.inboxHint': 'Notizen: {n}',
  'roadmap.inboxPlaceholder': 'Bug, Frage, Idee oder Notiz (Cmd/Strg + Enter zum Hinzufügen).',
  'roadmap.addToInbox': 'Hinzufügen',
  'roadmap.type.bug': 'Bug',
  'roadmap.type.question': 'Frage',
  'roadmap.type.idea': 'Idee',
  'roadmap.type.note': 'Notiz',
  'roadmap.backlog': 'Backlog',
  'roadmap.search': 'Backlog durchsuchen…',
  'roadmap.filter.all': 'Alle',
  'roadmap.filter.open': 'Offen',
  'roadmap.filter.wip': 'In Arbeit',
  'roadmap.filter.shipped': 'Ausgeliefert',
  'roadmap.filter.blocked': 'Blockiert',
  'roadmap.status.shipped': 'ausgeliefert',
  'roadmap.status.wip': 'in Arbeit',
  'roadmap.status.open': 'offen',
  'roadmap.status.blocked': 'blockiert',
}
