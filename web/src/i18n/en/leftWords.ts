export const leftWords = {
  'leftWords.line': 'Something you wrote is not saved yet.',
  'leftWords.show': 'Take a look',
  'leftWords.hint': 'So far, this is only on this device. Look at it where you wrote it, or copy it.',
  'leftWords.none': 'There is nothing left to save.',
  'leftWords.noText': 'Changes without any text',
  'leftWords.discard': 'Discard',
  'leftWords.discardConfirm': 'Discard this? It is not saved anywhere else.',
}
