/**
 * Holds the English reasons for refusing an upload. `{max}` has to include its unit, while the 5
 * MB font limit is written into the text and must be edited here if it changes.
 */
export const upload = {
  'upload.err.fontTooBig': 'Font files must be under 5 MB.',
  'upload.err.fontType': 'Upload a .ttf or .otf file.',
  'upload.err.noFile': 'No file selected.',
  'upload.err.notImage': 'Only images can be used here.',
  'upload.err.tooBig': 'The file is larger than {max}.',
  'upload.err.type': 'Only images and videos are supported.',
}
