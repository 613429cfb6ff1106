/*
 * Swedish wording for failures shown to the user: server and connection trouble, refused changes,
 * ended sessions, broken screens and file problems. Most entries are fixed strings, but one builds
 * the support address from the configuration into its text. The type-only import of the English
 * table decides which keys must be present.
 */
import { config } from '../../config.ts'
import type { error as errorEn } from '../en/error.ts'

/**
 * Similar entries differ in what the user may assume, so keep them apart. unreachable means no
 * contact with the server, while unanswered warns that a change may have gone through anyway and
 * asks the user to look before repeating it, which avoids doing it twice. queued says the change
 * is kept on the device and applies once the server answers. notLoaded is a template literal, so
 * config.supportEmail is read once, when this module is evaluated; a later change to the setting
 * does not reach the text. The 15 minutes in tooManyTries are written out by hand and have to
 * agree with the actual waiting time.
 */
export const error: Record<keyof typeof errorEn, string> = {
  'error.ours': 'Något gick fel hos oss. Försök igen om en stund.',
  'error.notDone': 'Det du satte igång blev inte av.',
  'error.deadLink': 'Länken fungerar inte längre. Den är använd, för gammal eller ersatt av en nyare.',
  'error.editAgain': 'Du kan göra ändringar här igen.',
  'error.onlyLook': 'Från och med nu kan du bara titta här. Behöver du ändra något, fråga en ägare.',
  'error.refused':
    'Det här går inte att ändra nu. Det kan ha ändrats under tiden, eller så räcker inte din roll.',
  'error.tooLarge': 'Det här är för mycket för att sparas. Korta det eller ta bort något, och spara igen.',
  'error.workspaceGone': 'Arbetsytan har tagits bort, eller så är du inte längre med i den.',
  'error.copyWords': 'Kopiera det du skrev',
  'error.sessionEnded':
    'Du har loggats ut, som det blir efter ett nytt lösenord på en annan enhet. Logga in igen för att fortsätta.',
  'error.show': 'Gå dit',
  'error.screenBroken': 'Den här sidan har hakat upp sig',
  'error.screenBrokenText':
    'Felet är vårt. Försök igen, eller fortsätt med något annat i menyn: allt utom den här sidan fungerar.',
  'error.screenMissing': 'Sidan kunde inte laddas',
  'error.screenMissingText':
    'Kolla att du är uppkopplad och försök igen. Hjälper det inte kan du ladda om: det kan finnas en ny version av Brindlemark.',
  'error.reload': 'Ladda om',
  'error.notLoaded': `Det här gick inte att ladda. Försök igen om en stund. Hjälper det inte, skriv till ${config.supportEmail}.`,
  'error.unreachable': 'Vi får ingen kontakt med servern. Kolla att du är uppkopplad och försök igen.',
  'error.unanswered':
    'Servern svarade inte. Om du ändrade eller skickade något kan det ha gått igenom ändå. Titta efter innan du försöker igen.',
  'error.file':
    'Något gick fel med filen. Försök igen. Hjälper det inte kan du ladda om sidan eller välja en annan fil.',
  'error.fileSignedOut': 'Du har blivit utloggad. Logga in och välj filen igen.',
  'error.fileRoom': 'Det finns ingen plats för filen just nu. Försök igen senare, eller välj en mindre.',
  'error.tooManyTries':
    'Det har blivit för många försök. Vänta 15 minuter, eller välj ett nytt lösenord med länken som vi kan mejla dig.',
  'error.back': 'Du är uppkopplad igen. Försök en gång till.',
  'error.queued': 'Servern har inte svarat än. Det här sparas på din enhet och gäller så snart den svarar.',
}
