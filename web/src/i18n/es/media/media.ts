/*
 * Provides the Spanish texts for the photo and video library: uploading, choosing files for a
 * post, and deleting them. Upload progress has three short labels, for running, done and failed.
 */
import type { media as mediaEn } from '../../en/media/media.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * useSelected has a singular because the participle agrees with the count: 3 gives "Usar 3
 * seleccionados", 1 gives "Usar 1 seleccionado". uploaded tells the user to pick the file in the
 * library, so it must not suggest that the file is already attached.
 */
export const media: LanguagePackTexts<typeof mediaEn> = {
  'media.altText': 'Texto alternativo',
  'media.deleteConfirm': '¿Eliminar este archivo? Las publicaciones que lo usan se quedarán sin él.',
  'media.done': 'Subido',
  'media.drop': 'Suelta aquí fotos o vídeos, o haz clic para elegirlos',
  'media.dropShort': 'Subir',
  'media.emptyLibrary': 'La biblioteca está vacía. Sube algo aquí arriba.',
  'media.emptyText': 'Sube fotos o vídeos. Las fotos se recortan solas para cada plataforma.',
  'media.emptyTitle': 'Aún no hay fotos ni vídeos',
  'media.failed': 'Fallido',
  'media.kind.image': 'Foto',
  'media.kind.video': 'Vídeo',
  'media.name': 'Nombre',
  'media.pickTitle': 'Elegir foto o vídeo',
  'media.subtitle': 'Las fotos y los vídeos para tus publicaciones.',
  'media.title': 'Multimedia',
  'media.uploaded': 'El archivo ya está en la biblioteca. Para usarlo, elígelo allí.',
  'media.uploading': 'Subiendo',
  'media.useSelected': 'Usar {n} seleccionados',
  'media.useSelected.one': 'Usar {n} seleccionado',
  'media.variants': 'Versiones',
}
