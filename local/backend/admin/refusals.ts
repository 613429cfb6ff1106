/*
 * Holds the sentences that operators get when an admin function refuses a request, in each main
 * language. A function passes the whole table to `refuseWith` together with a key, as
 * `adminRemoveAdmin` does with `lastAdmin`. Most texts say what to do next, because a refusal
 * often means that the operator's page is out of date or that another step has to come first.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * Both languages need the same keys. `satisfies` demands an entry for each `MainLanguage` and
 * keeps the exact keys in the type, but doesn't itself compare the keys of one language with those
 * of the other. `{name}` is filled in from the values given to `refuseWith`: for `ownsWorkspace`
 * that is the workspace's name, or its ID if it has none, as in "the only owner of Salong Saga".
 * Keep the placeholder unchanged when translating. The tests match parts of the English wording,
 * such as "not confirmed", so rewording can make them fail.
 */
export const REFUSALS = {
  en: {
    gone: 'This workspace no longer exists. Refresh the page.',
    decided: 'This has been decided already. Refresh the page to see how it stands now.',
    suspended: 'This workspace is suspended, so nothing can be sent. Reactivate it first.',
    noAccount: 'Nobody has an account with this email address. Ask them to sign up first.',
    taken: 'The platform has an admin already. Ask them to let you in.',
    noRequest: 'This request no longer exists. Refresh the page.',
    notMember:
      'Nobody in this workspace has this email address. Check the spelling, or have them invited first.',
    notConfirmed:
      'This person has not confirmed their email address yet, so it could be somebody else. Ask them to open the link in the email they got when they signed up.',
    ownsWorkspace:
      'This person is the only owner of {name}. Make somebody else its owner first, or delete it.',
    lastAdmin: 'This is the only admin. Add another one first.',
    pageGone: 'This page is no longer published. Refresh the list.',
    pageFaulty:
      'The page has been changed since, and it cannot be published as it is now. Open the workspace and look at what is to be fixed on the page, or write to its owner.',
    noteGone: 'This note has been deleted. Refresh the page.',
  },
  sv: {
    gone: 'Arbetsytan finns inte längre. Uppdatera sidan.',
    decided: 'Det här är redan avgjort. Uppdatera sidan för att se hur det ser ut nu.',
    suspended: 'Arbetsytan är avstängd, så inget kan skickas. Återaktivera den först.',
    noAccount: 'Ingen har ett konto med den mejladressen. Be personen skapa ett först.',
    taken: 'Plattformen har redan en administratör, som kan släppa in dig.',
    noRequest: 'Förfrågan finns inte längre. Uppdatera sidan.',
    notMember:
      'Ingen i arbetsytan har den mejladressen. Kontrollera stavningen, eller se till att personen bjuds in först.',
    notConfirmed:
      'Personen har inte bekräftat sin mejladress än, så det kan vara någon annan. Be personen öppna länken i mejlet som kom när kontot skapades.',
    ownsWorkspace:
      'Personen är ensam ägare till {name}. Gör någon annan till ägare först, eller ta bort arbetsytan.',
    lastAdmin: 'Det här är den enda administratören. Lägg till en till först.',
    pageGone: 'Sidan är inte publicerad längre. Uppdatera listan.',
    pageFaulty:
      'Sidan har ändrats sedan dess och går inte att publicera som den är nu. Öppna arbetsytan och se vad som behöver rättas på sidan, eller skriv till ägaren.',
    noteGone: 'Anteckningen har tagits bort. Uppdatera sidan.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
