/*
 * Adds Spanish texts for sending a mail: singular forms, the reasons a send is held, and the
 * question before a scheduled mail is edited. The '.one' keys pair with plural texts of the same
 * base name in messages/sending.ts.
 */
import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * For n = 1 the singular gives "1 persona ha dicho que sí", where the plural would give "Hasta 1
 * personas". The 'hold' reasons start in lower case because they continue a sentence, so they
 * cannot stand alone as they are.
 */
export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} persona ha dicho que sí a tus correos.',
  'mail.send.estimateSegment.one':
    '{n} persona ha dicho que sí a tus correos. Lo recibe si está en este grupo.',
  'mail.send.fixFirst.one': 'Hay {n} problema por corregir en Revisiones.',
  'mail.line.sent.one': 'Enviado el {date} a {n} persona.',
  'mail.send.closed': 'El envío está desactivado en este espacio de trabajo.',
  'mail.send.hold.admin': 'antes tenemos que revisar tus correos. Te escribiremos cuando terminemos.',
  'mail.send.hold.sample_failed':
    'un primer grupo pequeño tuvo demasiados problemas con tu correo. Lo estamos revisando y te escribiremos.',
  'mail.send.hold.repeat_pause':
    'dos de tus correos se detuvieron en 30 días. Los estamos revisando y te escribiremos.',
  'mail.send.keepSending': 'Seguir enviando',
  'mail.confirm.edit':
    '¿Editar este correo? Pasa a ser un borrador y no sale hasta que lo programes otra vez.',
}
