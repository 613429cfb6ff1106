/*
 * Holds the texts with which operations on apps are refused, by language and then by reason. Some
 * callers hand the whole table to `refuseWith` together with a reason such as `noList`. Others
 * pick the text themselves in the workspace's main language, as `openSender` does for
 * `connectMailchimp`, whose text can end up stored as the integration's `lastError`.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * `satisfies` demands an entry for each main language and keeps the exact names of the reasons for
 * the callers. It does not compare the reasons between languages, so a new one has to be added to
 * each of them, under the same name.
 */
export const REFUSALS = {
  en: {
    unknownApp:
      'Brindlemark does not know this app, or the address that it wants you to come back to. Remove the connection in the app and add it again.',
    unsafeApp: 'The app has asked in a way that is not safe. Start the connection again from the app.',
    connectMailchimp: 'Mailchimp is not connected, or its key does not work anymore. Connect it again.',
    noList: 'Choose a list in Mailchimp to send to first.',
    listGone: 'This list is not in Mailchimp anymore. Pick another one.',
    listEmpty: 'There is nobody on this list. Pick another one.',
    listTooLong: 'This list is too long to move. Export it from Mailchimp and import the file.',
    segmentGone: 'The group of contacts that is sent has been deleted. Pick another one.',
    suspended: 'This workspace is suspended, so no contacts can be moved right now.',
    isMoving: 'Contacts are already being moved from Mailchimp. Wait until that is done.',
  },
  sv: {
    unknownApp:
      'Brindlemark känner inte till den här appen, eller adressen som den vill att du kommer tillbaka till. Ta bort anslutningen i appen och lägg till den igen.',
    unsafeApp: 'Appen har frågat på ett sätt som inte är säkert. Starta anslutningen igen från appen.',
    connectMailchimp: 'Mailchimp är inte anslutet, eller så fungerar nyckeln inte längre. Anslut igen.',
    noList: 'Välj först en lista i Mailchimp att skicka till.',
    listGone: 'Listan finns inte längre i Mailchimp. Välj en annan.',
    listEmpty: 'Det finns ingen på listan. Välj en annan.',
    listTooLong: 'Listan är för lång för att flyttas. Exportera den från Mailchimp och importera filen.',
    segmentGone: 'Gruppen med kontakter som skickas har tagits bort. Välj en annan.',
    suspended: 'Arbetsytan är avstängd, så inga kontakter kan flyttas just nu.',
    isMoving: 'Kontakter håller redan på att flyttas från Mailchimp. Vänta tills det är klart.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
