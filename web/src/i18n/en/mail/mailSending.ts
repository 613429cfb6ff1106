/** More texts about sending an e-mail are in `messages/sending.ts`. */
export const mailSending = {
  'mail.send.estimate.one': '{n} person said yes to your emails.',
  'mail.send.estimateSegment.one':
    '{n} person said yes to your emails. They get it if they are in this group.',
  'mail.send.fixFirst.one': 'Fix the {n} problem in Checks first.',
  'mail.line.sent.one': 'Sent {date} to {n} person.',
  'mail.send.summary': 'It goes out {when}, to {who}.',
  'mail.send.begins': 'It begins to go out {when}, to {who}.',
  'mail.send.rightAway': 'right away',
  'mail.send.at': 'on {date}',
  'mail.send.afterReview': 'once Brindlemark has said yes',
  'mail.send.afterReviewAt': 'once Brindlemark has said yes, and not before {date}',
  'mail.send.waiting':
    '{n} more people wait: Brindlemark is still checking how they said yes. They get this email only if that is done before it goes out.',
  'mail.send.waiting.one':
    '{n} more person waits: Brindlemark is still checking how they said yes. They get this email only if that is done before it goes out.',
  'mail.send.spreadsDays':
    'You can send {cap} emails a day, so it takes about {days} days until everyone has it.',
  'mail.send.behind':
    'Another of your emails is with its first small group until about {date}. This one goes out after that.',
  'mail.send.farMore':
    'This now reaches {people} people, and not {before}. Look at the numbers again before you send it.',
  'mail.send.closed': 'Sending is switched off for this workspace.',
  'mail.send.hold.admin': 'we need to look at your emails first. We write to you when that is done.',
  'mail.send.hold.sample_failed':
    'a first small group had too many problems with your email. We are looking at it, and write to you.',
  'mail.send.hold.repeat_pause':
    'two of your emails were stopped within 30 days. We are looking at them, and write to you.',
  'mail.send.upTo': 'up to {n} people',
  'mail.send.upTo.one': '{n} person',
  'mail.send.group': 'everyone in “{name}” who said yes',
  'mail.send.groupGone': 'This group has been deleted. Choose who gets the email.',
  'mail.send.noSender':
    'People need to know who your emails come from. Fill in your sender, and you can send.',
  'mail.send.noSenderYet':
    'People need to know who your emails come from. Ask the owner of this workspace to fill that in under Email settings. Then you can send.',
  'mail.send.keepSending': 'Keep sending',
}
