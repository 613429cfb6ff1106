/*
 * Contains the Spanish labels for the ideas list, where a thought is saved, turned into a post,
 * marked as used or brought back.
 */
import type { ideas as ideasEn } from '../../en/manager/ideas.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The save shortcut has two texts, one naming Cmd and one naming Ctrl, so the hint can match the
 * user's keyboard. hideUsed and showUsed are the two states of one toggle and take the same count.
 */
export const ideas: LanguagePackTexts<typeof ideasEn> = {
  'ideas.add': 'Guardar idea',
  'ideas.deleteConfirm': '¿Eliminar esta idea?',
  'ideas.empty': 'Aún no hay ideas',
  'ideas.emptyText':
    'Apunta todo lo que merezca una publicación más adelante. Cada idea puede ser un borrador con un clic.',
  'ideas.hideUsed': 'Ocultar {n} usadas',
  'ideas.makePost': 'Crear publicación',
  'ideas.markUsed': 'Marcar como usada',
  'ideas.placeholder':
    'Una idea, un buen arranque, la pregunta de un cliente, una foto que quieres publicar…',
  'ideas.reopen': 'Recuperar',
  'ideas.shortcut': 'Cmd+Enter para guardar',
  'ideas.shortcutCtrl': 'Ctrl+Enter para guardar',
  'ideas.showUsed': 'Mostrar {n} usadas',
  'ideas.used': 'Usada',
}
