/*
 * French wording for permanently deleting an account or a workspace, including what is lost and
 * what has to be settled first.
 */
import type { danger as dangerEn } from '../../en/account/danger.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The same {name} appears in the field's prompt and in the final question. For a workspace called
 * Atelier, the prompt reads "Saisissez « Atelier »", the text the user has to type.
 */
export const danger: LanguagePackTexts<typeof dangerEn> = {
  'danger.title': 'Zone de danger',
  'danger.accountText':
    'Supprimer votre compte efface votre profil et votre accès à tous les espaces de travail, et vous êtes déconnecté. Les espaces de travail dont vous êtes propriétaire doivent d’abord être supprimés ou confiés à quelqu’un d’autre.',
  'danger.accountButton': 'Supprimer mon compte',
  'danger.accountConfirm': 'Supprimer définitivement votre compte ?',
  'danger.wsText':
    'Supprimer l’espace de travail efface définitivement tout son contenu : publications, médias, contacts, e-mails, pages, membres et comptes connectés. Saisissez le nom de l’espace de travail pour confirmer.',
  'danger.wsPlaceholder': 'Saisissez « {name} »',
  'danger.wsButton': 'Supprimer l’espace de travail',
  'danger.wsConfirm': 'Supprimer « {name} » et tout son contenu ? Cette action est irréversible.',
}
