export const error = {
  'error.show': 'Go there',
  'error.unreachable': 'We cannot reach the server. Check your internet connection and try again.',
  'error.leftBehind':
    'You left this post before you saved these changes. Press Schedule to keep them, or they do not go out.',
  'error.queued':
    'You seem to be offline. This is kept on your device, and takes effect as soon as you are connected again.',
}
