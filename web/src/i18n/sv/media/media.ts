/*
 * Swedish text for the media library and its picker, from empty states and upload progress to
 * choosing files for a post.
 */
import type { media as mediaEn } from '../../en/media/media.ts'

/**
 * The selection button needs two forms because the adjective inflects: 3 gives "Använd 3 valda"
 * and 1 gives "Använd 1 vald". deleteConfirm warns that posts using the file lose it, a
 * consequence that should stay in any rewording. The uploaded text says the file is only in the
 * library and still has to be picked there, so it must not suggest that the file is already
 * attached.
 */
export const media: Record<keyof typeof mediaEn, string> = {
  'media.altText': 'Alt-text',
  'media.deleteConfirm': 'Vill du ta bort filen? Inlägg som använder den förlorar den.',
  'media.done': 'Uppladdad',
  'media.drop': 'Släpp bilder eller videor här, eller klicka för att välja',
  'media.dropShort': 'Ladda upp',
  'media.emptyLibrary': 'Biblioteket är tomt. Ladda upp något här ovanför.',
  'media.emptyText': 'Ladda upp bilder eller videor. Bilder beskärs automatiskt för varje plattform.',
  'media.emptyTitle': 'Inga bilder eller videor än',
  'media.failed': 'Misslyckades',
  'media.kind.image': 'Bild',
  'media.kind.video': 'Video',
  'media.name': 'Namn',
  'media.pickTitle': 'Välj media',
  'media.subtitle': 'Bilder och videor till dina inlägg.',
  'media.title': 'Media',
  'media.uploaded': 'Den ligger i biblioteket nu. Välj den där om du vill använda den.',
  'media.uploading': 'Laddas upp',
  'media.useSelected': 'Använd {n} valda',
  'media.useSelected.one': 'Använd {n} vald',
  'media.variants': 'Varianter',
}
