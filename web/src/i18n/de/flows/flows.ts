/*
 * Supplies the German texts for the automations overview: the empty state, the on and off
 * controls, the trigger descriptions, the counters and the delete warnings. Many list texts are
 * fragments meant to sit beside others, such as 'Kommentar mit {words}' and 'bei jedem Beitrag',
 * which is why they start in lower case and have no full stop. Check a fragment in its combined
 * form before rewording it.
 */
import type { flows as flowsEn } from '../../en/flows/flows.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * anyWord is in the dative so that it fits after 'mit': as {words} it gives 'Nachricht mit
 * beliebigem Wort'. Singular forms here end in a bare 1, as in deleteLive1 and deleteWaiting1, not
 * in '.one', and onOnePost has its 1 written in. The singular changes more than the noun:
 * deleteWaiting ends in 'für sie', deleteWaiting1 in 'für ihn'. ctr keeps the German space before
 * the percent sign, so 12 gives '12 % geklickt'.
 */
export const flows: LanguagePackTexts<typeof flowsEn> = {
  'flows.activate': 'Einschalten',
  'flows.chat.text': 'Begrüßung, Gesprächseinstiege, Menü und Standardantwort für jedes Konto.',
  'flows.chat.title': 'Im Chat',
  'flows.delete': 'Automatisierung löschen',
  'flows.editTitle': 'Automatisierung bearbeiten',
  'flows.empty': 'Noch keine Automatisierungen',
  'flows.emptyText':
    'Jemand kommentiert „Preis“ unter deinem Beitrag und hat Sekunden später die Preisliste in den Nachrichten. In ein paar Minuten ist das eingerichtet.',
  'flows.list.anyWord': 'beliebigem Wort',
  'flows.list.bound': 'Verknüpfte Beiträge: {n}',
  'flows.list.clicks': 'Link geöffnet',
  'flows.list.clicksTotal': 'Personen: {unique}, Klicks: {total}',
  'flows.list.completed': 'Alles bekommen',
  'flows.list.ctr': '{pct} % geklickt',
  'flows.list.defaultReplies': 'Gesendete Antworten',
  'flows.list.defaultReply': 'Wenn sonst nichts antwortet',
  'flows.list.deleteConfirm':
    '„{name}“ löschen? Es kommen sofort keine Antworten mehr, und die Zahlen sind auch weg.',
  'flows.list.deleteLive':
    '{n} veröffentlichte Beiträge verweisen darauf. Wer dort kommentiert, bekommt keine Antwort mehr.',
  'flows.list.deleteLive1':
    '{n} veröffentlichter Beitrag verweist darauf. Wer dort kommentiert, bekommt keine Antwort mehr.',
  'flows.list.deleteWaiting':
    '{n} Beiträge, die noch nicht draußen sind, brauchen diese Automatisierung. Wähle danach eine andere für sie.',
  'flows.list.deleteWaiting1':
    '{n} Beitrag, der noch nicht draußen ist, braucht diese Automatisierung. Wähle danach eine andere für ihn.',
  'flows.list.emails': 'E-Mail-Adressen',
  'flows.list.entered': 'Gestartet',
  'flows.list.failed': 'Nicht gesendet',
  'flows.list.hours': '{from} bis {to}',
  'flows.list.linkAndQr': 'Link und QR-Code',
  'flows.list.mentions': 'Erwähnungen',
  'flows.list.onAny': 'bei jedem Beitrag',
  'flows.list.onBound': 'bei den Beiträgen, die du verknüpfst',
  'flows.list.onDm': 'Nachricht mit {words}',
  'flows.list.onMention': 'Erwähnung in einer Story',
  'flows.list.onNext': 'bei deinem nächsten Beitrag',
  'flows.list.onOnePost': 'bei 1 Beitrag',
  'flows.list.onPost': 'bei {n} Beiträgen',
  'flows.list.onRef': 'Chat, geöffnet über den Link {code}',
  'flows.list.onStory': 'Story-Antwort mit {words}',
  'flows.list.onStoryAny': 'Jede Story-Antwort',
  'flows.list.pinned': 'Beim Beitrag',
  'flows.list.refClicks': 'Über den Link gekommen',
  'flows.list.retrying': 'Neuer Versuch',
  'flows.list.storyReplies': 'Story-Antworten',
  'flows.newFlow': 'Neue Automatisierung',
  'flows.newTitle': 'Neue Automatisierung',
  'flows.off': 'Pausiert',
  'flows.on': 'An',
  'flows.onComment': 'Kommentar mit {words}',
  'flows.pause': 'Pausieren',
  'flows.subtitle': 'Die Leute bekommen in Sekunden eine Antwort, auch wenn du gerade zu tun hast.',
  'flows.title': 'Automatisierungen',
}
