import type { media as mediaEn } from '../../en/media/media.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const media: LanguagePackTexts<typeof mediaEn> = {
  'media.altText': 'Texte alternatif',
  'media.deleteConfirm': 'Supprimer ce fichier ? Il disparaîtra des publications qui l’utilisent.',
  'media.onPages':
    'Des pages d’atterrissage en ligne l’affichent ({pages}). Les visiteurs l’y voient jusqu’à ce que vous les publiiez à nouveau sans lui.',
  'media.deleteWaiting':
    'Supprimer ce fichier ? {n} publications en ont encore besoin et ne partiront pas tant que vous ne leur en avez pas choisi un autre.',
  'media.deleteWaiting1':
    'Supprimer ce fichier ? {n} publication en a encore besoin et ne partira pas tant que vous ne lui en avez pas choisi un autre.',
  'media.drop': 'Déposez des images ou des vidéos ici, ou cliquez pour les choisir',
  'media.dropShort': 'Importer',
  'media.emptyLibrary': 'La bibliothèque est vide. Importez quelque chose ci-dessus.',
  'media.emptyText':
    'Importez des images ou des vidéos. Les images sont recadrées automatiquement pour chaque plateforme.',
  'media.emptyTitle': 'Aucun média pour l’instant',
  'media.failed': 'Échec',
  'media.isLogo':
    'C’est votre logo : votre kit de marque n’en aura plus. Les e-mails qui l’affichent déjà le gardent.',
  'media.kind.image': 'Image',
  'media.kind.video': 'Vidéo',
  'media.logoOnPages': 'Comme logo, il disparaît tout de suite des pages d’atterrissage en ligne ({pages}).',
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
