/** More texts of the e-mail editor are in `messages/`. */
export const mailEditor = {
  'mail.editor.goesOut':
    'This email goes out by itself. What you change counts a minute after your last word.',
  'mail.editor.toAutomation': 'Back to the automation',
  'mail.editor.ready': 'Your new email is ready.',
  'mail.editor.templateName': 'Give the template a name first.',
  'mail.editor.textFull': 'That is more than one block can hold. Put the rest into a Text block of its own.',
  'mail.editor.linkRefused': 'That is no address of a page or an email. Write it like https://example.com.',
  'mail.editor.ai.room': 'An email has room for {n} blocks. What came after that was left out.',
  'mail.editor.ai.noDraft': 'No text came back. Try again.',
  'mail.editor.ai.blockGone': 'That text is no longer in the email.',
  'mail.editor.ai.blockChanged': 'The text has been changed in the meantime. Rewrite it once more.',
  'mail.editor.ai.missed': 'Where you have changed the email yourself in the meantime, your version stays.',
  'mail.editor.caption': 'Caption',
  'mail.editor.linkLong': 'This address is too long for an email. Use a shorter one.',
  'mail.editor.dragHelp':
    'Press the space bar to pick the block up, the arrow keys to move it, and the space bar again to put it down. Escape leaves it where it was.',
  'mail.editor.subject': 'Subject',
  'mail.editor.subjectHint': 'What people see first in their inbox',
  'mail.editor.preheader': 'Preheader',
  'mail.editor.preheaderHint': 'The line shown after the subject',
  'mail.editor.mailFull': 'An email has room for {n} blocks. Delete one first.',
  'mail.editor.columnFull': 'A column has room for {n} blocks. Delete one first.',
  'mail.editor.name': 'Name of the email',
  'mail.editor.ai.applied': 'It is in the email now.',
}
