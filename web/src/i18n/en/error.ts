export const error = {
  'error.unreachable': 'We cannot reach the server. Check your internet connection and try again.',
}
