/*
 * French wording for the check of a post's text: the button, the labels of the four points
 * examined, and the verdict shown for each. The last part of a verdict key is the result, so the
 * sentence is picked by key rather than by logic here.
 */
import type { postCheck as postCheckEn } from '../../en/posts/postCheck.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * For `brandVoice` and `hook` the scale runs from 0, the weakest, to 2, the best; `none` is for a
 * brand voice that has not been filled in. `cta` is good on `yes`, but `risky` is good on `no`.
 * The label for that last point uses `riskyClaims`, not `risky`.
 */
export const postCheck: LanguagePackTexts<typeof postCheckEn> = {
  'postCheck.again': 'Vérifier à nouveau',
  'postCheck.brandVoice.0': 'ne vous ressemble pas, ou enfreint l’une de vos règles',
  'postCheck.brandVoice.1': 'en partie juste, avec des passages que n’importe qui aurait pu écrire',
  'postCheck.brandVoice.2': 'vous ressemble',
  'postCheck.brandVoice.none': 'remplissez le ton de votre marque pour vérifier ce point',
  'postCheck.cta.no': 'pas d’étape suivante claire, comme une réservation ou un lien',
  'postCheck.cta.yes': 'dit ce que le lecteur doit faire ensuite',
  'postCheck.hint':
    'Examine le ton, la première ligne, l’étape suivante et les promesses risquées. Ce ne sont que des conseils.',
  'postCheck.hook.0': 'donne peu envie de lire la suite',
  'postCheck.hook.1': 'correcte, mais ordinaire',
  'postCheck.hook.2': 'donne envie de lire la suite',
  'postCheck.label.brandVoice': 'Ton',
  'postCheck.label.cta': 'Étape suivante',
  'postCheck.label.hook': 'Première ligne',
  'postCheck.label.riskyClaims': 'Promesses',
  'postCheck.risky.no': 'aucune promesse risquée trouvée',
  'postCheck.risky.yes': 'promet peut-être un résultat pour la santé ou l’argent',
  'postCheck.run': 'Vérifier le texte',
  'postCheck.stale': 'Le texte a changé depuis la vérification.',
}
