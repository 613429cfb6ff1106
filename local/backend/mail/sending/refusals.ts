/*
 * Holds the sentences that explain why a request about an e-mail is refused, by language and then
 * by reason. Code passes the whole table and a key such as `gone` to `refuseWith`, so callers name
 * a reason and leave the wording to this table.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'

/**
 * `satisfies` demands a table for each `MainLanguage` and still keeps the exact keys known to the
 * compiler. It doesn't compare the tables with each other, so add, rename or remove a key in all
 * of them. Similar keys differ in what the reader can do next: `nobody` concerns all contacts,
 * while `nobodyInGroup` suggests another group; `imported` asks for patience, while
 * `importRefused` tells them to write. Some texts name places on the screen, such as Email
 * settings or Checks, and have to follow when those labels change.
 */
export const REFUSALS = {
  en: {
    gone: 'This email no longer exists.',
    automation: 'This email belongs to an automation, which sends it.',
    suspended: 'This workspace is suspended, so no emails can be sent right now.',
    closed: 'Sending is switched off for this workspace. Write to us, and we will look at it.',
    sender: 'Fill in who your emails come from first, under Email settings.',
    errors: 'There is still something to fix in this email. Look under Checks.',
    past: 'Pick a time that has not passed yet.',
    tooLate: 'Pick a time within the next year.',
    group: 'This group has been deleted. Choose who gets the email again.',
    nobody: 'Nobody has said yes to your emails yet, so there is nobody to send to.',
    nobodyInGroup: 'Nobody in this group has said yes to your emails. Choose another group.',
    imported:
      'We are still looking at the contacts that you brought in. They can get emails as soon as that is done, within one working day.',
    importRefused:
      'The contacts that you brought in may not get emails from here. Write to us if you think that is wrong.',
    begun: 'This email is on its way already, so it can no longer be edited.',
    over: 'This email has already gone out to everyone.',
    stopped: 'This email is not going out at the moment.',
    held: 'Brindlemark has to look at this email before the rest can go out.',
  },
  sv: {
    gone: 'Mejlet finns inte längre.',
    automation: 'Mejlet hör till ett mejlflöde, som skickar det.',
    suspended: 'Arbetsytan är avstängd, så inga mejl kan skickas just nu.',
    closed: 'Utskick är avstängda för den här arbetsytan. Skriv till oss så tittar vi på det.',
    sender: 'Fyll först i vem dina mejl kommer från, under E-postinställningar.',
    errors: 'Det finns fortfarande något att rätta i mejlet. Titta under Kontroller.',
    past: 'Välj en tid som inte har passerat.',
    tooLate: 'Välj en tid inom det närmaste året.',
    group: 'Listan har tagits bort. Välj igen vilka som ska få mejlet.',
    nobody: 'Ingen har tackat ja till dina mejl än, så det finns ingen att skicka till.',
    nobodyInGroup: 'Ingen på listan har tackat ja till dina mejl. Välj en annan lista.',
    imported:
      'Vi tittar fortfarande på kontakterna som du har tagit in. De kan få mejl så snart det är klart, inom en arbetsdag.',
    importRefused:
      'Kontakterna som du har tagit in får inte få mejl härifrån. Skriv till oss om du tycker att det är fel.',
    begun: 'Mejlet är redan på väg, så det går inte längre att ändra.',
    over: 'Mejlet har redan gått ut till alla.',
    stopped: 'Mejlet håller inte på att skickas just nu.',
    held: 'Brindlemark behöver titta på mejlet innan resten kan skickas.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
