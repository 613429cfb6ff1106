/*
 * Swedish texts for creating a workspace or joining one by invitation, with an error text for
 * either way.
 */
import type { onboarding as onboardingEn } from '../../en/workspaces/onboarding.ts'

/**
 * `onboarding.industryHint` promises five saved replies as fixed text, so it must be edited if
 * that number changes. It also separates what is added at once, the replies, from what is only
 * suggested, the tone and the first automatic reply.
 */
export const onboarding: Record<keyof typeof onboardingEn, string> = {
  'onboarding.welcome': 'Välkommen till Brindlemark',
  'onboarding.newWorkspace': 'Ny arbetsyta',
  'onboarding.subtitle': 'En arbetsyta per varumärke. Du kan ha flera.',
  'onboarding.brandName': 'Varumärkets namn',
  'onboarding.brandPlaceholder': 't.ex. Salong Saga',
  'onboarding.industry': 'Vad är det för verksamhet?',
  'onboarding.industryHint':
    'Vi lägger in fem sparade svar som passar, och föreslår ett tonläge och ett första autosvar som du kan ändra och spara.',
  'onboarding.timezone': 'Tidszon',
  'onboarding.create': 'Skapa arbetsyta',
  'onboarding.cancel': 'Avbryt',
  'onboarding.joining': 'Går med i arbetsytan …',
  'onboarding.invited': 'Har någon bjudit in dig till sin? Öppna då länken i inbjudan i stället.',
  'onboarding.err.create': 'Arbetsytan kunde inte skapas.',
  'onboarding.err.invite': 'Inbjudan gick inte att använda.',
}
