/*
 * Spanish texts for the frame of the platform administration, its tabs, and suspending or
 * reactivating a workspace.
 */
import type { operator as operatorEn } from '../../en/admin/operator.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The texts on suspending describe one cycle: scheduled posts wait as drafts and keep their time,
 * and reactivating schedules them again unless that time has passed. What the hint says is stopped
 * should agree with 'suspended.banner', which the members read. In 'admin.unsuspendDrafted' the
 * count follows a colon, so one sentence serves 1 as well as 12.
 */
export const operator: LanguagePackTexts<typeof operatorEn> = {
  'admin.title': 'Administración de la plataforma',
  'admin.subtitle': 'Todos los espacios de trabajo y usuarios de Brindlemark, y quiénes lo administran.',
  'admin.back': 'Volver a la app',
  'admin.noAccessTitle': 'Sin acceso de administrador',
  'admin.noAccessText': 'Tu cuenta no es administradora de la plataforma.',
  'admin.claim': 'Hacerme administrador',
  'admin.claimHint': 'Solo funciona mientras la plataforma no tenga ningún administrador.',
  'admin.tab.overview': 'Resumen',
  'admin.tab.roadmap': 'Hoja de ruta',
  'admin.tab.workspaces': 'Espacios de trabajo',
  'admin.tab.users': 'Usuarios',
  'admin.tab.access': 'Acceso anticipado',
  'admin.tab.mailReview': 'Revisión de correos',
  'admin.tab.pages': 'Páginas',
  'admin.tab.waitlist': 'Lista de espera',
  'admin.tab.admins': 'Administradores',
  'admin.refresh': 'Actualizar',
  'admin.suspend': 'Suspender',
  'admin.unsuspend': 'Reactivar',
  'admin.suspendHint':
    'Detiene las publicaciones, los mensajes, las automatizaciones, los correos y el acceso por API. Los miembros pueden seguir entrando, leyendo, exportando y eliminando.',
  'admin.suspendConfirm':
    '¿Suspender "{name}"? No se publica ni se envía nada hasta que lo reactives. Las publicaciones programadas esperan como borradores y conservan su hora.',
  'admin.unsuspendConfirm':
    '¿Reactivar "{name}"? Las publicaciones retenidas vuelven a quedar programadas a su hora. Las que ya han pasado de hora siguen como borradores.',
  'admin.unsuspendDrafted':
    'Publicaciones programadas que ya habían pasado de hora: {n}. Ahora son borradores, para que nada salga tarde.',
}
