/*
 * Carries the German texts for bringing contacts in and for connecting outside AI apps with a key.
 * A connection runs through three general steps: choose what the app may do, copy the key, paste
 * it into the app. The app-specific texts then fill in the third step, each with a name, a
 * description, a key name and numbered instructions. Claude branches once more, into desktop and
 * code variants with their own steps, while the other apps have a single sequence.
 */
import type { apps as appsEn } from '../../en/apps/apps.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {device} follows "auf" and needs a dative phrase, which is why the fallback is "diesem
 * Computer": together they give "Claude auf diesem Computer". The level texts say "Sie" for the
 * feminine "die App", so another noun there would need another pronoun. Several texts quote labels
 * from this object, such as Fertig, Deine Schlüssel, Erweitert and Schritt 2, and must follow when
 * those change. Menu names like Edit Config or Only me, file names and the credential name stay as
 * written because readers look for or type them literally. Steps ending in a colon announce
 * content placed right after them.
 */
export const apps: LanguagePackTexts<typeof appsEn> = {
  'apps.contacts.title': 'Bring deine Kontakte mit',
  'apps.contacts.text':
    'Hol die Leute von deiner E-Mail-Liste zu Brindlemark. Dort, wo deine Liste jetzt liegt, wird nichts gelöscht.',
  'apps.csv.name': 'CSV-Datei',
  'apps.csv.text':
    'Kit, MailerLite, Shopify und andere: Speichere deine Liste dort als CSV-Datei und hol sie hier rein.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Hol deine Kontakte mit einem API-Schlüssel direkt aus Brevo. Wer sich abgemeldet hat, bleibt abgemeldet.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Hol deine Profile mit einem Schlüssel, der nur lesen darf, direkt aus Klaviyo. Wer sich abgemeldet hat, bleibt abgemeldet.',
  'apps.work.title': 'Aus einer anderen App in Brindlemark arbeiten',
  'apps.work.text':
    'Lass eine KI-App, die du schon nutzt, deinen Kalender lesen und Beiträge in Brindlemark schreiben. Jede App bekommt einen eigenen Schlüssel, und du bestimmst, was sie darf.',
  'apps.advanced.title': 'Erweitert: Schlüssel von Hand erstellen',
  'apps.advanced.text':
    'Für eigenen Code oder eine andere App, die Webanfragen senden kann. Namen und Stufe wählst du selbst.',
  'apps.keys.title': 'Deine Schlüssel',
  'apps.keys.text':
    'Jede App, die du verbindest, bekommt einen Schlüssel, und der steht hier. Widerrufst du ihn, hat die App sofort keinen Zugriff mehr auf Brindlemark.',
  'apps.keys.created': 'Erstellt: {when}',
  'apps.keys.revokeNamed': '{name} widerrufen',
  'apps.setup.open': 'Einrichten',
  'apps.setup.step1': 'Wähle, was die App darf',
  'apps.setup.step2': 'Kopiere deinen Schlüssel',
  'apps.setup.step3': 'Füge ihn in {app} ein',
  'apps.setup.recommended': 'Empfohlen',
  'apps.level.read': 'Sie kann deine Beiträge und deinen Kalender ansehen, aber nichts ändern.',
  'apps.level.draft': 'Sie kann Entwürfe schreiben. Nichts geht raus, bevor du es planst.',
  'apps.level.publish': 'Sie kann auch Beiträge planen und veröffentlichen, ohne dich zu fragen.',
  'apps.setup.keyName': 'Name des Schlüssels',
  'apps.setup.keyNameHint': 'Am Namen findest du den Schlüssel später wieder. Ändere ihn, wenn du willst.',
  'apps.setup.make': 'Meinen Schlüssel erstellen',
  'apps.setup.copyKey': 'Schlüssel kopieren',
  'apps.setup.shownOnce': 'Wird nur einmal angezeigt. Behandle ihn wie ein Passwort.',
  'apps.setup.pasteThis': 'Text zum Einfügen',
  'apps.setup.keyFirst':
    'Erstelle zuerst in Schritt 2 deinen Schlüssel. Er kommt dann in den Text zum Einfügen.',
  'apps.setup.done': 'Fertig',
  'apps.setup.cancel': 'Schließen',
  'apps.setup.help': 'Die ganze Hilfe zu {app}',
  'apps.setup.afterDone':
    'Nach Fertig ist der Schlüssel für immer verborgen. Du findest ihn unter Deine Schlüssel an seinem Namen und kannst ihn dort widerrufen.',
  'apps.device.unknown': 'diesem Computer',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text':
    'Der KI-Agent von Meta. Er kann deinen Kalender lesen und Entwürfe in deiner Markenstimme schreiben.',
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'Muse fängt mit Entwürfen an, ohne dich geht also nichts raus. Für eine andere Stufe erstelle unten auf der Seite unter Erweitert einen Schlüssel von Hand.',
  'apps.muse.step1': 'Öffne Muse und schick diese Nachricht:',
  'apps.muse.step2':
    'Wenn Muse nach dem Schlüssel fragt, leg ihn im Secure Credentials Store von Muse unter dem Namen BRINDLEMARK_API_KEY ab. Füge den Schlüssel nie in den Chat ein.',
  'apps.muse.step3': 'Wenn Sentinel fragt, erlaube die Verbindung zu {host}.',
  'apps.muse.step4': 'Probier es aus: Frag Muse, was nächste Woche in deinem Brindlemark-Kalender steht.',
  'apps.claude.name': 'Claude',
  'apps.claude.text': 'Plane und schreib Beiträge im Chat mit Claude, in Claude Desktop oder Claude Code.',
  'apps.claude.keyName': 'Claude auf {device}',
  'apps.claude.which': 'Welche Claude-App?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'Claude Desktop braucht das Programm npx auf dem Computer. Das ist bei Node.js dabei, das du auf nodejs.org herunterlädst.',
  'apps.claude.desktop.step2':
    'Öffne in Claude Desktop die Settings, dann Developer, dann Edit Config. Es öffnet sich eine Datei namens claude_desktop_config.json.',
  'apps.claude.desktop.step3':
    'Füge das hier in die Datei ein und speichere. Stehen dort schon andere Server, setz den Brindlemark-Teil daneben.',
  'apps.claude.desktop.step4':
    'Beende Claude Desktop, öffne es wieder und frag, was in deinem Brindlemark-Kalender steht.',
  'apps.claude.code.step1': 'Öffne ein Terminal und füge diese Zeile ein. Dein Schlüssel steckt schon drin.',
  'apps.claude.code.step2':
    'Drück Enter, starte Claude Code und frag, was in deinem Brindlemark-Kalender steht.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text':
    'Bau dir ein eigenes GPT, das deinen Kalender liest und Beiträge in Brindlemark schreibt.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Öffne in ChatGPT den GPT-Editor und wähle Configure. Für ein eigenes GPT brauchst du ein kostenpflichtiges ChatGPT-Abo.',
  'apps.chatgpt.step2': 'Gib deinem GPT einen Namen, zum Beispiel Brindlemark.',
  'apps.chatgpt.step3':
    'Tippe unten auf Create new action, dann auf Import from URL, und füge diese Adresse ein:',
  'apps.chatgpt.step4':
    'Wähle unter Authentication erst API Key und dann bei Auth Type Bearer. Füge deinen Schlüssel ein und speichere.',
  'apps.chatgpt.step5':
    'Tippe auf Create und wähle Only me. Alle, mit denen du das GPT teilst, würden in Brindlemark mit deinem Schlüssel arbeiten.',
  'apps.chatgpt.step6': 'Probier es aus: Frag, was nächste Woche in deinem Brindlemark-Kalender steht.',
  'apps.codex.name': 'Codex',
  'apps.codex.text':
    'Der Coding-Agent von OpenAI. Plane und schreib Entwürfe im Terminal oder in deinem Code-Editor.',
  'apps.codex.keyName': 'Codex auf {device}',
  'apps.codex.step1':
    'Öffne die Datei config.toml im Ordner .codex in deinem Benutzerordner. Gibt es sie nicht, leg sie an.',
  'apps.codex.step2': 'Füge das hier am Ende der Datei ein und speichere.',
  'apps.codex.step3':
    'Starte Codex neu und frag, was in deinem Brindlemark-Kalender steht. Codex im Terminal, im Code-Editor und in der ChatGPT-App für den Computer lesen alle diese Datei.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text':
    'Der Code-Editor mit KI. Lass den Chat dort Entwürfe in Brindlemark planen und schreiben.',
  'apps.cursor.keyName': 'Cursor auf {device}',
  'apps.cursor.step1':
    'Öffne die Datei mcp.json im Ordner .cursor in deinem Benutzerordner. Gibt es sie nicht, leg sie an.',
  'apps.cursor.step2':
    'Füge das hier in die Datei ein und speichere. Stehen dort schon andere Server, setz den Brindlemark-Teil daneben.',
  'apps.cursor.step3': 'Starte Cursor neu und frag im Chat dort, was in deinem Brindlemark-Kalender steht.',
}
