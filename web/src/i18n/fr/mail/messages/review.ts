/*
 * French wording for the staff view that oversees sending across workspaces. It covers opening and
 * closing a workspace's sending, approving or refusing mails and contact imports, and resuming
 * paused automations. Actions with wider effects have their own confirm question that says what
 * will follow.
 */
import type { review as reviewEn } from '../../../en/mail/messages/review.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The importLine text is a frame whose {decision} and {gate} slots suit the decision and gate
 * sentences below it, which bring their own full stops. With list "Clients", n = 120, an approved
 * decision and a passed gate it reads "Clients : 120 personnes. Approuvé. Premier envoi réussi."
 * By contrast noSender is lower case without a stop, to stand inside a line. The 50-person figure
 * in confirmImport is fixed text.
 */
export const review: LanguagePackTexts<typeof reviewEn> = {
  'mail.review.intro':
    "Les espaces de travail où l'e-mail est activé. Ouvrez l'envoi pour un espace, approuvez les premiers gros e-mails et les imports, et relancez les e-mails mis en pause.",
  'mail.review.none': "L'e-mail n'est activé dans aucun espace de travail.",
  'mail.review.suspended': 'Suspendu',
  'mail.review.sendingOn': 'Envoi ouvert',
  'mail.review.sendingOff': 'Envoi fermé',
  'mail.review.openSending': "Ouvrir l'envoi",
  'mail.review.closeSending': "Fermer l'envoi",
  'mail.review.confirmOpen': 'Autoriser cet espace à envoyer des e-mails à ses contacts ?',
  'mail.review.sender': 'Expéditeur : {status} {reason}',
  'mail.review.noSender': 'non configuré',
  'mail.review.makeActive': 'Activer',
  'mail.review.confirmActive': 'Autoriser à nouveau cet espace à envoyer ?',
  'mail.review.putInReview': 'Mettre en vérification',
  'mail.review.counts': '{total} envoyés, {hard} rejetés, {complained} spam, {unsubs} désabonnés',
  'mail.review.approve': 'Approuver',
  'mail.review.sendBack': 'Renvoyer',
  'mail.review.refuse': 'Refuser',
  'mail.review.confirmApprove': "Approuver cet e-mail ? Il partira à l'heure prévue.",
  'mail.review.confirmResume': "Reprendre l'envoi de cet e-mail ? Le reste partira.",
  'mail.review.imports': 'Imports',
  'mail.review.importLine': '{list} : {n} personnes. {decision} {gate}',
  'mail.review.decision.approved': 'Approuvé.',
  'mail.review.decision.rejected': 'Refusé.',
  'mail.review.decision.waiting': "En attente d'approbation.",
  'mail.review.gate.passed': 'Premier envoi réussi.',
  'mail.review.gate.failed': 'Premier envoi raté.',
  'mail.review.gate.waiting': 'Premier envoi pas encore fait.',
  'mail.review.confirmImport':
    "Approuver cet import ? Ses contacts pourront alors recevoir des e-mails. Le premier e-mail à plus de 50 personnes part d'abord à un petit groupe.",
  'mail.review.automations': 'Automatisations mises en pause automatiquement',
  'mail.review.automationsNote':
    "Brindlemark a mis ces automatisations en pause pour protéger l'envoi. Reprendre remet leurs compteurs à zéro et redonne une chance aux personnes refusées par SES.",
  'mail.review.confirmResumeAutomation':
    'Reprendre cette automatisation ? Ses compteurs repartent de zéro, et les personnes refusées par SES ont droit à un nouvel essai.',
  'mail.review.automationsError': 'Impossible de charger les automatisations en pause : {error}',
}
