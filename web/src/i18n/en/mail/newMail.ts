export const newMail = {
  'newMail.ready': 'Your new email is ready.',
  'newMail.templateName': 'Give the template a name first.',
}
