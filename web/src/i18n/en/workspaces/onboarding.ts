/**
 * Holds the English texts for creating a first or further workspace, and for joining one by
 * invitation. The industry hint says that saved replies are added outright, while the brand voice
 * and auto-reply are only suggested; its "five" is written out and has to match what is added.
 */
export const onboarding = {
  'onboarding.welcome': 'Welcome to Brindlemark',
  'onboarding.newWorkspace': 'New workspace',
  'onboarding.subtitle': 'One workspace per brand. You can have several.',
  'onboarding.brandName': 'Brand name',
  'onboarding.brandPlaceholder': 'e.g. Salong Saga',
  'onboarding.industry': 'What kind of business is it?',
  'onboarding.industryHint':
    'We add five saved replies that fit, and suggest a brand voice and a first auto-reply for you to change and save.',
  'onboarding.timezone': 'Time zone',
  'onboarding.create': 'Create workspace',
  'onboarding.cancel': 'Cancel',
  'onboarding.joining': 'Joining workspace…',
  'onboarding.invited': 'Has somebody invited you to theirs? Then open the link in the invitation instead.',
  'onboarding.err.create': 'Could not create the workspace.',
  'onboarding.err.invite': 'The invitation could not be used.',
}
