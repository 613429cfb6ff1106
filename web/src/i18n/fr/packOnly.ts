/*
 * Adds French entries checked against the PackOnly type itself, not against the type of an English
 * text module.
 */
import type { PackOnly } from '../LanguagePackTexts.ts'

/**
 * Language names stay in their own language, so speakers can recognise them whatever language is
 * displayed.
 */
export const packOnly: PackOnly = {
  'assistant.q.ideas.1': 'Que puis-je noter dans mes idées ?',
  'assistant.q.ideas.2': 'Comment transformer une idée en publication ?',
  'assistant.q.ideas.3': 'Où retrouver les idées que j’ai déjà utilisées ?',
  'lang.en': 'English',
  'lang.sv': 'Svenska',
  'nav.ideas': 'Idées',
}
