/*
 * Holds the English texts for people who have an account but cannot get in yet. They follow the
 * way in: confirm the email address, ask for early access, wait on the list, or read that the
 * account is not accepted. The translations are checked against these texts key by key.
 */
import { config } from '../../../config.ts'

/**
 * The site name and support address are built in when the module loads, while {email} stays a
 * placeholder for the user's own address. The first verify text quotes the words Confirm my email,
 * which have to match the button behind the emailed link.
 */
export const access = {
  'access.otherAccount': 'Use another account',
  'access.verify.title': 'Confirm your email',
  'access.verify.text':
    'We sent a link to {email}. Open it and press Confirm my email. If it asks, sign in with this account first. Then come back here.',
  'access.verify.hint': 'No email after a few minutes? Check the spam folder or send the link again.',
  'access.verify.done': "I've confirmed my email",
  'access.verify.resend': 'Send the link again',
  'access.verify.notYet': 'The address is not confirmed yet. Open the link in the email first.',
  'access.verify.sent': 'A new link is on its way to {email}.',
  'access.request.title': 'Ask for early access',
  'access.request.text':
    'Brindlemark is in early access while we finish the last pieces. Tell us a little about you and we let you in as soon as we can.',
  'access.request.name': 'Your name',
  'access.request.company': 'Brand or company',
  'access.request.website': 'Website or Instagram (optional)',
  'access.request.reason': 'What would you like to use Brindlemark for? (optional)',
  'access.request.send': 'Ask for access',
  'access.pending.title': "You're on the list",
  'access.pending.text':
    'Thanks for your interest. We let new accounts in a few at a time and email {email} as soon as yours is ready.',
  'access.pending.site': `Read more on ${config.siteName}`,
  'access.rejected.title': 'Not open for this account yet',
  'access.rejected.text': `We cannot open Brindlemark for this account right now. Questions? Write to ${config.supportEmail}.`,
}
