/*
 * Portuguese wording for the list of saved ideas, from jotting one down to turning it into a post.
 */
import type { ideas as ideasEn } from '../../en/manager/ideas.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * "Usada" and "usadas" are feminine to agree with "ideia". The shortcut comes in two texts because
 * the modifier key differs, Cmd or Ctrl.
 */
export const ideas: LanguagePackTexts<typeof ideasEn> = {
  'ideas.add': 'Salvar ideia',
  'ideas.deleteConfirm': 'Excluir esta ideia?',
  'ideas.empty': 'Nenhuma ideia ainda',
  'ideas.emptyText': 'Anote tudo o que um dia pode virar post. Cada ideia vira rascunho com um clique.',
  'ideas.hideUsed': 'Ocultar {n} usadas',
  'ideas.makePost': 'Criar um post',
  'ideas.markUsed': 'Marcar como usada',
  'ideas.placeholder':
    'Uma ideia, um gancho, uma pergunta que um cliente fez, uma foto que você quer postar…',
  'ideas.reopen': 'Reabrir',
  'ideas.shortcut': 'Cmd+Enter para salvar',
  'ideas.shortcutCtrl': 'Ctrl+Enter para salvar',
  'ideas.showUsed': 'Mostrar {n} usadas',
  'ideas.used': 'Usada',
}
