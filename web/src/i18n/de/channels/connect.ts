/*
 * Holds the German texts that lead a user through connecting an account, from the instructions
 * before leaving for the platform, through the waiting and connecting states, to success or an
 * error. Instructions come in pairs: step1 says what to do on the platform, step2 what happens
 * afterwards. The generic pair names no platform, and the others are specific to one sign-in
 * route. Instagram appears in two routes: iglogin signs in at Instagram itself, while meta goes
 * through Facebook and then has the user tick Pages and Instagram accounts.
 */
import type { connect as connectEn } from '../../en/channels/connect.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Several messages quote button labels, so labels and messages have to change together. The
 * denied, expired, noAccounts and platform errors tell the user to tap 'Erneut versuchen', the
 * text of connect.tryAgain, and publishOff quotes 'Erneut verbinden' from connect.connectAgain. A
 * new label in just one place would send people looking for a button that is not there. doneCount
 * has a '.one' form because noun and pronoun both change: 1 gives '1 Konto verbunden. Du findest
 * es', 3 gives '3 Konten verbunden. Du findest sie'. publishOff needs both {accounts} and {name}.
 */
export const connect: LanguagePackTexts<typeof connectEn> = {
  'connect.adding': 'Wird zu diesem Workspace hinzugefügt...',
  'connect.closed':
    'Die Seite von {name} wurde geschlossen, bevor alles fertig war. Es wurde nichts verbunden.',
  'connect.connectAgain': 'Erneut verbinden',
  'connect.connecting': 'Dein Konto wird verbunden...',
  'connect.continue': 'Weiter zu {name}',
  'connect.doneCount': 'Fertig: {n} Konten verbunden. Du findest sie auf dieser Seite.',
  'connect.doneCount.one': 'Fertig: {n} Konto verbunden. Du findest es auf dieser Seite.',
  'connect.err.denied':
    'Brindlemark hat auf {name} keine Erlaubnis bekommen, deshalb wurde nichts verbunden. Tippe auf Erneut versuchen und erlaube Brindlemark den Zugriff.',
  'connect.err.expired':
    'Das Verbinden hat zu lange gedauert und wurde abgebrochen. Tippe auf Erneut versuchen.',
  'connect.err.noAccounts':
    '{name} hat Brindlemark kein Konto gegeben. Tippe auf Erneut versuchen und hake die Konten an, die du hinzufügen möchtest.',
  'connect.err.notAvailable': 'Dieser Kanal ist für diesen Workspace noch nicht offen.',
  'connect.err.platform':
    'Auf {name} ist etwas schiefgelaufen, deshalb wurde nichts verbunden. Tippe auf Erneut versuchen.',
  'connect.generic.step1': 'Melde dich auf der Plattform an und erlaube Brindlemark den Zugriff.',
  'connect.generic.step2': 'Brindlemark fügt dein Konto hinzu.',
  'connect.iglogin.step1':
    'Melde dich mit deinem professionellen Konto bei Instagram an und erlaube Brindlemark den Zugriff.',
  'connect.iglogin.step2': 'Brindlemark fügt dieses Instagram-Konto hinzu.',
  'connect.linkedin.step1': 'Melde dich bei LinkedIn an und erlaube Brindlemark den Zugriff.',
  'connect.linkedin.step2': 'Brindlemark fügt dein eigenes LinkedIn-Profil hinzu.',
  'connect.meta.step1':
    'Melde dich bei Facebook an und erlaube Brindlemark den Zugriff. Wähle alle aktuellen und zukünftigen Seiten.',
  'connect.meta.step2': 'Hake die Seiten und Instagram-Konten an, die zu diesem Workspace gehören.',
  'connect.nothingPosted': 'Brindlemark postet nichts, bevor du selbst einen Beitrag schreibst und planst.',
  'connect.pinterest.step1': 'Melde dich bei Pinterest an und erlaube Brindlemark den Zugriff.',
  'connect.pinterest.step2': 'Brindlemark fügt das Konto hinzu und liest die Pinnwände ein.',
  'connect.platformSaid': 'Antwort von {name}: {text}',
  'connect.publishOff':
    'Brindlemark kann auf {accounts} noch nicht posten. Bei {name} hat das Häkchen gefehlt, das Brindlemark das Posten erlaubt. Tippe auf Erneut verbinden und lass alle Häkchen gesetzt.',
  'connect.publishOffLater': 'Später',
  'connect.publishOffPick': 'Brindlemark kann hier nicht posten, weil das Häkchen fürs Posten gefehlt hat.',
  'connect.startAgain': 'Von vorn anfangen',
  'connect.stepDone': 'Fertig. Das Konto erscheint auf dieser Seite.',
  'connect.threads.step1':
    'Melde dich bei Threads an und erlaube Brindlemark den Zugriff. Lass alle Häkchen gesetzt.',
  'connect.threads.step2': 'Brindlemark fügt dein Threads-Profil hinzu.',
  'connect.tiktok.step1': 'Melde dich bei TikTok an und erlaube Brindlemark den Zugriff.',
  'connect.tiktok.step2': 'Brindlemark fügt dein TikTok-Konto hinzu.',
  'connect.title': '{name} verbinden',
  'connect.tryAgain': 'Erneut versuchen',
  'connect.waiting': 'Warten auf {name}...',
  'connect.waitingHint':
    '{name} öffnet sich jetzt. Sobald du Brindlemark dort den Zugriff erlaubst, geht es hier weiter.',
  'connect.x.step1': 'Melde dich bei X an und erlaube Brindlemark den Zugriff.',
  'connect.x.step2': 'Brindlemark fügt dein X-Konto hinzu.',
  'connect.youtube.step1':
    'Wähle dein Google-Konto und erlaube Brindlemark, Videos hochzuladen. Falls Google warnt, dass Brindlemark noch nicht geprüft ist, tippe auf Erweitert und mach weiter.',
  'connect.youtube.step2': 'Brindlemark fügt deinen YouTube-Kanal hinzu.',
}
