/*
 * French wording for the campaign list: its empty state, the first-run steps that prepare an
 * account for sending, and the status words a mail can carry. The first-run texts lead from sender
 * and brand to a contact who agreed to receive mail, then to a first mail.
 */
import type { campaigns as campaignsEn } from '../../../en/mail/messages/campaigns.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * createFirst addresses the reader (Créez) and createFirstCta is a button label (Créer), so they
 * differ on purpose in form. Keep cancelled and failed apart: Annulé is a stop, Non envoyé a
 * sending that didn't happen. Only the segment text has a slot, {name}.
 */
export const campaigns: LanguagePackTexts<typeof campaignsEn> = {
  'mail.campaigns.title': 'E-mail',
  'mail.campaigns.subtitle': 'Vos brouillons et les e-mails que vous avez envoyés.',
  'mail.campaigns.new': 'Nouvel e-mail',
  'mail.campaigns.emptyTitle': 'Aucun e-mail pour l’instant',
  'mail.campaigns.emptyText': 'Partez d’un modèle, d’un e-mail précédent ou d’une page vierge.',
  'mail.campaigns.open': 'Ouvrir',
  'mail.campaigns.delete': 'Supprimer le brouillon',
  'mail.campaigns.deleteConfirm': 'Supprimer ce brouillon ? Cette action est irréversible.',
  'mail.firstRun.title': 'Préparez-vous à envoyer',
  'mail.firstRun.sender': 'Ajoutez les réglages de l’expéditeur',
  'mail.firstRun.brand': 'Récupérez le logo et les couleurs de votre site web',
  'mail.firstRun.contacts': 'Obtenez un contact qui accepte vos e-mails',
  'mail.firstRun.imported':
    'Quelqu’un a déjà dit oui et pourra recevoir vos e-mails dès que Brindlemark aura vérifié votre import, en général sous un jour ouvré.',
  'mail.firstRun.go': 'Ouvrir',
  'mail.firstRun.createFirst': 'Créez votre premier e-mail',
  'mail.firstRun.createFirstCta': 'Créer votre premier e-mail',
  'mail.status.draft': 'Brouillon',
  'mail.status.scheduled': 'Programmé',
  'mail.status.review': 'En attente de Brindlemark',
  'mail.status.preparing': 'En préparation',
  'mail.status.sending': 'Envoi en cours',
  'mail.status.paused': 'En pause',
  'mail.status.sent': 'Envoyé',
  'mail.status.cancelled': 'Annulé',
  'mail.status.failed': 'Non envoyé',
  'mail.status.segment': 'Groupe : {name}',
  'mail.status.pausedHelp':
    "Personne d'autre ne le reçoit tant que ce n'est pas réglé. Rien ne change pour ceux qui l'ont déjà reçu.",
}
