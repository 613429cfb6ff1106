/*
 * German texts for the inbox itself: conversation filters, assignment, the reply window,
 * automation status, tags, message labels, the reply box, and explanations of why an automation
 * did not send. It is a constant lookup table from key to string, and the English import supplies
 * only a type. Outcomes of automations are worded twice, as a short phrase under inbox.reason and
 * as a full sentence under inbox.system. The two groups share their code names, so a new or
 * renamed outcome touches both, and the two wordings have to keep telling the same story.
 */
import type { inbox as inboxEn } from '../../en/inbox/inbox.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Reason phrases are fragments without a full stop because they read on after the colon in
 * inbox.lastSkip: rate_cap gives "Letzte Automatisierung übersprungen: Stundenlimit erreicht".
 * Hence some start in lower case, while nouns keep their capital. The matching system keys add the
 * prefix skipped_, except send_failed, which has none. flow_gone and empty_step say "abgebrochen"
 * there instead of "übersprungen". Tokens in braces must survive translation unchanged; {hours} as
 * 5 gives "Noch 5 Std. zum Antworten", and the abbreviation also fits 1. The 24 hours are written
 * out in several texts, so a changed limit means editing each one.
 */
export const inbox: LanguagePackTexts<typeof inboxEn> = {
  'inbox.title': 'Posteingang',
  'inbox.subtitle': 'Nachrichten von Instagram und Messenger an einem Ort.',
  'inbox.sound': 'Ton bei neuen Nachrichten',
  'inbox.empty': 'Noch keine Nachrichten',
  'inbox.emptyText':
    'Wenn dir jemand auf Instagram oder Messenger schreibt, erscheint die Unterhaltung hier.',
  'inbox.filter.open': 'Offen',
  'inbox.filter.unread': 'Ungelesen',
  'inbox.filter.mine': 'Meine',
  'inbox.filter.unassigned': 'Nicht zugewiesen',
  'inbox.filter.closed': 'Geschlossen',
  'inbox.filterEmpty': 'Hier ist gerade nichts.',
  'inbox.closed': 'Geschlossen',
  'inbox.needsHuman': 'Braucht dich',
  'inbox.waitingForYou': 'Unbeantwortet',
  'inbox.unsent': 'Nachricht zurückgezogen',
  'inbox.you': 'Du',
  'inbox.assign': 'Zuweisen',
  'inbox.assignToMe': 'Mir zuweisen',
  'inbox.unassigned': 'Nicht zugewiesen',
  'inbox.close': 'Schließen',
  'inbox.reopen': 'Wieder öffnen',
  'inbox.windowClosed': 'Antwortfenster geschlossen',
  'inbox.windowClosedHint':
    'Es sind mehr als 24 Stunden vergangen. Du kannst antworten, sobald die Person dir wieder schreibt.',
  'inbox.windowOpen': 'Noch {hours} Std. zum Antworten',
  'inbox.optedOut': 'Hat Automatisierung abbestellt',
  'inbox.optedOutHint':
    'Diese Person möchte keine automatischen Nachrichten bekommen. Selbst antworten kannst du weiterhin.',
  'inbox.automationToggle': 'Automatisierungen in dieser Unterhaltung',
  'inbox.automationOn': 'Automatisierungen an',
  'inbox.automationOff': 'Automatisierungen aus',
  'inbox.paused': 'Automatisierungen pausiert bis {time}',
  'inbox.pausedHint':
    'Sie warten, damit jemand aus deinem Team antworten kann und nie zwei Stimmen gleichzeitig reden.',
  'inbox.resume': 'Fortsetzen',
  'inbox.switchOff': 'Ausschalten',
  'inbox.awaitingEmail': 'Wartet auf die E-Mail-Adresse',
  'inbox.awaitingAnswer': 'Wartet auf die Antwort',
  'inbox.aiAnswering': 'KI antwortet',
  'inbox.lastSkip': 'Letzte Automatisierung übersprungen: {reason}',
  'inbox.tags': 'Tags',
  'inbox.addTag': 'Tag hinzufügen',
  'inbox.newTag': '„{name}“ erstellen',
  'inbox.noTags': 'Noch keine Tags. Gib einen Namen ein, um den ersten zu erstellen.',
  'inbox.noMessages': 'In dieser Unterhaltung gibt es noch keine Nachrichten.',
  'inbox.storyReply': 'Hat auf deine Story geantwortet',
  'inbox.storyMention': 'Hat dich in einer Story erwähnt',
  'inbox.tapped': 'Hat auf „{label}“ getippt',
  'inbox.referral': 'Kam über deinen Link {ref}',
  'inbox.automated': 'Automatisierung',
  'inbox.attachment.image': 'Bild',
  'inbox.attachment.video': 'Video',
  'inbox.attachment.audio': 'Sprachnachricht',
  'inbox.attachment.file': 'Datei',
  'inbox.replyPlaceholder': 'Antwort schreiben',
  'inbox.send': 'Senden',
  'inbox.savedReplies': 'Gespeicherte Antworten',
  'inbox.savedRepliesEmpty':
    'Du hast noch keine gespeicherten Antworten. Schreib sie einmal und schick sie dann mit zweimal Tippen.',
  'inbox.reason.window_closed': 'Antwortfenster geschlossen',
  'inbox.reason.paused': 'eine Person hat geantwortet',
  'inbox.reason.opted_out': 'abgemeldet',
  'inbox.reason.automation_off': 'Automatisierung aus',
  'inbox.reason.rate_cap': 'Stundenlimit erreicht',
  'inbox.reason.backoff': 'Meta hat uns kurz gebremst',
  'inbox.reason.outside_hours': 'außerhalb der Uhrzeiten',
  'inbox.reason.no_send_slot': 'keine Sendezeit',
  'inbox.reason.flow_gone': 'geändert oder gelöscht',
  'inbox.reason.story_mention_recent': 'kürzlich bedankt',
  'inbox.reason.send_failed': 'Meta hat die Nachricht nicht angenommen',
  'inbox.reason.already_replied': 'schon beantwortet',
  'inbox.reason.suspended': 'Arbeitsbereich gesperrt',
  'inbox.reason.empty_step': 'Link fehlt',
  'inbox.tooLong': '{n} Zeichen zu viel für eine Nachricht. Schick sie in mehreren Teilen.',
  'inbox.blankTitle': 'So abschicken?',
  'inbox.blankText': 'Hier fehlt noch etwas: {blank}',
  'inbox.blankSend': 'Trotzdem senden',
  'inbox.system.skipped_window_closed':
    'Automatisierung übersprungen: Die Person hatte in den letzten 24 Stunden nicht geschrieben.',
  'inbox.system.skipped_paused':
    'Automatisierung übersprungen: Jemand aus deinem Team hat gerade geantwortet.',
  'inbox.system.skipped_opted_out':
    'Automatisierung übersprungen: Die Person hat sich von automatischen Nachrichten abgemeldet.',
  'inbox.system.skipped_automation_off':
    'Automatisierung übersprungen: In dieser Unterhaltung sind Automatisierungen ausgeschaltet.',
  'inbox.system.skipped_rate_cap':
    'Automatisierung übersprungen: Das Stundenlimit für automatische Nachrichten ist erreicht.',
  'inbox.system.skipped_backoff':
    'Automatisierung übersprungen: Meta hat uns gebeten, ein paar Minuten langsamer zu machen.',
  'inbox.system.skipped_outside_hours': 'Automatisierung übersprungen: Es war außerhalb der Uhrzeiten.',
  'inbox.system.skipped_no_send_slot':
    'Automatisierung übersprungen: Innerhalb einer Woche gab es keine erlaubte Sendezeit.',
  'inbox.system.skipped_flow_gone': 'Automatisierung abgebrochen: Jemand hat sie geändert oder gelöscht.',
  'inbox.system.skipped_story_mention_recent':
    'Automatisierung übersprungen: Die Person hat in den letzten 24 Stunden schon ein Dankeschön bekommen.',
  'inbox.system.skipped_suspended': 'Automatisierung übersprungen: Der Arbeitsbereich ist gesperrt.',
  'inbox.system.skipped_already_replied':
    'Automatisierung übersprungen: Bei diesem Beitrag hat die Person schon eine Antwort bekommen.',
  'inbox.system.skipped_empty_step':
    'Automatisierung abgebrochen: In eine Nachricht gehört ein Link, aber es ist keiner eingetragen.',
  'inbox.system.send_failed':
    'Die Antwort der Automatisierung ging nicht raus: Meta hat die Nachricht nicht angenommen.',
}
