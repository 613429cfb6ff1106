export const editing = {
  'editing.discard': 'Discard',
  'editing.undo': 'Undo changes',
  'editing.unsavable':
    'This is not saved, because somebody has deleted, sent or published it meanwhile, or because you may no longer edit it. Copy your words if you still need them.',
  'editing.unsaved': 'Not saved yet',
}
