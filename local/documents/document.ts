import type { Fields } from './values.ts'

/** A document as stored. `path` is relative to the database: `workspaces/w1/posts/p1`. */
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
