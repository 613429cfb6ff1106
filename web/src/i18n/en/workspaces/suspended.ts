/**
 * English texts for a suspended workspace. The banner lists what stops and what still works, while
 * the two blocked texts answer a refused action.
 */
export const suspended = {
  'suspended.banner':
    'This workspace is suspended. Nothing is published or sent from it: no posts, messages, auto-replies or emails, and the API is closed. You can still read everything, edit drafts, export and delete.',
  'suspended.learnMore': 'What this means',
  'suspended.blocked':
    'This workspace is suspended, so posts cannot be scheduled and auto-replies cannot be switched on.',
  'suspended.publishBlocked': 'This workspace is suspended, so nothing can be published right now.',
}
