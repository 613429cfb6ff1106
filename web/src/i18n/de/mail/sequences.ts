/*
 * Holds the German texts for automated e-mail series, from the list and the editor to the reasons
 * why sending pauses or waits. Key prefixes group them: trigger texts say what starts a series,
 * step texts describe each e-mail and its delay, window texts limit the sending hours, and rules
 * texts explain what an edit means for people already inside. Paused and waiting are separate
 * families. A paused text describes a stopped series, while a waiting text names what holds up the
 * e-mails, often with a promise that nothing is lost or that the rest follows.
 */
import type { sequences as sequencesEn } from '../../en/mail/sequences.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The seq.why texts complete seq.paused.auto after "denn", so each needs main-clause word order
 * and its own full stop, because the next sentence follows {why} directly. With
 * seq.why.unsubscribes it runs "…, denn zu viele Leute haben sich abgemeldet. Wir schauen es uns
 * an". Limits such as 10 e-mails, 30 days and 500 people are typed into the sentences, so they
 * don't follow a change made elsewhere. Day keys count from 0 for Sunday to 6 for Saturday, as
 * JavaScript's getDay does. Equal window times mean no limit, while 22:00 to 06:00 runs past
 * midnight.
 */
export const sequences: LanguagePackTexts<typeof sequencesEn> = {
  'seq.list.title': 'E-Mail-Automationen',
  'seq.list.subtitle':
    'E-Mails, die von selbst rausgehen. Eine Willkommensmail, wenn sich jemand anmeldet, oder eine kurze Serie über ein paar Tage.',
  'seq.list.new': 'Neue E-Mail-Automation',
  'seq.list.emptyTitle': 'Noch keine Automationen',
  'seq.list.emptyText':
    'Fang mit einer Willkommensmail an. Sie geht von selbst raus, sobald jemand die eigene E-Mail-Adresse bestätigt.',
  'seq.list.untitled': 'Automation ohne Namen',
  'seq.list.welcomeFor': 'Willkommensmail für {form}',
  'seq.list.joined': '{n} bisher dabei',
  'seq.list.emails': '{n} E-Mails',
  'seq.list.oneEmail': '1 E-Mail',
  'seq.list.notOpen':
    'Automationen senden E-Mails erst, wenn Brindlemark den Versand für deinen Arbeitsbereich einschaltet. Schreiben kannst du sie schon jetzt.',
  'seq.list.firstEmail': 'E-Mail 1',
  'seq.list.archived': 'Archiviert ({n})',
  'seq.status.draft': 'Nicht gestartet',
  'seq.status.active': 'An',
  'seq.status.paused': 'Pausiert',
  'seq.status.archived': 'Archiviert',
  'seq.trigger.title': 'Wann sie startet',
  'seq.trigger.line.form': 'Startet, wenn jemand über „{form}“ bestätigt',
  'seq.trigger.line.formAny': 'Startet, wenn jemand über ein beliebiges Anmeldeformular bestätigt',
  'seq.trigger.line.dm': 'Startet, wenn jemand eine E-Mail-Adresse bestätigt, die du per DM bekommen hast',
  'seq.trigger.line.tag': 'Startet, wenn der Tag „{tag}“ dazukommt',
  'seq.trigger.line.segment': 'Startet, wenn jemand ins Segment „{segment}“ kommt',
  'seq.trigger.line.missing': 'Wähle, wann sie startet',
  'seq.trigger.type.form': 'Anmeldung per Formular bestätigt',
  'seq.trigger.type.dm': 'Adresse aus einer DM bestätigt',
  'seq.trigger.type.tag': 'Ein Kontakt bekommt einen Tag',
  'seq.trigger.type.segment': 'Ein Kontakt kommt in ein Segment',
  'seq.trigger.anyForm': 'Beliebiges Anmeldeformular',
  'seq.trigger.pickForm': 'Formular wählen',
  'seq.trigger.noTags':
    'Du hast noch keine Tags. Du erstellst sie unter Chat-Einstellungen oder bei einem Kontakt.',
  'seq.trigger.pickTag': 'Tag wählen',
  'seq.trigger.pickSegment': 'Segment wählen',
  'seq.trigger.unknown': '(gelöscht)',
  'seq.trigger.formGone':
    'Das Anmeldeformular, mit dem sie startet, wurde gelöscht. Deshalb kann sich niemand mehr neu anmelden.',
  'seq.trigger.welcomeFixed':
    'Das ist die Willkommensmail des Formulars „{form}“. Sie startet, wenn jemand über dieses Formular bestätigt. Wer sich dort noch einmal anmeldet, bekommt sie frühestens nach 30 Tagen wieder.',
  'seq.trigger.noteForm':
    'Sie startet, wenn jemand in der Bestätigungsmail auf den Button tippt. Vorher bekommt sie niemand.',
  'seq.trigger.noteDm': 'Sie startet, wenn jemand in der Bestätigungsmail auf den Button tippt.',
  'seq.trigger.noteTag':
    'Nur wer die eigene E-Mail-Adresse bestätigt hat, bekommt sie. Kommt der Tag schon vorher dazu, startet sie mit der Bestätigung.',
  'seq.trigger.noteSegment':
    'Brindlemark merkt, wenn sich ein Kontakt ändert und jetzt ins Segment passt, oder wenn er bestätigt, während er hineinpasst. Wer nur passt, weil Zeit vergangen ist, zum Beispiel im Geburtstagsmonat, fällt erst bei der nächsten Änderung am Kontakt auf.',
  'seq.steps.title': 'E-Mails',
  'seq.steps.email': 'E-Mail {n}',
  'seq.steps.wait': 'Senden',
  'seq.steps.waitFirst': 'nachdem jemand dazukommt',
  'seq.steps.waitNext': 'nach der E-Mail davor',
  'seq.steps.hours': 'Stunden',
  'seq.steps.hours.one': 'Stunde',
  'seq.steps.days': 'Tage',
  'seq.steps.days.one': 'Tag',
  'seq.steps.rightAway': 'Geht sofort raus.',
  'seq.steps.rightAwayWithin': 'Geht sofort raus, innerhalb der Zeiten unten.',
  'seq.steps.edit': 'E-Mail bearbeiten',
  'seq.steps.test': 'Test an mich senden',
  'seq.steps.testSent': 'Gesendet an {email}.',
  'seq.steps.remove': 'Entfernen',
  'seq.steps.removeConfirm': 'Diese E-Mail aus der Automation entfernen? Wer sie schon hat, behält sie.',
  'seq.steps.add': 'E-Mail hinzufügen',
  'seq.steps.max': 'Eine Automation hat höchstens 10 E-Mails.',
  'seq.steps.noSubject': 'Noch kein Betreff',
  'seq.steps.stat.sent': 'Gesendet',
  'seq.steps.stat.delivered': 'Zugestellt',
  'seq.steps.stat.bounced': 'Nicht angekommen',
  'seq.steps.stat.unsubs': 'Abgemeldet',
  'seq.steps.stat.complained': 'Als Spam markiert',
  'seq.window.title': 'Wann E-Mails rausgehen',
  'seq.window.any': 'Zu jeder Uhrzeit',
  'seq.window.limit': 'Nur zu diesen Zeiten',
  'seq.window.from': 'Von',
  'seq.window.to': 'Bis',
  'seq.window.days': 'An diesen Tagen',
  'seq.window.tz': 'Die Zeiten gelten in der Zeitzone deines Arbeitsbereichs, {tz}.',
  'seq.window.hint': 'Eine E-Mail, die außerhalb dieser Zeiten dran wäre, wartet, bis es wieder so weit ist.',
  'seq.window.same':
    'Von und Bis sind gleich, deshalb gehen E-Mails an jedem Tag und zu jeder Uhrzeit raus. Wähle zwei verschiedene Zeiten.',
  'seq.window.overnight': 'Liegt Bis vor Von, geht es über Mitternacht.',
  'seq.day.0': 'So',
  'seq.day.1': 'Mo',
  'seq.day.2': 'Di',
  'seq.day.3': 'Mi',
  'seq.day.4': 'Do',
  'seq.day.5': 'Fr',
  'seq.day.6': 'Sa',
  'seq.stop.label': 'Stoppen, wenn der Kontakt diesen Tag bekommt',
  'seq.stop.none': 'Nicht stoppen',
  'seq.stop.hint':
    'Zum Beispiel ein Tag, den du hinzufügst, wenn jemand bucht. Dann kommen keine E-Mails mehr aus dieser Automation.',
  'seq.again.label': 'Leute noch einmal mitmachen lassen',
  'seq.again.hint':
    'Wer fertig ist, kann wieder dazukommen, höchstens einmal in 30 Tagen. Aus heißt: einmal pro Person.',
  'seq.rules.title': 'Was passiert, wenn du sie änderst',
  'seq.rules.1': 'Wer neu dazukommt, bekommt die Automation so, wie sie dann gerade ist.',
  'seq.rules.2': 'Wer schon dabei ist, bekommt jede weitere E-Mail so, wie sie beim Senden ist.',
  'seq.rules.3':
    'Eine längere Wartezeit gilt für alle. Eine kürzere gilt für Leute, die erst nach der Änderung bei dieser E-Mail ankommen.',
  'seq.rules.4': 'Wer schon fertig ist, bekommt keine E-Mails, die du später hinzufügst.',
  'seq.stats.joined': 'Bisher dabei',
  'seq.stats.waiting': 'Warten auf eine E-Mail',
  'seq.stats.sent': 'E-Mails gesendet',
  'seq.editor.back': 'Alle Automationen',
  'seq.editor.namePlaceholder': 'Name der Automation',
  'seq.editor.loading': 'Automation wird geöffnet…',
  'seq.editor.notFound': 'Diese Automation wurde nicht gefunden.',
  'seq.editor.creating': 'Willkommensmail wird vorbereitet…',
  'seq.editor.save': 'Änderungen speichern',
  'seq.editor.unsaved': 'Du hast Änderungen, die noch nicht gespeichert sind.',
  'seq.editor.start': 'Starten',
  'seq.editor.pause': 'Pausieren',
  'seq.editor.resume': 'Fortsetzen',
  'seq.editor.resumeConfirm':
    'Leute, die auf eine E-Mail warten: {n}. Wenn du fortsetzt, gehen fällige E-Mails raus, sobald diese Automation senden darf. Kommt eine jetzt zu spät, ändere sie vorher.',
  'seq.editor.archive': 'Archivieren',
  'seq.editor.delete': 'Löschen',
  'seq.editor.archiveConfirm':
    'Diese Automation archivieren? Niemand kommt mehr dazu, und wer dabei ist, bekommt keine E-Mails mehr. Du kannst sie nicht wieder starten.',
  'seq.editor.deleteConfirm': 'Diese Automation und ihre E-Mails löschen?',
  'seq.editor.startHint':
    'Wenn du auf Starten tippst, prüft Brindlemark jede E-Mail. Wer ab dann neu dazukommt, bekommt die E-Mails, jede zu ihrer Zeit. Auf wen der Auslöser schon vorher zutrifft, bekommt sie nicht.',
  'seq.editor.archived': 'Diese Automation ist archiviert. Niemand kommt dazu, und nichts wird gesendet.',
  'seq.editor.lost':
    'Das hier wurde archiviert, bevor du deine Änderungen gespeichert hast. Kopiere, was du noch brauchst:',
  'seq.editor.readOnly': 'Du kannst dir diese Automation ansehen. Ändern können sie nur Bearbeiter.',
  'seq.paused.user':
    'Du hast sie pausiert. Bis du auf Fortsetzen tippst, bekommt niemand eine E-Mail. Neue Leute kommen trotzdem dazu und warten.',
  'seq.paused.checks':
    'Pausiert: In einer E-Mail ist etwas zu beheben. Öffne sie, behebe, was unter Prüfungen steht, und tippe auf Fortsetzen.',
  'seq.paused.auto':
    'Brindlemark hat sie pausiert, um deinen Versand zu schützen, denn {why} Wir schauen es uns an und schreiben dir.',
  'seq.paused.adminResume':
    'Du bist Admin bei Brindlemark und kannst sie deshalb fortsetzen. Die Zählung beginnt ab jetzt neu.',
  'seq.why.bounces': 'zu viele Adressen haben nicht funktioniert.',
  'seq.why.complaints': 'zu viele Leute haben eine E-Mail als Spam markiert.',
  'seq.why.unsubscribes': 'zu viele Leute haben sich abgemeldet.',
  'seq.why.blocks': 'E-Mail-Anbieter haben angefangen, die E-Mails zu blockieren.',
  'seq.why.reject': 'Amazon, das unsere E-Mails zustellt, hat eine Nachricht abgelehnt.',
  'seq.why.tenant': 'Amazon hat E-Mails aus diesem Arbeitsbereich pausiert.',
  'seq.why.admin': 'etwas muss geprüft werden.',
  'seq.waiting.closed':
    'Wartet: Brindlemark hat den Versand für diesen Arbeitsbereich noch nicht eingeschaltet.',
  'seq.waiting.suspended': 'Wartet: Dieser Arbeitsbereich ist gesperrt.',
  'seq.waiting.review': 'Wartet: Brindlemark schaut sich deinen Versand an.',
  'seq.waiting.sender': 'Wartet: Richte den Absender unter E-Mail-Einstellungen ein, oben bei Kampagnen.',
  'seq.waiting.not_enabled': 'Wartet: E-Mail ist für diesen Arbeitsbereich nicht eingeschaltet.',
  'seq.waiting.no_sender': 'Wartet: Richte den Absender unter E-Mail-Einstellungen ein, oben bei Kampagnen.',
  'seq.waiting.stopped':
    'Wartet: Brindlemark hat für einen Moment alle E-Mails gestoppt. Es geht nichts verloren.',
  'seq.waiting.account':
    'Wartet: Unser Versanddienst hat uns gebeten, langsamer zu senden. Es geht nichts verloren.',
  'seq.waiting.ws_daily':
    'Wartet: Dieser Arbeitsbereich hat heute so viele E-Mails gesendet, wie er darf. Der Rest geht morgen raus.',
  'seq.waiting.platform_daily':
    'Wartet: Brindlemark hat heute so viele E-Mails gesendet, wie es darf. Der Rest geht morgen raus.',
  'seq.waiting.refused':
    'Wartet: Unser Versanddienst hat einige E-Mails abgelehnt. Brindlemark schaut es sich an.',
  'seq.waiting.tenant': 'Wartet: Amazon hat E-Mails aus diesem Arbeitsbereich pausiert.',
  'seq.waiting.import_waiting':
    'Wartet: Einige Leute kommen aus einem Import, den Brindlemark noch nicht freigegeben hat. Sie bekommen die E-Mails, sobald er freigegeben ist.',
  'seq.waiting.new_daily':
    'Wartet: Heute sind 500 Personen aus Importen in Automationen gekommen, mehr geht an einem Tag nicht. Die anderen folgen in den nächsten Tagen.',
  'seq.welcome.title': 'Willkommensmail',
  'seq.welcome.backToForms': 'Zurück zu den E-Mail-Einstellungen',
}
