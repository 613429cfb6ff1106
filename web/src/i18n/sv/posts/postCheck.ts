/*
 * Swedish texts for the advice on a post's tone, first line, next step and promises. The verdicts
 * are worded to follow a label, so they start in lower case.
 */
import type { postCheck as postCheckEn } from '../../en/posts/postCheck.ts'

/**
 * For tone and first line, 0 is the weakest verdict and 2 the best; tone also has `none`, for when
 * no brand voice is filled in. The yes and no endings don't point the same way: `cta.yes` is good
 * news, `risky.yes` is a warning.
 */
export const postCheck: Record<keyof typeof postCheckEn, string> = {
  'postCheck.again': 'Granska igen',
  'postCheck.brandVoice.0': 'låter inte som ni, eller bryter mot någon av era regler',
  'postCheck.brandVoice.1': 'delvis rätt, med delar som vem som helst kunde ha skrivit',
  'postCheck.brandVoice.2': 'låter som ni',
  'postCheck.brandVoice.none': 'fyll i ert tonläge för att granska det här',
  'postCheck.cta.no': 'inget tydligt nästa steg, som en bokning eller en länk',
  'postCheck.cta.yes': 'säger vad läsaren ska göra härnäst',
  'postCheck.hint': 'Ser på ton, första rad, nästa steg och riskabla löften. Det är bara råd.',
  'postCheck.hook.0': 'ger föga anledning att läsa vidare',
  'postCheck.hook.1': 'bra, men vanlig',
  'postCheck.hook.2': 'får folk att vilja läsa vidare',
  'postCheck.label.brandVoice': 'Ton',
  'postCheck.label.cta': 'Nästa steg',
  'postCheck.label.hook': 'Första rad',
  'postCheck.label.riskyClaims': 'Löften',
  'postCheck.risky.no': 'inga riskabla löften hittades',
  'postCheck.risky.yes': 'kan lova resultat för hälsa eller pengar',
  'postCheck.run': 'Granska texten',
  'postCheck.stale': 'Texten har ändrats sedan granskningen.',
}
