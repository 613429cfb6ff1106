/**
 * Holds the English notices for work on a new email: a draft that is ready, a limit that was
 * reached, and what the AI writer could not deliver. The `newMail.ai.*` texts promise that a
 * person's own edits win over generated ones, so the wording has to change if that rule does.
 * `{n}` is the number of blocks an email has room for.
 */
export const newMail = {
  'newMail.ready': 'Your new email is ready.',
  'newMail.templateName': 'Give the template a name first.',
  'newMail.textFull': 'That is more than one block can hold. Put the rest into a Text block of its own.',
  'newMail.linkRefused': 'That is no address of a page or an email. It looks like https://example.com.',
  'newMail.ai.room': 'An email has room for {n} blocks. What came after that was left out.',
  'newMail.ai.noDraft': 'No text came back. Try again.',
  'newMail.ai.blockGone': 'That text is no longer in the email.',
  'newMail.ai.blockChanged': 'The text has been changed in the meantime. Rewrite it once more.',
  'newMail.ai.missed': 'Where you have changed the email yourself in the meantime, your version stays.',
  'newMail.textFull': 'That is more than one block can hold. Put the rest into a Text block of its own.',
  'newMail.linkRefused': 'That is no address of a page or an email. It looks like https://example.com.',
}
