export const contactPanel = {
  'inbox.contact': 'Contact',
  'inbox.contact.email': 'Email address',
  'inbox.contact.claim':
    'The yes came from this address, which somebody wrote in this chat. Ask by email to be sure that it is theirs.',
  'inbox.contact.emailSource.flow': 'They wrote it in a chat.',
  'inbox.contact.emailSource.form': 'They filled it in on a sign-up form.',
  'inbox.contact.emailSource.manual': 'One of you added it.',
  'inbox.contact.invalidEmail': 'This email address is not complete. Check it and save again.',
  'inbox.contact.consent': 'Emails from you',
  'inbox.contact.consent.none': 'Not asked yet',
  'inbox.contact.consent.pending': 'Waiting for their answer',
  'inbox.contact.consent.confirmed': 'Has said yes',
  'inbox.contact.consent.unsubscribed': 'Has said no',
  'inbox.contact.consentImport.waiting':
    'Brindlemark has not checked yet how they said yes. Until then they get no emails.',
  'inbox.contact.consentImport.rejected':
    'Brindlemark did not approve how they said yes, so they get no emails.',
  'inbox.contact.consentSaveFirst':
    'Save the address first. A yes to your emails belongs to the saved address, not to the one you are typing.',
  'inbox.contact.pendingHint':
    'They have an email from you to answer. They get a new one if they give you their address again.',
  'inbox.contact.askConfirm': 'Ask by email',
  'inbox.contact.askConfirmSent': 'Sent. They say yes by pressing the link in the email.',
  'inbox.contact.markAgreed': 'They have said yes',
  'inbox.contact.markAgreedHint':
    'Only mark a yes that the person has given you, for example when they visited you.',
  'inbox.contact.markAgreedDone': 'Noted. They can get your emails now.',
  'inbox.contact.fields': 'Details',
  'inbox.contact.noFields': 'Want to note a birthday or a phone number? Add a field for it in',
  'inbox.contact.listHint': 'Put commas between them',
  'inbox.contact.birthdayHint': '1990-05-14 or 14 May',
  'inbox.contact.invalidBirthday':
    'This birthday cannot be read. Write it like 1990-05-14, or like 14 May without the year.',
  'inbox.contact.unreadable': '"{field}" is not complete. Fill it in again, or empty it.',
  'inbox.contact.save': 'Save',
  'inbox.contact.flow': 'Latest auto-reply',
  'inbox.contact.clicks': 'Links they have opened',
  'inbox.contact.noFlow': 'None yet',
  'inbox.contact.noClicks': 'None yet',
  'inbox.contact.openContacts': 'All contacts',
  'inbox.contact.delete': 'Delete contact',
  'inbox.contact.deleteTitle': 'Delete this contact?',
  'inbox.contact.deleteText':
    'The conversation, everything you have noted here and their comments on this account are deleted, and no more auto-replies go out to them. This cannot be undone. If they write to you again, they come back as a new contact.',
  'inbox.contact.deleteConfirm': 'Delete for good',
}
