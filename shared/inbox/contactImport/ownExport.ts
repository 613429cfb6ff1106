import type { NamedTarget } from './importTargets.ts'

/**
 * The fixed columns of Brindlemark's own contact export, and where an import puts their values. `status` is ignored
 * because it only says whether the conversation is open or closed, and `createdAt` because it is no sign-up date.
 */
export const OWN_COLUMNS = {
  name: 'name',
  platform: 'ignore',
  channel: 'ignore',
  email: 'email',
  tags: 'tags',
  status: 'ignore',
  assignedTo: 'ignore',
  lastMessageAt: 'ignore',
  createdAt: 'ignore',
  optOut: 'blocklist',
  source: 'ignore',
  engagement: 'ignore',
} as const satisfies Record<string, NamedTarget>

export const isOwnColumn = (header: string): header is keyof typeof OWN_COLUMNS =>
  Object.hasOwn(OWN_COLUMNS, header)

/**
 * The name of a contact field's column in the export. A field with the key `source` gets the column `field_source`,
 * because `source` is a fixed column.
 */
export const exportColumnOfField = (key: string): string => (isOwnColumn(key) ? `field_${key}` : key)
