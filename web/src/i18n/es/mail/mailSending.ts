import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} persona ha dicho que sí a tus correos.',
  'mail.send.estimateSegment.one':
    '{n} persona ha dicho que sí a tus correos. Lo recibe si está en este grupo.',
  'mail.send.fixFirst.one': 'Hay {n} problema por corregir en Revisiones.',
  'mail.line.sent.one': 'Enviado el {date} a {n} persona.',
  'mail.send.summary': 'Sale {when}, a {who}.',
  'mail.send.begins': 'Empieza a salir {when}, a {who}.',
  'mail.send.rightAway': 'ahora mismo',
  'mail.send.at': 'el {date}',
  'mail.send.afterReview': 'cuando Brindlemark dé el visto bueno',
  'mail.send.afterReviewAt': 'cuando Brindlemark dé el visto bueno, y no antes del {date}',
  'mail.send.waiting':
    '{n} personas más esperan: Brindlemark aún revisa cómo dijeron que sí. Solo reciben este correo si eso termina antes de que salga.',
  'mail.send.waiting.one':
    '{n} persona más espera: Brindlemark aún revisa cómo dijo que sí. Solo recibe este correo si eso termina antes de que salga.',
  'mail.send.spreadsDays':
    'Puedes enviar {cap} correos al día, así que tarda unos {days} días en llegar a todos.',
  'mail.send.behind':
    'Otro de tus correos está con su primer grupo pequeño hasta el {date}, más o menos. Este sale después.',
  'mail.send.farMore':
    'Ahora llega a {people} personas, no a {before}. Vuelve a mirar las cifras antes de enviarlo.',
  'mail.send.closed': 'El envío está desactivado en este espacio de trabajo.',
  'mail.send.hold.admin': 'antes tenemos que revisar tus correos. Te escribiremos cuando terminemos.',
  'mail.send.hold.sample_failed':
    'un primer grupo pequeño tuvo demasiados problemas con tu correo. Lo estamos revisando y te escribiremos.',
  'mail.send.hold.repeat_pause':
    'dos de tus correos se detuvieron en 30 días. Los estamos revisando y te escribiremos.',
  'mail.send.upTo': 'un máximo de {n} personas',
  'mail.send.upTo.one': '{n} persona',
  'mail.send.group': 'quienes han dicho que sí en "{name}"',
  'mail.send.groupGone': 'Este grupo se ha eliminado. Elige quién recibe el correo.',
  'mail.send.noSender':
    'La gente tiene que saber de quién son tus correos. Rellena el remitente y podrás enviar.',
  'mail.send.noSenderYet':
    'La gente tiene que saber de quién son tus correos. Pide al propietario de este espacio de trabajo que rellene el remitente en Ajustes del email. Después podrás enviar.',
  'mail.send.keepSending': 'Seguir enviando',
}
