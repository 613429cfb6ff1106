/*
 * Provides the German wording for failures, lost access, ended sessions and connection trouble,
 * mostly pairing what happened with what the user can do next. Config is a real import here,
 * unlike the two type imports, because one message contains the support address. That address is
 * inserted when the module loads, so a later change to the config value does not alter the text.
 */
import { config } from '../../config.ts'
import type { error as errorEn } from '../en/error.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The connection messages differ in what is known about the user's action, so they are not
 * interchangeable. unreachable simply suggests another try. unanswered warns that the change may
 * have gone through and asks the user to look first, which avoids doing it twice. queued says the
 * change is kept on the device and applies once the server answers. The 15 minutes in tooManyTries
 * are plain text and must match the real waiting time. Only notLoaded uses backticks, because it
 * inserts a value.
 */
export const error: LanguagePackTexts<typeof errorEn> = {
  'error.ours': 'Bei uns ist etwas schiefgelaufen. Versuch es gleich noch einmal.',
  'error.notDone': 'Was du gestartet hast, hat nicht geklappt.',
  'error.deadLink':
    'Dieser Link funktioniert nicht mehr. Er wurde schon benutzt, ist zu alt, oder es gibt einen neueren.',
  'error.editAgain': 'Du kannst hier wieder Änderungen machen.',
  'error.onlyLook':
    'Ab jetzt kannst du dir hier alles nur noch ansehen. Wenn du etwas ändern musst, frag einen Inhaber.',
  'error.refused':
    'Das lässt sich gerade nicht ändern. Vielleicht hat es sich inzwischen geändert, oder deine Rolle erlaubt es nicht.',
  'error.tooLarge':
    'Das ist zu viel, um es zu speichern. Kürz es oder nimm etwas heraus und speichere noch einmal.',
  'error.workspaceGone': 'Dieser Arbeitsbereich wurde gelöscht, oder du bist dort kein Mitglied mehr.',
  'error.copyWords': 'Deinen Text kopieren',
  'error.sessionEnded':
    'Du wurdest abgemeldet. Das passiert, wenn auf einem anderen Gerät ein neues Passwort gesetzt wurde. Melde dich wieder an, um weiterzumachen.',
  'error.show': 'Ansehen',
  'error.screenBroken': 'Dieser Bildschirm hängt',
  'error.screenBrokenText':
    'Der Fehler liegt bei uns. Versuch es noch einmal oder mach im Menü mit etwas anderem weiter: Alles außer diesem Bildschirm funktioniert.',
  'error.screenMissing': 'Dieser Bildschirm wurde nicht geladen',
  'error.screenMissingText':
    'Prüf deine Internetverbindung und versuch es noch einmal. Wenn das nicht hilft, lade die Seite neu: Vielleicht gibt es eine neue Version von Brindlemark.',
  'error.reload': 'Seite neu laden',
  'error.notLoaded': `Das konnte nicht geladen werden. Versuch es gleich noch einmal. Wenn das nicht hilft, schreib an ${config.supportEmail}.`,
  'error.unreachable':
    'Wir erreichen den Server nicht. Prüf deine Internetverbindung und versuch es noch einmal.',
  'error.unanswered':
    'Der Server hat nicht geantwortet. Falls du etwas geändert oder gesendet hast, kann es trotzdem geklappt haben. Schau nach, bevor du es noch einmal versuchst.',
  'error.file':
    'Mit dieser Datei ist etwas schiefgelaufen. Versuch es noch einmal. Wenn das nicht hilft, lade die Seite neu oder wähle eine andere Datei.',
  'error.fileSignedOut': 'Du wurdest abgemeldet. Melde dich an und wähle die Datei noch einmal aus.',
  'error.fileRoom':
    'Für diese Datei ist gerade kein Platz. Versuch es später noch einmal oder wähle eine kleinere.',
  'error.tooManyTries':
    'Das waren zu viele Versuche. Warte 15 Minuten, oder lass dir einen Link schicken und leg damit ein neues Passwort fest.',
  'error.back': 'Du bist wieder online. Versuch es noch einmal.',
  'error.queued':
    'Der Server hat noch nicht geantwortet. Das hier bleibt auf deinem Gerät und gilt, sobald er antwortet.',
}
