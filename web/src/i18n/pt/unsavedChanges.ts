/*
 * Portuguese wording for text that was written but not yet saved, and exists on this device alone.
 */
import type { unsavedChanges as unsavedChangesEn } from '../en/unsavedChanges.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * discardConfirm warns that no other copy exists, so it should stay blunt. noText covers changes
 * with nothing to quote.
 */
export const unsavedChanges: LanguagePackTexts<typeof unsavedChangesEn> = {
  'unsavedChanges.line': 'Algo que você escreveu ainda não foi salvo.',
  'unsavedChanges.show': 'Ver',
  'unsavedChanges.hint': 'Por enquanto, isto está só neste aparelho. Veja onde você escreveu, ou copie.',
  'unsavedChanges.none': 'Não há mais nada para salvar.',
  'unsavedChanges.noText': 'Alterações sem texto',
  'unsavedChanges.discard': 'Descartar',
  'unsavedChanges.discardConfirm': 'Descartar isto? Não está salvo em nenhum outro lugar.',
}
