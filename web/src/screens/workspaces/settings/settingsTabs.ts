export const SETTINGS_TABS = ['general', 'members', 'look', 'brand', 'ai', 'apps'] as const

/** Where the tabs of earlier versions have gone, below `/w/{wsId}/`: people keep links for years. */
export const SETTINGS_TAB_REDIRECTS = new Map([
  ['inbox', 'chat/settings'],
  ['email', 'email/settings'],
  ['ruvo', 'manager/how'],
  ['memory', 'manager/memory'],
  ['integrations', 'settings/apps'],
  ['api', 'settings/apps'],
])

/** Tabs with a help page of their own. */
export const SETTINGS_TAB_HELP = new Map([
  ['ai', 'integrations'],
  ['apps', 'apps'],
])
