import type { NamedTarget } from './importTargets.ts'

/**
 * The fixed columns of our own contact export, with their import targets. `status` is ignored because it is that of the
 * conversation, and `createdAt` because it is no sign-up date.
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

/** The export's column for a contact field: "city" for "city", but "field_source" for "source", a fixed column. */
export const fieldColumn = (key: string): string => (isOwnColumn(key) ? `field_${key}` : key)
