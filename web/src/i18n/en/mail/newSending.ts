/** What is said around the sending of an e-mail, beside the texts that every language pack has. */
export const newSending = {
  'mail.send.estimate.one': '{n} person said yes to your emails.',
  'mail.send.estimateSegment.one':
    '{n} person said yes to your emails. They get it if they are in this group.',
  'mail.send.fixFirst.one': 'Fix the {n} problem in Checks first.',
  'mail.line.sent.one': 'Sent {date} to {n} person.',
  'newSending.summary': 'It goes out {when}, to {who}.',
  'newSending.begins': 'It begins to go out {when}, to {who}.',
  'newSending.now': 'right away',
  'newSending.at': 'on {date}',
  'newSending.afterReview': 'once Brindlemark has said yes',
  'newSending.afterReviewAt': 'once Brindlemark has said yes, and not before {date}',
  'newSending.waiting':
    '{n} more people wait: Brindlemark is still checking how they said yes. They get this email only if that is done before it goes out.',
  'newSending.waiting.one':
    '{n} more person waits: Brindlemark is still checking how they said yes. They get this email only if that is done before it goes out.',
  'newSending.spreads':
    'You can send {cap} emails a day, so it takes about {days} days until everyone has it.',
  'newSending.behind':
    'Another of your emails is with its first small group until about {date}. This one goes out after that.',
  'newSending.farMore':
    'This now reaches {people} people, and not {before}. Look at the numbers again before you send it.',
  'newSending.closed': 'Sending is switched off for this workspace.',
  'newSending.hold.admin': 'we need to look at your emails first. We write to you when that is done.',
  'newSending.hold.sample_failed':
    'a first small group had too many problems with your email. We are looking at it, and write to you.',
  'newSending.hold.repeat_pause':
    'two of your emails were stopped within 30 days. We are looking at them, and write to you.',
  'newSending.everyone': 'up to {n} people',
  'newSending.everyone.one': '{n} person',
  'newSending.group': 'everyone in “{name}” who said yes',
  'newSending.groupGone': 'This group has been deleted. Choose who gets the email.',
  'newSending.noSender':
    'People need to know who your emails come from. Fill in your sender, and you can send.',
  'newSending.noSenderYet':
    'People need to know who your emails come from. Ask the owner of this workspace to fill that in under Email settings. Then you can send.',
  'newSending.keepSending': 'Keep sending',
  'newSending.unsure.send':
    'The server did not answer, and nobody knows yet whether the email was sent. You see it here as soon as it is known.',
  'newSending.unsure.schedule':
    'The server did not answer, and nobody knows yet whether the email was scheduled. You see it here as soon as it is known.',
  'newSending.unsure.edit':
    'The server did not answer, and nobody knows yet whether the email is a draft again. You see it here as soon as it is known.',
  'newSending.unsure.pause':
    'The server did not answer, and nobody knows yet whether the sending was paused. You see it here as soon as it is known.',
  'newSending.unsure.resume':
    'The server did not answer, and nobody knows yet whether the sending goes on. You see it here as soon as it is known.',
  'newSending.unsure.cancel':
    'The server did not answer, and nobody knows yet whether the sending was stopped. You see it here as soon as it is known.',
  'newSending.over': 'The email had already gone out to everyone.',
  'newSending.notDone.send': 'The server did not answer. The email was not sent.',
  'newSending.notDone.schedule': 'The server did not answer. The email was not scheduled.',
  'newSending.notDone.edit': 'The server did not answer. The email is not a draft yet.',
  'newSending.notDone.pause': 'The server did not answer. The sending was not paused, and goes on.',
  'newSending.notDone.resume': 'The server did not answer. The sending is still paused.',
  'newSending.notDone.cancel': 'The server did not answer. The sending has not been stopped.',
}
