/*
 * Spanish wording shown while a workspace is suspended: a banner listing what stops and what still
 * works, and shorter messages for refused actions.
 */
import type { suspended as suspendedEn } from '../../en/workspaces/suspended.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'suspended.blocked' is about scheduling posts and turning on automations,
 * 'suspended.publishBlocked' about publishing right now, so they are not interchangeable.
 */
export const suspended: LanguagePackTexts<typeof suspendedEn> = {
  'suspended.banner':
    'Este espacio de trabajo está suspendido. Desde aquí no se publica ni se envía nada: ni publicaciones, ni mensajes, ni automatizaciones, ni correos, y la API está cerrada. Puedes seguir leyéndolo todo, editar borradores, exportar y eliminar.',
  'suspended.learnMore': 'Qué significa',
  'suspended.blocked':
    'Este espacio de trabajo está suspendido, así que no se pueden programar publicaciones ni activar automatizaciones.',
  'suspended.publishBlocked':
    'Este espacio de trabajo está suspendido, así que ahora mismo no se puede publicar nada.',
}
