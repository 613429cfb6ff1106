export const editing = {
  'editing.discard': 'Discard',
  'editing.keepMine': 'Use mine',
  'editing.onlyLook':
    'You can only look at things here now, so this is not saved. It stays on this device. Ask an owner to let you edit, or copy it and send it to somebody who can.',
  'editing.overtaken': 'This has just changed somewhere else. Look it over, then press again.',
  'editing.overwrite': 'Changed somewhere else meanwhile. Saved now is:',
  'editing.replace': 'Replace',
  'editing.savedHere': 'Saved on this device',
  'editing.savedNow': 'Saved now is:',
  'editing.undo': 'Undo changes',
  'editing.unsavable':
    'This is not saved, because somebody has deleted, sent or published it meanwhile, or because you may no longer edit it. Copy your words if you still need them.',
  'editing.unsaved': 'Not saved yet',
}
