/*
 * Portuguese wording for a suggested week of posts: asking for it, deciding on each post, then
 * applying or discarding the lot. The texts keep deciding and applying apart: approving alone
 * creates nothing, and leaving before applying loses the decisions.
 */
import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Weekday keys sit in alphabetical order, Friday first, so look days up by key and don't rely on
 * the object's order. applyConfirm has a singular twin: n = 1 needs "1 post", n = 4 "4 posts". The
 * status key rejected reads "Descartado", matching the discard texts. subtitle states a rule worth
 * keeping exact: approved posts are scheduled, but Instagram posts without media become drafts.
 */
export const plan: LanguagePackTexts<typeof planEn> = {
  'plan.applied': 'Os posts aprovados estão no seu calendário. Os que você pulou não foram criados.',
  'plan.apply': 'Aplicar {n} aprovados',
  'plan.applyConfirm': 'Criar {n} posts a partir deste plano?',
  'plan.applyConfirm.one': 'Criar {n} post a partir deste plano?',
  'plan.approve': 'Aprovar',
  'plan.briefGo': 'Sugerir uma semana',
  'plan.briefPlaceholder': 'Por exemplo: promoção de coloração, fechado na quinta-feira',
  'plan.button': 'Planejar a próxima semana',
  'plan.buttonHint': 'Receba uma sugestão de posts para a próxima semana e aprove um por um',
  'plan.day.friday': 'Sexta-feira',
  'plan.day.monday': 'Segunda-feira',
  'plan.day.saturday': 'Sábado',
  'plan.day.sunday': 'Domingo',
  'plan.day.thursday': 'Quinta-feira',
  'plan.day.tuesday': 'Terça-feira',
  'plan.day.wednesday': 'Quarta-feira',
  'plan.discard': 'Descartar plano',
  'plan.discardConfirm':
    'Descartar este plano da semana? Nada é agendado e nenhum post é criado. Você pode planejar a semana de novo quando quiser.',
  'plan.discarded':
    'Você descartou este plano. Nada foi agendado e nenhum post foi criado. Planeje outra semana pelo calendário quando quiser.',
  'plan.mediaHint': 'Sugestão de imagem',
  'plan.notApplied':
    'O que você decidiu para esta semana ainda não foi aplicado. Se você sair, isso se perde.',
  'plan.notFound': 'Plano não encontrado.',
  'plan.nothingApproved': 'Aprove primeiro pelo menos um post.',
  'plan.pickMedia': 'Adicionar mídia',
  'plan.promptBrief':
    'Algo especial na próxima semana, como eventos, ofertas ou temas? Deixe em branco para uma semana normal.',
  'plan.skip': 'Pular',
  'plan.status.applied': 'Aplicado',
  'plan.status.proposed': 'Sugerido',
  'plan.status.rejected': 'Descartado',
  'plan.subtitle':
    'Aprove, edite ou pule cada post, adicione mídia e depois aplique. Os posts aprovados são agendados; os do Instagram sem mídia são salvos como rascunhos.',
  'plan.time': 'Horário',
  'plan.title': 'Plano da semana de {week}',
}
