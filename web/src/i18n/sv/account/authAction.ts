/*
 * Swedish texts for a page reached through a kind of link that Brindlemark does not use itself.
 * Each variant, for password, verification or anything else, explains this and points to the route
 * that does work.
 */
import { config } from '../../../config.ts'
import type { authAction as authActionEn } from '../../en/account/authAction.ts'

/**
 * nothingChanged promises that opening the link had no effect on the account, so it only holds
 * while the page performs no action by itself.
 */
export const authAction: Record<keyof typeof authActionEn, string> = {
  'authAction.resetTitle': 'Välj ett nytt lösenord',
  'authAction.resetText':
    'Brindlemark skickar egna mejl om lösenord. Öppna inloggningssidan, skriv din e-postadress och tryck på Glömt lösenordet. Då mejlar vi en länk där du väljer ett nytt.',
  'authAction.verifyTitle': 'Bekräfta din e-post i Brindlemark',
  'authAction.verifyText':
    'Brindlemark bekräftar adresser med ett eget mejl. Logga in, så skickar appen en länk om din adress fortfarande behöver bekräftas.',
  'authAction.otherTitle': 'Den här länken används inte',
  'authAction.otherText': `Brindlemark använder inte sådana här länkar. Om du inte väntade dig mejlet kan du strunta i det. Undrar du något? Skriv till ${config.supportEmail}.`,
  'authAction.nothingChanged': 'Ingenting på ditt konto ändrades när du öppnade länken.',
  'authAction.signIn': 'Till inloggningen',
}
