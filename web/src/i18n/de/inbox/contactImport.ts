/*
 * Supplies the German texts for importing contacts, from picking a CSV file or a connected
 * service, through matching columns, checking and questions about consent, to progress and the
 * final report. Most texts are written here, but column texts and tool names are merged in from
 * two shared tables. Keys ending in '.api' reword a file message for a service, usually naming it
 * through {name}, and '.one' marks the singular. Where both apply the order is '.api.one', as in
 * import.found.noTime.api.one. Support addresses are inserted once, when the module loads.
 */
import { TOOL_COLUMN_TEXTS } from '../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { config } from '../../../config.ts'
import type { contactImport as contactImportEn } from '../../en/inbox/contactImport.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'
import { toolNames } from '../../properNames.ts'

/**
 * Both spreads copy their keys in at their position: a later duplicate replaces an earlier one, so
 * moving a spread can change which text wins. Backtick texts mix two kinds of gap:
 * ${config.supportEmail} is filled here, while {name} stays literal for the lookup code. Limits
 * such as 25 MB, 100 columns, 3 tags and 40 characters are fixed wording, but row and person
 * limits arrive as {n}. In progress.one the noun follows {total}: done = 0, total = 1 gives '0 von
 * 1 Zeile'. English menu names in the key instructions must match what the service displays.
 */
