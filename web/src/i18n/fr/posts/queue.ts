/*
 * French wording for the list of posts: the tabs, the actions, a short state per channel and
 * longer notes on video uploads. `queue.target.` holds the brief labels and `queue.note.` the
 * explanations for the same states: held, uploading and waiting.
 */
import type { queue as queueEn } from '../../en/posts/queue.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * A suffix on a note key selects the platform: `uploadingX` and `uploadingTiktok` name theirs,
 * while plain `uploading` and `waiting` are about YouTube. Plain `held` names no platform. The two
 * waiting notes give different reasons, a daily upload limit for YouTube and a request to slow
 * down from X, but both state that the post stops after 3 days. They also quote the label in
 * 'queue.retry', so a new label there has to be repeated in both sentences.
 */
export const queue: LanguagePackTexts<typeof queueEn> = {
  'queue.automation': 'Automatisation : {name}',
  'queue.duplicate': 'Dupliquer',
  'queue.earlier': 'Plus anciennes',
  'queue.emptyTab': 'Rien ici',
  'queue.emptyText': 'Les publications apparaissent ici avec leur statut par canal.',
  'queue.note.held':
    'L’envoi de la vidéo est en pause, car la publication n’est pas programmée. Quand vous la reprogrammerez, l’envoi reprendra là où il s’est arrêté.',
  'queue.note.heldX':
    'L’envoi de la vidéo vers X est en pause, car la publication n’est pas programmée. Quand vous la reprogrammerez, l’envoi reprendra là où il s’est arrêté.',
  'queue.note.uploading':
    'La vidéo est encore en cours d’envoi vers YouTube. Tout continue automatiquement, laissez donc la publication telle quelle.',
  'queue.note.uploadingTiktok':
    'La vidéo est encore en route vers TikTok. Tout continue automatiquement, laissez donc la publication telle quelle.',
  'queue.note.uploadingX':
    'La vidéo est encore en cours d’envoi vers X. Tout continue automatiquement, laissez donc la publication telle quelle.',
  'queue.note.waiting':
    'La vidéo attend une place dans la limite quotidienne d’envois de YouTube. Elle partira toute seule après minuit, heure du Pacifique. Si elle n’est pas partie au bout de 3 jours, la publication s’arrête et vous demande d’appuyer sur Réessayer.',
  'queue.note.waitingX':
    'X a demandé à Brindlemark d’attendre avant de publier davantage depuis ce compte. La publication partira toute seule quand X le permettra. Si elle n’est pas partie au bout de 3 jours, elle s’arrête et vous demande de cliquer sur Réessayer.',
  'queue.open': 'Ouvrir',
  'queue.retry': 'Réessayer',
  'queue.subtitle': 'Publications programmées, publiées et échouées.',
  'queue.tab.drafts': 'Brouillons',
  'queue.tab.failed': 'Échouées',
  'queue.tab.published': 'Publiées',
  'queue.tab.scheduled': 'Programmées',
  'queue.target.held': 'en pause',
  'queue.target.uploading': 'envoi en cours',
  'queue.target.waiting': 'en attente',
  'queue.title': 'Publications',
  'queue.unscheduled': 'Non programmée',
}
