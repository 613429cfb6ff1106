/**
 * Words for the consent screen where an outside app asks to use one workspace. {app} is the name
 * shown for the app, while {host} in the warning is what the user is asked to trust when the app
 * is unknown. The revoke text spells out the way to "Your keys", so it has to follow any renaming
 * of that heading in the apps table.
 */
export const mcpConnect = {
  'mcpConnect.title': 'Connect {app} to Brindlemark',
  'mcpConnect.goesTo': 'You come back to',
  'mcpConnect.unverified':
    'Brindlemark does not know this app. Allow it only if you started the connection yourself and trust {host}.',
  'mcpConnect.text': '{app} wants to use one of your workspaces in Brindlemark.',
  'mcpConnect.workspace': 'Workspace',
  'mcpConnect.scope': 'What {app} may do',
  'mcpConnect.noOwned':
    'Only the owner of a workspace can connect apps. Ask the owner to connect it, or sign in with the account that owns the workspace.',
  'mcpConnect.revoke':
    'The app gets a key of its own. You see it under Settings, Apps, Your keys, and can remove it there at any time.',
  'mcpConnect.cancel': 'Cancel',
  'mcpConnect.allow': 'Allow',
  'mcpConnect.badRequest': 'This sign-in link is missing something. Start the connection again from the app.',
}
