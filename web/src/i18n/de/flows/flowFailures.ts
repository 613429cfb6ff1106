/*
 * Contains the German texts for the list of people who commented but did not get an automation's
 * message. A row can combine several groups of keys: status says where the message stands, reason
 * says why it did not go out, cannot says why sending again is blocked or what must be done first,
 * and sentBy says how it was delivered in the end. The last part of such a key is a code, for
 * example too_old or later_comment, so it has to stay as it is even when the wording changes.
 */
import type { flowFailures as flowFailuresEn } from '../../en/flows/flowFailures.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * channel_off, flow_off and too_old occur under both reason and cannot, with different jobs:
 * reason.flow_off reports that the automation was switched off or changed, while cannot.flow_off
 * tells the user to switch it on. The 7-day comment age is written out in both too_old texts, and
 * the 24 hours of retrying in retryingNote, so a changed limit means editing each sentence. The
 * banner puts its counts after a colon, which avoids separate singular forms: failed = 1 and
 * retrying = 0 still read correctly.
 */
export const flowFailures: LanguagePackTexts<typeof flowFailuresEn> = {
  'flows.failures.banner':
    'Nachrichten, die diese Automatisierung nicht zustellen konnte: {failed}. Wird noch versucht: {retrying}.',
  'flows.failures.busy': 'Die Nachricht geht gerade raus. Schau in einer Minute noch einmal nach.',
  'flows.failures.cannot.channel_off': 'Verbinde das Konto unter Kanäle neu, um die Nachricht zu senden.',
  'flows.failures.cannot.flow_off': 'Schalte die Automatisierung ein, um die Nachricht zu senden.',
  'flows.failures.cannot.too_old': 'Der Kommentar ist älter als 7 Tage, deshalb geht das nicht mehr.',
  'flows.failures.commented': 'Kommentiert: {when}',
  'flows.failures.empty': 'Alle, die kommentiert haben, haben ihre Nachricht bekommen.',
  'flows.failures.emptyOld':
    'Früher sind einige Nachrichten nicht rausgegangen, aber das ist zu lange her, um sie hier zu zeigen.',
  'flows.failures.intro': 'Diese Leute haben kommentiert, aber ihre Nachricht von „{name}“ nicht bekommen.',
  'flows.failures.loadError':
    'Die Liste ließ sich nicht laden. Schließ das Fenster und öffne es in einer Weile wieder.',
  'flows.failures.reason.already_replied':
    'Die Person hatte unter diesem Beitrag schon eine Antwort bekommen.',
  'flows.failures.reason.automation_off': 'Automatisierungen sind für diese Person ausgeschaltet.',
  'flows.failures.reason.blocked': 'Meta hat Nachrichten von diesem Konto vorerst gestoppt.',
  'flows.failures.reason.channel_off': 'Das Konto ist pausiert oder nicht verbunden.',
  'flows.failures.reason.comment_gone': 'Der Kommentar wurde entfernt.',
  'flows.failures.reason.flow_off': 'Die Automatisierung wurde ausgeschaltet oder geändert.',
  'flows.failures.reason.meta_busy': 'Meta hatte kurz ein Problem.',
  'flows.failures.reason.no_permission':
    'Brindlemark darf von diesem Konto keine Nachrichten senden. Verbinde es unter Kanäle neu und erlaube alles.',
  'flows.failures.reason.opted_out': 'Diese Person möchte keine Nachrichten bekommen.',
  'flows.failures.reason.paused': 'Jemand aus deinem Team hat dieser Person geantwortet.',
  'flows.failures.reason.person_unavailable': 'Diese Person kann gerade keine Nachrichten bekommen.',
  'flows.failures.reason.rate_limited': 'Meta hat uns gebeten, eine Weile langsamer zu machen.',
  'flows.failures.reason.reconnect':
    'Meta lässt uns nicht mehr auf dieses Konto. Verbinde es unter Kanäle neu.',
  'flows.failures.reason.refused': 'Meta hat die Nachricht nicht angenommen.',
  'flows.failures.reason.suspended': 'Der Workspace ist gesperrt.',
  'flows.failures.reason.too_old': 'Der Kommentar ist älter als 7 Tage.',
  'flows.failures.reason.unknown': 'Bei uns ist etwas schiefgelaufen.',
  'flows.failures.retryingNote': 'Wir versuchen es selbst weiter, bis zu 24 Stunden lang.',
  'flows.failures.sendAgain': 'Noch einmal senden',
  'flows.failures.sentBy.later_comment':
    'Die Person hat noch einmal kommentiert und die Nachricht dann bekommen.',
  'flows.failures.sentBy.manual': 'Jemand aus deinem Team hat die Nachricht noch einmal gesendet.',
  'flows.failures.sentBy.retry': 'Bei einem späteren Versuch hat es geklappt.',
  'flows.failures.show': 'Liste ansehen',
  'flows.failures.someone': 'Jemand',
  'flows.failures.status.failed': 'Nicht gesendet',
  'flows.failures.status.retrying': 'Nächster Versuch {time}',
  'flows.failures.status.sent': 'Gesendet',
  'flows.failures.status.skipped': 'Gestoppt',
  'flows.failures.stillNot': 'Auch diesmal hat es nicht geklappt.',
  'flows.failures.title': 'Nicht zugestellte Nachrichten',
}
