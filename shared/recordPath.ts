import type { CollectionName } from './records.ts'

/**
 * `parent` is the path of the workspace, or of the record that contains the collection. For `imports/skipped`, it is
 * the path of an import.
 */
export const collectionPath = (parent: string, name: CollectionName): string =>
  `${parent}/${name.slice(name.lastIndexOf('/') + 1)}`

/** Without an id, the path leads to no record. */
export const recordPath = (parent: string, name: CollectionName, id: string | null | undefined): string =>
  `${collectionPath(parent, name)}/${id ?? ''}`
