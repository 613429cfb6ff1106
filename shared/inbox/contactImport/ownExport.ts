import type { NamedTarget } from './importTargets.ts'

/**
 * The fixed columns of the file that the contacts screen exports, and what an import makes of each. Its status is that
 * of the conversation, and a contact that was created has not signed up by that.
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

/** A contact field may be called like one of the fixed columns, which keeps its name. */
export const fieldColumn = (key: string): string => (isOwnColumn(key) ? `field_${key}` : key)
