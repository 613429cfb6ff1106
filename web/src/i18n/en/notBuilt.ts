/**
 * Holds the one line of text for a screen that has no content yet.
 */
export const notBuilt = {
  'notBuilt.text': 'This screen is not built yet.',
}
