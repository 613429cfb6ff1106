import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.keepMine': 'Usar o meu',
  'editing.onlyLook':
    'Agora você só pode ver as coisas aqui, por isso isto não foi salvo. O texto fica neste aparelho. Peça a um dono para deixar você editar, ou copie e mande para alguém que possa.',
  'editing.overtaken': 'Isto acabou de mudar em outro lugar. Confira e toque de novo.',
  'editing.overwrite': 'Isto mudou em outro lugar enquanto você editava. Agora está salvo:',
  'editing.replace': 'Substituir',
  'editing.savedHere': 'Salvo neste aparelho',
  'editing.savedNow': 'Agora está salvo:',
  'editing.undo': 'Desfazer alterações',
  'editing.unsavable':
    'Isto não foi salvo, porque alguém excluiu, enviou ou publicou enquanto isso, ou porque você não pode mais editar. Copie seu texto se ainda precisar dele.',
  'editing.unsaved': 'Ainda não salvo',
}
