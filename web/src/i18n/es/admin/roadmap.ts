/*
 * Spanish texts for the roadmap: an inbox for quick notes and a backlog that can be searched and
 * filtered.
 */
import type { roadmap as roadmapEn } from '../../en/admin/roadmap.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Each of the four states has two texts, with a capital for the filter and in lower case for the
 * status. The placeholder names the four note types and the keyboard shortcut, so it must follow
 * changes to either.
 */
export const roadmap: LanguagePackTexts<typeof roadmapEn> = {
  'roadmap.inbox': 'Bandeja de entrada',
  'roadmap.inboxHint': 'Notas: {n}',
  'roadmap.inboxPlaceholder': 'Un error, una pregunta, una idea o una nota. Cmd/Ctrl + Enter para añadirla.',
  'roadmap.addToInbox': 'Añadir',
  'roadmap.type.bug': 'Error',
  'roadmap.type.question': 'Pregunta',
  'roadmap.type.idea': 'Idea',
  'roadmap.type.note': 'Nota',
  'roadmap.backlog': 'Backlog',
  'roadmap.search': 'Buscar en el backlog…',
  'roadmap.filter.all': 'Todo',
  'roadmap.filter.open': 'Abierto',
  'roadmap.filter.wip': 'En curso',
  'roadmap.filter.shipped': 'Hecho',
  'roadmap.filter.blocked': 'Bloqueado',
  'roadmap.status.shipped': 'hecho',
  'roadmap.status.wip': 'en curso',
  'roadmap.status.open': 'abierto',
  'roadmap.status.blocked': 'bloqueado',
}
