import { config } from '../../../../config.ts'

/**
 * Texts about sending an e-mail that are part of the language packs. New texts, and the singular forms (`.one`), are in
 * `../mailSending.ts`.
 */
export const sending = {
  'mail.send.title': 'Send this email',
  'mail.send.close': 'Close',
  'mail.send.who': 'Who gets it',
  'mail.send.everyone': 'Everyone who said yes to your emails',
  'mail.send.loading': 'Counting who can get it…',
  'mail.send.estimate': 'Up to {n} people said yes to your emails.',
  'mail.send.estimateSegment':
    'Up to {n} people said yes to your emails. Only the ones in this group get it.',
  'mail.send.spreads': 'You can send {cap} emails a day. Everyone has it by about {date}.',
  'mail.send.firstSample':
    'You have not sent an email to more than {n} people at once yet, so a small group gets it first. If nothing goes wrong, everyone else gets it about two hours later.',
  'mail.send.review':
    'Brindlemark looks at a first email to more than 1,000 people before it goes out. We answer within one working day.',
  'mail.send.nobody': 'Nobody has said yes to your emails yet, so there is nobody to send to.',
  'mail.send.when': 'When',
  'mail.send.now': 'Now',
  'mail.send.later': 'Later',
  'mail.send.timezone': 'Time in {tz}.',
  'mail.send.fixFirst': 'Fix the {n} problems in Checks first.',
  'mail.send.pickFuture': 'Pick a time that has not passed yet.',
  'mail.send.test': 'Send a test to me',
  'mail.send.testSent': 'A test is on its way to {email}.',
  'mail.send.sendNow': 'Send now',
  'mail.send.schedule': 'Schedule',
  'mail.line.scheduled': 'Goes out {date}.',
  'mail.line.review': 'Brindlemark looks at it before it goes out. We answer within one working day.',
  'mail.line.preparing': 'Finding everyone who said yes to your emails.',
  'mail.line.sample':
    'A small group got it first. Everyone else gets it from about {date} if nothing goes wrong.',
  'mail.line.capWait': '{done} of {total} sent. The rest goes out from {date}, because of the daily limit.',
  'mail.line.wave': '{done} of {total} sent. The next part goes out from {date}.',
  'mail.line.held': '{done} of {total} sent. The rest waits while Brindlemark checks something.',
  'mail.line.sending': '{done} of {total} sent.',
  'mail.line.sent': 'Sent {date} to {n} people.',
  'mail.line.cancelled': 'Cancelled. Nobody else gets it.',
  'mail.line.noRecipients': 'Nobody in the list could get it when it was time, so nothing was sent.',
  'mail.line.failed': 'It could not be sent.',
  'mail.line.senderReview':
    'It waits while Brindlemark checks your sending. It goes out once that is done, and we write to you.',
  'mail.line.closed': 'Sending is switched off for this workspace, so it waits. Nothing is lost.',
  'mail.line.suspended': `This workspace is suspended, so nothing is sent. Write to ${config.supportEmail} and we will sort it out.`,
  'mail.pause.user': 'You paused it. Press Resume to send the rest.',
  'mail.pause.sample_failed':
    'The small group got it first, and too many problems came back. Brindlemark is looking at it.',
  'mail.pause.bounces': 'Too many addresses did not work. Brindlemark is looking at it.',
  'mail.pause.complaints': 'Too many people marked it as spam. Brindlemark is looking at it.',
  'mail.pause.unsubscribes': 'Too many people unsubscribed. Brindlemark is looking at it.',
  'mail.pause.blocks': 'Mail services started to block it. Brindlemark is looking at it.',
  'mail.pause.reject': 'Amazon, who delivers our email, refused a message. Brindlemark is looking at it.',
  'mail.pause.checks':
    'A link or an image failed the last check before sending. Press Edit, fix it and send it again.',
  'mail.pause.tenant': 'Amazon paused email from this workspace. Brindlemark is looking at it.',
  'mail.pause.account': 'Email is paused for all of Brindlemark for now. Nothing is lost.',
  'mail.pause.admin': 'Brindlemark needs to look at it before the rest goes out.',
  'mail.pause.no_recipients': 'Nobody in the list could get it.',
  'mail.action.yes': 'Yes',
  'mail.action.edit': 'Edit',
  'mail.action.pause': 'Pause',
  'mail.action.resume': 'Resume',
  'mail.action.cancel': 'Cancel sending',
  'mail.action.copy': 'Copy to a new draft',
  'mail.confirm.cancel': 'Stop sending this email? Nobody else will get it. You cannot start it again.',
  'mail.stat.sent': 'Sent',
  'mail.stat.delivered': 'Delivered',
  'mail.stat.bounced': 'Did not arrive',
  'mail.stat.unsubscribed': 'Unsubscribed',
  'mail.stat.complained': 'Marked as spam',
  'mail.stat.clicksTitle': 'Clicks on each link',
  'mail.stat.clicksHelp': 'We count clicks on each link. We do not track who clicked.',
}
