/**
 * Words for a card that shows a person their referral link and lets them copy or share it, with
 * texts for loading and for failure. The share text is in the first person because it goes out as
 * the sender's own words, while the rest speaks to the sender.
 */
export const referral = {
  'referral.title': 'Know somebody who should try it?',
  'referral.intro': 'Send your link to somebody who posts for a business.',
  'referral.loading': 'Getting your link...',
  'referral.error': 'Your link did not load. Reload the page to try again.',
  'referral.linkLabel': 'Your referral link',
  'referral.copy': 'Copy link',
  'referral.copied': 'Copied',
  'referral.share': 'Share',
  'referral.shareTitle': 'Brindlemark',
  'referral.shareText': 'I plan and publish all our posts with Brindlemark. Have a look!',
  'referral.count.signups': 'Signed up',
}
