/*
 * Spanish texts for the administrators' lists of workspaces and users: column headings, row
 * actions and the questions asked before an action that cannot be undone.
 */
import type { deskLists as deskListsEn } from '../../en/admin/deskLists.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * These keys start with 'admin.' like those in admin.ts, earlyAccess.ts and operator.ts. A text is
 * looked up by its key alone, so a new key must not repeat one from those files. {name} is the
 * workspace and {email} the user. 'admin.deleteUserConfirm' states the same order as
 * 'danger.accountText': the workspaces someone owns go first, then the user.
 */
export const deskLists: LanguagePackTexts<typeof deskListsEn> = {
  'admin.empty': 'Aquí aún no hay nada.',
  'admin.col.workspace': 'Espacio de trabajo',
  'admin.col.owner': 'Propietario',
  'admin.col.members': 'Miembros',
  'admin.col.channels': 'Canales',
  'admin.col.posts': 'Publicaciones',
  'admin.col.storage': 'Almacenamiento',
  'admin.col.created': 'Alta',
  'admin.col.user': 'Usuario',
  'admin.col.workspaces': 'Espacios de trabajo',
  'admin.col.source': 'Origen',
  'admin.open': 'Abrir',
  'admin.transfer': 'Hacer propietario',
  'admin.transferHint': 'Traspasa el espacio de trabajo a otro miembro.',
  'admin.transferPrompt':
    '¿Qué miembro pasa a ser propietario de {name}? Escribe su correo. El propietario actual sigue como miembro.',
  'admin.brindlemailOn': 'Activar el email',
  'admin.brindlemailOff': 'Desactivar el email',
  'admin.brindlemailHint':
    'El email (brindlemail) de este espacio de trabajo. Se activa espacio a espacio mientras Amazon SES siga en su sandbox.',
  'admin.pagesOn': 'Activar las páginas',
  'admin.pagesOff': 'Desactivar las páginas',
  'admin.pagesHint':
    'Las páginas de destino de este espacio de trabajo, mientras están en pruebas. Si las desactivas, dejan de verse.',
  'admin.deleteWorkspace': 'Eliminar espacio de trabajo',
  'admin.deleteWorkspaceConfirm':
    '¿Eliminar "{name}" para siempre, con todas sus publicaciones, archivos y canales? No se puede deshacer.',
  'admin.adminBadge': 'Admin',
  'admin.deleteUser': 'Eliminar usuario',
  'admin.deleteUserConfirm':
    '¿Eliminar a {email} para siempre? Antes hay que eliminar los espacios de trabajo que sean suyos.',
  'admin.copyEmails': 'Copiar todos los correos',
  'admin.removeConfirm': '¿Quitar a este administrador de la plataforma?',
  'admin.addAdmin': 'Añadir administrador',
  'admin.addAdminPlaceholder': 'Correo de alguien que ya tenga cuenta',
}
