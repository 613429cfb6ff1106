/*
 * Supplies the French wording that explains the built-in AI and the optional use of one's own
 * provider key. It is static text, checked against the English table's type.
 */
import type { aiTab as aiTabEn } from '../../en/apps/aiTab.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The included texts take the product name through {name}, while the own-key text spells it out,
 * so a change of name has to cover both forms. The billing sentence matters: with an own key, the
 * provider charges the user.
 */
export const aiTab: LanguagePackTexts<typeof aiTabEn> = {
  'aiTab.included.title': '{name} fonctionne avec Claude',
  'aiTab.included.text':
    '{name} utilise Claude, l’IA d’Anthropic. Elle s’occupe aussi de l’aide à la rédaction, des plans de la semaine et des réponses de l’IA aux messages.',
  'aiTab.included.nothingToDo': 'Tout est inclus, et vous n’avez rien à connecter.',
  'aiTab.own.title': 'Utiliser votre propre clé d’IA (facultatif)',
  'aiTab.own.text':
    'Vous payez déjà Claude, ChatGPT, Gemini, DeepSeek ou Mistral ? Connectez cette clé : l’IA de Brindlemark fonctionnera avec votre compte chez eux, et ils vous factureront. La plupart des gens passent cette étape.',
  'aiTab.own.help': 'Comment ça marche',
}
