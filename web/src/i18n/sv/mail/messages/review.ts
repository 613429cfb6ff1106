/*
 * Swedish text for the staff screen that opens or closes sending per workspace, approves mails and
 * contact imports, and resumes what was paused. Some entries are whole sentences and others are
 * fragments placed into a template, so punctuation has to be checked across entries. Confirm texts
 * spell out the consequence of the action, such as the rest of a mail being sent on resume.
 */
import type { review as reviewEn } from '../../../en/mail/messages/review.ts'

/**
 * The import line is assembled from parts: {decision} and {gate} fit the decision.* and gate.*
 * entries, which carry their own full stops. With a list "Kunder" of 120 people it can read
 * "Kunder: 120 personer. Godkänd. Första utskicket är inte gjort.", so a full stop added to the
 * template would be doubled. "Godkänd" and "Nekad" agree with the common-gender noun "import",
 * unlike the neuter forms used for a mail's status. The threshold of 50 people in confirmImport is
 * plain text, not a placeholder, so it must be edited by hand if that limit changes.
 */
export const review: Record<keyof typeof reviewEn, string> = {
  'mail.review.intro':
    'Arbetsytor där mejl är påslaget. Slå på utskick för en arbetsyta, godkänn första stora mejl och importer, och återuppta mejl som har pausats.',
  'mail.review.none': 'Ingen arbetsyta har mejl påslaget.',
  'mail.review.suspended': 'Avstängd',
  'mail.review.sendingOn': 'Utskick på',
  'mail.review.sendingOff': 'Utskick av',
  'mail.review.openSending': 'Slå på utskick',
  'mail.review.closeSending': 'Stäng av utskick',
  'mail.review.confirmOpen': 'Ska arbetsytan få skicka mejl till sina kontakter?',
  'mail.review.sender': 'Avsändare: {status} {reason}',
  'mail.review.noSender': 'saknas',
  'mail.review.makeActive': 'Aktivera',
  'mail.review.confirmActive': 'Ska arbetsytan få skicka igen?',
  'mail.review.putInReview': 'Stoppa för granskning',
  'mail.review.counts':
    '{total} skickade, {hard} studsade, {complained} skräppostmarkerade, {unsubs} avregistrerade',
  'mail.review.approve': 'Godkänn',
  'mail.review.sendBack': 'Skicka tillbaka',
  'mail.review.refuse': 'Neka',
  'mail.review.confirmApprove': 'Vill du godkänna mejlet? Det skickas när det är dags.',
  'mail.review.confirmResume': 'Vill du återuppta mejlet? Då skickas resten.',
  'mail.review.imports': 'Importer',
  'mail.review.importLine': '{list}: {n} personer. {decision} {gate}',
  'mail.review.decision.approved': 'Godkänd.',
  'mail.review.decision.rejected': 'Nekad.',
  'mail.review.decision.waiting': 'Väntar på godkännande.',
  'mail.review.gate.passed': 'Första utskicket gick bra.',
  'mail.review.gate.failed': 'Första utskicket misslyckades.',
  'mail.review.gate.waiting': 'Första utskicket är inte gjort.',
  'mail.review.confirmImport':
    'Vill du godkänna importen? Då kan kontakterna få mejl. Det första mejlet till fler än 50 personer går till en liten grupp först.',
  'mail.review.automations': 'Mejlflöden som pausades automatiskt',
  'mail.review.automationsNote':
    'Brindlemark pausade de här mejlflödena för att skydda utskicken. Om du återupptar dem börjar räkningen om från nu, och de som SES har nekat får ett nytt försök.',
  'mail.review.confirmResumeAutomation':
    'Vill du återuppta mejlflödet? Räkningen börjar om från nu, och de som SES har nekat får ett nytt försök.',
  'mail.review.automationsError': 'Det gick inte att hämta de pausade mejlflödena: {error}',
}
