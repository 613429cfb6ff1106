/**
 * Explains why a post waits in a suspended workspace: left unchanged it goes out later by itself,
 * once changed it must be scheduled again.
 */
export const newPosts = {
  'newPosts.held':
    'This workspace is suspended, so the post waits as a draft. If nobody changes it, it goes out at its time once the workspace is open again. If you change it, schedule it again then.',
  'newPosts.heldChanged':
    'This workspace is suspended, and the post has been changed since. It stays a draft: schedule it again once the workspace is open.',
}
