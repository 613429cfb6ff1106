import type { CollectionName } from './records.ts'

/**
 * The path of a collection of `shared/records.ts`. `parent` is the path of the workspace or record that contains it.
 */
export const collectionPath = (parent: string, name: CollectionName): string =>
  `${parent}/${name.slice(name.lastIndexOf('/') + 1)}`

/** The path of a record. Without an id, no record exists at the path. */
export const recordPath = (parent: string, name: CollectionName, id: string | null | undefined): string =>
  `${collectionPath(parent, name)}/${id ?? ''}`
