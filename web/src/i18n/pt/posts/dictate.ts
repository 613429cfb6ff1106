/*
 * Portuguese wording for dictating text: starting, recording, converting to text, and the reasons
 * it can fail.
 */
import type { dictate as dictateEn } from '../../en/posts/dictate.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * startTitle writes the three-minute limit in words, while recording takes it as {max}, for
 * example "Gravando 0:12 de 3:00". If the limit changes, startTitle must be edited by hand.
 */
export const dictate: LanguagePackTexts<typeof dictateEn> = {
  'dictate.cancel': 'Cancelar a gravação',
  'dictate.error.mic-denied':
    'O Brindlemark não pode usar o microfone. Permita nas configurações do navegador ou do celular e tente de novo.',
  'dictate.error.mic-failed': 'A gravação falhou. Tente de novo.',
  'dictate.error.mic-missing': 'Nenhum microfone encontrado.',
  'dictate.error.too-short': 'A gravação foi curta demais. Fale um pouco mais.',
  'dictate.error.unsupported':
    'Este navegador não grava som. Abra o Brindlemark em um navegador comum, como o Safari ou o Chrome, e não dentro do app do Instagram ou do Facebook, ou digite o texto.',
  'dictate.recording': 'Gravando {elapsed} de {max}',
  'dictate.sending': 'Passando para texto',
  'dictate.start': 'Ditar',
  'dictate.startTitle':
    'Fale em vez de digitar, por até três minutos. O texto aparece no campo, onde você pode mudá-lo.',
  'dictate.stop': 'Parar e passar para texto',
}
