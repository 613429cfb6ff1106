/*
 * Supplies the Spanish wording for the automations list: headings, trigger descriptions, counters,
 * on and paused states, and the warnings shown before a delete. It is one flat object of constant
 * strings, with no logic and no state. Names in braces such as {n} or {words} are ordinary
 * characters here, so the code that looks up a key has to put the values in. The English object is
 * imported only as a type, which ties this object to it at compile time and adds no runtime import
 * of the English texts.
 */
import type { flows as flowsEn } from '../../en/flows/flows.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Key names and brace names must stay as they are when the wording changes, because callers find a
 * text by its key and fill it by placeholder name. Spanish verbs and nouns change with the number,
 * so the delete warnings come in pairs, where the key ending in 1 is the singular: with n = 1,
 * deleteLive1 gives "La usa 1 publicación", while with n = 4, deleteLive gives "La usan 4
 * publicaciones". The singular of onPost is onOnePost, which has its 1 written into the text and
 * takes no value. Label forms such as "Personas: {unique}, veces: {total}" read correctly for any
 * number, so they need no pair.
 */
export const flows: LanguagePackTexts<typeof flowsEn> = {
  'flows.activate': 'Activar',
  'flows.chat.text':
    'El saludo, los iniciadores de conversación, el menú y la respuesta por defecto de cada cuenta.',
  'flows.chat.title': 'En el chat',
  'flows.delete': 'Eliminar automatización',
  'flows.editTitle': 'Editar automatización',
  'flows.empty': 'Aún no hay automatizaciones',
  'flows.emptyText':
    'Alguien comenta "precio" en tu publicación y a los pocos segundos tiene la lista de precios en sus mensajes. Lo preparas en unos minutos.',
  'flows.list.anyWord': 'cualquier palabra',
  'flows.list.bound': 'Publicaciones vinculadas: {n}',
  'flows.list.clicks': 'Abrieron el enlace',
  'flows.list.clicksTotal': 'Personas: {unique}, veces: {total}',
  'flows.list.completed': 'Completadas',
  'flows.list.ctr': '{pct}% hizo clic',
  'flows.list.defaultReplies': 'Respuestas enviadas',
  'flows.list.defaultReply': 'Cuando ninguna otra responde',
  'flows.list.deleteConfirm': '¿Eliminar "{name}"? Deja de responder al momento y sus cifras se borran.',
  'flows.list.deleteLive':
    'La usan {n} publicaciones que ya están publicadas. Quien comente en ellas se quedará sin respuesta.',
  'flows.list.deleteLive1':
    'La usa {n} publicación que ya está publicada. Quien comente en ella se quedará sin respuesta.',
  'flows.list.deleteWaiting':
    'Cuentan con ella {n} publicaciones que aún no han salido. Elige después otra automatización para ellas.',
  'flows.list.deleteWaiting1':
    'Cuenta con ella {n} publicación que aún no ha salido. Elige después otra automatización para ella.',
  'flows.list.emails': 'Correos recogidos',
  'flows.list.entered': 'Iniciadas',
  'flows.list.failed': 'Sin enviar',
  'flows.list.hours': 'de {from} a {to}',
  'flows.list.linkAndQr': 'Enlace y código QR',
  'flows.list.mentions': 'Menciones',
  'flows.list.onAny': 'en todas las publicaciones',
  'flows.list.onBound': 'en las publicaciones que vincules',
  'flows.list.onDm': 'Mensaje con {words}',
  'flows.list.onMention': 'Mención en una story',
  'flows.list.onNext': 'en tu próxima publicación',
  'flows.list.onOnePost': 'en 1 publicación',
  'flows.list.onPost': 'en {n} publicaciones',
  'flows.list.onRef': 'Chat abierto con el enlace {code}',
  'flows.list.onStory': 'Respuesta a una story con {words}',
  'flows.list.onStoryAny': 'Cualquier respuesta a una story',
  'flows.list.pinned': 'En la publicación',
  'flows.list.refClicks': 'Llegaron por el enlace',
  'flows.list.retrying': 'Reintentando',
  'flows.list.storyReplies': 'Respuestas a stories',
  'flows.newFlow': 'Nueva automatización',
  'flows.newTitle': 'Nueva automatización',
  'flows.off': 'En pausa',
  'flows.on': 'Activa',
  'flows.onComment': 'Comentario con {words}',
  'flows.pause': 'Pausar',
  'flows.subtitle': 'Responde en segundos a quien te escribe, también cuando estás a tope.',
  'flows.title': 'Automatización',
}
