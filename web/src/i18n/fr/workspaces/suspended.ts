/*
 * French wording for a suspended workspace: the banner and the messages for blocked actions.
 */
import type { suspended as suspendedEn } from '../../en/workspaces/suspended.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `blocked` is about scheduling posts and turning on automations, `publishBlocked` about
 * publishing now. The banner also lists what still works, so it must match what a suspended
 * workspace allows.
 */
export const suspended: LanguagePackTexts<typeof suspendedEn> = {
  'suspended.banner':
    'Cet espace de travail est suspendu. Rien n’est publié ni envoyé : ni publications, ni messages, ni automatisations, ni e-mails, et l’API est fermée. Vous pouvez toujours tout lire, modifier des brouillons, exporter et supprimer.',
  'suspended.learnMore': 'Ce que cela signifie',
  'suspended.blocked':
    'Cet espace de travail est suspendu : impossible de programmer des publications ou d’activer des automatisations.',
  'suspended.publishBlocked':
    'Cet espace de travail est suspendu, donc rien ne peut être publié pour le moment.',
}
