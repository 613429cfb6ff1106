/*
 * Holds the German wording for text that is not saved yet and exists only on this device. The
 * English pack is imported only as a type, so it adds nothing at run time.
 */
import type { leftWords as leftWordsEn } from '../en/leftWords.ts'
import type { PackTexts } from '../packTexts.ts'

/**
 * The discard question has to keep its second sentence: this device holds the sole copy, so
 * discarding it cannot be undone from elsewhere.
 */
export const leftWords: PackTexts<typeof leftWordsEn> = {
  'leftWords.line': 'Etwas, das du geschrieben hast, ist noch nicht gespeichert.',
  'leftWords.show': 'Ansehen',
  'leftWords.hint':
    'Das hier gibt es bisher nur auf diesem Gerät. Sieh es dir dort an, wo du es geschrieben hast, oder kopiere es.',
  'leftWords.none': 'Es gibt nichts mehr zu speichern.',
  'leftWords.noText': 'Änderungen ohne Text',
  'leftWords.discard': 'Verwerfen',
  'leftWords.discardConfirm': 'Das hier verwerfen? Es ist sonst nirgends gespeichert.',
}
