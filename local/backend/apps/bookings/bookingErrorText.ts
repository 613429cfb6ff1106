/*
 * Holds the sentences that tell a workspace why a booking system could not be connected or why a
 * booking did not arrive, in English and Swedish. Callers pass a key such as `keyEnded`, and the
 * language comes from the workspace's records. Each sentence says what went wrong and, for most,
 * what to do next.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Records } from '../../../documents/records.ts'
import { mainLanguageOf } from '../../../language.ts'

/**
 * `satisfies` demands a table for each main language but keeps the exact keys, from which
 * `BookingError` is made. A type annotation would widen them to any string. The texts quote field
 * names as senders write them, so the key `startsAt` speaks of "starts_at". The webhook tests look
 * for parts of the English sentences, so a new wording may need a change there.
 */
const ERROR_TEXTS = {
  en: {
    planTooSmall:
      'Calendly shares bookings with other apps from its Standard plan upwards. Change your plan there, then connect again.',
    keyEnded: 'The key no longer works, so new bookings do not arrive. Connect again with a new one.',
    secretKey:
      'This key can do anything in your Stripe account, so Brindlemark does not take it. Create a restricted key, which begins with rk_live_, and paste that one.',
    keyTooWeak:
      'This key may not manage webhooks. Create a restricted key in Stripe with Webhook Endpoints set to Write, and paste that one.',
    noJson: 'A booking did not arrive: what was sent is not JSON.',
    tooLarge: 'A booking did not arrive: what was sent is too large. Send one booking at a time.',
    notOne: 'A booking did not arrive: send each booking by itself, as one JSON object.',
    id: 'A booking did not arrive: "id" is missing. Send the booking number of your booking system.',
    email: 'A booking did not arrive: "email" is missing or is not an email address.',
    startsAt: 'A booking did not arrive: "starts_at" is not a time. Write it like 2027-01-31T17:30.',
  },
  sv: {
    planTooSmall:
      'Calendly delar bokningar med andra appar från och med planen Standard. Byt plan där och anslut sedan igen.',
    keyEnded: 'Nyckeln fungerar inte längre, så nya bokningar kommer inte fram. Anslut igen med en ny.',
    secretKey:
      'Den här nyckeln kan göra allt i ditt Stripe-konto, så Brindlemark tar inte emot den. Skapa en begränsad nyckel, som börjar med rk_live_, och klistra in den.',
    keyTooWeak:
      'Den här nyckeln får inte hantera webhooks. Skapa en begränsad nyckel i Stripe med Webhook Endpoints på Write och klistra in den.',
    noJson: 'En bokning kom inte fram: det som skickades är inte JSON.',
    tooLarge: 'En bokning kom inte fram: det som skickades är för stort. Skicka en bokning i taget.',
    notOne: 'En bokning kom inte fram: skicka varje bokning för sig, som ett JSON-objekt.',
    id: 'En bokning kom inte fram: ”id” saknas. Skicka bokningsnumret från ditt bokningssystem.',
    email: 'En bokning kom inte fram: ”email” saknas eller är ingen e-postadress.',
    startsAt: 'En bokning kom inte fram: ”starts_at” är ingen tid. Skriv den som 2027-01-31T17:30.',
  },
} satisfies Record<MainLanguage, Record<string, string>>

/**
 * The English table sets the list of errors. A key that is missing in Swedish fails to compile at
 * the lookup in `bookingErrorText`.
 */
export type BookingError = keyof typeof ERROR_TEXTS.en

/**
 * The language is looked up at the time of the call, so a text that is stored keeps its language
 * when the workspace changes its own.
 */
export const bookingErrorText = (records: Records, workspace: string, error: BookingError): string =>
  ERROR_TEXTS[mainLanguageOf(records, workspace)][error]
