import type { editing as editingEn } from '../en/editing.ts'

export const editing: Record<keyof typeof editingEn, string> = {
  'editing.discard': 'Släng',
  'editing.keepMine': 'Använd mitt',
  'editing.onlyLook':
    'Du får bara titta här nu, så det här är inte sparat. Det ligger kvar på enheten. Be en ägare att låta dig redigera, eller kopiera det och skicka det till någon som kan.',
  'editing.overtaken': 'Det här har precis ändrats någon annanstans. Titta igenom det och tryck igen.',
  'editing.overwrite': 'Det här har ändrats någon annanstans under tiden. Nu är det här sparat:',
  'editing.replace': 'Ersätt',
  'editing.savedHere': 'Sparat på den här enheten',
  'editing.savedNow': 'Nu är det här sparat:',
  'editing.undo': 'Ångra ändringar',
  'editing.unsavable':
    'Det här är inte sparat, eftersom någon har tagit bort, skickat eller publicerat det under tiden, eller för att du inte längre får redigera. Kopiera din text om du behöver den.',
  'editing.unsaved': 'Inte sparat än',
}
