/*
 * German texts typed without an English counterpart; language names stay in their own language,
 * such as Svenska.
 */
import type { PackOnly } from '../LanguagePackTexts.ts'

export const packOnly: PackOnly = {
  'assistant.q.ideas.1': 'Wie wird aus einer Idee ein Beitrag?',
  'assistant.q.ideas.2': 'Wer sieht die Ideen, die ich speichere?',
  'assistant.q.ideas.3': 'Wie komme ich auf neue Ideen für Beiträge?',
  'lang.en': 'English',
  'lang.sv': 'Svenska',
  'nav.ideas': 'Ideen',
}
