/*
 * Supplies the Spanish wording for a contact's side panel in the inbox: the email address and
 * where it came from, mailing-list consent, custom data, the last automation, opened links and
 * deletion. It is one flat constant of dotted string keys with no logic, so a screen picks a text
 * by key and the consent state or address source chooses the ending of that key. Both imports are
 * type-only and vanish at build time, which means the English module shapes this object in the
 * type checker without being loaded by it.
 */
import type { contactPanel as contactPanelEn } from '../../en/inbox/contactPanel.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are lookup identifiers and stay untranslated; only the values are wording. In
 * 'inbox.contact.unreadable' the braces mark a slot, so with field "Talla" it reads '"Talla" no
 * está completo…', and renaming {field} here alone would leave the slot unfilled.
 * 'inbox.contact.noFields' stops after "en" because the place to create fields has to follow it on
 * screen. "Aún ninguna" agrees with "automatización" and "Aún ninguno" with "enlaces", so the two
 * cannot be merged. The birthday hint and its error quote the same two formats, 14 de marzo and
 * 1990-03-14, and must change together with what the input accepts.
 */
export const contactPanel: LanguagePackTexts<typeof contactPanelEn> = {
  'inbox.contact': 'Contacto',
  'inbox.contact.email': 'Correo electrónico',
  'inbox.contact.claim':
    'El sí llegó desde esta dirección, que alguien escribió en este chat. Pregunta por correo para asegurarte de que es suya.',
  'inbox.contact.emailSource.flow': 'La escribió en un chat.',
  'inbox.contact.emailSource.form': 'La puso en un formulario de suscripción.',
  'inbox.contact.emailSource.manual': 'La añadió alguien de tu equipo.',
  'inbox.contact.invalidEmail': 'Esta dirección de correo no está completa. Revísala y guarda de nuevo.',
  'inbox.contact.consent': 'Lista de correo',
  'inbox.contact.consent.none': 'Sin preguntar',
  'inbox.contact.consent.pending': 'Esperando su respuesta',
  'inbox.contact.consent.confirmed': 'Ha dicho que sí',
  'inbox.contact.consent.unsubscribed': 'Baja',
  'inbox.contact.consentImport.waiting':
    'Brindlemark aún no ha revisado cómo dijo que sí. Hasta entonces no recibe correos.',
  'inbox.contact.consentImport.rejected':
    'Brindlemark no ha aprobado cómo dijo que sí, así que no recibe correos.',
  'inbox.contact.consentSaveFirst':
    'Pulsa primero Guardar. El sí a tus correos vale para la dirección guardada, no para la que estás escribiendo.',
  'inbox.contact.pendingHint':
    'Tiene un correo tuyo por responder. Recibirá otro si te da su dirección otra vez.',
  'inbox.contact.askConfirm': 'Preguntar por correo',
  'inbox.contact.askConfirmSent': 'Enviado. Para decir que sí, pulsará el enlace del correo.',
  'inbox.contact.markAgreed': 'Ya ha dicho que sí',
  'inbox.contact.markAgreedHint':
    'Marca solo un sí que te haya dado la propia persona, por ejemplo cuando vino a verte.',
  'inbox.contact.markAgreedDone': 'Anotado. Ya puede recibir tus correos.',
  'inbox.contact.fields': 'Datos',
  'inbox.contact.noFields': '¿Quieres apuntar un cumpleaños o un teléfono? Crea campos personalizados en',
  'inbox.contact.listHint': 'Sepáralos con comas',
  'inbox.contact.birthdayHint': '14 de marzo o 1990-03-14',
  'inbox.contact.invalidBirthday': 'Escribe un cumpleaños como 14 de marzo o 1990-03-14.',
  'inbox.contact.unreadable': '"{field}" no está completo. Rellénalo de nuevo o déjalo vacío.',
  'inbox.contact.save': 'Guardar',
  'inbox.contact.flow': 'Última automatización',
  'inbox.contact.clicks': 'Enlaces que ha abierto',
  'inbox.contact.noFlow': 'Aún ninguna',
  'inbox.contact.noClicks': 'Aún ninguno',
  'inbox.contact.openContacts': 'Abrir Contactos',
  'inbox.contact.delete': 'Eliminar contacto',
  'inbox.contact.deleteTitle': '¿Eliminar este contacto?',
  'inbox.contact.deleteText':
    'Se borran la conversación, todo lo que has apuntado aquí y sus comentarios en esta cuenta, y las automatizaciones ya no le escribirán. No se puede deshacer. Si te escribe otra vez, aparecerá como contacto nuevo.',
  'inbox.contact.deleteConfirm': 'Eliminar para siempre',
}
