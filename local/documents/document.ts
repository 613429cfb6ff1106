import type { Fields } from './values.ts'

/** `path` is relative to the database, such as `workspaces/w1/posts/p1`. The times are in UTC, with microseconds. */
export interface StoredDocument {
  path: string
  fields: Fields
  createTime: string
  updateTime: string
}

export interface DocumentChange {
  path: string
  before: StoredDocument | undefined
  after: StoredDocument | undefined
}
