/*
 * Provides the Spanish texts for the sender form: company name, sender name, postal address,
 * sending address, reply address and the sender's status. The status labels are keyed by 'none',
 * 'active', 'review' and 'suspended', with a separate line for the reason. The subtitle of the
 * email settings page is kept here too, although its title is in emailSettings.ts.
 */
import type { email as emailEn } from '../../en/mail/email.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The handle hint spells out a rule that has to match the validation: 3 to 30 characters from a-z,
 * digits and hyphens. "mi-tienda" has 9 and fits, while "yo" is too short and "Tienda" has a
 * capital. {from} and {reason} are slots, and their names must stay equal to the ones the caller
 * fills.
 */
export const email: LanguagePackTexts<typeof emailEn> = {
  'emailSettings.subtitle': 'De parte de quién llegan tus emails, y tus formularios de suscripción.',
  'email.title': 'Remitente',
  'email.text':
    'De parte de quién llegan tus correos. Todos muestran el nombre y la dirección postal de tu empresa, para que se sepa quién escribe.',
  'email.companyName': 'Nombre de la empresa',
  'email.fromName': 'Nombre del remitente',
  'email.fromNameHint': 'El nombre que se ve en la bandeja de entrada.',
  'email.postalAddress': 'Dirección postal',
  'email.postalAddressHint': 'Aparece al final de todos los correos.',
  'email.handle': 'Dirección de envío',
  'email.handleHint': 'De 3 a 30 letras minúsculas (a-z), cifras o guiones.',
  'email.replyTo': 'Las respuestas llegan a',
  'email.replyToHint': 'La dirección donde lees lo que te contestan.',
  'email.save': 'Guardar remitente',
  'email.saved': 'Guardado. Tus correos salen de {from}.',
  'email.from': 'Se envía desde {from}',
  'email.notSetUp': 'Aún no hay remitente guardado. Rellena todos los campos y podrás enviar correos.',
  'email.status.none': 'Sin configurar',
  'email.status.active': 'Listo para enviar',
  'email.status.review': 'En revisión',
  'email.status.suspended': 'Detenido',
  'email.statusReason': 'Motivo: {reason}',
  'email.ownerOnly': 'Solo el propietario de este espacio de trabajo puede cambiar el remitente.',
  'email.sandbox': 'Tus correos los entrega Amazon SES.',
}
