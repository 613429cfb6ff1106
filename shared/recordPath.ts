import type { CollectionName } from './records.ts'

/** The path of a collection of `shared/records.ts`. `parent` is what it lies in: the workspace, or a record of it. */
export const collectionIn = (parent: string, name: CollectionName): string =>
  `${parent}/${name.slice(name.lastIndexOf('/') + 1)}`

/** The path of one record. Where another one names none, there is nothing at the path. */
export const pathIn = (parent: string, name: CollectionName, id: string | null | undefined): string =>
  `${collectionIn(parent, name)}/${id ?? ''}`
