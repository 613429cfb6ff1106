/*
 * Holds the sentences that turn down a request in the inbox, by main language and then by reason.
 * `normalizeFieldValue` and `requireConversation` pick one by its key and throw it in a
 * `StatusError`. Code fills in `{key}` and `{n}`, so a translation must keep these spelled the
 * same: with the key 'City', `fullField` begins with '"City" can hold'.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * `satisfies` demands an entry for each main language but keeps the exact keys, so the compiler
 * checks a lookup by reason. It doesn't compare the languages with each other: a reason that one
 * of them lacks shows up only where code reads that key. Add a new reason to both.
 */
export const REFUSALS = {
  en: {
    gone: 'This contact has been deleted.',
    longField: '"{key}" can hold {n} characters at most.',
    fullField: '"{key}" can hold {n} entries at most.',
    notMember: 'This person is no longer a member of the workspace.',
    isViewer: 'This person can only look, and not answer. Choose somebody who can.',
    noChat: 'This person is known by email only, so there is no chat to answer in.',
    notConnected:
      'The account that this person wrote to is not connected. Open Channels and connect it again.',
    tooLate: 'More than 24 hours have passed since they wrote. You can answer again when they write.',
    tooLong: 'This is too long for one message: {n} characters fit. Send it in parts.',
    noAddress: 'Save an email address for this person first.',
    addressBounces: 'Emails to this address come back. Check it with the person first.',
    asked: 'This person has already been asked.',
    ownAddress: 'The person gave this address themselves. Ask them by email whether they want your emails.',
    hasRefused: 'This person does not want any emails from you.',
  },
  sv: {
    gone: 'Kontakten har tagits bort.',
    longField: '”{key}” rymmer högst {n} tecken.',
    fullField: '”{key}” rymmer högst {n} värden.',
    notMember: 'Personen är inte längre med i arbetsytan.',
    isViewer: 'Personen kan bara titta, inte svara. Välj någon som kan svara.',
    noChat: 'Du har bara personens mejladress, så det finns ingen chatt att svara i.',
    notConnected: 'Kontot som personen skrev till är inte anslutet. Öppna Kanaler och anslut det igen.',
    tooLate: 'Det har gått mer än 24 timmar sedan personen skrev. Du kan svara igen när de skriver.',
    tooLong: 'Det här är för långt för ett meddelande: {n} tecken får plats. Skicka det i delar.',
    noAddress: 'Spara först en mejladress för personen.',
    addressBounces: 'Mejl till adressen kommer tillbaka. Kontrollera den med personen först.',
    asked: 'Personen har redan fått frågan.',
    ownAddress: 'Personen har själv lämnat adressen. Fråga via mejl om hen vill ha era mejl.',
    hasRefused: 'Personen vill inte ha några mejl från er.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
