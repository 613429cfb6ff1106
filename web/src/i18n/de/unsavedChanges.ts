/*
 * Holds the German texts for writing that has not been saved yet, including what to show when an
 * entry has no text of its own.
 */
import type { unsavedChanges as unsavedChangesEn } from '../en/unsavedChanges.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The confirmation has to say that nothing else holds the text, since discarding cannot be undone
 * from another copy.
 */
export const unsavedChanges: LanguagePackTexts<typeof unsavedChangesEn> = {
  'unsavedChanges.line': 'Etwas, das du geschrieben hast, ist noch nicht gespeichert.',
  'unsavedChanges.show': 'Ansehen',
  'unsavedChanges.hint':
    'Das hier gibt es bisher nur auf diesem Gerät. Sieh es dir dort an, wo du es geschrieben hast, oder kopiere es.',
  'unsavedChanges.none': 'Es gibt nichts mehr zu speichern.',
  'unsavedChanges.noText': 'Änderungen ohne Text',
  'unsavedChanges.discard': 'Verwerfen',
  'unsavedChanges.discardConfirm': 'Das hier verwerfen? Es ist sonst nirgends gespeichert.',
}
