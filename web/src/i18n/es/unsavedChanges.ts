/*
 * Spanish wording for text the user typed that is not saved yet, with ways to view it or discard
 * it.
 */
import type { unsavedChanges as unsavedChangesEn } from '../en/unsavedChanges.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The hint and the discard question both tell the user that no other copy exists, so discarding
 * loses the text.
 */
export const unsavedChanges: LanguagePackTexts<typeof unsavedChangesEn> = {
  'unsavedChanges.line': 'Algo que has escrito aún no está guardado.',
  'unsavedChanges.show': 'Ver',
  'unsavedChanges.hint':
    'De momento, esto solo está en este dispositivo. Míralo donde lo escribiste, o cópialo.',
  'unsavedChanges.none': 'Ya no queda nada por guardar.',
  'unsavedChanges.noText': 'Cambios sin texto',
  'unsavedChanges.discard': 'Descartar',
  'unsavedChanges.discardConfirm': '¿Descartar esto? No está guardado en ningún otro sitio.',
}
