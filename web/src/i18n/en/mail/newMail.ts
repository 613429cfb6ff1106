export const newMail = {
  'newMail.ready': 'Your new email is ready.',
  'newMail.templateName': 'Give the template a name first.',
  'newMail.textFull': 'That is more than one block can hold. Put the rest into a Text block of its own.',
  'newMail.linkRefused': 'That is no address of a page or an email. It looks like https://example.com.',
}
