export const mailForms = {
  'email.forms.title': 'Signup forms',
  'email.forms.text':
    'Let people sign up for your emails on your web site. Each form has a page of its own, and can also stand on yours. Everybody who signs up gets an email to confirm.',
  'email.forms.help': 'How it works',
  'email.forms.noSender':
    'Save a sender above first. Until then your forms take no signups, and whoever tries reads that the form is closed.',
  'email.forms.empty': 'You have no forms yet.',
  'email.forms.create': 'New form',
  'email.forms.newName': 'Signup form {n}',
  'email.forms.submitted': '{n} signups',
  'email.forms.submitted.one': '{n} signup',
  'email.forms.on': 'On',
  'email.forms.off': 'Off',
  'email.forms.flood':
    'Too many people signed up within an hour, so Brindlemark has switched the form off. Look at your new contacts, and switch it on again if they are real people.',
  'email.forms.link': 'Link to the form’s page',
  'email.forms.open': 'Open the form’s page',
  'email.forms.embed': 'Code for your web site',
  'email.forms.embedPlaceholder': 'Your email address',
  'email.forms.embedButton': 'Sign up',
  'email.forms.copy': 'Copy',
  'email.forms.copied': 'Copied',
  'email.forms.step1': 'Copy the code.',
  'email.forms.step2': 'Paste it where you want the form on your web site, for example in an HTML block.',
  'email.forms.step3':
    'Whoever signs up there comes to the form’s page and presses the button once more. Then they get the email to confirm.',
  'email.forms.ownForm':
    'Do you already have a form, for example from your site builder? It can send people here: set its action to the link above and its method to POST, and call its email field “email”.',
  'email.forms.edit': 'Edit the form',
  'email.forms.field.name': 'Name',
  'email.forms.field.nameHint': 'Only you and your colleagues see it.',
  'email.forms.field.heading': 'Heading',
  'email.forms.field.text': 'Text',
  'email.forms.field.emailLabel': 'Above the email field',
  'email.forms.field.button': 'Button',
  'email.forms.field.success': 'After somebody has signed up',
  'email.forms.field.askName': 'Ask for the first name',
  'email.forms.field.nameLabel': 'Above the first name',
  'email.forms.field.tags': 'Tags for those who sign up',
  'email.forms.noTags': 'You have no tags yet. You make them under Chat settings, or on a contact.',
  'email.forms.tagsFull': 'A form can give {n} tags. Untick one to choose another.',
  'email.forms.field.reward': 'Thank-you gift',
  'email.forms.field.rewardHint':
    'Optional: a discount code, for example. People see it once they have confirmed, never before. It also gets into the welcome email when you write that.',
  'email.forms.save': 'Save form',
  'email.forms.switchOn': 'Switch on',
  'email.forms.switchOff': 'Switch off',
  'email.forms.delete': 'Delete',
  'email.forms.onPages':
    'It is on live landing pages ({pages}). Whoever signs up there then reads that the form is closed.',
  'email.forms.deleteConfirm':
    'Delete “{name}”? Its link stops working. The contacts who signed up with it stay.',
  'email.forms.deleteEmails':
    'These emails then go to nobody new: {names}. Whoever has signed up already still gets them once they confirm.',
  'email.forms.welcome.title': 'Welcome email',
  'email.forms.welcome.on': 'On',
  'email.forms.welcome.off': 'Off',
  'email.forms.welcome.paused': 'Paused',
  'email.forms.welcome.text': 'Goes out by itself as soon as somebody has confirmed.',
  'email.forms.senderHeld':
    'Your sender is being checked. Until that is done, the forms accept no signups, and whoever tries is told that the form is closed.',
  'email.forms.welcome.also': 'Whoever confirms here also joins:',
  'email.forms.welcome.textWithin':
    'Goes out by itself once somebody has confirmed, at the times that it may.',
  'email.forms.welcome.textWait': 'Goes out by itself {wait} after somebody has confirmed.',
  'email.forms.welcome.textWaitWithin':
    'Goes out by itself {wait} after somebody has confirmed, or at the next time that it may.',
  'email.forms.welcome.write': 'Write a welcome email',
  'email.forms.welcome.edit': 'Edit the welcome email',
  'email.forms.welcome.open': 'See how it goes',
  'email.forms.welcome.switchOn': 'Switch on',
  'email.forms.welcome.switchOff': 'Switch off',
}
