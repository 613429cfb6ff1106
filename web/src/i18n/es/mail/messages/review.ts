/*
 * Serves the Spanish texts of the staff page that oversees sending across workspaces: opening or
 * closing it, judging a sender, approving mails and imports, and resuming paused mails and
 * automations. Unlike the customer-facing texts, these speak about a workspace and its contacts
 * from outside. Questions under the 'confirm' keys spell out the effect of the action before it
 * happens.
 */
import type { review as reviewEn } from '../../../en/mail/messages/review.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * 'mail.review.importLine' is assembled from other entries here: list "Clientes", n = 120, an
 * approved decision and a passed gate give "Clientes: 120 personas. Aprobada. El primer envío fue
 * bien." That is why the decision and gate texts carry their own full stops, and why the decisions
 * are feminine, after "importación". 'noSender' is lower case so that it can follow "Remitente:".
 * The figure of 50 people in 'confirmImport' is fixed text and must track the real sample
 * threshold.
 */
export const review: LanguagePackTexts<typeof reviewEn> = {
  'mail.review.intro':
    'Espacios de trabajo con el correo activado. Abre el envío de un espacio, aprueba los primeros correos grandes y las importaciones, y reanuda los correos en pausa.',
  'mail.review.none': 'Ningún espacio de trabajo tiene el correo activado.',
  'mail.review.suspended': 'Suspendido',
  'mail.review.sendingOn': 'Envíos activos',
  'mail.review.sendingOff': 'Envíos cerrados',
  'mail.review.openSending': 'Abrir envíos',
  'mail.review.closeSending': 'Cerrar envíos',
  'mail.review.confirmOpen': '¿Dejar que este espacio envíe correos a sus contactos?',
  'mail.review.sender': 'Remitente: {status} {reason}',
  'mail.review.noSender': 'sin configurar',
  'mail.review.makeActive': 'Activar',
  'mail.review.confirmActive': '¿Dejar que este espacio vuelva a enviar?',
  'mail.review.putInReview': 'Poner en revisión',
  'mail.review.counts': '{total} enviados, {hard} rebotados, {complained} spam, {unsubs} bajas',
  'mail.review.approve': 'Aprobar',
  'mail.review.sendBack': 'Devolver',
  'mail.review.refuse': 'Rechazar',
  'mail.review.confirmApprove': '¿Aprobar este correo? Sale a su hora.',
  'mail.review.confirmResume': '¿Reanudar este correo? Se envía el resto.',
  'mail.review.imports': 'Importaciones',
  'mail.review.importLine': '{list}: {n} personas. {decision} {gate}',
  'mail.review.decision.approved': 'Aprobada.',
  'mail.review.decision.rejected': 'Rechazada.',
  'mail.review.decision.waiting': 'Esperando aprobación.',
  'mail.review.gate.passed': 'El primer envío fue bien.',
  'mail.review.gate.failed': 'El primer envío falló.',
  'mail.review.gate.waiting': 'Primer envío sin hacer.',
  'mail.review.confirmImport':
    '¿Aprobar esta importación? Sus contactos podrán recibir correos. El primer correo a más de 50 personas va primero a un grupo pequeño.',
  'mail.review.automations': 'Automatizaciones pausadas automáticamente',
  'mail.review.automationsNote':
    'Brindlemark ha pausado estas automatizaciones para proteger los envíos. Al reanudar una, su recuento empieza de cero y las personas que SES rechazó vuelven a entrar.',
  'mail.review.confirmResumeAutomation':
    '¿Reanudar esta automatización? Su recuento empieza de cero y las personas que SES rechazó tienen otra oportunidad.',
  'mail.review.automationsError': 'No se han podido cargar las automatizaciones en pausa: {error}',
}
