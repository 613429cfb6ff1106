/*
 * Contains the Spanish texts for the list of mails: its empty state, draft deletion, the first-run
 * checklist and the status labels. A mail's state picks the label under 'mail.status.', from draft
 * through scheduled, review, preparing and sending to sent, with paused, cancelled and failed as
 * the ways it can stop.
 */
import type { campaigns as campaignsEn } from '../../../en/mail/messages/campaigns.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * Not everything under 'mail.status.' is a state: 'segment' names the target group and
 * 'pausedHelp' explains a pause, so the prefix cannot be looped over as a list of states. The
 * status labels are masculine to agree with "correo". 'mail.firstRun.imported' covers a contact
 * who agreed but came through an import still awaiting approval, which is why it speaks of
 * receiving mail later.
 */
export const campaigns: LanguagePackTexts<typeof campaignsEn> = {
  'mail.campaigns.title': 'Correos',
  'mail.campaigns.subtitle': 'Tus borradores y los correos que has enviado.',
  'mail.campaigns.new': 'Nuevo correo',
  'mail.campaigns.emptyTitle': 'Aún no hay correos',
  'mail.campaigns.emptyText': 'Empieza con una plantilla, un correo anterior o una página en blanco.',
  'mail.campaigns.open': 'Abrir',
  'mail.campaigns.delete': 'Eliminar borrador',
  'mail.campaigns.deleteConfirm': '¿Eliminar este borrador? No se puede deshacer.',
  'mail.firstRun.title': 'Prepara tus envíos',
  'mail.firstRun.sender': 'Añade los ajustes del remitente',
  'mail.firstRun.brand': 'Trae el logo y los colores de tu web',
  'mail.firstRun.contacts': 'Consigue un contacto que pueda recibir correos',
  'mail.firstRun.imported':
    'Alguien ya ha dicho que sí y podrá recibir correos cuando Brindlemark haya revisado tu importación, normalmente en un día laborable.',
  'mail.firstRun.go': 'Ir',
  'mail.firstRun.createFirst': 'Crea tu primer correo',
  'mail.firstRun.createFirstCta': 'Crear tu primer correo',
  'mail.status.draft': 'Borrador',
  'mail.status.scheduled': 'Programado',
  'mail.status.review': 'Esperando a Brindlemark',
  'mail.status.preparing': 'Preparando',
  'mail.status.sending': 'Enviando',
  'mail.status.paused': 'En pausa',
  'mail.status.sent': 'Enviado',
  'mail.status.cancelled': 'Cancelado',
  'mail.status.failed': 'Sin enviar',
  'mail.status.segment': 'Grupo: {name}',
  'mail.status.pausedHelp':
    'Nadie más lo recibe hasta que esto se resuelva. A quienes ya lo tienen no les afecta.',
}
