/**
 * Words for making, listing and revoking API keys. The three scopes widen in order: reading, then
 * drafts, then scheduling and publishing, and each has a label plus a longer explanation under the
 * same key with ".text" added. The draft scope promises that nothing goes out, because such a
 * draft cannot be given a time, so that text must match what the scope really allows. A new key is
 * shown only once, which is why its panel offers a ready line to copy and a button that has the
 * user state it was copied.
 */
export const apikeys = {
  'apikeys.title': 'API keys',
  'apikeys.intro':
    'A key gives an agent (Meta Muse, or Claude through the MCP server) or an integration access to this workspace. Choose how much it may do, and treat it like a password.',
  'apikeys.ownerOnly': 'Only the owner of the workspace can manage API keys.',
  'apikeys.name': 'Name',
  'apikeys.namePlaceholder': 'Claude Code on my Mac',
  'apikeys.create': 'Create key',
  'apikeys.defaultName': 'API key',
  'apikeys.scope': 'What the key may do',
  'apikeys.scope.read': 'Read only',
  'apikeys.scope.read.text': 'Calendar, channels, brand profile, media and publishing log. Nothing changes.',
  'apikeys.scope.draft': 'Drafts only',
  'apikeys.scope.draft.text':
    'Also create and change drafts and cancel scheduled posts. A draft made this way can never be given a time, so nothing goes out.',
  'apikeys.scope.publish': 'Schedule and publish',
  'apikeys.scope.publish.text': 'Everything, including giving a post a time and publishing at once.',
  'apikeys.freshTitle': 'The key "{name}" is made',
  'apikeys.freshText':
    'It is shown only once. If you use Claude Code, copy the line below. The key is already in it, and you need to keep nothing else.',
  'apikeys.claudeCode': 'Add to Claude Code',
  'apikeys.claudeCodeHint':
    'Paste it into a terminal. It works as it is: the key is in it, and Brindlemark runs the server, so nothing gets installed. "-s user" makes Brindlemark available in every folder. For Cursor, Claude Desktop and other apps, see the help page about MCP.',
  'apikeys.onlyKey': 'Do you only need the key? (Muse, Zapier, your own code)',
  'apikeys.done': 'Done, I have copied it',
  'apikeys.none': 'No keys yet.',
  'apikeys.revoked': 'Revoked',
  'apikeys.revoke': 'Revoke',
  'apikeys.revokeConfirm': 'Revoke "{name}"? Everything that uses it stops working at once.',
  'apikeys.lastUsed': 'Last used {when}',
  'apikeys.neverUsed': 'Never used',
  'apikeys.copied': 'Copied',
}
