/*
 * Covers the French text of the media library: uploading, picking files for a post, naming and
 * deleting them. The upload states are short labels for progress, success and failure, while the
 * longer message explains that an uploaded file still has to be chosen from the library.
 */
import type { media as mediaEn } from '../../en/media/media.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Both forms of useSelected have the same text because the count stands in brackets after
 * "sélection", which stays singular: 1 gives "(1)" and 4 gives "(4)". Keep the two in step when
 * rewording. The delete question warns that the file also disappears from posts using it, a
 * consequence users need before they confirm.
 */
export const media: LanguagePackTexts<typeof mediaEn> = {
  'media.altText': 'Texte alternatif',
  'media.deleteConfirm': 'Supprimer ce fichier ? Il disparaîtra des publications qui l’utilisent.',
  'media.done': 'Importé',
  'media.drop': 'Déposez des images ou des vidéos ici, ou cliquez pour les choisir',
  'media.dropShort': 'Importer',
  'media.emptyLibrary': 'La bibliothèque est vide. Importez quelque chose ci-dessus.',
  'media.emptyText':
    'Importez des images ou des vidéos. Les images sont recadrées automatiquement pour chaque plateforme.',
  'media.emptyTitle': 'Aucun média pour l’instant',
  'media.failed': 'Échec',
  'media.kind.image': 'Image',
  'media.kind.video': 'Vidéo',
  'media.name': 'Nom',
  'media.pickTitle': 'Choisissez des médias',
  'media.subtitle': 'Les images et vidéos pour vos publications.',
  'media.title': 'Médias',
  'media.uploaded': 'Le fichier est maintenant dans la bibliothèque. Pour l’utiliser, choisissez-le là.',
  'media.uploading': 'Importation en cours',
  'media.useSelected': 'Utiliser la sélection ({n})',
  'media.useSelected.one': 'Utiliser la sélection ({n})',
  'media.variants': 'Variantes',
}
