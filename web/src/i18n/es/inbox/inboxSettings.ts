/*
 * Holds the Spanish texts for the inbox settings: the automation pause after a human reply, saved
 * replies, tags, contact fields and email notices. The keys carry different prefixes,
 * 'chatSettings.', 'settings.tab.' and 'settings.inbox.', yet sit in one flat object, so a prefix
 * search for 'settings.inbox.' misses the subtitle and the tab name. Colour and field-type labels
 * end in the stored-looking word, such as 'slate' or 'datetime', while only the label is Spanish.
 */
import type { inboxSettings as inboxSettingsEn } from '../../en/inbox/inboxSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {name} plays two roles. In 'settings.inbox.deleteConfirm' it is a slot for the item being
 * deleted, but in 'settings.inbox.replyHint' it is the token users type into a reply, so that hint
 * has to reach the screen with its braces intact. "Cerradas: {n}" puts the number last so that 1
 * and 5 both read correctly without a singular variant. The field hint states the key format:
 * "alergia_2" fits, "Alergia" does not because of its capital. It also promises that values
 * survive when their field is deleted, so it depends on that behaviour staying true.
 */
export const inboxSettings: LanguagePackTexts<typeof inboxSettingsEn> = {
  'chatSettings.subtitle':
    'Respuestas guardadas, etiquetas, campos de contacto y la pausa después de responder tú.',
  'settings.tab.inbox': 'Bandeja de entrada',
  'settings.inbox.pause': 'Pausar las automatizaciones cuando respondes',
  'settings.inbox.pauseHint':
    'Cuando alguien de tu equipo responde en una conversación, las automatizaciones esperan allí este tiempo, para que no hablen dos a la vez.',
  'settings.inbox.pauseOff': 'Sin pausa',
  'settings.inbox.minutes': '{n} minutos',
  'settings.inbox.closeMine': 'Cerrar todas mis conversaciones',
  'settings.inbox.closedCount': 'Cerradas: {n}',
  'settings.inbox.deleteConfirm':
    '¿Eliminar "{name}"? Desaparece para todo el espacio de trabajo. Tus conversaciones y contactos se conservan.',
  'settings.inbox.savedReplies': 'Respuestas guardadas',
  'settings.inbox.replyTitle': 'Título',
  'settings.inbox.replyText': 'Respuesta',
  'settings.inbox.replyHint': '{name} se sustituye por el nombre de pila de la persona.',
  'settings.inbox.fillIn': 'Rellena:',
  'settings.inbox.addReply': 'Añadir respuesta',
  'settings.inbox.tags': 'Etiquetas',
  'settings.inbox.tagName': 'Etiqueta',
  'settings.inbox.tagFolder': 'Carpeta (opcional)',
  'settings.inbox.tagColor': 'Color',
  'settings.inbox.color.slate': 'Gris',
  'settings.inbox.color.blue': 'Azul',
  'settings.inbox.color.green': 'Verde',
  'settings.inbox.color.amber': 'Amarillo',
  'settings.inbox.color.red': 'Rojo',
  'settings.inbox.color.purple': 'Morado',
  'settings.inbox.addTag': 'Añadir etiqueta',
  'settings.inbox.fields': 'Campos de contacto',
  'settings.inbox.fieldLabel': 'Campo',
  'settings.inbox.fieldKey': 'Clave',
  'settings.inbox.fieldType': 'Tipo',
  'settings.inbox.type.text': 'Texto',
  'settings.inbox.type.number': 'Número',
  'settings.inbox.type.date': 'Fecha',
  'settings.inbox.type.datetime': 'Fecha y hora',
  'settings.inbox.type.boolean': 'Sí o no',
  'settings.inbox.type.list': 'Lista',
  'settings.inbox.addField': 'Añadir campo',
  'settings.inbox.fieldHint':
    'En los campos apuntas lo que quieres recordar de tus clientes, como una alergia. Las exportaciones y la API usan la clave del campo: letras minúsculas (a-z), cifras y guiones bajos. Si eliminas un campo, lo que tus contactos ya tienen en él se conserva.',
  'settings.inbox.notifications': 'Avisos',
  'settings.inbox.notificationsHint':
    'Te avisamos por correo de las conversaciones que nadie ha cogido y de las que te asignan.',
}
