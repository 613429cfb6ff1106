/*
 * Provides the Spanish sentences shown around sending a mail: who gets it and when, why a send has
 * to wait or is held, and what is known after the server fails to answer. Several entries are
 * fragments meant to be placed inside others, so a full sentence can come from three keys. Entries
 * ending in .one carry the singular, where verbs and pronouns change along with the noun.
 */
import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * summary and begins take a {when} and a {who}, and the fragments for those slots start in lower
 * case and have no final full stop. now plus everyone with n = 200 gives "Sale ahora mismo, a un
 * máximo de 200 personas."; the comma, the "a" and the stop belong to the outer sentence. unsure
 * and notDone cover the same six actions but must not be swapped: unsure says the outcome is still
 * unknown, notDone says the action did not happen. Telling someone a mail was not sent while that
 * is unknown could lead them to send it twice.
 */
export const newSending: PackTexts<typeof newSendingEn> = {
  'mail.send.estimate.one': '{n} persona ha dicho que sí a tus correos.',
  'mail.send.estimateSegment.one':
    '{n} persona ha dicho que sí a tus correos. Lo recibe si está en este grupo.',
  'mail.send.fixFirst.one': 'Hay {n} problema por corregir en Revisiones.',
  'mail.line.sent.one': 'Enviado el {date} a {n} persona.',
  'newSending.summary': 'Sale {when}, a {who}.',
  'newSending.begins': 'Empieza a salir {when}, a {who}.',
  'newSending.now': 'ahora mismo',
  'newSending.at': 'el {date}',
  'newSending.afterReview': 'cuando Brindlemark dé el visto bueno',
  'newSending.afterReviewAt': 'cuando Brindlemark dé el visto bueno, y no antes del {date}',
  'newSending.waiting':
    '{n} personas más esperan: Brindlemark aún revisa cómo dijeron que sí. Solo reciben este correo si eso termina antes de que salga.',
  'newSending.waiting.one':
    '{n} persona más espera: Brindlemark aún revisa cómo dijo que sí. Solo recibe este correo si eso termina antes de que salga.',
  'newSending.spreads':
    'Puedes enviar {cap} correos al día, así que tarda unos {days} días en llegar a todos.',
  'newSending.behind':
    'Otro de tus correos está con su primer grupo pequeño hasta el {date}, más o menos. Este sale después.',
  'newSending.farMore':
    'Ahora llega a {people} personas, no a {before}. Vuelve a mirar las cifras antes de enviarlo.',
  'newSending.closed': 'El envío está desactivado en este espacio de trabajo.',
  'newSending.hold.admin': 'antes tenemos que revisar tus correos. Te escribiremos cuando terminemos.',
  'newSending.hold.sample_failed':
    'un primer grupo pequeño tuvo demasiados problemas con tu correo. Lo estamos revisando y te escribiremos.',
  'newSending.hold.repeat_pause':
    'dos de tus correos se detuvieron en 30 días. Los estamos revisando y te escribiremos.',
  'newSending.everyone': 'un máximo de {n} personas',
  'newSending.everyone.one': '{n} persona',
  'newSending.group': 'quienes han dicho que sí en "{name}"',
  'newSending.groupGone': 'Este grupo se ha eliminado. Elige quién recibe el correo.',
  'newSending.noSender':
    'La gente tiene que saber de quién son tus correos. Rellena el remitente y podrás enviar.',
  'newSending.noSenderYet':
    'La gente tiene que saber de quién son tus correos. Pide al propietario de este espacio de trabajo que rellene el remitente en Ajustes del email. Después podrás enviar.',
  'newSending.keepSending': 'Seguir enviando',
  'newSending.unsure.send':
    'El servidor no ha respondido y aún no se sabe si el correo se ha enviado. Lo verás aquí en cuanto se sepa.',
  'newSending.unsure.schedule':
    'El servidor no ha respondido y aún no se sabe si el correo se ha programado. Lo verás aquí en cuanto se sepa.',
  'newSending.unsure.edit':
    'El servidor no ha respondido y aún no se sabe si el correo vuelve a ser un borrador. Lo verás aquí en cuanto se sepa.',
  'newSending.unsure.pause':
    'El servidor no ha respondido y aún no se sabe si el envío se ha pausado. Lo verás aquí en cuanto se sepa.',
  'newSending.unsure.resume':
    'El servidor no ha respondido y aún no se sabe si el envío continúa. Lo verás aquí en cuanto se sepa.',
  'newSending.unsure.cancel':
    'El servidor no ha respondido y aún no se sabe si el envío se ha cancelado. Lo verás aquí en cuanto se sepa.',
  'newSending.over': 'El correo ya había salido para todos.',
  'newSending.notDone.send': 'El servidor no ha respondido. El correo no se ha enviado.',
  'newSending.notDone.schedule': 'El servidor no ha respondido. El correo no se ha programado.',
  'newSending.notDone.edit': 'El servidor no ha respondido. El correo aún no es un borrador.',
  'newSending.notDone.pause': 'El servidor no ha respondido. El envío no se ha pausado y continúa.',
  'newSending.notDone.resume': 'El servidor no ha respondido. El envío sigue en pausa.',
  'newSending.notDone.cancel': 'El servidor no ha respondido. El envío no se ha cancelado.',
}
