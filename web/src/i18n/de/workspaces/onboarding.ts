/*
 * Holds the German texts for creating a workspace: the form, the hint about invitations, the
 * message while joining and the two errors.
 */
import type { onboarding as onboardingEn } from '../../en/workspaces/onboarding.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The industry hint promises five saved replies as a word, so the number test will not notice if
 * that count changes. The reply set is given outright, while the voice and automation are only
 * suggestions to edit and save; keep that difference when rewording.
 */
export const onboarding: LanguagePackTexts<typeof onboardingEn> = {
  'onboarding.welcome': 'Willkommen bei Brindlemark',
  'onboarding.newWorkspace': 'Neuer Arbeitsbereich',
  'onboarding.subtitle': 'Ein Arbeitsbereich pro Marke. Du kannst mehrere haben.',
  'onboarding.brandName': 'Name der Marke',
  'onboarding.brandPlaceholder': 'z. B. Salon Lotte',
  'onboarding.industry': 'Was für ein Unternehmen ist es?',
  'onboarding.industryHint':
    'Du bekommst fünf passende gespeicherte Antworten. Dazu schlagen wir dir eine Markenstimme und eine erste Automatisierung vor, die du ändern und speichern kannst.',
  'onboarding.timezone': 'Zeitzone',
  'onboarding.create': 'Arbeitsbereich erstellen',
  'onboarding.cancel': 'Abbrechen',
  'onboarding.joining': 'Du trittst dem Arbeitsbereich bei…',
  'onboarding.invited':
    'Hat dich jemand in einen Arbeitsbereich eingeladen? Dann öffne stattdessen den Link in der Einladung.',
  'onboarding.err.create': 'Der Arbeitsbereich ließ sich nicht erstellen.',
  'onboarding.err.invite': 'Die Einladung ließ sich nicht verwenden.',
}
