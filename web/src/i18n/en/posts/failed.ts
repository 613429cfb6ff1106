/**
 * Holds the English texts for a post that failed to publish. The `Partial` forms are for a post
 * that is live on some channels: they warn that deleting it in Brindlemark leaves the published
 * part on the platform.
 */
export const failed = {
  'failed.deleteConfirm': 'Delete this post?',
  'failed.deleteConfirmPartial':
    'Delete this post from Brindlemark? What is already published stays on the platform, so remove it there too if you want it gone.',
  'failed.hint':
    'Retry when the problem is fixed, or move it back to a draft to change the text, media or time.',
  'failed.hintPartial': 'The channels marked Published are live. Retry the rest, or delete the post here.',
  'failed.published': 'Published',
  'failed.title': 'This post was not published',
  'failed.titlePartial': 'Part of this post was not published',
  'failed.toDraft': 'Back to draft',
}
