import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Verwerfen',
  'editing.keepMine': 'Meins nehmen',
  'editing.onlyLook':
    'Du kannst hier jetzt nur noch lesen, deshalb ist das nicht gespeichert. Es bleibt auf diesem Gerät. Frag einen Inhaber, ob du bearbeiten darfst, oder kopiere es und schick es jemandem, der es kann.',
  'editing.overtaken': 'Das wurde gerade anderswo geändert. Schau es dir an und drücke dann noch einmal.',
  'editing.overwrite': 'Das wurde inzwischen anderswo geändert. Gespeichert ist jetzt:',
  'editing.replace': 'Ersetzen',
  'editing.savedHere': 'Auf diesem Gerät gespeichert',
  'editing.savedNow': 'Gespeichert ist jetzt:',
  'editing.undo': 'Änderungen zurücknehmen',
  'editing.unsavable':
    'Das ist nicht gespeichert, weil es inzwischen jemand gelöscht, verschickt oder veröffentlicht hat oder weil du es nicht mehr bearbeiten darfst. Kopiere deinen Text, wenn du ihn noch brauchst.',
  'editing.unsaved': 'Noch nicht gespeichert',
}
