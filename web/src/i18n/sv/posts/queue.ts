/*
 * Swedish texts for the list of posts, sorted under tabs by state. Short `queue.target` words give
 * the state of one channel, and longer `queue.note` texts explain why a video or post is still
 * waiting and whether the reader has to act.
 */
import type { queue as queueEn } from '../../en/posts/queue.ts'

/**
 * The endings `X` and `Tiktok` mark texts worded for that network; `queue.note.uploading` and
 * `queue.note.waiting` name YouTube, and `queue.note.held` names none. Both waiting texts spell
 * out the 3-day limit, so it must be edited in two places. They also tell the reader to press
 * `Försök igen`, which is the label in `queue.retry`.
 */
export const queue: Record<keyof typeof queueEn, string> = {
  'queue.automation': 'Autosvar: {name}',
  'queue.duplicate': 'Duplicera',
  'queue.earlier': 'Tidigare',
  'queue.emptyTab': 'Inget här',
  'queue.emptyText': 'Här visas inlägg med status för varje kanal.',
  'queue.note.held':
    'Videons uppladdning är pausad eftersom inlägget inte är schemalagt. När du schemalägger inlägget igen fortsätter den där den slutade.',
  'queue.note.heldX':
    'Videons uppladdning till X är pausad eftersom inlägget inte är schemalagt. När du schemalägger inlägget igen fortsätter den där den slutade.',
  'queue.note.uploading':
    'Videon laddas fortfarande upp till YouTube. Det fortsätter av sig självt, så låt inlägget vara.',
  'queue.note.uploadingTiktok':
    'Videon är fortfarande på väg till TikTok. Det fortsätter av sig självt, så låt inlägget vara.',
  'queue.note.uploadingX':
    'Videon laddas fortfarande upp till X. Det fortsätter av sig självt, så låt inlägget vara.',
  'queue.note.waiting':
    'Videon väntar på plats i YouTubes dagliga gräns för uppladdningar. Den publiceras av sig själv efter midnatt, amerikansk västkusttid. Om den inte har publicerats efter 3 dagar stannar inlägget och ber dig trycka på Försök igen.',
  'queue.note.waitingX':
    'X har bett Brindlemark att vänta innan mer publiceras från kontot. Inlägget publiceras av sig självt när X tillåter det. Om det inte har publicerats efter 3 dagar stannar inlägget och ber dig trycka på Försök igen.',
  'queue.open': 'Öppna',
  'queue.retry': 'Försök igen',
  'queue.subtitle': 'Schemalagda, publicerade och misslyckade inlägg.',
  'queue.tab.drafts': 'Utkast',
  'queue.tab.evergreen': 'Återkommande',
  'queue.tab.failed': 'Misslyckade',
  'queue.tab.published': 'Publicerade',
  'queue.tab.scheduled': 'Schemalagda',
  'queue.target.held': 'pausad',
  'queue.target.uploading': 'laddas upp',
  'queue.target.waiting': 'väntar',
  'queue.title': 'Inlägg',
  'queue.unscheduled': 'Inte schemalagt',
}
