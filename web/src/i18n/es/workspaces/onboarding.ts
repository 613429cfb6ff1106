/*
 * Spanish wording for creating a workspace or joining one by invitation. It asks for brand, kind
 * of business and time zone, and has separate error texts for a failed creation and a failed
 * invitation.
 */
import type { onboarding as onboardingEn } from '../../en/workspaces/onboarding.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'onboarding.industryHint' promises five saved replies, a suggested brand voice and a first
 * automation. The number is written as a word, not a placeholder, so it must be edited if the set
 * of replies changes.
 */
export const onboarding: LanguagePackTexts<typeof onboardingEn> = {
  'onboarding.welcome': 'Bienvenido a Brindlemark',
  'onboarding.newWorkspace': 'Nuevo espacio de trabajo',
  'onboarding.subtitle': 'Un espacio de trabajo por marca. Puedes tener varios.',
  'onboarding.brandName': 'Nombre de la marca',
  'onboarding.brandPlaceholder': 'p. ej. Salong Saga',
  'onboarding.industry': '¿Qué tipo de negocio es?',
  'onboarding.industryHint':
    'Añadimos cinco respuestas guardadas a tu medida y te proponemos una voz de marca y una primera automatización que puedes cambiar y guardar.',
  'onboarding.timezone': 'Zona horaria',
  'onboarding.create': 'Crear espacio de trabajo',
  'onboarding.cancel': 'Cancelar',
  'onboarding.joining': 'Entrando en el espacio de trabajo…',
  'onboarding.invited': '¿Te ha invitado alguien al suyo? Entonces abre el enlace de la invitación.',
  'onboarding.err.create': 'No se ha podido crear el espacio de trabajo.',
  'onboarding.err.invite': 'No se ha podido usar la invitación.',
}
