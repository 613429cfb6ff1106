/** What is said around the sending of an e-mail, beside the texts that every language pack has. */
export const newSending = {
  'mail.send.estimate.one': '{n} person said yes to your emails.',
  'mail.send.estimateSegment.one':
    '{n} person said yes to your emails. They get it if they are in this group.',
  'mail.send.fixFirst.one': 'Fix the {n} problem in Checks first.',
  'mail.line.sent.one': 'Sent {date} to {n} person.',
  'newSending.summary': 'It goes out {when}, to {who}.',
  'newSending.now': 'right away',
  'newSending.at': 'on {date}',
  'newSending.afterReview': 'once Brindlemark has looked at it',
  'newSending.afterReviewAt': 'once Brindlemark has looked at it, and not before {date}',
  'newSending.closed': 'Sending is switched off for this workspace.',
  'newSending.everyone': 'up to {n} people',
  'newSending.everyone.one': '{n} person',
  'newSending.group': 'everyone in “{name}” who said yes',
  'newSending.groupGone': 'This group has been deleted. Choose who gets the email.',
  'newSending.noSender':
    'People need to know who your emails come from. Once that is filled in, you can send.',
  'newSending.unsure':
    'The connection was lost before the answer came. Once it is back, you see here how the email stands. You can also press again: nobody gets it twice.',
}
