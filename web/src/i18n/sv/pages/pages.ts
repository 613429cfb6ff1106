/*
 * Swedish texts for the landing page list, the page address and the page statuses. Two of them
 * contain the pages domain from the config, which is put in once, when this module loads;
 * placeholders such as `{email}` and `{name}` stay in the text to be filled later.
 */
import { config } from '../../../config.ts'

/**
 * Backticks are needed where `config.pagesDomain` is inserted; in single quotes the expression
 * would be shown as it stands. The address limits are written out as words and digits, so they
 * don't follow a change of the rules elsewhere: 3 to 30 characters, five kept addresses, five
 * changes a day. The example `solskensyoga` keeps to the stated rules, with 12 lower-case letters.
 */
export const pages = {
  'pages.title': 'Landningssidor',
  'pages.subtitle': `Din sida för länken i bio, och sidor för ett erbjudande, en kurs eller en anmälan, på ${config.pagesDomain}.`,
  'pages.suspended':
    'Arbetsytan är avstängd. Tills den öppnas igen ser besökare att dina sidor inte är tillgängliga.',
  'pages.off.title': 'Vi testar landningssidor just nu',
  'pages.off.text': 'De öppnar snart för dig också. Du behöver inte göra något.',
  'pages.closed.title': 'Dina landningssidor är avslagna',
  'pages.closed.text':
    'Besökare ser att de inte längre är tillgängliga. Inget har försvunnit. Skriv till {email} om du vill veta mer.',

  'pages.handle.title': 'Din adress',
  'pages.handle.pickHint': `Välj namnet efter ${config.pagesDomain}/. Ta gärna namnet på ditt företag, som solskensyoga.`,
  'pages.handle.changeHint':
    'Den gamla adressen fungerar fortfarande och leder till den nya, så tryckta QR-koder går bra att använda. Du behåller dina fem senaste adresser. Du kan byta adress fem gånger om dagen.',
  'pages.handle.placeholder': 'ditt-namn',
  'pages.handle.save': 'Spara adressen',
  'pages.handle.change': 'Byt',
  'pages.handle.problem.length': 'Använd 3 till 30 tecken.',
  'pages.handle.problem.chars':
    'Använd små bokstäver från a till z, siffror och enstaka bindestreck. Börja och sluta med en bokstav eller en siffra.',
  'pages.handle.problem.reserved': 'Den adressen går inte att få. Prova en annan.',

  'pages.list.bio': 'Länk i bio',
  'pages.list.bioEmpty': 'En sida med alla dina länkar, för länken i din profil på Instagram eller TikTok.',
  'pages.list.bioNew': 'Gör din sida för länken i bio',
  'pages.list.landing': 'Landningssidor',
  'pages.list.new': 'Ny sida',
  'pages.list.edit': 'Ändra {name}',
  'pages.list.emptyTitle': 'Inga landningssidor än',
  'pages.list.emptyText':
    'Gör en sida för en enda sak: en gratis provträning, en guide, en nyhet eller en väntelista. Börja med en mall.',

  'pages.status.draft': 'Utkast',
  'pages.status.live': 'Publicerad',
  'pages.status.changed': 'Opublicerade ändringar',
  'pages.status.takenDown': 'Nedtagen',
}
