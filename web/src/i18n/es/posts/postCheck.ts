/*
 * Spanish wording for the advisory check of a post's text, which reports on voice, opening line,
 * next step and risky promises. Results are phrased as lower-case fragments, while the labels they
 * belong to are capitalised.
 */
import type { postCheck as postCheckEn } from '../../en/posts/postCheck.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * For brandVoice and hook a higher number is better: 0 is weak, 2 is good. Yes and no have no such
 * fixed direction: 'cta.yes' is the good result, but 'risky.yes' is the warning. Only brandVoice
 * has a 'none' text, for a brand voice not yet filled in.
 */
export const postCheck: LanguagePackTexts<typeof postCheckEn> = {
  'postCheck.again': 'Revisar otra vez',
  'postCheck.brandVoice.0': 'no suena a ti o incumple una de tus reglas',
  'postCheck.brandVoice.1': 'bien a medias, con partes que podría haber escrito cualquiera',
  'postCheck.brandVoice.2': 'suena a ti',
  'postCheck.brandVoice.none': 'rellena tu voz de marca para revisar esto',
  'postCheck.cta.no': 'no queda claro qué hacer después, como reservar o abrir un enlace',
  'postCheck.cta.yes': 'dice qué hacer después',
  'postCheck.hint':
    'Mira la voz, la primera línea, el siguiente paso y las promesas arriesgadas. Son solo consejos.',
  'postCheck.hook.0': 'da pocas ganas de seguir leyendo',
  'postCheck.hook.1': 'bien, pero del montón',
  'postCheck.hook.2': 'da ganas de seguir leyendo',
  'postCheck.label.brandVoice': 'Voz',
  'postCheck.label.cta': 'Siguiente paso',
  'postCheck.label.hook': 'Primera línea',
  'postCheck.label.riskyClaims': 'Promesas',
  'postCheck.risky.no': 'sin promesas arriesgadas',
  'postCheck.risky.yes': 'puede que prometa resultados de salud o de dinero',
  'postCheck.run': 'Revisar el texto',
  'postCheck.stale': 'El texto ha cambiado desde la revisión.',
}
