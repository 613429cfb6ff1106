/*
 * French wording for creating the first or a further workspace: the form fields, the note for
 * invited people, and the errors for a failed creation or invitation.
 */
import type { onboarding as onboardingEn } from '../../en/workspaces/onboarding.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'onboarding.industryHint' separates what is added at once, five saved replies, from what is only
 * suggested and must be saved by the user. The count is fixed wording, so it has to be changed by
 * hand if the number of replies does.
 */
export const onboarding: LanguagePackTexts<typeof onboardingEn> = {
  'onboarding.welcome': 'Bienvenue sur Brindlemark',
  'onboarding.newWorkspace': 'Nouvel espace de travail',
  'onboarding.subtitle': 'Un espace de travail par marque. Vous pouvez en avoir plusieurs.',
  'onboarding.brandName': 'Nom de la marque',
  'onboarding.brandPlaceholder': 'ex. Salon Camille',
  'onboarding.industry': 'Quelle est votre activité ?',
  'onboarding.industryHint':
    'Nous ajoutons cinq réponses enregistrées adaptées, et vous proposons un ton de marque et une première automatisation à modifier et à enregistrer.',
  'onboarding.timezone': 'Fuseau horaire',
  'onboarding.create': 'Créer l’espace de travail',
  'onboarding.cancel': 'Annuler',
  'onboarding.joining': 'Accès à l’espace de travail…',
  'onboarding.invited':
    'Quelqu’un vous a invité dans son espace de travail ? Ouvrez plutôt le lien de l’invitation.',
  'onboarding.err.create': 'Impossible de créer l’espace de travail.',
  'onboarding.err.invite': 'Impossible d’utiliser l’invitation.',
}
