/*
 * Portuguese wording for a check of a post's text, with one label per aspect and one verdict per
 * possible result. Voice and first line are graded 0 to 2, higher being better; next step and
 * promises are yes or no.
 */
import type { postCheck as postCheckEn } from '../../en/posts/postCheck.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * "Yes" is good news for cta but a warning for risky. The label key says riskyClaims while the
 * verdict keys say risky, so one can't be derived from the other. "Certa" and "boa" are feminine
 * to agree with "Voz" and "Primeira linha".
 */
export const postCheck: LanguagePackTexts<typeof postCheckEn> = {
  'postCheck.again': 'Verificar de novo',
  'postCheck.brandVoice.0': 'não parece você falando, ou quebra uma das suas regras',
  'postCheck.brandVoice.1': 'certa em parte, com trechos que qualquer um poderia ter escrito',
  'postCheck.brandVoice.2': 'parece você falando',
  'postCheck.brandVoice.none': 'preencha a voz da marca em Configurações, Voz da marca, para verificar isto',
  'postCheck.cta.no': 'nenhum próximo passo claro, como um agendamento ou um link',
  'postCheck.cta.yes': 'diz o que o leitor deve fazer em seguida',
  'postCheck.hint':
    'Avalia a voz, a primeira linha, o próximo passo e promessas arriscadas. É só um conselho.',
  'postCheck.hook.0': 'dá pouco motivo para continuar lendo',
  'postCheck.hook.1': 'boa, mas comum',
  'postCheck.hook.2': 'dá vontade de continuar lendo',
  'postCheck.label.brandVoice': 'Voz',
  'postCheck.label.cta': 'Próximo passo',
  'postCheck.label.hook': 'Primeira linha',
  'postCheck.label.riskyClaims': 'Promessas',
  'postCheck.risky.no': 'nenhuma promessa arriscada encontrada',
  'postCheck.risky.yes': 'pode estar prometendo um resultado de saúde ou de dinheiro',
  'postCheck.run': 'Verificar o texto',
  'postCheck.stale': 'O texto mudou desde a verificação.',
}
