import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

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
  'plan.contested':
    'La misma publicación de este plan ha cambiado en otro sitio. Ves tu propia versión, que aún no está guardada.',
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
  'plan.discardRest': 'Descartar el resto',
  'plan.discardRestConfirm':
    '¿Descartar el resto de este plan? Lo que ya está en tu calendario se queda allí.',
  'plan.drafts':
    'Aún falta algo: las publicaciones que todavía no pueden salir son ahora borradores, y en cada una pone qué hacer.',
  'plan.early': 'La primera publicación sale antes de esta semana: {day}.',
  'plan.goOn': 'Sigue con tu plan semanal',
  'plan.mediaHint': 'Imagen sugerida',
  'plan.notFound': 'No se ha encontrado el plan.',
  'plan.notDecided': 'sin decidir',
  'plan.nothingApproved': 'Aprueba primero al menos una publicación.',
  'plan.partlyApplied':
    'Lo que has aprobado está en tu calendario. El resto sigue aquí para que decidas cuando quieras.',
  'plan.pickMedia': 'Añadir foto o vídeo',
  'plan.promptBrief':
    '¿Algo especial la próxima semana? (eventos, ofertas, temas). Déjalo vacío para una semana normal.',
  'plan.skip': 'Omitir',
  'plan.skipped': 'omitida',
  'plan.status.applied': 'Aplicado',
  'plan.status.proposed': 'Propuesto',
  'plan.status.rejected': 'Descartado',
  'plan.status.replaced': 'Hay un plan más nuevo en su lugar',
  'plan.subtitle':
    'Aprueba, edita u omite cada publicación, añade fotos o vídeos y aplica el plan. Las publicaciones aprobadas se programan; las de Instagram sin foto ni vídeo se guardan como borradores.',
  'plan.time': 'Hora',
  'plan.title': 'Plan semanal desde el {week}',
  'plan.tooLate':
    'Estos textos llegaron tarde y no se han usado: sus publicaciones ya estaban decididas. Copia lo que quieras conservar.',
  'plan.undecided': '{n} publicaciones sin decidir. Se quedan en el plan para que decidas más tarde.',
  'plan.undecided.one': '{n} publicación sin decidir. Se queda en el plan para que decidas más tarde.',
}
