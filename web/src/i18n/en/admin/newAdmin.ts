/** Words of this screen that no other language has yet. */
export const newAdmin = {
  'newAdmin.toCome': 'This part of the desk is still to come.',
}
