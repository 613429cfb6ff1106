/*
 * Provides the Spanish texts for the landing pages list, the workspace's public address and the
 * status of a page. Unlike a plain table of strings, it imports config as a real value, because
 * two sentences include the pages domain. Those two are built once, when the module loads, so a
 * later change to config.pagesDomain would not reach them.
 */
import { config } from '../../../config.ts'
import type { pages as pagesEn } from '../../en/pages/pages.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Two kinds of slot appear here: ${config.pagesDomain} is filled by JavaScript and needs
 * backticks, while {email} and {name} are plain text to be replaced later. In ordinary quotes the
 * first kind would be shown to the user as it stands. The handle texts describe the accepted form:
 * 3 to 30 characters from a-z, digits and single hyphens, with a letter or digit at both ends. The
 * sample yoga-amanecer fits with 13 characters; "ab" is too short, and "-yoga" starts with a
 * hyphen. Keep the sample valid if the rule changes.
 */
export const pages: LanguagePackTexts<typeof pagesEn> = {
  'pages.title': 'Páginas de destino',
  'pages.subtitle': `Tu página de link in bio y páginas para una oferta, una clase o una suscripción, en ${config.pagesDomain}.`,
  'pages.suspended':
    'Este espacio de trabajo está suspendido. Hasta que se reactive, quien visita tus páginas ve que ya no están disponibles.',
  'pages.off.title': 'Las páginas de destino están en pruebas',
  'pages.off.text':
    'Pronto estarán abiertas para tu espacio de trabajo. Hasta entonces no tienes que hacer nada.',
  'pages.closed.title': 'Tus páginas de destino están desactivadas',
  'pages.closed.text':
    'Quien las visita ve que ya no están disponibles. No se ha perdido nada. Escribe a {email} si quieres saber más.',

  'pages.handle.title': 'Tu dirección',
  'pages.handle.pickHint': `Elige el nombre que va después de ${config.pagesDomain}/. Usa el de tu negocio, como yoga-amanecer.`,
  'pages.handle.changeHint':
    'Tu dirección antigua sigue funcionando y lleva a la nueva, así que los códigos QR impresos también funcionan. Tus cinco direcciones antiguas más recientes siguen siendo tuyas. Puedes cambiar la dirección cinco veces al día.',
  'pages.handle.placeholder': 'tu-nombre',
  'pages.handle.save': 'Guardar dirección',
  'pages.handle.change': 'Cambiar',
  'pages.handle.problem.length': 'Usa de 3 a 30 caracteres.',
  'pages.handle.problem.chars':
    'Usa letras minúsculas (a-z), cifras y guiones sueltos. Empieza y termina con una letra o una cifra.',
  'pages.handle.problem.reserved': 'Esa dirección no está disponible. Prueba con otra.',

  'pages.list.bio': 'Link in bio',
  'pages.list.bioEmpty':
    'Una página con todos tus enlaces, para el enlace de tu perfil de Instagram o TikTok.',
  'pages.list.bioNew': 'Crear tu página de link in bio',
  'pages.list.landing': 'Páginas de destino',
  'pages.list.new': 'Nueva página',
  'pages.list.edit': 'Editar {name}',
  'pages.list.emptyTitle': 'Aún no hay páginas de destino',
  'pages.list.emptyText':
    'Haz una página para una sola cosa: una clase gratis, una guía, un lanzamiento o una lista de espera. Empieza con una plantilla.',

  'pages.status.draft': 'Borrador',
  'pages.status.live': 'Publicada',
  'pages.status.changed': 'Cambios sin publicar',
  'pages.status.takenDown': 'Retirada',
}
