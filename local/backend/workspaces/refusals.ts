import type { MainLanguage } from '../../../shared/locales.ts'

export const REFUSALS = {
  en: {
    isMember: '{email} is already a member.',
    notMember: 'This person is no longer a member.',
    notWaiting: 'This invitation is no longer waiting for an answer.',
    revoked:
      'This invitation no longer works. If you have got several, open the newest email. Otherwise ask for a new one.',
    used: 'This invitation has already been used. Ask for a new one.',
    forOther:
      'This invitation is for {invited}. Sign in with that address, or ask for an invitation to {email}.',
    expired: 'This invitation has expired. Ask for a new one.',
    notConfirmed: 'Confirm your email first.',
    lastOwner: '{name} has no other owner. Make somebody else an owner first, or delete the workspace.',
  },
  sv: {
    isMember: '{email} är redan med.',
    notMember: 'Personen är inte med längre.',
    notWaiting: 'Inbjudan väntar inte på svar längre.',
    revoked:
      'Inbjudan fungerar inte längre. Har du fått flera, öppna det senaste mejlet. Be annars om en ny.',
    used: 'Inbjudan är redan använd. Be om en ny.',
    forOther: 'Inbjudan gäller {invited}. Logga in med den adressen, eller be om en inbjudan till {email}.',
    expired: 'Inbjudan har gått ut. Be om en ny.',
    notConfirmed: 'Bekräfta din mejladress först.',
    lastOwner: '{name} har ingen annan ägare. Gör någon annan till ägare först, eller ta bort arbetsytan.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
