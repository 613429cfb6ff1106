/*
 * German labels and hints for making an image from a photo, text and a logo.
 */
import type { editor as editorEn } from '../../en/media/editor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * editor.noLogo spells out the menu path to the Brand Kit, so it has to change when those menu
 * names do.
 */
export const editor: LanguagePackTexts<typeof editorEn> = {
  'editor.addText': 'Text hinzufügen',
  'editor.addTextToSelected': 'Text auf das zuletzt gewählte Bild setzen',
  'editor.createNew': 'Bild erstellen',
  'editor.darken': 'Foto abdunkeln',
  'editor.font': 'Schrift',
  'editor.fontLoading': 'Die Schrift wird noch geladen, versuch es gleich noch einmal.',
  'editor.name': 'Name in der Mediathek',
  'editor.nameHint': 'Optional',
  'editor.noLogo': 'Noch kein Logo im Brand Kit (Einstellungen → Brand Kit)',
  'editor.save': 'Neues Bild speichern',
  'editor.size': 'Größe',
}
