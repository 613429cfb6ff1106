/*
 * Supplies the German texts that lead someone through sending from their own domain: choosing an
 * address, copying DNS records, checking them, and later changing or removing the domain. Two
 * kinds of insertion meet here. The support address comes from config and is built into two
 * backtick strings once, when the module loads, while names in braces such as {from}, {n} or
 * {zone} stay in the text as they are for a later replacement. The config import is therefore a
 * real run-time dependency, unlike the two type imports beside it.
 */
import { config } from '../../../config.ts'
import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Key endings such as dns_removed or steps_limit are part of the lookup name and must not be
 * translated. Some amounts are {n}, but others are written out: three CNAME records, 30 minutes,
 * three days, one week, five sends a day; if such a rule changes, the sentence must too. The short
 * name matters because many DNS pages append the zone: with zone deinefirma.de, pasting
 * x.mail.deinefirma.de gives x.mail.deinefirma.de.deinefirma.de, the case hint.doubled explains,
 * while x.mail comes out right. The step texts ending in Plain do without the provider's own
 * button and field names.
 */
export const mailDomain: LanguagePackTexts<typeof mailDomainEn> = {
  'mailDomain.title': 'Von deiner eigenen Domain senden',
  'mailDomain.intro':
    'Im Moment kommen deine E-Mails von einer Brindlemark-Adresse. Mit deiner eigenen Domain kommen sie von einer Adresse wie hallo@mail.deinefirma.de. Dann wissen alle, dass du es bist, und E-Mail-Anbieter vertrauen dir mehr.',
  'mailDomain.noSender': 'Speichere zuerst oben den Absender. Dann kannst du deine eigene Domain hinzufügen.',
  'mailDomain.ownerOnly': 'Nur der Inhaber dieses Arbeitsbereichs kann die Domain hinzufügen oder ändern.',
  'mailDomain.help': 'So funktioniert es',

  'mailDomain.tipTitle': 'Tipp: Nimm eine Subdomain, zum Beispiel mail.deinefirma.de',
  'mailDomain.tip':
    'Eine Subdomain ist ein zusätzliches Wort vor deiner Domain. Damit machen sich deine Newsletter bei den E-Mail-Anbietern einen eigenen Namen. Markieren ein paar Leute einen Newsletter als Spam, schadet das nicht den E-Mails, die du von deiner normalen Adresse schreibst. Und die Einträge für deine Website und dein Postfach bleiben, wie sie sind.',
  'mailDomain.domainLabel': 'Domain',
  'mailDomain.domainPlaceholder': 'mail.deinefirma.de',
  'mailDomain.localLabel': 'Adresse',
  'mailDomain.localPlaceholder': 'hallo',
  'mailDomain.preview': 'Deine E-Mails kommen dann von {from}',
  'mailDomain.add': 'Domain hinzufügen',

  'mailDomain.status.creating': 'Wird eingerichtet',
  'mailDomain.status.pending': 'Wartet auf DNS',
  'mailDomain.status.verified': 'Bereit',
  'mailDomain.status.failed': 'Nicht gefunden',
  'mailDomain.status.broken': 'Funktioniert nicht',
  'mailDomain.status.removing': 'Wird entfernt',

  'mailDomain.fromNow': 'Deine Kampagnen und Automationen kommen von {from}.',
  'mailDomain.fromShared':
    'Bis deine Domain bereit ist, kommen deine E-Mails von {from}. Antworten gehen weiter an dich.',
  'mailDomain.brokenText':
    'Deine Domain funktioniert nicht mehr, deshalb kommen deine E-Mails vorerst von {from}. Trag die unten markierten Einträge wieder ein und tippe auf Prüfen.',
  'mailDomain.confirmNote':
    'Bestätigungsmails, also die E-Mails, die Leute bei der Anmeldung bekommen, kommen immer von {shared}.',
  'mailDomain.fromOwn':
    'Kampagnen und Automationen kommen von {from}. Bestätigungsmails kommen von {shared}.',

  'mailDomain.preparing': 'Wir bereiten die Einträge für deine Domain vor. Das dauert einen Moment.',
  'mailDomain.stepsTitle': 'Das ist zu tun',
  'mailDomain.step1':
    'Öffne die Website, auf der du deine Domain verwaltest. Oft hast du sie auch dort gekauft, zum Beispiel bei IONOS, STRATO oder deinem Webhoster.',
  'mailDomain.step2': 'Such die Seite, die DNS, DNS-Einträge oder DNS-Einstellungen heißt.',
  'mailDomain.step3':
    'Füge die {n} Einträge unten hinzu, einen nach dem anderen. Kopiere jeden Namen und jeden Wert genau so, wie er dasteht.',
  'mailDomain.step4':
    'Komm hierher zurück und tippe auf Prüfen. Bis die Einträge zu sehen sind, kann es ein paar Minuten oder auch bis zu einem Tag dauern.',
  'mailDomain.hostHint':
    'Viele DNS-Seiten hängen {zone} von selbst an den Namen an. Dann gib nur den kurzen Namen ein.',

  'mailDomain.provider.at': 'Die DNS-Einträge deiner Domain sind bei {name}',
  'mailDomain.provider.open': '{name} öffnen',
  'mailDomain.provider.step1': 'Melde dich bei {name} an und geh zu {path}.',
  'mailDomain.provider.step2': 'Tippe auf {add} und wähle den Typ CNAME.',
  'mailDomain.provider.step2Plain': 'Füge einen neuen Eintrag hinzu und wähle den Typ CNAME.',
  'mailDomain.provider.step3':
    'Kopiere den kurzen Namen in das Feld {nameField} und den Wert in das Feld {valueField}. Mach das für alle {n} Einträge unten.',
  'mailDomain.provider.step3Plain':
    'Kopiere den kurzen Namen in das Feld für den Namen und den Wert in das Feld für den Wert. Mach das für alle {n} Einträge unten.',
  'mailDomain.provider.noProxy':
    'Schalte die orangefarbene Wolke aus, damit bei jedem Eintrag DNS only steht. Sonst versteckt Cloudflare ihn.',
  'mailDomain.provider.step4':
    'Komm hierher zurück und tippe auf Prüfen. Es kann ein paar Minuten oder auch bis zu einem Tag dauern.',
  'mailDomain.provider.usually': 'Menüs ändern sich ab und zu. Heißt dort etwas anders, such nach DNS.',

  'mailDomain.requiredTitle': 'Die {n} Einträge, die du brauchst',
  'mailDomain.col.type': 'Typ',
  'mailDomain.col.name': 'Name',
  'mailDomain.col.short': 'Kurzer Name',
  'mailDomain.col.value': 'Wert',
  'mailDomain.col.priority': 'Priorität',
  'mailDomain.copy': 'Kopieren',
  'mailDomain.copied': 'Kopiert',

  'mailDomain.rec.found': 'Gefunden',
  'mailDomain.rec.missing': 'Noch nicht gefunden',
  'mailDomain.rec.wrong': 'Hat einen anderen Wert',
  'mailDomain.rec.extra': 'Ein anderer Eintrag stört',
  'mailDomain.rec.doubled': 'Name doppelt angehängt',
  'mailDomain.rec.unknown': 'Nicht prüfbar',
  'mailDomain.hint.doubled':
    'Deine DNS-Seite hat {zone} ein zweites Mal an den Namen angehängt. Lösch den Eintrag und füge ihn mit dem kurzen Namen neu hinzu.',
  'mailDomain.hint.extraMx': 'Für {name} darf es nur einen MX-Eintrag geben. Lösch die anderen dort.',
  'mailDomain.hint.extraSpf':
    'Für {name} darf es nur einen Eintrag geben, der mit v=spf1 beginnt. Lösch den anderen dort.',
  'mailDomain.hint.wrong': 'Ändere den Wert in den, der hier steht.',

  'mailDomain.extraTitle': 'Extra, wenn du magst: {n} Einträge für eine Rücklaufadresse auf deiner Domain',
  'mailDomain.extraTitle.one': 'Extra, wenn du magst: ein Eintrag für eine Rücklaufadresse auf deiner Domain',
  'mailDomain.extraText':
    'Zum Senden nicht nötig. Mit diesen Einträgen kommen unzustellbare E-Mails an {name} zurück, also an deine eigene Domain. Für E-Mail-Anbieter ist das ein Zeichen mehr, dass du es bist.',
  'mailDomain.extraActive': 'Deine Rücklaufadresse {name} funktioniert.',
  'mailDomain.extraStuck':
    'Amazon findet diese zwei Einträge noch nicht. Vergleich sie mit den Werten hier und tippe dann auf Prüfen.',

  'mailDomain.dmarcTitle': 'Noch hinzufügen: ein DMARC-Eintrag',
  'mailDomain.dmarcText':
    'Gmail und Yahoo erwarten einen DMARC-Eintrag, und {domain} hat noch keinen. Dieser hier sagt nur, dass es DMARC gibt. An der Zustellung deiner E-Mails ändert er nichts.',
  'mailDomain.dmarcFound': 'DMARC-Eintrag gefunden unter {at}.',

  'mailDomain.check': 'Prüfen',
  'mailDomain.checked': 'Zuletzt geprüft: {time}',
  'mailDomain.progress': '{found} von {n} Einträgen gefunden',
  'mailDomain.autoCheck':
    'Brindlemark prüft auch selbst alle 30 Minuten und schickt dir eine E-Mail, wenn die Domain bereit ist.',

  'mailDomain.failedDkim':
    'Amazon, das unsere E-Mails zustellt, hat nach drei Tagen aufgehört, die drei CNAME-Einträge zu suchen. Entferne die Domain und füge sie neu hinzu. Du bekommst dann neue Einträge.',
  'mailDomain.blocker.dkim': 'Die drei CNAME-Einträge wurden noch nicht gefunden.',
  'mailDomain.blocker.mail_from': 'Die MX- und TXT-Einträge für {mailFrom} wurden noch nicht gefunden.',
  'mailDomain.blocker.association':
    'Brindlemark richtet die Domain noch ein. Tippe in einer Minute auf Prüfen.',
  'mailDomain.blocker.identity_missing':
    'Die Domain fehlt bei Amazon. Tippe auf Prüfen, um sie neu einzurichten. Du bekommst dann neue Einträge.',
  'mailDomain.blocker.identity_taken': `Diese Domain wird bei Amazon schon anderswo genutzt, deshalb lässt Brindlemark sie, wie sie ist. Entferne die Domain hier und schreib an ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'Die CNAME-Einträge wurden aus deinem DNS entfernt.',
  'mailDomain.ready': 'Alle Einträge sind da.',

  'mailDomain.changeAddress': 'Adresse ändern',
  'mailDomain.saveAddress': 'Adresse speichern',
  'mailDomain.cancel': 'Abbrechen',
  'mailDomain.remove': 'Domain entfernen',
  'mailDomain.removeConfirm':
    '{domain} entfernen? Deine E-Mails kommen dann wieder von {shared}. Wenn du die Domain später nutzen möchtest, fügst du sie neu hinzu und bekommst neue Einträge.',
  'mailDomain.removeAfter': 'Wenn sie entfernt ist, kannst du die Einträge aus deinem DNS löschen.',
  'mailDomain.postmaster':
    'Tipp: Füge deine Domain auch bei Google Postmaster Tools hinzu. Dort siehst du, was Gmail von deinen E-Mails hält.',
  'mailDomain.postmasterLink': 'Google Postmaster Tools öffnen',

  'mailDomain.send.title': 'Kümmert sich jemand anderes um deine Domain?',
  'mailDomain.send.text':
    'Schick diese Schritte an deine Webagentur oder an die Person im Team, die deine Website betreut. Dort kommen die Einträge und eine kurze Anleitung an, sonst nichts.',
  'mailDomain.send.label': 'E-Mail-Adresse der Person',
  'mailDomain.send.button': 'Schritte senden',
  'mailDomain.send.sent': 'Gesendet an {to}.',

  'mailDomain.err.domain_empty':
    'Gib die Domain ein, von der du senden möchtest, zum Beispiel mail.deinefirma.de.',
  'mailDomain.err.domain_email': 'Gib nur die Domain ein, also den Teil nach dem @.',
  'mailDomain.err.domain_invalid':
    'Das sieht nicht nach einer Domain aus. Schreib sie so: mail.deinefirma.de.',
  'mailDomain.err.domain_too_long': 'Diese Domain ist zu lang.',
  'mailDomain.err.domain_ip': 'Gib einen Domainnamen ein, keine IP-Adresse.',
  'mailDomain.err.domain_free_mail':
    'Von einem kostenlosen E-Mail-Dienst wie Gmail oder Outlook kannst du nicht senden. Nimm eine Domain, die deinem Unternehmen gehört.',
  'mailDomain.err.domain_reserved':
    'Diese Domain geht hier nicht. Nimm eine Domain, die deinem Unternehmen gehört.',
  'mailDomain.err.local_empty': 'Gib den ersten Teil der Adresse ein, zum Beispiel hallo oder news.',
  'mailDomain.err.local_invalid':
    'Nimm Kleinbuchstaben von a bis z, Ziffern, Punkte, Bindestriche oder Unterstriche. Am Anfang und am Ende steht ein Buchstabe oder eine Ziffer.',
  'mailDomain.err.local_reserved':
    'Diese Adresse ist für Mailsysteme reserviert. Wähle eine andere, zum Beispiel hallo oder news.',

  'mailDomain.err.taken': `Ein anderer Arbeitsbereich in Brindlemark hat diese Domain hinzugefügt. Ist es deine, schreib an ${config.supportEmail}.`,
  'mailDomain.err.one_domain':
    'Dieser Arbeitsbereich hat schon eine Domain. Entferne sie zuerst, um eine andere hinzuzufügen.',
  'mailDomain.err.too_soon': 'Gerade erst geprüft. Versuch es in ein paar Sekunden noch einmal.',
  'mailDomain.err.unavailable': 'Amazon hat nicht geantwortet. Versuch es in einer Minute noch einmal.',
  'mailDomain.err.rejected':
    'Amazon hat diese Domain nicht angenommen. Prüf die Schreibweise und versuch es noch einmal.',
  'mailDomain.err.no_sender':
    'Speichere zuerst oben den Absender. Dann kannst du deine eigene Domain hinzufügen.',
  'mailDomain.err.not_enabled': 'E-Mail ist für diesen Arbeitsbereich noch nicht eingeschaltet.',
  'mailDomain.err.not_found': 'Dieser Arbeitsbereich hat noch keine Domain. Lade die Seite neu.',
  'mailDomain.err.not_configured': 'Der E-Mail-Versand ist auf dem Server noch nicht eingerichtet.',
  'mailDomain.err.removing': 'Diese Domain wird gerade entfernt. Versuch es in einer Minute noch einmal.',
  'mailDomain.err.released_recently':
    'Diese Domain wurde nicht rechtzeitig eingerichtet. Du kannst sie eine Woche nach dem Entfernen wieder hinzufügen.',
  'mailDomain.err.steps_address': 'Gib die E-Mail-Adresse der Person ein, die sich um deine Domain kümmert.',
  'mailDomain.err.steps_limit':
    'Du kannst die Schritte fünfmal am Tag senden. Versuch es morgen noch einmal.',
  'mailDomain.err.steps_again': 'Die Schritte gingen heute schon an diese Adresse.',
  'mailDomain.err.steps_not_now':
    'Du kannst die Schritte senden, solange die Domain auf ihre Einträge wartet.',
}
