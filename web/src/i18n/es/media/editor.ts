/*
 * Supplies the Spanish labels and hints for making an image with text, a font, a darkened photo
 * and a logo.
 */
import type { editor as editorEn } from '../../en/media/editor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * noLogo spells out a menu path, so it has to change if those settings are renamed. fontLoading
 * describes a passing state and asks for another try instead of reporting a failure.
 */
export const editor: LanguagePackTexts<typeof editorEn> = {
  'editor.addText': 'Añadir texto',
  'editor.addTextToSelected': 'Añadir texto a la última imagen seleccionada',
  'editor.createNew': 'Crear imagen',
  'editor.darken': 'Oscurecer foto',
  'editor.font': 'Fuente',
  'editor.fontLoading': 'La fuente aún se está cargando, inténtalo de nuevo en un segundo.',
  'editor.name': 'Nombre en la biblioteca',
  'editor.nameHint': 'Opcional',
  'editor.noLogo': 'Aún no hay logo en el kit de marca (Ajustes → Kit de marca)',
  'editor.save': 'Guardar imagen',
  'editor.size': 'Tamaño',
}
