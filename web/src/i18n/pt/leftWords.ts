/*
 * Holds the Brazilian Portuguese wording for a notice about unsaved writing, with its show and
 * discard actions, typed from the English pack's keys.
 */
import type { leftWords as leftWordsEn } from '../en/leftWords.ts'
import type { PackTexts } from '../packTexts.ts'

/**
 * Two texts promise that the words exist only on this device, so they hold only while nothing has
 * been stored elsewhere.
 */
export const leftWords: PackTexts<typeof leftWordsEn> = {
  'leftWords.line': 'Algo que você escreveu ainda não foi salvo.',
  'leftWords.show': 'Ver',
  'leftWords.hint': 'Por enquanto, isto está só neste aparelho. Veja onde você escreveu, ou copie.',
  'leftWords.none': 'Não há mais nada para salvar.',
  'leftWords.noText': 'Alterações sem texto',
  'leftWords.discard': 'Descartar',
  'leftWords.discardConfirm': 'Descartar isto? Não está salvo em nenhum outro lugar.',
}
