/*
 * Swedish texts for what can be done from the admin dashboard: log lines for automatic actions,
 * button labels, and the questions asked before certain actions go ahead. An action and its
 * question share the last part of their key, so action.resumeCampaign goes with
 * confirm.resumeCampaign.
 */
import type { actions as actionsEn } from '../../../en/admin/dash/actions.ts'

/**
 * The closeReason texts are lower-case fragments without a full stop, because they fit after the
 * colon in log.sending_closed. With the suspended reason in place of {reason}, it reads "Stängde
 * utskick som hade öppnats av sig själva: arbetsytan är avstängd." Not every action has a
 * question: rejectAccess does, approveAccess does not. Several actions share a label such as
 * "Godkänn" but keep their own keys, so one can be reworded without touching the others.
 */
export const actions: Record<keyof typeof actionsEn, string> = {
  'adminDash.log.import_approved':
    'Godkände importen ”{list}” ({people} personer): liten, ren, och en människa har godkänt en import här förut.',
  'adminDash.log.sending_closed':
    'Stängde utskick som hade öppnats av sig själva: {reason}. De öppnas igen av sig själva när det ändras.',
  'adminDash.closeReason.suspended': 'arbetsytan är avstängd',
  'adminDash.closeReason.sender': 'avsändaren är inte komplett och aktiv',
  'adminDash.closeReason.brindlemail_off': 'mejl är avslaget',
  'adminDash.action.resumeCampaign': 'Återuppta',
  'adminDash.action.resumeSequence': 'Återuppta',
  'adminDash.action.open': 'Öppna',
  'adminDash.action.approveCampaign': 'Godkänn',
  'adminDash.action.sendBackCampaign': 'Skicka tillbaka',
  'adminDash.action.approveImport': 'Godkänn',
  'adminDash.action.refuseImport': 'Neka',
  'adminDash.action.makeSenderActive': 'Aktivera',
  'adminDash.action.approveAccess': 'Godkänn',
  'adminDash.action.rejectAccess': 'Neka',
  'adminDash.action.inboxDone': 'Klart',
  'adminDash.action.inboxBacklog': 'Backlogg',
  'adminDash.action.inboxDismiss': 'Avfärda',
  'adminDash.action.resolveAlert': 'Markera som klart',
  'adminDash.action.openX': 'Öppna X-konsolen',
  'adminDash.action.emailOwner': 'Mejla ägaren',
  'adminDash.action.switchOnEmail': 'Slå på mejl',
  'adminDash.action.removeMailDomain': 'Ta bort domänen',
  'adminDash.action.restorePage': 'Lägg upp igen',
  'adminDash.action.keepPageDown': 'Låt den vara nere',
  'adminDash.confirm.resumeSequence':
    'Återuppta mejlflödet ”{name}”? Dess mejl går till dem som väntar igen.',
  'adminDash.confirm.resumeCampaign': 'Återuppta ”{name}”? Det går vidare till alla som fortfarande väntar.',
  'adminDash.confirm.approveCampaign': 'Godkänna ”{name}” till ungefär {estimate} personer?',
  'adminDash.confirm.approveImport': 'Godkänna importen ”{list}”? Då kan utskick nå dess {people} personer.',
  'adminDash.confirm.makeSenderActive': 'Aktivera avsändaren? Då går deras utskick igen.',
  'adminDash.confirm.rejectAccess': 'Neka {email} tidig tillgång?',
  'adminDash.confirm.switchOnEmail':
    'Slå på mejl för {workspace}? Kontrollera företaget först: registrerat, en fungerande webbplats på egen domän, en svarsadress som tar emot mejl.',
  'adminDash.confirm.removeMailDomain':
    'Ta bort {domain} från {workspace}? Den raderas i Amazon SES, och deras mejl går från den gemensamma domänen.',
  'adminDash.confirm.yes': 'Ja, gör det',
  'adminDash.confirm.restorePage': 'Lägga upp {url} igen? Besökare ser den igen, och ägarna får ett mejl.',
}
