/*
 * Holds the Spanish texts for the list of people who commented but did not receive the
 * automation's message. For each person the texts can say when they commented, what state the
 * message is in, why it did not go out and, if it did in the end, how. A banner gives the totals,
 * and a resend action comes with explanations for when it cannot be used. The wording separates
 * failed, retrying, sent and stopped messages, because only some of them still need the user to
 * act.
 */
import type { flowFailures as flowFailuresEn } from '../../en/flows/flowFailures.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The channel_off, flow_off and too_old endings occur under both cannot and reason: reason says
 * why the message failed, cannot says what blocks sending it now, so edit each pair together. The
 * 7 days appear in both too_old texts and the 24 hours in retryingNote, as fixed words. empty
 * claims that everyone has their message, so emptyOld is needed when unsent ones are merely too
 * old to list. The banner puts its numbers after colons and so needs no plural forms: 1 and 4 give
 * "Mensajes que no han salido: 1. Reintentando: 4." sentBy.manual quotes the sendAgain label.
 */
export const flowFailures: LanguagePackTexts<typeof flowFailuresEn> = {
  'flows.failures.banner': 'Mensajes que no han salido: {failed}. Reintentando: {retrying}.',
  'flows.failures.busy': 'Se está enviando ahora mismo. Vuelve a mirar en un minuto.',
  'flows.failures.cannot.channel_off': 'Vuelve a conectar la cuenta en Canales para enviarlo.',
  'flows.failures.cannot.flow_off': 'Activa la automatización para enviarlo.',
  'flows.failures.cannot.too_old': 'El comentario tiene más de 7 días, así que ya no se puede enviar.',
  'flows.failures.commented': 'Comentó {when}',
  'flows.failures.empty': 'Todos los que han comentado tienen su mensaje.',
  'flows.failures.emptyOld':
    'Algunos mensajes no salieron en su momento, pero hace demasiado tiempo para mostrarlos.',
  'flows.failures.intro': 'Personas que han comentado y no han recibido su mensaje de "{name}".',
  'flows.failures.loadError':
    'No se ha podido cargar la lista. Cierra esta ventana y ábrela de nuevo dentro de un rato.',
  'flows.failures.reason.already_replied': 'Ya había recibido una respuesta en esta publicación.',
  'flows.failures.reason.automation_off': 'Las automatizaciones están desactivadas para esta persona.',
  'flows.failures.reason.blocked': 'Meta ha parado por ahora los mensajes de esta cuenta.',
  'flows.failures.reason.channel_off': 'La cuenta está en pausa o sin conectar.',
  'flows.failures.reason.comment_gone': 'El comentario se ha eliminado.',
  'flows.failures.reason.flow_off': 'La automatización se desactivó o se cambió.',
  'flows.failures.reason.meta_busy': 'Meta ha tenido un problema pasajero.',
  'flows.failures.reason.no_permission':
    'Brindlemark no puede enviar mensajes desde esta cuenta. Vuelve a conectarla en Canales y acepta todos los permisos.',
  'flows.failures.reason.opted_out': 'Esta persona ha pedido no recibir mensajes.',
  'flows.failures.reason.paused': 'Alguien de tu equipo respondió a esta persona.',
  'flows.failures.reason.person_unavailable': 'Esta persona no puede recibir mensajes ahora mismo.',
  'flows.failures.reason.rate_limited': 'Meta nos ha pedido ir más despacio durante un rato.',
  'flows.failures.reason.reconnect':
    'Meta ya no nos deja entrar en esta cuenta. Vuelve a conectarla en Canales.',
  'flows.failures.reason.refused': 'Meta no ha aceptado el mensaje.',
  'flows.failures.reason.suspended': 'El espacio de trabajo está suspendido.',
  'flows.failures.reason.too_old': 'El comentario tiene más de 7 días.',
  'flows.failures.reason.unknown': 'Algo ha fallado por nuestra parte.',
  'flows.failures.retryingNote': 'Seguimos intentándolo hasta 24 horas.',
  'flows.failures.sendAgain': 'Enviar de nuevo',
  'flows.failures.sentBy.later_comment': 'Volvió a comentar y entonces lo recibió.',
  'flows.failures.sentBy.manual': 'Alguien de tu equipo pulsó Enviar de nuevo.',
  'flows.failures.sentBy.retry': 'Salió en un intento posterior.',
  'flows.failures.show': 'Ver quiénes',
  'flows.failures.someone': 'Alguien',
  'flows.failures.status.failed': 'Sin enviar',
  'flows.failures.status.retrying': 'Nuevo intento a las {time}',
  'flows.failures.status.sent': 'Enviado',
  'flows.failures.status.skipped': 'Detenido',
  'flows.failures.stillNot': 'Esta vez tampoco ha salido.',
  'flows.failures.title': 'Mensajes que no han salido',
}
