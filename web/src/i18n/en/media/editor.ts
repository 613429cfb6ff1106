/**
 * Holds the English texts for making an image with text on it, which is saved to the library as a
 * new image. Two of them explain why something cannot be used yet: a font that is still loading
 * and a brand kit without a logo.
 */
export const editor = {
  'editor.addText': 'Add text',
  'editor.addTextToSelected': 'Add text to the last selected image',
  'editor.createNew': 'Create image',
  'editor.darken': 'Darken photo',
  'editor.font': 'Font',
  'editor.fontLoading': 'The font is still loading, try again in a second.',
  'editor.name': 'Name in the library',
  'editor.nameHint': 'Optional',
  'editor.noLogo': 'No logo in the brand kit yet (Settings → Brand kit)',
  'editor.save': 'Save as new image',
  'editor.size': 'Size',
}
