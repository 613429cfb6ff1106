/*
 * German texts for the media library: uploading files, picking them for a post and deleting them.
 */
import type { media as mediaEn } from '../../en/media/media.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Uploading, done and failed are the wordings for the states of an upload. media.useSelected and
 * its .one form are identical on purpose of grammar: "1 ausgewählte verwenden" and "3 ausgewählte
 * verwenden" both work without a noun. media.deleteConfirm has to keep its warning that posts
 * using the file lose it.
 */
export const media: LanguagePackTexts<typeof mediaEn> = {
  'media.altText': 'Alt-Text',
  'media.deleteConfirm': 'Diese Datei löschen? In Beiträgen, die sie nutzen, fehlt sie dann.',
  'media.done': 'Hochgeladen',
  'media.drop': 'Zieh Bilder oder Videos hierher oder tippe, um welche auszuwählen',
  'media.dropShort': 'Hochladen',
  'media.emptyLibrary': 'Die Mediathek ist leer. Lade oben etwas hoch.',
  'media.emptyText':
    'Lade Bilder oder Videos hoch. Bilder werden automatisch für jede Plattform zugeschnitten.',
  'media.emptyTitle': 'Noch keine Medien',
  'media.failed': 'Fehlgeschlagen',
  'media.kind.image': 'Bild',
  'media.kind.video': 'Video',
  'media.name': 'Name',
  'media.pickTitle': 'Medien auswählen',
  'media.subtitle': 'Bilder und Videos für deine Beiträge.',
  'media.title': 'Medien',
  'media.uploaded': 'Die Datei ist jetzt in der Mediathek. Wähle sie dort aus, wenn du sie verwenden willst.',
  'media.uploading': 'Wird hochgeladen',
  'media.useSelected': '{n} ausgewählte verwenden',
  'media.useSelected.one': '{n} ausgewählte verwenden',
  'media.variants': 'Varianten',
}
