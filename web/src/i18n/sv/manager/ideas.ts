/*
 * Swedish text for the list of saved ideas: adding one, marking it used, and turning it into a
 * post.
 */
import type { ideas as ideasEn } from '../../en/manager/ideas.ts'

/**
 * "Använd" agrees with the common-gender noun "idé", while the show and hide labels use the plural
 * "använda", as in "Dölj 3 använda". The save shortcut has two entries, one naming Cmd and one
 * naming Ctrl, so a change to the shortcut has to be made in both.
 */
export const ideas: Record<keyof typeof ideasEn, string> = {
  'ideas.add': 'Spara idé',
  'ideas.deleteConfirm': 'Vill du ta bort idén?',
  'ideas.empty': 'Inga idéer än',
  'ideas.emptyText':
    'Skriv ner allt som är värt att publicera senare. Varje idé kan bli ett utkast med ett klick.',
  'ideas.hideUsed': 'Dölj {n} använda',
  'ideas.makePost': 'Gör ett inlägg',
  'ideas.markUsed': 'Märk som använd',
  'ideas.placeholder': 'En idé, en inledning, en fråga från en kund, en bild du vill publicera…',
  'ideas.reopen': 'Öppna igen',
  'ideas.shortcut': 'Cmd+Enter för att spara',
  'ideas.shortcutCtrl': 'Ctrl+Enter för att spara',
  'ideas.showUsed': 'Visa {n} använda',
  'ideas.used': 'Använd',
}
