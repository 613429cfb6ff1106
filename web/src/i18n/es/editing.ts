import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.keepMine': 'Usar lo mío',
  'editing.onlyLook':
    'Ahora aquí solo puedes mirar, así que esto no está guardado. Se queda en este dispositivo. Pide a un propietario que te deje editar, o cópialo y envíaselo a alguien que pueda.',
  'editing.overtaken': 'Esto acaba de cambiar en otro sitio. Revísalo y pulsa otra vez.',
  'editing.overwrite': 'Esto ha cambiado en otro sitio mientras tanto. Ahora está guardado esto:',
  'editing.replace': 'Sustituir',
  'editing.savedHere': 'Guardado en este dispositivo',
  'editing.savedNow': 'Ahora está guardado esto:',
  'editing.undo': 'Deshacer cambios',
  'editing.unsavable':
    'Esto no está guardado, porque alguien lo ha eliminado, enviado o publicado mientras tanto, o porque ya no puedes editarlo. Copia tu texto si aún lo necesitas.',
  'editing.unsaved': 'Sin guardar',
}
