/**
 * Holds the English texts for editing and publishing landing pages, most of them for moments when
 * something is in the way. After a server gives no answer, `newPages.unsure.*` is for an outcome
 * that is still unknown, and `newPages.notDone.*` for one known not to have happened; only the
 * second kind says to try again, so mixing them up would mislead. The `newPages.lost.*` texts
 * cover words that could not be saved because the page was deleted, the same words were changed,
 * or the role no longer allows editing. `as const` gives each text its literal type and makes the
 * properties read-only.
 */
export const newPages = {
  'newPages.suspended':
    'This workspace is suspended. Until it opens again, visitors see that your pages are no longer available.',
  'newPages.closed': 'Your landing pages are switched off',
  'newPages.closedText':
    'Visitors see that they are no longer available. Nothing is lost. Write to {email} if you want to know more.',
  'newPages.look': 'Preview',
  'newPages.write': 'Edit',
  'newPages.removed': 'Removed.',
  'newPages.undo': 'Undo',
  'newPages.blocksFull': 'A page has room for {n} blocks. Remove one first.',
  'newPages.printed': 'Printed QR codes of this page stop working too.',
  'newPages.full': 'There is no room for it any more. Remove something else first.',
  'newPages.noPosts': 'Visitors see nothing here until you have published a post with a photo.',
  'newPages.answer': 'Answer',
  'newPages.noSender': 'Nobody can sign up here yet, because your emails have no approved sender.',
  'newPages.toSender': 'Open email settings',
  'newPages.noQr': 'The QR code could not be drawn. Try SVG instead.',

  'newPages.lost.gone': 'Someone deleted this page while you had it open. Your words are still here.',
  'newPages.lost.contested':
    'Someone has changed the same words since you wrote yours. Yours are only on this device.',
  'newPages.lost.role':
    'You can only look in this workspace now. What you wrote stays on this device until you can edit again.',
  'newPages.keepAsNew': 'Keep mine as a new page',
  'newPages.discard': 'Discard mine',

  'newPages.unsure.publish':
    'The server did not answer, and nobody knows yet whether the page went live. You see it here as soon as it is known.',
  'newPages.unsure.unpublish':
    'The server did not answer, and nobody knows yet whether the page went offline. You see it here as soon as it is known.',
  'newPages.unsure.delete':
    'The server did not answer, and nobody knows yet whether the page is deleted. You see it here as soon as it is known.',
  'newPages.notDone.publish': 'The server did not answer. The page was not published. Try again.',
  'newPages.notDone.unpublish': 'The server did not answer. The page is still live. Try again.',
  'newPages.notDone.delete': 'The server did not answer. The page was not deleted. Try again.',
} as const
