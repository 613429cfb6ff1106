import type { oauth as oauthEn } from '../../en/channels/oauth.ts'

export const oauth: Record<keyof typeof oauthEn, string> = {
  'oauth.backToChannels': 'Go to channels',
  'oauth.closeHint': 'You can close this window and go back to Brindlemark.',
  'oauth.done': 'Account connected',
  'oauth.failed': 'Connection failed',
  'oauth.goingBack': 'Going back to Brindlemark...',
  'oauth.pickInApp': 'Almost done: choose the accounts in Brindlemark.',
}
