/*
 * Swedish labels for the image editor, covering text, font, darkening, size and saving the result
 * as a new image.
 */
import type { editor as editorEn } from '../../en/media/editor.ts'

/**
 * noLogo spells out the menu path "Inställningar → Grafisk profil", so renaming either menu item
 * means changing this text too. fontLoading asks the user to try again, which fits a font still
 * being fetched and not one that failed.
 */
export const editor: Record<keyof typeof editorEn, string> = {
  'editor.addText': 'Lägg till text',
  'editor.addTextToSelected': 'Lägg till text på den senast valda bilden',
  'editor.createNew': 'Skapa bild',
  'editor.darken': 'Gör bilden mörkare',
  'editor.font': 'Typsnitt',
  'editor.fontLoading': 'Typsnittet hämtas fortfarande, försök igen om en stund.',
  'editor.name': 'Namn i biblioteket',
  'editor.nameHint': 'Valfritt',
  'editor.noLogo': 'Ingen logotyp i den grafiska profilen än (Inställningar → Grafisk profil)',
  'editor.save': 'Spara som ny bild',
  'editor.size': 'Storlek',
}
