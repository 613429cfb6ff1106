export const editing = {
  'editing.keepMine': 'Use mine',
  'editing.onlyLook':
    'You can only look at things here now, so this is not saved. It stays on this device. Ask an owner to let you edit, or copy it and send it to somebody who can.',
  'editing.overtaken': 'This has just changed somewhere else. Look it over, then press again.',
  'editing.overwrite': 'Changed somewhere else meanwhile. Saved now is:',
  'editing.replace': 'Replace',
  'editing.savedHere': 'Saved on this device',
  'editing.savedNow': 'Saved now is:',
  'editing.undo': 'Undo changes',
  'editing.unsaved': 'Not saved yet',
}
