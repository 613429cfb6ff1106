/*
 * French wording that completes messages/sending.ts: singular forms, reasons for a hold, and a few
 * sending prompts.
 */
import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Each key ending in .one pairs with the same key without it in messages/sending.ts; with n = 1,
 * estimate.one reads "1 personne a dit oui à vos e-mails." The hold reasons start in lower case
 * because they read as the rest of a sentence.
 */
export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} personne a dit oui à vos e-mails.',
  'mail.send.estimateSegment.one':
    '{n} personne a dit oui à vos e-mails. Elle le reçoit si elle est dans ce groupe.',
  'mail.send.fixFirst.one': "Corrigez d'abord {n} problème dans Vérifications.",
  'mail.line.sent.one': 'Envoyé le {date} à {n} personne.',
  'mail.send.closed': 'L’envoi est désactivé pour cet espace de travail.',
  'mail.send.hold.admin': 'nous devons d’abord regarder vos e-mails. Nous vous écrivons quand c’est fait.',
  'mail.send.hold.sample_failed':
    'un premier petit groupe a eu trop de problèmes avec votre e-mail. Nous regardons ce qui se passe et nous vous écrivons.',
  'mail.send.hold.repeat_pause':
    'deux de vos e-mails ont été arrêtés en 30 jours. Nous les regardons et nous vous écrivons.',
  'mail.send.keepSending': 'Continuer l’envoi',
  'mail.confirm.edit':
    'Modifier cet e-mail ? Il redevient un brouillon et ne part pas tant que vous ne le reprogrammez pas.',
}
