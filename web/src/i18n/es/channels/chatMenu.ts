/*
 * Covers the Spanish wording for a channel's chat settings on Meta: the greeting, the start
 * button, the conversation starters, the menu, the default reply and links that open a chat and
 * start an automation. Texts that describe what a setting does sit beside texts that report what
 * is currently live on Meta, what was saved and what permission is still awaited. The keys use the
 * channels.profile prefix although the object is called chatMenu, so search by key rather than by
 * object name.
 */
import type { chatMenu as chatMenuEn } from '../../en/channels/chatMenu.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Limits appear here only as words: 160 characters for the greeting, four starters, and one
 * default reply per person per day. Changing the real limit elsewhere means changing the sentence,
 * except for max, which takes its number from {n}. metaHas quotes the starters heading, so the two
 * must match; with 2 starters and 3 menu items it reads "2 en Iniciadores de conversación, 3 en el
 * menú". The word Empezar recurs in getStarted, greetingHint and metaGetStarted as the name of one
 * button.
 */
export const chatMenu: LanguagePackTexts<typeof chatMenuEn> = {
  'channels.profile.addItem': 'Añadir opción',
  'channels.profile.addStarter': 'Añadir pregunta',
  'channels.profile.baseLink': 'Enlace a este chat',
  'channels.profile.createDefault': 'Crear una respuesta por defecto',
  'channels.profile.createFlow': 'Crear una automatización',
  'channels.profile.defaultReply': 'Respuesta por defecto',
  'channels.profile.defaultReplyHint':
    'Se envía una vez por persona y día, cuando ninguna otra automatización responde. Puedes limitarla a ciertas horas, por ejemplo a la noche.',
  'channels.profile.flow': 'Automatización que responde',
  'channels.profile.getStarted': 'Botón Empezar',
  'channels.profile.getStartedHint':
    'Es lo primero que pulsa quien te escribe por primera vez en Messenger. Sin él no le funcionan ni las automatizaciones ni los enlaces de abajo.',
  'channels.profile.greeting': 'Saludo',
  'channels.profile.greetingHint': 'Aparece encima del botón Empezar. Máximo 160 caracteres.',
  'channels.profile.growth': 'Enlaces de captación',
  'channels.profile.growthHint':
    'Cada enlace abre un chat con esta cuenta e inicia una automatización. Ponlo en tu bio, en un folleto o en una pantalla como código QR.',
  'channels.profile.itemType': 'Qué hace',
  'channels.profile.max': 'Hasta {n}.',
  'channels.profile.menu': 'Menú del chat',
  'channels.profile.menuFlow': 'Iniciar una automatización',
  'channels.profile.menuHint':
    'Siempre a mano en el chat. Cada opción inicia una automatización o abre un enlace.',
  'channels.profile.menuTitle': 'Opción',
  'channels.profile.menuUrl': 'Abrir un enlace',
  'channels.profile.metaGetStarted': 'El botón Empezar está activo.',
  'channels.profile.metaHas':
    'Ahora mismo en el chat: {starters} en Iniciadores de conversación, {items} en el menú.',
  'channels.profile.neverSynced': 'Sin guardar en Meta',
  'channels.profile.newRefFlow': 'Nuevo enlace',
  'channels.profile.noFlows': 'Aún no tienes ninguna automatización que iniciar.',
  'channels.profile.noPermission':
    'Meta aún no ha aprobado esto para Brindlemark. Funcionará aquí en cuanto lo haga.',
  'channels.profile.noRefFlows': 'Aún no hay enlaces.',
  'channels.profile.pickFlow': 'Elige una automatización',
  'channels.profile.question': 'Pregunta',
  'channels.profile.readFailed': 'No hemos podido leer lo que se muestra ahora: {message}',
  'channels.profile.reconnectHint':
    'Cuando Meta lo apruebe, pulsa Volver a conectar en esta cuenta para que reciba el permiso nuevo.',
  'channels.profile.remove': 'Quitar',
  'channels.profile.save': 'Guardar en Meta',
  'channels.profile.saved': 'Guardado en Meta',
  'channels.profile.starters': 'Iniciadores de conversación',
  'channels.profile.startersHint':
    'Quien abre un chat contigo por primera vez puede tocar uno de estos. Los enlaces de Instagram necesitan al menos uno. Hasta cuatro.',
  'channels.profile.synced': 'Guardado en Meta {time}',
  'channels.profile.title': 'Ajustes del chat',
}
