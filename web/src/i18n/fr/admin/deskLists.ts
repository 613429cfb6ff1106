/*
 * Supplies the French wording for admin lists of workspaces, users and admins: column headings,
 * row actions, hints and confirmation questions. The object is plain data with no logic, keyed by
 * flat dotted strings. The English table is imported for its type alone, so that import is erased
 * at compile time and serves just to check this object's shape.
 */
import type { deskLists as deskListsEn } from '../../en/admin/deskLists.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Tokens in braces are ordinary characters here, so they must keep their spelling when a sentence
 * is reworded: {name} turned into {nom} would no longer be the same token. With the name Atelier,
 * the workspace deletion question names « Atelier » before warning that posts, media and channels
 * go too. The user deletion question states a precondition instead: workspaces the person owns
 * have to be deleted first.
 */
export const deskLists: LanguagePackTexts<typeof deskListsEn> = {
  'admin.empty': 'Rien ici pour l’instant.',
  'admin.col.workspace': 'Espace de travail',
  'admin.col.owner': 'Propriétaire',
  'admin.col.members': 'Membres',
  'admin.col.channels': 'Canaux',
  'admin.col.posts': 'Publications',
  'admin.col.storage': 'Stockage',
  'admin.col.created': 'Création',
  'admin.col.user': 'Utilisateur',
  'admin.col.workspaces': 'Espaces de travail',
  'admin.col.source': 'Origine',
  'admin.open': 'Ouvrir',
  'admin.transfer': 'Changer de propriétaire',
  'admin.transferHint': 'Confie l’espace de travail à un autre membre.',
  'admin.transferPrompt':
    'Quel membre devient propriétaire de {name} ? Saisissez son adresse e-mail. Le propriétaire actuel reste membre.',
  'admin.brindlemailOn': 'Activer l’e-mail',
  'admin.brindlemailOff': 'Désactiver l’e-mail',
  'admin.brindlemailHint':
    'E-mail (brindlemail) pour cet espace de travail. Il s’active un espace à la fois tant qu’Amazon SES est en mode sandbox.',
  'admin.pagesOn': 'Activer les pages',
  'admin.pagesOff': 'Désactiver les pages',
  'admin.pagesHint':
    'Pages de destination pour cet espace de travail, pendant la phase de test. Les désactiver met les pages hors ligne.',
  'admin.deleteWorkspace': 'Supprimer l’espace de travail',
  'admin.deleteWorkspaceConfirm':
    'Supprimer définitivement « {name} », avec toutes ses publications, ses médias et ses canaux ? Cette action est irréversible.',
  'admin.adminBadge': 'Admin',
  'admin.deleteUser': 'Supprimer l’utilisateur',
  'admin.deleteUserConfirm':
    'Supprimer définitivement {email} ? Les espaces de travail dont cette personne est propriétaire doivent d’abord être supprimés.',
  'admin.copyEmails': 'Copier toutes les adresses',
  'admin.removeConfirm': 'Retirer cet admin de la plateforme ?',
  'admin.addAdmin': 'Ajouter un admin',
  'admin.addAdminPlaceholder': 'Adresse e-mail d’une personne qui a un compte',
}
