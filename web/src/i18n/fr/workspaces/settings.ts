/*
 * French wording for the workspace settings: the tabs, the general fields, the members, and
 * invitations from sending to revoking.
 */
import type { settings as settingsEn } from '../../en/workspaces/settings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The tab keys are easy to mix up: `look` is the brand kit and `brand` is the brand voice. Texts
 * for the template picker and the AI draft send users to these tabs by their French names, so a
 * rename here must be repeated there. 'settings.inviteEmail' is a sample address, not a label. The
 * 14 days in 'settings.inviteHint' are fixed wording.
 */
export const settings: PackTexts<typeof settingsEn> = {
  'settings.title': 'Paramètres',
  'settings.tab.general': 'Général',
  'settings.tab.members': 'Membres',
  'settings.tab.look': 'Kit de marque',
  'settings.tab.brand': 'Ton de la marque',
  'settings.tab.ai': 'IA',
  'settings.tab.apps': 'Apps',
  'settings.name': 'Nom',
  'settings.timezone': 'Fuseau horaire',
  'settings.language': 'Langue',
  'settings.workspaceId': 'ID de l’espace de travail',
  'settings.save': 'Enregistrer',
  'settings.saved': 'Enregistré',
  'settings.members': 'Membres',
  'settings.you': 'Vous',
  'settings.roleLabel': 'Rôle',
  'settings.remove': 'Retirer',
  'settings.removeConfirm': 'Retirer {name} de l’espace de travail ?',
  'settings.invite': 'Inviter',
  'settings.inviteHint':
    'La personne reçoit un e-mail avec un lien pour vous rejoindre. Le lien est valable 14 jours.',
  'settings.inviteEmail': 'anna@exemple.fr',
  'settings.sendInvite': 'Envoyer l’invitation',
  'settings.inviteSent': 'Nous avons envoyé l’invitation à {email}. Vous pouvez aussi copier le lien.',
  'settings.inviteNotEmailed':
    'L’invitation est prête, mais nous n’avons pas pu l’envoyer par e-mail. Copiez le lien et envoyez-le vous-même.',
  'settings.copy': 'Copier',
  'settings.copyLink': 'Copier le lien',
  'settings.copied': 'Copié',
  'settings.pendingTitle': 'Invitations en attente',
  'settings.pendingHint': 'Invités, pas encore inscrits',
  'settings.resend': 'Renvoyer',
  'settings.revoke': 'Révoquer',
  'settings.revokeConfirm': 'Révoquer l’invitation envoyée à {email} ? Le lien cessera de fonctionner.',
}
