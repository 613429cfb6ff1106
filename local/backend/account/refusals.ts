import type { MainLanguage } from '../../../shared/locales.ts'
import { SUPPORT_EMAIL } from '../../supportEmail.ts'

export const REFUSALS = {
  en: {
    hasAsked: 'You have already asked for access.',
    accountGone: 'This account no longer exists.',
    onlyAdmin: "You are Brindlemark's only admin. Make somebody else one before you delete your account.",
    address: 'This email address is not right. Check it for typos, and write just one.',
    mails:
      'This address has already got several emails. Look for them there, also among the spam, or try again in an hour.',
    readers: `You have written to as many people as you can in one day. Go on tomorrow, or write to ${SUPPORT_EMAIL} if it cannot wait.`,
  },
  sv: {
    hasAsked: 'Du har redan bett om tillgång.',
    accountGone: 'Kontot finns inte längre.',
    onlyAdmin:
      'Du är den enda administratören för Brindlemark. Gör någon annan till administratör innan du tar bort ditt konto.',
    address: 'Mejladressen stämmer inte. Kolla att den är rättstavad, och skriv bara en.',
    mails:
      'Adressen har redan fått flera mejl. Leta efter dem där, även bland skräpposten, eller försök igen om en timme.',
    readers: `Du har skrivit till så många som det går på en dag. Fortsätt i morgon, eller skriv till ${SUPPORT_EMAIL} om det inte kan vänta.`,
  },
} satisfies Record<MainLanguage, Record<string, string>>
