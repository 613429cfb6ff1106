export const editing = {
  'editing.discard': 'Discard',
  'editing.undo': 'Undo changes',
  'editing.unsavable':
    'This is not saved, because it has been deleted, sent or published meanwhile, or because you may no longer edit it. Copy your words if you still need them.',
  'editing.unsaved': 'Not saved yet',
}
