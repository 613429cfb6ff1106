/**
 * Warnings and buttons for two deletions that cannot be undone: the user's own account and a whole
 * workspace. The account text names a precondition, that owned workspaces are deleted or handed
 * over first. For a workspace, {name} appears in both the typing prompt and the final question.
 * The curly quotes around it are punctuation, not part of the name to type.
 */
export const danger = {
  'danger.title': 'Danger zone',
  'danger.accountText':
    'Deleting your account removes your profile and all your memberships, and signs you out. Workspaces that you own must be deleted or handed over first.',
  'danger.accountButton': 'Delete my account',
  'danger.accountConfirm': 'Delete your account for good?',
  'danger.wsText':
    "Deleting the workspace removes everything in it for good: posts, media files, contacts, emails, pages, members and connected accounts. Type the workspace's name to confirm.",
  'danger.wsPlaceholder': 'Type “{name}”',
  'danger.wsButton': 'Delete workspace',
  'danger.wsConfirm': 'Delete “{name}” and everything in it? This cannot be undone.',
}
