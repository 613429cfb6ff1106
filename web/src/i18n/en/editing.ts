export const editing = {
  'editing.onlyLook':
    'You can only look at things here now, so this is not saved. It stays on this device. Ask an owner to let you edit, or copy it and send it to somebody who can.',
  'editing.overwrite': 'Somebody has changed this meanwhile. Saved now is:',
  'editing.replace': 'Replace',
  'editing.undo': 'Undo changes',
  'editing.unsaved': 'Not saved yet',
}
