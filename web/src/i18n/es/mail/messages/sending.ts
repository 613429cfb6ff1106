/*
 * Follows one mail in Spanish from the send dialog to its results. The 'mail.send' texts cover
 * audience, timing and test mails; 'mail.line' gives the one-line progress of a mail; 'mail.pause'
 * explains why it stopped; 'mail.action' and 'mail.confirm' word the controls, and 'mail.stat' the
 * final numbers. The plural texts for the estimate, the group estimate, the problems to fix and
 * the sent line have '.one' partners in mail/mailSending.ts. config is imported at runtime for the
 * support address.
 */
import { config } from '../../../../config.ts'
import type { sending as sendingEn } from '../../../en/mail/messages/sending.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * Only 'mail.line.suspended' uses backticks: its support address is fixed when the module loads,
 * while slots like {done} remain for the caller. With done = 400 and total = 1000, 'capWait',
 * 'wave' and 'held' all begin "400 de 1000 enviados" and differ in what the rest waits for: the
 * daily limit, the next part or a check. "1.000" is one thousand in Spanish notation. Most pause
 * reasons leave the next step to staff, but 'user' tells the reader to resume and 'checks' to edit
 * and send again. 'clicksHelp' promises that who clicked is not recorded, which binds the click
 * counting.
 */
export const sending: LanguagePackTexts<typeof sendingEn> = {
  'mail.send.title': 'Enviar este correo',
  'mail.send.close': 'Cerrar',
  'mail.send.who': 'Quién lo recibe',
  'mail.send.everyone': 'Todos los que han dicho que sí',
  'mail.send.loading': 'Contando quién puede recibirlo…',
  'mail.send.estimate': 'Hasta {n} personas han dicho que sí a tus correos.',
  'mail.send.estimateSegment':
    'Hasta {n} personas han dicho que sí a tus correos. Solo lo reciben las de este grupo.',
  'mail.send.spreads': 'Puedes enviar {cap} correos al día. Todos lo tendrán hacia el {date}.',
  'mail.send.firstSample':
    'Aún no has enviado un correo a más de {n} personas a la vez, así que primero lo recibe un grupo pequeño. Si nada falla, los demás lo reciben unas dos horas después.',
  'mail.send.review':
    'Brindlemark revisa un primer correo a más de 1.000 personas antes de que salga. Respondemos en un día laborable.',
  'mail.send.nobody': 'Aún nadie ha dicho que sí a tus correos, así que no hay a quién enviar.',
  'mail.send.when': 'Cuándo',
  'mail.send.now': 'Ahora',
  'mail.send.later': 'Más tarde',
  'mail.send.timezone': 'Hora en {tz}.',
  'mail.send.fixFirst': 'Hay {n} problemas por corregir en Revisiones.',
  'mail.send.pickFuture': 'Elige una hora que aún no haya pasado.',
  'mail.send.test': 'Enviarme una prueba',
  'mail.send.testSent': 'Una prueba va de camino a {email}.',
  'mail.send.sendNow': 'Enviar ahora',
  'mail.send.schedule': 'Programar',
  'mail.line.scheduled': 'Sale el {date}.',
  'mail.line.review': 'Brindlemark lo revisa antes de que salga. Respondemos en un día laborable.',
  'mail.line.preparing': 'Buscando a todos los que han dicho que sí a tus correos.',
  'mail.line.sample':
    'Primero lo ha recibido un grupo pequeño. Los demás lo reciben desde el {date} si nada falla.',
  'mail.line.capWait': '{done} de {total} enviados. El resto sale desde el {date}, por el límite diario.',
  'mail.line.wave': '{done} de {total} enviados. La siguiente parte sale desde el {date}.',
  'mail.line.held': '{done} de {total} enviados. El resto espera mientras Brindlemark comprueba algo.',
  'mail.line.sending': '{done} de {total} enviados.',
  'mail.line.sent': 'Enviado el {date} a {n} personas.',
  'mail.line.cancelled': 'Cancelado. Nadie más lo recibe.',
  'mail.line.noRecipients':
    'Llegado el momento, nadie de la lista podía recibirlo, así que no se ha enviado nada.',
  'mail.line.failed': 'No se ha podido enviar.',
  'mail.line.senderReview':
    'Espera mientras Brindlemark revisa tus envíos. Sale cuando terminemos, y te escribiremos.',
  'mail.line.closed':
    'El envío está desactivado en este espacio de trabajo, así que espera. No se pierde nada.',
  'mail.line.suspended': `Este espacio de trabajo está suspendido, así que no se envía nada. Escribe a ${config.supportEmail} y lo resolvemos.`,
  'mail.pause.user': 'Lo pausaste. Pulsa Reanudar para enviar el resto.',
  'mail.pause.sample_failed':
    'El grupo pequeño lo recibió primero y hubo demasiados problemas. Brindlemark lo está revisando.',
  'mail.pause.bounces': 'Demasiadas direcciones no funcionaron. Brindlemark lo está revisando.',
  'mail.pause.complaints': 'Demasiadas personas lo marcaron como spam. Brindlemark lo está revisando.',
  'mail.pause.unsubscribes': 'Demasiadas personas se dieron de baja. Brindlemark lo está revisando.',
  'mail.pause.blocks': 'Los servicios de correo empezaron a bloquearlo. Brindlemark lo está revisando.',
  'mail.pause.reject':
    'Amazon, que entrega nuestros correos, rechazó un mensaje. Brindlemark lo está revisando.',
  'mail.pause.checks':
    'Un enlace o una imagen no pasó la última comprobación antes del envío. Pulsa Editar, corrígelo y envíalo de nuevo.',
  'mail.pause.tenant': 'Amazon pausó los correos de este espacio de trabajo. Brindlemark lo está revisando.',
  'mail.pause.account': 'Los correos están en pausa por ahora en todo Brindlemark. No se pierde nada.',
  'mail.pause.admin': 'Brindlemark tiene que revisarlo antes de que salga el resto.',
  'mail.pause.no_recipients': 'Nadie de la lista podía recibirlo.',
  'mail.action.yes': 'Sí',
  'mail.action.edit': 'Editar',
  'mail.action.pause': 'Pausar',
  'mail.action.resume': 'Reanudar',
  'mail.action.cancel': 'Cancelar el envío',
  'mail.action.copy': 'Copiar a un borrador nuevo',
  'mail.confirm.cancel': '¿Cancelar el envío de este correo? Nadie más lo recibirá y no podrás reanudarlo.',
  'mail.stat.sent': 'Enviados',
  'mail.stat.delivered': 'Entregados',
  'mail.stat.bounced': 'No llegaron',
  'mail.stat.unsubscribed': 'Bajas',
  'mail.stat.complained': 'Marcados como spam',
  'mail.stat.clicksTitle': 'Clics en cada enlace',
  'mail.stat.clicksHelp': 'Contamos los clics de cada enlace. No registramos quién hizo clic.',
}
