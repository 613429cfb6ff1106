/*
 * Holds the Spanish texts for the weekly plan, in which the assistant proposes posts and the user
 * approves, edits or skips them before applying the result. The wording follows that order: a
 * brief, a proposal, a decision on each post, then apply or discard. Decisions count only once
 * applied, which is why one text warns that leaving the page loses them.
 */
import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * title already contains the article, so {week} needs a bare date: "6 de octubre" gives "Plan
 * semanal desde el 6 de octubre". applyConfirm has a singular form because the noun changes: 3
 * gives "¿Crear 3 publicaciones de este plan?" and 1 gives "¿Crear 1 publicación de este plan?".
 * Weekday keys are English day names in alphabetical order, so their position in the object says
 * nothing about the order of the week. The status key rejected is worded like the discard action.
 */
export const plan: LanguagePackTexts<typeof planEn> = {
  'plan.applied': 'Las publicaciones aprobadas están en tu calendario. Las que omitiste no se han creado.',
  'plan.apply': 'Aplicar {n} aprobadas',
  'plan.applyConfirm': '¿Crear {n} publicaciones de este plan?',
  'plan.applyConfirm.one': '¿Crear {n} publicación de este plan?',
  'plan.approve': 'Aprobar',
  'plan.briefGo': 'Proponer una semana',
  'plan.briefPlaceholder': 'Por ejemplo: oferta de otoño en color, cerrado el jueves',
  'plan.button': 'Planificar la próxima semana',
  'plan.buttonHint':
    'El asistente te propone las publicaciones de la próxima semana y tú las apruebas una a una',
  'plan.day.friday': 'Viernes',
  'plan.day.monday': 'Lunes',
  'plan.day.saturday': 'Sábado',
  'plan.day.sunday': 'Domingo',
  'plan.day.thursday': 'Jueves',
  'plan.day.tuesday': 'Martes',
  'plan.day.wednesday': 'Miércoles',
  'plan.discard': 'Descartar plan',
  'plan.discardConfirm':
    '¿Descartar este plan semanal? No se programa nada ni se crea ninguna publicación. Puedes planificar la semana de nuevo cuando quieras.',
  'plan.discarded':
    'Has descartado este plan. No se ha programado nada ni se ha creado ninguna publicación. Planifica otra semana desde el calendario cuando quieras.',
  'plan.mediaHint': 'Imagen sugerida',
  'plan.notApplied': 'Lo que has decidido para esta semana aún no está aplicado. Si sales, se pierde.',
  'plan.notFound': 'No se ha encontrado el plan.',
  'plan.nothingApproved': 'Aprueba primero al menos una publicación.',
  'plan.pickMedia': 'Añadir foto o vídeo',
  'plan.promptBrief':
    '¿Algo especial la próxima semana? (eventos, ofertas, temas). Déjalo vacío para una semana normal.',
  'plan.skip': 'Omitir',
  'plan.status.applied': 'Aplicado',
  'plan.status.proposed': 'Propuesto',
  'plan.status.rejected': 'Descartado',
  'plan.subtitle':
    'Aprueba, edita u omite cada publicación, añade fotos o vídeos y aplica el plan. Las publicaciones aprobadas se programan; las de Instagram sin foto ni vídeo se guardan como borradores.',
  'plan.time': 'Hora',
  'plan.title': 'Plan semanal desde el {week}',
}
