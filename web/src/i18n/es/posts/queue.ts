/*
 * Spanish wording for the post list: its tabs, actions and empty states, short per-channel states,
 * and longer notes explaining why a video or post has not gone out yet. The notes tell the user
 * whether to wait, schedule again or press Reintentar.
 */
import type { queue as queueEn } from '../../en/posts/queue.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Notes come in platform variants marked by a suffix. Without one, 'uploading' and 'waiting' speak
 * of YouTube, while 'held' names no platform, so the plain keys are not general fallbacks. The
 * waiting notes state a limit of 3 days and name the Reintentar button, so they must change
 * together with that limit or with 'queue.retry'.
 */
export const queue: LanguagePackTexts<typeof queueEn> = {
  'queue.automation': 'Automatización: {name}',
  'queue.duplicate': 'Duplicar',
  'queue.earlier': 'Anteriores',
  'queue.emptyTab': 'Aquí no hay nada',
  'queue.emptyText': 'Aquí aparecen las publicaciones, con su estado en cada canal.',
  'queue.note.held':
    'La subida del vídeo está en pausa porque la publicación no está programada. Cuando la programes otra vez, la subida sigue donde se quedó.',
  'queue.note.heldX':
    'La subida del vídeo a X está en pausa porque la publicación no está programada. Cuando la programes otra vez, la subida sigue donde se quedó.',
  'queue.note.uploading':
    'El vídeo aún se está subiendo a YouTube. Sigue solo, así que deja la publicación como está.',
  'queue.note.uploadingTiktok':
    'El vídeo aún va de camino a TikTok. Sigue solo, así que deja la publicación como está.',
  'queue.note.uploadingX':
    'El vídeo aún se está subiendo a X. Sigue solo, así que deja la publicación como está.',
  'queue.note.waiting':
    'El vídeo espera sitio en el límite diario de subidas de YouTube. Sale solo después de medianoche, hora del Pacífico. Si en 3 días no ha salido, la publicación se para y te pide que pulses Reintentar.',
  'queue.note.waitingX':
    'X ha pedido a Brindlemark que espere antes de publicar más desde esta cuenta. La publicación sale sola cuando X lo permita. Si en 3 días no ha salido, se para y te pide que pulses Reintentar.',
  'queue.open': 'Abrir',
  'queue.retry': 'Reintentar',
  'queue.subtitle': 'Publicaciones programadas, publicadas y fallidas.',
  'queue.tab.drafts': 'Borradores',
  'queue.tab.failed': 'Fallidas',
  'queue.tab.published': 'Publicadas',
  'queue.tab.scheduled': 'Programadas',
  'queue.target.held': 'en pausa',
  'queue.target.uploading': 'subiendo',
  'queue.target.waiting': 'en espera',
  'queue.title': 'Publicaciones',
  'queue.unscheduled': 'Sin programar',
}
