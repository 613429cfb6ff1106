export const newPosts = {
  'newPosts.held':
    'This workspace is suspended, so the post waits as a draft. It goes out at its time if the workspace is open again by then. To keep it as a draft, take its time away and save.',
}
