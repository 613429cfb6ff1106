export const chatMenu = {
  'channels.profile.addItem': 'Add choice',
  'channels.profile.addStarter': 'Add question',
  'channels.profile.baseLink': 'Link to this chat',
  'channels.profile.createDefault': 'Create a default reply',
  'channels.profile.createFlow': 'Create an auto-reply',
  'channels.profile.defaultReply': 'Default reply',
  'channels.profile.defaultReplyHint':
    'Sent once per person and day, when no other auto-reply answers. You can limit it to certain hours, the night for example.',
  'channels.profile.flow': 'Answered by',
  'channels.profile.getStarted': 'Get Started button',
  'channels.profile.getStartedHint':
    'New people on Messenger press it first. Without it no auto-reply starts for them, nor do the links below.',
  'channels.profile.greeting': 'Greeting',
  'channels.profile.greetingHint': 'Stands above the Get Started button. At most 160 characters.',
  'channels.profile.growth': 'Links that open a chat',
  'channels.profile.growthHint':
    'Each link opens a chat with this account and starts an auto-reply. Put it in your bio, on a flyer or on a screen as a QR code.',
  'channels.profile.itemType': 'What it does',
  'channels.profile.max': 'Up to {n}.',
  'channels.profile.menu': 'Chat menu',
  'channels.profile.menuFlow': 'Start an auto-reply',
  'channels.profile.menuHint':
    'Always at hand in the chat. Each choice starts an auto-reply or opens a link.',
  'channels.profile.menuTitle': 'Choice',
  'channels.profile.menuUrl': 'Open a link',
  'channels.profile.metaGetStarted': 'Get Started is on.',
  'channels.profile.metaHas': 'In the chat now: {starters} under First questions, {items} in the menu.',
  'channels.profile.neverSynced': 'Not saved to Meta yet',
  'channels.profile.newRefFlow': 'New link',
  'channels.profile.noFlows': 'You have no auto-reply to start yet.',
  'channels.profile.noPermission':
    'Meta has not approved Brindlemark for this yet. It starts working here as soon as Meta does.',
  'channels.profile.noRefFlows': 'No links yet.',
  'channels.profile.pickFlow': 'Pick an auto-reply',
  'channels.profile.question': 'Question',
  'channels.profile.readFailed': 'Could not read what is showing now: {message}',
  'channels.profile.reconnectHint':
    'Once Meta has approved it, reconnect this account so that it gets the new permission.',
  'channels.profile.remove': 'Remove',
  'channels.profile.save': 'Save to Meta',
  'channels.profile.saved': 'Saved to Meta',
  'channels.profile.starters': 'First questions',
  'channels.profile.startersHint':
    'People who open a chat with you for the first time can tap one of these. Links on Instagram need at least one. Up to four.',
  'channels.profile.synced': 'Saved to Meta {time}',
  'channels.profile.title': 'Chat settings',
}
