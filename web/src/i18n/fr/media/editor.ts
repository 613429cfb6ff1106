/*
 * Labels the controls of an image editor in French: adding text, choosing font and size, darkening
 * the photo and saving. Saving is worded as creating a new image, so the text tells users that the
 * original is not replaced.
 */
import type { editor as editorEn } from '../../en/media/editor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The font message asks for another try after a second because loading is still under way, so it
 * should not read as a failure. The logo message spells out a settings path that must match the
 * menu names users see.
 */
export const editor: LanguagePackTexts<typeof editorEn> = {
  'editor.addText': 'Ajouter du texte',
  'editor.addTextToSelected': 'Ajouter du texte sur la dernière image sélectionnée',
  'editor.createNew': 'Créer une image',
  'editor.darken': 'Assombrir la photo',
  'editor.font': 'Police',
  'editor.fontLoading': 'La police se charge encore, réessayez dans une seconde.',
  'editor.name': 'Nom dans la bibliothèque',
  'editor.nameHint': 'Facultatif',
  'editor.noLogo': 'Aucun logo dans le kit de marque pour l’instant (Paramètres → Kit de marque)',
  'editor.save': 'Enregistrer comme nouvelle image',
  'editor.size': 'Taille',
}
