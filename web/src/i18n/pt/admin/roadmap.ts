/*
 * Portuguese texts for the admin's roadmap: an inbox for quick notes of four types, and a backlog
 * that can be searched and filtered by status.
 */
import type { roadmap as roadmapEn } from '../../en/admin/roadmap.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The filter texts are capitalised plurals for a group ("Prontos") and the status texts lowercase
 * singulars for one item ("pronto"), so they can't stand in for one another. 'roadmap.inboxHint'
 * puts its count after a colon to avoid a plural form.
 */
export const roadmap: LanguagePackTexts<typeof roadmapEn> = {
  'roadmap.inbox': 'Caixa de entrada',
  'roadmap.inboxHint': 'Notas: {n}',
  'roadmap.inboxPlaceholder':
    'Um bug, uma pergunta, uma ideia ou uma nota. (Cmd/Ctrl + Enter para adicionar)',
  'roadmap.addToInbox': 'Adicionar',
  'roadmap.type.bug': 'Bug',
  'roadmap.type.question': 'Pergunta',
  'roadmap.type.idea': 'Ideia',
  'roadmap.type.note': 'Nota',
  'roadmap.backlog': 'Backlog',
  'roadmap.search': 'Buscar no backlog…',
  'roadmap.filter.all': 'Todos',
  'roadmap.filter.open': 'Abertos',
  'roadmap.filter.wip': 'Em andamento',
  'roadmap.filter.shipped': 'Prontos',
  'roadmap.filter.blocked': 'Bloqueados',
  'roadmap.status.shipped': 'pronto',
  'roadmap.status.wip': 'em andamento',
  'roadmap.status.open': 'aberto',
  'roadmap.status.blocked': 'bloqueado',
}
