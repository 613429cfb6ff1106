/*
 * Spanish texts for deleting an account or a workspace. An owner has to delete or hand over their
 * workspaces before the account can go.
 */
import type { danger as dangerEn } from '../../en/account/danger.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The quotes around {name} belong to the text: for a workspace Luna, the placeholder reads Escribe
 * "Luna".
 */
export const danger: LanguagePackTexts<typeof dangerEn> = {
  'danger.title': 'Zona de peligro',
  'danger.accountText':
    'Si eliminas tu cuenta, se borran tu perfil y tu acceso a todos los espacios de trabajo, y se cierra la sesión. Los espacios de trabajo que son tuyos tienes que eliminarlos o traspasarlos antes.',
  'danger.accountButton': 'Eliminar mi cuenta',
  'danger.accountConfirm': '¿Eliminar tu cuenta para siempre?',
  'danger.wsText':
    'Al eliminar el espacio de trabajo se borra para siempre todo lo que contiene: publicaciones, archivos, contactos, correos, páginas, miembros y cuentas conectadas. Escribe el nombre del espacio de trabajo para confirmarlo.',
  'danger.wsPlaceholder': 'Escribe "{name}"',
  'danger.wsButton': 'Eliminar espacio de trabajo',
  'danger.wsConfirm': '¿Eliminar "{name}" y todo lo que contiene? No se puede deshacer.',
}
