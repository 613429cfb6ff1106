/**
 * Holds the English texts for changes that exist only on this device. The discard question is a
 * real warning, since no other copy is left afterwards; changes without words get a label of their
 * own.
 */
export const unsavedChanges = {
  'unsavedChanges.line': 'Something you wrote is not saved yet.',
  'unsavedChanges.show': 'Take a look',
  'unsavedChanges.hint': 'So far, this is only on this device. Look at it where you wrote it, or copy it.',
  'unsavedChanges.none': 'There is nothing left to save.',
  'unsavedChanges.noText': 'Changes without any text',
  'unsavedChanges.discard': 'Discard',
  'unsavedChanges.discardConfirm': 'Discard this? It is not saved anywhere else.',
}
