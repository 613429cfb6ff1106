/*
 * Spanish wording for a post that did not go out, with separate texts for a complete failure and
 * for one where some channels were already published.
 */
import type { failed as failedEn } from '../../en/posts/failed.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'failed.hintPartial' quotes the channel label Publicada, so it must match 'failed.published'.
 * Both hints also name the Reintentar button, whose wording is in the queue texts.
 */
export const failed: LanguagePackTexts<typeof failedEn> = {
  'failed.deleteConfirm': '¿Eliminar esta publicación?',
  'failed.deleteConfirmPartial':
    '¿Eliminar esta publicación de Brindlemark? Lo que ya está publicado sigue en la plataforma. Si quieres que desaparezca, quítalo también allí.',
  'failed.hint':
    'Pulsa Reintentar cuando el problema esté resuelto, o vuelve a pasarla a borrador para cambiar el texto, los medios o la hora.',
  'failed.hintPartial':
    'La publicación ya se ve en los canales marcados como Publicada. Pulsa Reintentar para el resto o elimínala aquí.',
  'failed.published': 'Publicada',
  'failed.title': 'Esta publicación no ha salido',
  'failed.titlePartial': 'Parte de esta publicación no ha salido',
  'failed.toDraft': 'Volver a borrador',
}
