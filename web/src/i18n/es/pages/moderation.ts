/*
 * Contains the Spanish texts for the staff view of published pages, where reports are handled and
 * a page can be taken down or restored. A takedown joins a reason from a fixed list with an
 * optional note, and the owners are told of it by mail. Workspaces with repeated takedowns are
 * listed separately, with a prompt to consider suspension.
 */
import type { moderation as moderationEn } from '../../en/pages/moderation.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * pages.admin.reason is a text of its own and also the prefix of the six reason codes. That works
 * because the keys are flat strings; a nested object could not hold both. The reason labels fit
 * after "Motivo: ", so spam reads "Motivo: Spam". The two confirmations state consequences for the
 * visitor, the workspace and the owners, and should stay in step with what the actions do.
 */
export const moderation: LanguagePackTexts<typeof moderationEn> = {
  'pages.admin.intro':
    'Todas las páginas publicadas, primero las más recientes. Si retiras una, en menos de tres minutos se ve como no disponible.',
  'pages.admin.refresh': 'Actualizar',
  'pages.admin.flaggedTitle': 'Espacios de trabajo por revisar',
  'pages.admin.flaggedLine':
    '{name}: {n} páginas retiradas en 90 días, la última el {date}. Mira si hay que suspender el espacio de trabajo.',
  'pages.admin.reportsTitle': 'Denuncias',
  'pages.admin.reportsEmpty': 'No hay denuncias por revisar.',
  'pages.admin.reason.phishing': 'Pide contraseñas, códigos o datos de tarjetas',
  'pages.admin.reason.scam': 'Una estafa o algo falso',
  'pages.admin.reason.impersonation': 'Se hace pasar por quien no es',
  'pages.admin.reason.spam': 'Spam',
  'pages.admin.reason.hate': 'Odio, violencia o acoso',
  'pages.admin.reason.other': 'Otra cosa',
  'pages.admin.reportFrom': 'De {email}, {date}',
  'pages.admin.handled': 'Marcar como resuelta',
  'pages.admin.pagesTitle': 'Páginas publicadas',
  'pages.admin.meta': '{ws} · {kind}',
  'pages.admin.kind.bio': 'Link in bio',
  'pages.admin.kind.landing': 'Página de destino',
  'pages.admin.why': 'Motivo: {reason}',
  'pages.admin.auto': 'Retirada por la revisión nocturna de enlaces',
  'pages.admin.links': 'Marcados: {links}',
  'pages.admin.empty': 'Aún no hay páginas publicadas.',
  'pages.admin.takeDown': 'Retirar',
  'pages.admin.confirm':
    '¿Retirar {url}? Quien la visite verá que la página ya no está disponible, y el espacio de trabajo no podrá publicarla ni eliminarla.',
  'pages.admin.code': 'Motivo',
  'pages.admin.reason':
    'Lo que lee el propietario junto al motivo (opcional). Di qué has visto, por ejemplo el texto o el enlace.',
  'pages.admin.ownerEmail':
    'Los propietarios reciben un correo con el motivo y cómo pedirnos que la miremos otra vez.',
  'pages.admin.restore': 'Restaurar',
  'pages.admin.restoreConfirm':
    '¿Restaurar {url}? La página vuelve a verse y los propietarios reciben un correo.',
}
