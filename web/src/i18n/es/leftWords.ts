/*
 * Spanish wording for the notice about typed text that is not saved yet, with its view and discard
 * actions.
 */
import type { leftWords as leftWordsEn } from '../en/leftWords.ts'
import type { PackTexts } from '../packTexts.ts'

/**
 * The hint and the discard question both say the text exists only on this device, so discarding
 * must read as final.
 */
export const leftWords: PackTexts<typeof leftWordsEn> = {
  'leftWords.line': 'Algo que has escrito aún no está guardado.',
  'leftWords.show': 'Ver',
  'leftWords.hint': 'De momento, esto solo está en este dispositivo. Míralo donde lo escribiste, o cópialo.',
  'leftWords.none': 'Ya no queda nada por guardar.',
  'leftWords.noText': 'Cambios sin texto',
  'leftWords.discard': 'Descartar',
  'leftWords.discardConfirm': '¿Descartar esto? No está guardado en ningún otro sitio.',
}
