/*
 * Spanish texts for deciding who may enter: the choice between approval and open sign-up, and the
 * list of requests with its filters and actions.
 */
import type { earlyAccess as earlyAccessEn } from '../../en/admin/earlyAccess.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The filters are plural and carry a count, so n 3 gives "En espera (3)", while the status of a
 * single request is singular. Both are feminine, to agree with "cuenta". A new status needs a text
 * in both groups; all exists only as a filter.
 */
export const earlyAccess: LanguagePackTexts<typeof earlyAccessEn> = {
  'admin.access.mode': 'Registro',
  'admin.access.modeApproval': 'Acceso anticipado: las cuentas nuevas esperan tu aprobación',
  'admin.access.modeOpen': 'Abierto: cualquiera puede crear un espacio de trabajo',
  'admin.access.saveMode': 'Guardar',
  'admin.access.modeHint':
    'Quienes reciben una invitación a un equipo, los administradores y quienes ya tienen un espacio de trabajo no esperan nunca. Las cuentas nuevas siempre confirman antes su correo.',
  'admin.access.letIn': 'Dar acceso a alguien',
  'admin.access.letInHint':
    'Tiene que tener ya una cuenta. Recibirá un correo para avisarle de que ya puede entrar.',
  'admin.access.filter.pending': 'En espera ({n})',
  'admin.access.filter.approved': 'Aprobadas ({n})',
  'admin.access.filter.rejected': 'Rechazadas ({n})',
  'admin.access.filter.all': 'Todas ({n})',
  'admin.access.approve': 'Aprobar',
  'admin.access.reject': 'Rechazar',
  'admin.access.reopen': 'Volver a poner en espera',
  'admin.access.status.pending': 'En espera',
  'admin.access.status.approved': 'Aprobada',
  'admin.access.status.rejected': 'Rechazada',
  'admin.access.col.person': 'Persona',
  'admin.access.col.company': 'Marca',
  'admin.access.col.reason': 'Motivo',
  'admin.access.col.status': 'Estado',
}
