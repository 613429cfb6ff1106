export const editing = {
  'editing.overwrite': 'Somebody has changed this meanwhile. Saved now is:',
  'editing.replace': 'Replace',
  'editing.undo': 'Undo changes',
  'editing.unsaved': 'Not saved yet',
}