export const contactImport: LanguagePackTexts<typeof contactImportEn> = {
  'import.api.all': 'Alle in {name}',
  'import.api.allCount': 'Alle in {name} ({n} Personen)',
  'import.api.allCount.one': 'Alle in {name} ({n} Person)',
  'import.api.allTooBig': 'Alle in {name} ({n} Personen, zu viele für einen Import)',
  'import.api.allUnknown':
    '{name} sagt nicht, wie viele Personen das sind. In einem großen Konto können mehr sein als die {n}, die auf einmal importiert werden. Dann hält der Import an dieser Stelle an und sagt Bescheid, und du kannst stattdessen eine einzelne Liste wählen.',
  'import.api.brevo.ip':
    'Meldet Brevo, dass der Zugriff von einer neuen IP-Adresse kam? Öffne in Brevo Security und dann Authorized IPs, schalte die Sperre für API-Schlüssel aus, solange du importierst, und versuch es noch einmal.',
  'import.api.brevo.note':
    'Bei Brevo gibt es keinen Schlüssel, der nur lesen darf. Brindlemark liest damit nur deine Kontakte und vergisst den Schlüssel, sobald sie da sind. Lösch ihn in Brevo, wenn du fertig bist.',
  'import.api.brevo.step1': 'Öffne in Brevo die Settings. Öffne dann SMTP & API und dort API keys.',
  'import.api.brevo.step2':
    'Tippe auf Generate a new API key. Nenn den Schlüssel Brindlemark und lass ihn nach 7 Tagen ablaufen.',
  'import.api.brevo.step3': 'Kopiere den Schlüssel und füge ihn unten ein. Er beginnt mit xkeysib-.',
  'import.api.cap':
    'Auf einmal werden höchstens {n} Personen importiert. Sind es mehr, hält der Import an und sagt Bescheid.',
  'import.api.everyone': 'Alle',
  'import.api.everyoneIn': 'Alle in {name}',
  'import.api.fetching': 'Deine Kontakte werden aus {name} geholt: bisher {n}.',
  'import.api.fetchingHint':
    'Eine große Liste dauert ein, zwei Minuten. Du kannst diese Seite verlassen. In deinen Kontakten wird noch nichts gespeichert.',
  'import.api.fixed':
    'Wer Ja gesagt hat, wer sich abgemeldet hat und wann die Anmeldung war, kommt direkt aus {name}. Diese Spalten bleiben, wie sie sind.',
  'import.api.intro':
    'Brindlemark kann deine Kontakte direkt aus {name} lesen. Dafür brauchst du einen Schlüssel von {name}. So erstellst du ihn:',
  'import.api.key': 'Dein API-Schlüssel von {name}',
  'import.api.klaviyo.note':
    'Brindlemark liest mit dem Schlüssel nur deine Kontakte und vergisst ihn, sobald sie da sind. Wenn du fertig bist, kannst du ihn in Klaviyo löschen.',
  'import.api.klaviyo.step1': 'Öffne in Klaviyo die Settings. Öffne dann API keys.',
  'import.api.klaviyo.step2':
    'Tippe auf Create Private API Key und wähle Read-only key. Oder wähle Custom key und gib ihm Read access für Lists und Profiles.',
  'import.api.klaviyo.step3': 'Kopiere den Schlüssel und füge ihn unten ein. Er beginnt mit pk_.',
  'import.api.leftNote':
    'Wenn du alle wählst, gilt als abgemeldet, wer eine deiner Listen verlassen hat. Sollen Leute dabeibleiben, die eine Liste verlassen haben, aber noch auf einer anderen sind, importiere eine Liste nach der anderen.',
  'import.api.listCount': '{name} ({n} Personen)',
  'import.api.listCount.one': '{name} ({n} Person)',
  'import.api.loading': 'Deine Kontakte werden geladen...',
  'import.api.locked': 'Von {name} vorgegeben',
  'import.api.name': '{list} aus {name}',
  'import.api.none': 'Wir haben keine Listen gefunden. Du kannst trotzdem alle importieren.',
  'import.api.pick': 'Wen möchtest du importieren?',
  'import.api.show': 'Meine Listen anzeigen',
  'import.api.start': 'Diese Kontakte holen',
  'import.api.tooBig': '{name} ({n} Personen, zu viele für einen Import)',
  'import.attest':
    'Die Leute, die meine E-Mails bekommen, haben darum gebeten, zum Beispiel auf meiner Website, bei mir vor Ort oder als sie etwas gekauft haben. Diese Liste wurde nicht gekauft, gemietet, geliehen oder von woanders kopiert. Wenn jemand fragt, kann ich zeigen, wann und wie jede Person Ja gesagt hat. Stimmt das nicht, darf Brindlemark meine E-Mails pausieren oder stoppen.',
  'import.back': 'Zurück zu den Kontakten',
  'import.cancel': 'Diesen Import abbrechen',
  ...TOOL_COLUMN_TEXTS.de,
  'import.file.choose': 'CSV-Datei wählen',
  'import.file.empty':
    'Wir haben in dieser Datei keine Zeilen gefunden. Prüf, ob es eine CSV-Datei ist und in der ersten Zeile die Spaltennamen stehen.',
  'import.file.how': 'So exportierst du aus Mailchimp, Brevo, Klaviyo und anderen',
  'import.file.limits': 'Bis zu 25 MB und {n} Zeilen. Komma oder Semikolon, jedes Tabellenprogramm geht.',
  'import.file.name': 'Datei: {name}',
  'import.file.notCsv':
    'Das ist keine CSV-Datei. Ist es eine Tabelle, speichere sie zuerst als CSV. Wähle dann die neue Datei.',
  'import.file.notSent': 'Die Datei ließ sich nicht hochladen.',
  'import.file.platform': 'Das sieht nach einem Export aus {name} aus.',
  'import.file.reading': 'Datei wird gelesen...',
  'import.file.text':
    'Exportiere deine Kontakte aus deinem alten Programm als CSV-Datei. Wähle die Datei dann hier aus.',
  'import.file.tooBig':
    'Die Datei ist größer als 25 MB. Teile sie in kleinere Dateien auf und importiere eine nach der anderen.',
  'import.file.tooMany': 'Die Datei hat mehr als {n} Zeilen. Teile sie in kleinere Dateien auf.',
  'import.file.tooWide':
    'Die Datei hat mehr als 100 Spalten. Entferne die, die du nicht brauchst, und versuch es noch einmal.',
  'import.file.unclosed':
    'In der Datei fehlt ein schließendes Anführungszeichen, deshalb können wir die Zeilen nicht lesen. Speichere sie in deinem Tabellenprogramm noch einmal als CSV.',
  'import.file.unreadable':
    'Dein Gerät konnte die Datei nicht lesen. Liegt sie in der Cloud, lade sie zuerst herunter. Wähle sie dann noch einmal aus.',
  'import.file.uploading': 'Wird hochgeladen: {n} %',
  'import.file.waiting':
    'Gerade gibt es keine Internetverbindung. Sobald sie wieder da ist, geht das Hochladen von selbst weiter.',
  'import.found.cleaned': '{n} Adressen sind unzustellbar oder gesperrt. An sie senden wir nichts.',
  'import.found.cleaned.one': '{n} Adresse ist unzustellbar oder gesperrt. An sie senden wir nichts.',
  'import.found.duplicate': '{n} Adressen kommen doppelt vor. Die überzähligen Zeilen überspringen wir.',
  'import.found.duplicate.one': '{n} Adresse kommt doppelt vor. Die überzählige Zeile überspringen wir.',
  'import.found.existing':
    '{n} Personen sind schon in deinen Kontakten. Was du über sie notiert hast, bleibt.',
  'import.found.existing.one':
    '{n} Person ist schon in deinen Kontakten. Was du über sie notiert hast, bleibt.',
  'import.found.invalid': '{n} Zeilen haben keine gültige E-Mail-Adresse. Wir überspringen sie.',
  'import.found.invalid.one': '{n} Zeile hat keine gültige E-Mail-Adresse. Wir überspringen sie.',
  'import.found.next': 'Weiter',
  'import.found.noTime':
    '{n} Personen haben in der Datei kein Anmeldedatum. Was mit ihnen passiert, entscheidest du weiter unten.',
  'import.found.noTime.api':
    '{n} Personen haben in {name} kein Anmeldedatum. Was mit ihnen passiert, entscheidest du weiter unten.',
  'import.found.noTime.api.one':
    '{n} Person hat in {name} kein Anmeldedatum. Was mit ihr passiert, entscheidest du weiter unten.',
  'import.found.noTime.one':
    '{n} Person hat in der Datei kein Anmeldedatum. Was mit ihr passiert, entscheidest du weiter unten.',
  'import.found.notAccepted':
    'An {n} Adressen kann Brindlemark keine E-Mails senden. Sie kommen als Kontakte dazu, aber ohne E-Mails.',
  'import.found.notAccepted.one':
    'An {n} Adresse kann Brindlemark keine E-Mails senden. Sie kommt als Kontakt dazu, aber ohne E-Mails.',
  'import.found.old': '{n} Personen haben sich vor mehr als 2 Jahren angemeldet.',
  'import.found.pending':
    'Von {n} Personen haben wir kein klares Ja. Sie kommen als Kontakte dazu, aber ohne E-Mails.',
  'import.found.pending.one':
    'Von {n} Person haben wir kein klares Ja. Sie kommt als Kontakt dazu, aber ohne E-Mails.',
  'import.found.ready': '{n} Personen können deine E-Mails bekommen.',
  'import.found.ready.one': '{n} Person kann deine E-Mails bekommen.',
  'import.found.title': 'Das haben wir gefunden: {n} Personen',
  'import.found.title.one': 'Das haben wir gefunden: {n} Person',
  'import.found.unsubscribed':
    '{n} Personen haben Nein zu deinen E-Mails gesagt, in der Datei oder in Brindlemark. Sie bekommen nie eine.',
  'import.found.unsubscribed.api':
    '{n} Personen haben Nein zu deinen E-Mails gesagt, in {name} oder in Brindlemark. Sie bekommen nie eine.',
  'import.found.unsubscribed.api.one':
    '{n} Person hat Nein zu deinen E-Mails gesagt, in {name} oder in Brindlemark. Sie bekommt nie eine.',
  'import.found.unsubscribed.one':
    '{n} Person hat Nein zu deinen E-Mails gesagt, in der Datei oder in Brindlemark. Sie bekommt nie eine.',
  'import.givenUp.cancelled':
    'Dieser Import wurde inzwischen abgebrochen. In deinen Kontakten wurde nichts gespeichert.',
  'import.givenUp.expired': 'Dieser Import ist abgelaufen. In deinen Kontakten wurde nichts gespeichert.',
  'import.how.bought': 'Ich habe die Liste gekauft oder gemietet, oder jemand hat sie mir gegeben',
  'import.how.collected': 'Ich habe die Adressen von Websites oder aus sozialen Medien kopiert',
  'import.how.customers': 'Es sind Kunden, aber sie haben nie Ja zu E-Mails gesagt',
  'import.how.in_person': 'Sie haben sich persönlich, auf Papier oder bei einem Event angemeldet',
  'import.how.not_sure': 'Ich bin mir nicht sicher',
  'import.how.other': 'Auf andere Weise',
  'import.how.otherText': 'Sag uns mit ein paar Worten, wie',
  'import.how.previous_tool': 'Sie haben sich über mein altes Newsletter-Programm angemeldet',
  'import.how.shop_checkbox': 'Sie haben beim Buchen oder Kaufen ein Häkchen für E-Mails gesetzt',
  'import.how.title': 'Wie haben diese Leute zugestimmt, deine E-Mails zu bekommen?',
  'import.how.website_form': 'Sie haben sich auf meiner Website angemeldet',
  'import.last.3_to_12m': 'Vor 3 bis 12 Monaten',
  'import.last.never': 'Nie',
  'import.last.old':
    '{n} Personen haben sich vor mehr als 2 Jahren angemeldet. Weil diese Liste im letzten Jahr keine E-Mail bekommen hat, kommen sie als Kontakte dazu, aber ohne E-Mails.',
  'import.last.old.one':
    '{n} Person hat sich vor mehr als 2 Jahren angemeldet. Weil diese Liste im letzten Jahr keine E-Mail bekommen hat, kommt sie als Kontakt dazu, aber ohne E-Mails.',
  'import.last.over_12m': 'Vor mehr als einem Jahr',
  'import.last.title': 'Wann hast du dieser Liste zuletzt eine E-Mail geschickt?',
  'import.last.under_3m': 'In den letzten 3 Monaten',
  'import.list.open': 'Öffnen',
  'import.list.rows': '{n} Zeilen',
  'import.list.rows.one': '{n} Zeile',
  'import.list.title': 'Deine Importe',
  'import.map.becomes': 'Ziel',
  'import.map.check': 'Mit meinen Kontakten abgleichen',
  'import.map.checkHint': 'Wir schauen nur. In deinen Kontakten wird noch nichts gespeichert.',
  'import.map.column': 'Spalte in deiner Datei',
  'import.map.columnApi': 'Aus {name}',
  'import.map.empty': '(leer)',
  'import.map.example': 'Beispiel',
  'import.map.failed':
    'Die ersten Zeilen lassen sich gerade nicht anzeigen. Mit deinen Kontakten abgleichen kannst du sie trotzdem.',
  'import.map.local':
    '{rows} Zeilen: {valid} mit gültiger E-Mail-Adresse, {invalid} ohne, {duplicate} doppelt.',
  'import.map.local.one':
    '{rows} Zeile: {valid} mit gültiger E-Mail-Adresse, {invalid} ohne, {duplicate} doppelt.',
  'import.map.noHeader': 'Die Spalten in dieser Datei haben keine Namen. Sieh unten nach, wohin jede kommt.',
  'import.map.noStatus':
    'Es gibt keine Spalte mit dem Status, deshalb gelten alle in der Datei als angemeldet. Sind Leute dabei, die sich abgemeldet haben, wähle die Spalte, in der das steht, oder gib oben an, wer in der Datei ist.',
  'import.map.preview': 'Die ersten Zeilen',
  'import.map.problem.no_email': 'Wähle die Spalte mit den E-Mail-Adressen.',
  'import.map.problem.sensitive':
    'Eine Spalte, die nach Passwörtern oder Ausweisnummern aussieht, lässt sich nicht importieren. Stelle sie auf Überspringen.',
  'import.map.problem.target': 'Wähle, wohin diese Spalte kommt. Das bisherige Ziel gibt es nicht mehr.',
  'import.map.problem.twice': 'Zwei Spalten haben dasselbe Ziel. Ändere eine davon.',
  'import.map.problem.two_email': 'Nur eine Spalte kann die E-Mail-Adresse enthalten.',
  'import.map.rowEmail': 'E-Mail',
  'import.map.rowName': 'Name',
  'import.map.rowStatus': 'Was passiert',
  'import.map.rowTags': 'Tags',
  'import.map.text': 'Wir haben zugeordnet, was wir konnten. Prüf jede Spalte und ändere, was nicht stimmt.',
  'import.map.titleAbove':
    'Die erste Zeile sieht nach einem Titel aus, nicht nach den Namen der Spalten. Lösch in deiner Tabelle die Zeilen über den Namen und speichere sie. Wähle die Datei dann noch einmal aus.',
  'import.map.whole': 'Wer ist in dieser Datei?',
  'import.missing.attested':
    'Setz das Häkchen und bestätige damit, dass diese Leute um deine E-Mails gebeten haben.',
  'import.missing.howText': 'Sag uns mit ein paar Worten, wie sie sich angemeldet haben.',
  'import.missing.lastEmailed': 'Wähle, wann du dieser Liste zuletzt eine E-Mail geschickt hast.',
  'import.missing.records': 'Schreib zu jeder Person oben mit ein paar Worten, wie sie sich angemeldet hat.',
  'import.missing.spot': 'Wähle, was mit den Leuten ohne Anmeldedatum passiert.',
  'import.missing.tagLength': 'Kürze den Tag. Er darf höchstens 40 Zeichen haben.',
  'import.missing.tags': 'Nimm höchstens 3 Tags.',
  'import.next.text':
    'Jetzt wird noch nichts gesendet. Bevor deine erste E-Mail diese Leute erreicht, prüft ein Mensch bei Brindlemark den Import, meist innerhalb von 1 Arbeitstag. Deine erste E-Mail an mehr als 50 Personen geht zuerst an eine kleine Gruppe.',
  'import.next.title': 'So geht es weiter',
  'import.noEdit': 'Nur Inhaber und Bearbeiter können Kontakte importieren.',
  'import.noEmail': `Der Import von Listen gehört zu E-Mail, und E-Mail ist für diesen Arbeitsbereich noch nicht eingeschaltet. Schreib an ${config.supportEmail}, um loszulegen.`,
  'import.ownerAnswers':
    'Diese Fragen beantwortet der Inhaber. Was du hier ausfüllst, wird nicht an ihn weitergegeben.',
  'import.ownerOnly':
    'Nur der Inhaber kann den Import abschließen. Sag ihm, dass er Kontakte → Kontakte importieren öffnen soll. Deine Prüfung bleibt einen Tag gespeichert.',
  ...toolNames,
  'import.progress': 'Wird importiert: {done} von {total} Zeilen',
  'import.progress.one': 'Wird importiert: {done} von {total} Zeile',
  'import.progressHint': 'Du kannst diese Seite verlassen. Der Import läuft weiter.',
  'import.reason.bounced_here': 'E-Mails kamen schon früher nicht an. Als Kontakt dabei, ohne E-Mails',
  'import.reason.bounced_in_file': 'E-Mails kommen an dieser Adresse nicht an. Für deine E-Mails gesperrt',
  'import.reason.complained_in_file':
    'Hat deine E-Mail als Spam markiert. Gespeichert, damit die Person nie eine E-Mail bekommt',
  'import.reason.dm_collected':
    'Hat die Adresse per DM geschickt, deshalb kann nur die Person selbst sie bestätigen. Als Kontakt dabei, ohne E-Mails',
  'import.reason.duplicate': 'Dieselbe Adresse steht weiter oben in der Datei',
  'import.reason.duplicate.api': 'Dieselbe Adresse steht weiter oben in der Liste',
  'import.reason.failed':
    'Ließ sich nicht speichern. Importiere die Datei noch einmal, um den Rest nachzuholen',
  'import.reason.failed.api':
    'Ließ sich nicht speichern. Importiere die Liste aus {name} noch einmal, um den Rest nachzuholen',
  'import.reason.invalid': 'Die E-Mail-Adresse ist ungültig',
  'import.reason.no_email': 'In der Zeile steht keine E-Mail-Adresse',
  'import.reason.no_signup_date': 'Kein Anmeldedatum. Als Kontakt dabei, ohne E-Mails',
  'import.reason.not_accepted':
    'An diese Adresse kann Brindlemark keine E-Mails senden. Als Kontakt dabei, ohne E-Mails',
  'import.reason.pending_here': 'Hat deine frühere E-Mail noch nicht bestätigt. Antwort steht noch aus',
  'import.reason.pending_in_file': 'Hat laut Datei nie bestätigt. Als Kontakt dabei, ohne E-Mails',
  'import.reason.pending_in_file.api': 'Hat laut {name} nie bestätigt. Als Kontakt dabei, ohne E-Mails',
  'import.reason.too_old': 'Vor mehr als 2 Jahren angemeldet. Als Kontakt dabei, ohne E-Mails',
  'import.reason.unknown_status':
    'Wir konnten den Status in der Datei nicht lesen. Als Kontakt dabei, ohne E-Mails',
  'import.reason.unknown_status.api':
    'Wir konnten den Status aus {name} nicht lesen. Als Kontakt dabei, ohne E-Mails',
  'import.reason.unsubscribed_here': 'Hat sich früher bei dir abgemeldet. Bleibt abgemeldet',
  'import.reason.unsubscribed_in_file':
    'In der Datei abgemeldet. Gespeichert, damit die Person nie eine E-Mail bekommt',
  'import.reason.unsubscribed_in_file.api':
    'In {name} abgemeldet. Gespeichert, damit die Person nie eine E-Mail bekommt',
  'import.report.reason': 'Grund',
  'import.report.row': 'Zeile',
  'import.result.another': 'Weitere Datei importieren',
  'import.result.another.api': 'Weitere Liste importieren',
  'import.result.apiGone':
    'Nach dem Import haben wir unsere Kopie deiner Kontakte gelöscht, deshalb können wir diese Zeilen nicht noch einmal anzeigen. Du findest die Personen in {name}.',
  'import.result.chooseAgain':
    'Um diese Zeilen herunterzuladen, wähle dieselbe Datei noch einmal aus. Wir bewahren deine Datei nicht auf.',
  'import.result.consents': '{n} Personen können deine E-Mails bekommen.',
  'import.result.consents.one': '{n} Person kann deine E-Mails bekommen.',
  'import.result.created': '{n} neue Kontakte.',
  'import.result.created.one': '{n} neuer Kontakt.',
  'import.result.download': 'Diese Zeilen herunterladen',
  'import.result.dropped': '{n} Zeilen wurden übersprungen.',
  'import.result.dropped.one': '{n} Zeile wurde übersprungen.',
  'import.result.failed': 'Der Import wurde gestoppt, bevor er etwas speichern konnte.',
  'import.result.failedWhy.api_error':
    'Das andere Programm hat einen Fehler gemeldet. Versuch es später noch einmal.',
  'import.result.failedWhy.brindlemail_off': 'E-Mail wurde für diesen Arbeitsbereich ausgeschaltet.',
  'import.result.failedWhy.empty': 'Wir haben niemanden zum Importieren gefunden.',
  'import.result.failedWhy.fields_changed':
    'Deine Felder haben sich nach der Prüfung geändert. Importiere die Datei noch einmal.',
  'import.result.failedWhy.fields_changed.api':
    'Deine Felder haben sich nach der Prüfung geändert. Importiere die Liste aus {name} noch einmal.',
  'import.result.failedWhy.file_changed':
    'Die Datei hat sich nach der Prüfung geändert. Importiere sie noch einmal.',
  'import.result.failedWhy.file_changed.api':
    'Deine Kontakte haben sich nach der Prüfung geändert. Importiere die Liste aus {name} noch einmal.',
  'import.result.failedWhy.file_missing': 'Die Datei war nicht mehr da. Importiere sie noch einmal.',
  'import.result.failedWhy.file_missing.api':
    'Unsere Kopie deiner Kontakte war nicht mehr da. Importiere die Liste aus {name} noch einmal.',
  'import.result.failedWhy.ip_blocked':
    'Brevo hat den Zugriff blockiert, weil er von einer neuen IP-Adresse kam. Schalte in Brevo die Sperre für API-Schlüssel aus, solange du importierst, und fang noch einmal an.',
  'import.result.failedWhy.key_gone':
    'Wir bewahren den Schlüssel nur eine Stunde lang auf. Fang noch einmal an und füge ihn wieder ein.',
  'import.result.failedWhy.key_refused':
    'Der Schlüssel funktioniert nicht mehr. Erstelle einen neuen und fang noch einmal an.',
  'import.result.failedWhy.key_scope':
    'Der Schlüssel darf deine Listen und Kontakte nicht lesen. Erstelle einen, der das darf, und fang noch einmal an.',
  'import.result.failedWhy.list_gone':
    'Die Liste war nicht mehr da. Fang noch einmal an und wähle eine Liste.',
  'import.result.failedWhy.stuck': `Der Import ist stecken geblieben. Importiere die Datei noch einmal oder schreib an ${config.supportEmail}.`,
  'import.result.failedWhy.stuck.api': `Der Import ist stecken geblieben. Importiere die Liste aus {name} noch einmal oder schreib an ${config.supportEmail}.`,
  'import.result.failedWhy.suspended': 'Der Arbeitsbereich ist gesperrt.',
  'import.result.failedWhy.too_big': 'Die Liste ist zu groß für einen Import. Wähle eine kleinere.',
  'import.result.failedWhy.too_many':
    'Das sind mehr Personen, als auf einmal importiert werden können. Wähle eine kleinere Liste.',
  'import.result.left': '{n} Personen sind als Kontakte dabei, aber ohne E-Mails.',
  'import.result.left.one': '{n} Person ist als Kontakt dabei, aber ohne E-Mails.',
  'import.result.merged': '{n} Kontakte, die du schon hattest, sind aktualisiert.',
  'import.result.merged.one': '{n} Kontakt, den du schon hattest, ist aktualisiert.',
  'import.result.none': 'Alle Zeilen sind dabei.',
  'import.result.partial':
    'Fertig, aber {n} Zeilen ließen sich nicht speichern. Importiere dieselbe Datei noch einmal, um sie nachzuholen.',
  'import.result.partial.api':
    'Fertig, aber {n} Zeilen ließen sich nicht speichern. Importiere dieselbe Liste aus {name} noch einmal, um sie nachzuholen.',
  'import.result.partial.api.one':
    'Fertig, aber {n} Zeile ließ sich nicht speichern. Importiere dieselbe Liste aus {name} noch einmal, um sie nachzuholen.',
  'import.result.partial.one':
    'Fertig, aber {n} Zeile ließ sich nicht speichern. Importiere dieselbe Datei noch einmal, um sie nachzuholen.',
  'import.result.review.approved':
    'Brindlemark hat den Import geprüft. Deine nächste E-Mail kann diese Leute erreichen.',
  'import.result.review.rejected': `Brindlemark hat diesen Import nicht freigegeben, deshalb bekommen diese Leute deine E-Mails nicht. Schreib an ${config.supportEmail}, wenn du wissen möchtest, warum.`,
  'import.result.review.waiting':
    'Brindlemark prüft den Import, bevor deine erste E-Mail diese Leute erreicht, meist innerhalb von 1 Arbeitstag.',
  'import.result.savedBlocked':
    '{n} gesperrte Adressen sind gespeichert, damit sie nie eine E-Mail bekommen.',
  'import.result.savedBlocked.one':
    '{n} gesperrte Adresse ist gespeichert, damit sie nie eine E-Mail bekommt.',
  'import.result.savedUnsubscribed':
    '{n} abgemeldete Personen sind gespeichert, damit sie nie eine E-Mail bekommen.',
  'import.result.savedUnsubscribed.one':
    '{n} abgemeldete Person ist gespeichert, damit sie nie eine E-Mail bekommt.',
  'import.result.seeContacts': 'Deine Kontakte ansehen',
  'import.result.title': 'Fertig.',
  'import.result.why': 'Übersprungen oder ohne E-Mails: die Gründe',
  'import.result.wrongFile': 'Das ist nicht die Datei, die du importiert hast. Wähle dieselbe Datei.',
  'import.row.bounced': 'Unzustellbar oder gesperrt',
  'import.row.no_date': 'Kein Anmeldedatum',
  'import.row.pending': 'Kontakt ohne E-Mails',
  'import.row.skip': 'Übersprungen',
  'import.row.subscribed': 'Kann E-Mails bekommen',
  'import.row.unsubscribed': 'Abgemeldet',
  'import.rowsGone':
    'Dein Gerät hat die Zeilen nicht mehr im Speicher. Lade die Seite neu und starte den Import noch einmal.',
  'import.run': '{n} Personen importieren',
  'import.run.one': '{n} Person importieren',
  'import.source.brevo': 'Brevo',
  'import.source.csv': 'CSV-Datei',
  'import.source.klaviyo': 'Klaviyo',
  'import.source.pick': 'Wo deine Kontakte jetzt sind',
  'import.spot.leave': 'Keine E-Mails an diese Leute. Sie kommen nur als Kontakte dazu.',
  'import.spot.placeholder':
    'Füge ein, was die Anmeldung zeigt: einen Formulareintrag, eine Zeile aus deinem alten Programm, oder wo und wann dir die Person ihre Adresse gegeben hat.',
  'import.spot.review':
    'Ein Mensch bei Brindlemark liest das, bevor diese Leute deine E-Mails bekommen können.',
  'import.spot.row': 'Zeile {row}: {email}',
  'import.spot.show': 'Zeigen, wie sich diese 5 angemeldet haben',
  'import.spot.showFew': 'Zeigen, wie sich diese {n} angemeldet haben',
  'import.spot.showFew.one': 'Zeigen, wie sich diese Person angemeldet hat',
  'import.spot.text':
    'Ein Anmeldedatum zeigt, wann jemand Ja gesagt hat. Fehlt es, müssen wir erst sehen, wie sich einige dieser Leute angemeldet haben. Vorher können sie deine E-Mails nicht bekommen.',
  'import.spot.title': '{n} Personen haben in der Datei kein Anmeldedatum',
  'import.spot.title.api': '{n} Personen haben in {name} kein Anmeldedatum',
  'import.spot.title.api.one': '{n} Person hat in {name} kein Anmeldedatum',
  'import.spot.title.one': '{n} Person hat in der Datei kein Anmeldedatum',
  'import.startOver': 'Mit einer anderen Datei neu anfangen',
  'import.status.cancelled': 'Abgebrochen',
  'import.status.done': 'Fertig',
  'import.status.draft': 'Geprüft, wartet auf den Inhaber',
  'import.status.draftOwn': 'Geprüft, wartet auf dich',
  'import.status.expired': 'Abgelaufen',
  'import.status.failed': 'Gestoppt',
  'import.status.fetched': 'Bereit zum Zuordnen der Spalten',
  'import.status.fetching': 'Kontakte werden geholt',
  'import.status.partial': 'Fertig, einige Zeilen fehlen',
  'import.status.queued': 'Startet',
  'import.status.upload': 'Nicht fertig',
  'import.status.writing': 'Wird importiert',
  'import.step.consent': 'Sag uns, wie sie sich angemeldet haben',
  'import.step.map': 'Spalten zuordnen',
  'import.step.run': 'Importieren',
  'import.step.source': 'Wo sind deine Kontakte jetzt?',
  'import.stop.bought':
    'Brindlemark kann keine E-Mails an eine Liste senden, die du gekauft, gemietet oder von jemand anderem bekommen hast. Lade diese Leute stattdessen ein, sich über ein Anmeldeformular anzumelden.',
  'import.stop.collected':
    'Adressen, die von Websites, aus sozialen Medien oder aus Verzeichnissen kopiert wurden, lassen sich nicht importieren. Lade diese Leute stattdessen ein, sich über ein Anmeldeformular anzumelden.',
  'import.stop.customers':
    'Kunden, die nie Ja zu deinen E-Mails gesagt haben, lassen sich nicht für E-Mails importieren. Lade sie ein, sich über ein Anmeldeformular anzumelden, oder frag mit einer DM-Automatisierung nach ihrer E-Mail-Adresse.',
  'import.stop.forms': 'Anmeldeformular erstellen',
  'import.stop.not_sure':
    'Importiere eine Liste nur, wenn du weißt, wie die Leute darauf zugestimmt haben, deine E-Mails zu bekommen. Ein Anmeldeformular holt dieses Ja für dich ein.',
  'import.subtitle':
    'Bring deine E-Mail-Liste aus einem anderen Programm mit, zum Beispiel aus Mailchimp, Brevo, Klaviyo, Kit oder Shopify.',
  'import.tags.default': 'Importiert {date}',
  'import.tags.hint': 'Setz ein Komma zwischen die Tags. Höchstens 3.',
  'import.tags.title': 'Alle in dieser Datei taggen',
  'import.tags.title.api': 'Alle taggen, die du aus {name} importierst',
  'import.target.birthday': 'Geburtstag',
  'import.target.blocklist': 'Keine Mails (abgemeldet, unzustellbar)',
  'import.target.email': 'E-Mail',
  'import.target.field': 'Feld: {name}',
  'import.target.first_name': 'Vorname',
  'import.target.groupConsent': 'E-Mail-Einwilligung',
  'import.target.groupContact': 'Kontakt',
  'import.target.groupFields': 'Deine Felder',
  'import.target.ignore': 'Überspringen',
  'import.target.last_name': 'Nachname',
  'import.target.name': 'Ganzer Name',
  'import.target.new': 'Neues Feld: {name}',
  'import.target.optin_at': 'Datum der Einwilligung',
  'import.target.optin_ip': 'IP-Adresse bei der Einwilligung',
  'import.target.phone': 'Telefon',
  'import.target.signup_at': 'Anmeldedatum',
  'import.target.signup_ip': 'IP-Adresse bei der Anmeldung',
  'import.target.status': 'Status (an- oder abgemeldet)',
  'import.target.tags': 'Tags',
  'import.title': 'Kontakte importieren',
  'import.waiting':
    'Noch nicht fertig: {name}. Wenn du einen anderen Import startest, musst du diesen von vorn anfangen.',
  'import.whole.bounced': 'Alle Adressen in dieser Datei sind unzustellbar oder gesperrt',
  'import.whole.columns': 'Status aus der Datei nehmen',
  'import.whole.hint':
    'Beim Export aus Mailchimp oder Squarespace gibt es für jede Gruppe eine eigene Datei. Wähle die Gruppe für diese Datei, damit niemand, der sich abgemeldet hat, je eine E-Mail bekommt.',
  'import.whole.pending': 'Niemand in dieser Datei hat bestätigt',
  'import.whole.unsubscribed': 'Alle in dieser Datei haben sich abgemeldet',
}
