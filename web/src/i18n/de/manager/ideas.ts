/*
 * German texts for collecting post ideas, marking them as used and turning them into drafts.
 */
import type { ideas as ideasEn } from '../../en/manager/ideas.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The two shortcut entries differ in the key name, Cmd or Strg, so edit them together. "{n}
 * verwendete" leaves out the noun and therefore reads correctly for 1 as well as for 5.
 */
export const ideas: LanguagePackTexts<typeof ideasEn> = {
  'ideas.add': 'Idee speichern',
  'ideas.deleteConfirm': 'Diese Idee löschen?',
  'ideas.empty': 'Noch keine Ideen',
  'ideas.emptyText':
    'Schreib alles auf, was später ein Beitrag werden könnte. Aus jeder Idee wird mit einem Klick ein Entwurf.',
  'ideas.hideUsed': '{n} verwendete ausblenden',
  'ideas.makePost': 'Beitrag daraus machen',
  'ideas.markUsed': 'Als verwendet markieren',
  'ideas.placeholder': 'Eine Idee, ein guter Einstieg, eine Kundenfrage, ein Foto, das du posten möchtest…',
  'ideas.reopen': 'Wieder öffnen',
  'ideas.shortcut': 'Cmd+Enter zum Speichern',
  'ideas.shortcutCtrl': 'Strg+Enter zum Speichern',
  'ideas.showUsed': '{n} verwendete anzeigen',
  'ideas.used': 'Verwendet',
}
