/*
 * Holds the texts that tell people, in their language, why an account request was refused.
 * `satisfies` makes a missing language a type error but does not compare the keys, so add a new
 * text to both languages.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

export const REFUSALS = {
  en: {
    hasAsked: 'You have already asked for access.',
    accountGone: 'This account no longer exists.',
    onlyAdmin: "You are Brindlemark's only admin. Make somebody else one before you delete your account.",
    address: 'This email address is not right. Check it for typos, and write just one.',
  },
  sv: {
    hasAsked: 'Du har redan bett om tillgång.',
    accountGone: 'Kontot finns inte längre.',
    onlyAdmin:
      'Du är den enda administratören för Brindlemark. Gör någon annan till administratör innan du tar bort ditt konto.',
    address: 'Mejladressen stämmer inte. Kolla att den är rättstavad, och skriv bara en.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
