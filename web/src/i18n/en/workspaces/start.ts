/**
 * Holds the English texts of the checklist that leads to a first scheduled post. The steps for
 * channel, brand and post each have a title, a `Text` and a `Go` label for the button. The
 * subtitle takes its progress from `{n}` and `{total}`, but says "Three steps" in words, so adding
 * a step means editing it too.
 */
export const start = {
  'start.title': 'Get started',
  'start.subtitle': '{n} of {total} done. Three steps to your first scheduled post.',
  'start.done': 'Done',
  'start.dismiss': 'Hide this checklist',
  'start.channel': 'Connect Instagram and Facebook',
  'start.channelText':
    'Brindlemark publishes to the accounts you connect. In the Facebook dialog, opt in to all your Pages.',
  'start.channelGo': 'Connect',
  'start.brand': 'Set your brand voice',
  'start.brandText': 'Let Brindlemark read your website and recent posts, then every draft sounds like you.',
  'start.brandGo': 'Brand voice',
  'start.post': 'Write your first post',
  'start.postText':
    'Write it yourself or let Claude draft it from a short brief. Pick a time and it publishes itself.',
  'start.postGo': 'New post',
}
