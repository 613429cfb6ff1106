/*
 * Portuguese texts typed by PackOnly, not by an English object.
 */
import type { PackOnly } from '../LanguagePackTexts.ts'

/**
 * Language names stay in their own language.
 */
export const packOnly: PackOnly = {
  'assistant.q.ideas.1': 'Como transformo uma ideia em post?',
  'assistant.q.ideas.2': 'Quem mais vê as ideias que eu salvo?',
  'assistant.q.ideas.3': 'Para onde vão as ideias já usadas?',
  'lang.en': 'English',
  'lang.sv': 'Svenska',
  'nav.ideas': 'Ideias',
}
