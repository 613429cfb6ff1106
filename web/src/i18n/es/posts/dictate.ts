/*
 * Spanish wording for dictating text by microphone, from the start button through recording and
 * transcription to the reasons a recording can fail.
 */
import type { dictate as dictateEn } from '../../en/posts/dictate.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The length limit appears twice: 'dictate.recording' takes it from {max}, while
 * 'dictate.startTitle' spells out three minutes in words. A changed limit needs that sentence
 * edited by hand.
 */
export const dictate: LanguagePackTexts<typeof dictateEn> = {
  'dictate.cancel': 'Cancelar la grabación',
  'dictate.error.mic-denied':
    'Brindlemark no tiene permiso para usar el micrófono. Dáselo en los ajustes del navegador o del móvil e inténtalo de nuevo.',
  'dictate.error.mic-failed': 'La grabación ha fallado. Inténtalo de nuevo.',
  'dictate.error.mic-missing': 'No se ha encontrado ningún micrófono.',
  'dictate.error.too-short': 'La grabación es demasiado corta. Habla un poco más.',
  'dictate.error.unsupported':
    'Este navegador no puede grabar sonido. Abre Brindlemark en un navegador normal como Safari o Chrome, no dentro de la app de Instagram o Facebook, o escribe.',
  'dictate.recording': 'Grabando {elapsed} de {max}',
  'dictate.sending': 'Transcribiendo',
  'dictate.start': 'Dictar',
  'dictate.startTitle':
    'Habla en vez de escribir, hasta tres minutos. El texto aparece en el campo y allí puedes cambiarlo.',
  'dictate.stop': 'Parar y transcribir',
}
