/** More texts about sending an e-mail are in `messages/sending.ts`. */
export const mailSending = {
  'mail.send.estimate.one': '{n} person said yes to your emails.',
  'mail.send.estimateSegment.one':
    '{n} person said yes to your emails. They get it if they are in this group.',
  'mail.send.fixFirst.one': 'Fix the {n} problem in Checks first.',
  'mail.line.sent.one': 'Sent {date} to {n} person.',
  'mail.send.closed': 'Sending is switched off for this workspace.',
  'mail.send.hold.admin': 'we need to look at your emails first. We write to you when that is done.',
  'mail.send.hold.sample_failed':
    'a first small group had too many problems with your email. We are looking at it, and write to you.',
  'mail.send.hold.repeat_pause':
    'two of your emails were stopped within 30 days. We are looking at them, and write to you.',
  'mail.send.keepSending': 'Keep sending',
  'mail.confirm.edit': 'Edit this email? It becomes a draft, and is not sent until you schedule it again.',
}
