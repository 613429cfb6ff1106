/*
 * Holds the German texts of the list of posts: its tabs, actions, empty states, short states per
 * channel and longer notes about video uploads and waiting posts. The notes tell apart a paused
 * upload, a running one and a post that waits for the platform, because the user has something to
 * do only in some of these cases.
 */
import type { queue as queueEn } from '../../en/posts/queue.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Both waiting notes quote the button label in queue.retry, so a new label has to be changed there
 * too. Their 3 days are written as a digit and must match the English text in the number test. The
 * variants for X and TikTok are whole sentences instead of one text with a placeholder, which
 * leaves room for different wording and reasons.
 */
export const queue: LanguagePackTexts<typeof queueEn> = {
  'queue.automation': 'Automatisierung: {name}',
  'queue.duplicate': 'Duplizieren',
  'queue.earlier': 'Früher',
  'queue.emptyTab': 'Hier ist nichts',
  'queue.emptyText': 'Hier erscheinen Beiträge mit ihrem Status pro Kanal.',
  'queue.note.held':
    'Der Video-Upload ist pausiert, weil der Beitrag nicht geplant ist. Wenn du ihn wieder planst, geht der Upload da weiter, wo er aufgehört hat.',
  'queue.note.heldX':
    'Der Video-Upload zu X ist pausiert, weil der Beitrag nicht geplant ist. Wenn du ihn wieder planst, geht der Upload da weiter, wo er aufgehört hat.',
  'queue.note.uploading':
    'Das Video wird noch zu YouTube hochgeladen. Das läuft von selbst weiter, lass den Beitrag also, wie er ist.',
  'queue.note.uploadingTiktok':
    'Das Video ist noch unterwegs zu TikTok. Das läuft von selbst weiter, lass den Beitrag also, wie er ist.',
  'queue.note.uploadingX':
    'Das Video wird noch zu X hochgeladen. Das läuft von selbst weiter, lass den Beitrag also, wie er ist.',
  'queue.note.waiting':
    'Das Video wartet auf Platz im täglichen Upload-Limit von YouTube. Nach Mitternacht pazifischer Zeit geht es von selbst raus. Klappt das nach 3 Tagen immer noch nicht, hält der Beitrag an und bittet dich, auf Erneut versuchen zu tippen.',
  'queue.note.waitingX':
    'X hat Brindlemark gebeten, mit weiteren Beiträgen von diesem Konto zu warten. Der Beitrag geht von selbst raus, wenn X es erlaubt. Klappt das nach 3 Tagen immer noch nicht, hält er an und bittet dich, auf Erneut versuchen zu tippen.',
  'queue.open': 'Öffnen',
  'queue.retry': 'Erneut versuchen',
  'queue.subtitle': 'Geplante, veröffentlichte und fehlgeschlagene Beiträge.',
  'queue.tab.drafts': 'Entwürfe',
  'queue.tab.failed': 'Fehlgeschlagen',
  'queue.tab.published': 'Veröffentlicht',
  'queue.tab.scheduled': 'Geplant',
  'queue.target.held': 'pausiert',
  'queue.target.uploading': 'lädt hoch',
  'queue.target.waiting': 'wartet',
  'queue.title': 'Beiträge',
  'queue.unscheduled': 'Nicht geplant',
}
