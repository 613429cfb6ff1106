/*
 * Collects Spanish texts typed by PackOnly, which takes no English object as a type argument.
 */
import type { PackOnly } from '../LanguagePackTexts.ts'

/**
 * Language names stay in their own language, so speakers can find theirs whatever language is
 * showing. Do not translate them.
 */
export const packOnly: PackOnly = {
  'assistant.q.ideas.1': '¿Cómo convierto una idea en una publicación?',
  'assistant.q.ideas.2': '¿Quién más ve mis ideas?',
  'assistant.q.ideas.3': '¿Qué pasa cuando marco una idea como usada?',
  'lang.en': 'English',
  'lang.sv': 'Svenska',
  'nav.ideas': 'Ideas',
}
