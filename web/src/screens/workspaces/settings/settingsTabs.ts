export const SETTINGS_TABS = ['general', 'members', 'look', 'brand', 'ai', 'apps'] as const

/** The new paths of tabs from earlier versions, relative to `/w/{wsId}/`, so that old links keep working. */
export const SETTINGS_TAB_REDIRECTS = new Map([
  ['inbox', 'chat/settings'],
  ['email', 'email/settings'],
  ['ruvo', 'manager/how'],
  ['memory', 'manager/memory'],
  ['integrations', 'settings/apps'],
  ['api', 'settings/apps'],
])

export const SETTINGS_TAB_HELP = new Map([
  ['ai', 'integrations'],
  ['apps', 'apps'],
])
