/**
 * Tells how much room the files take; `{size}` has to bring its own unit, such as "12 MB".
 */
export const storage = {
  'storage.used': 'Your files take {size}.',
}
