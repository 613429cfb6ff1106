/**
 * Holds the English names of the three workspace roles: owner, editor and viewer.
 */
export const role = {
  'role.owner': 'Owner',
  'role.editor': 'Editor',
  'role.viewer': 'Viewer',
}
