import { StatusError } from '../status.ts'
import type { StoredDocument } from './store.ts'
import type { Fields } from './values.ts'
import type { FieldTransform, Precondition, Write } from './writes.ts'

/** What stands before a document's path in its full name: `projects/p/databases/(default)/documents/`. */
export function rootOf(database: string): string {
  return `${database}/documents/`
}

export function pathOf(name: string): string {
  const path = name.match(/^projects\/[^/]+\/databases\/[^/]+\/documents(?:\/(.*))?$/)
  if (!path) throw new StatusError('INVALID_ARGUMENT', `"${name}" is no name of a document.`)
  return path[1] ?? ''
}

export function documentPathOf(name: string): string {
  const path = pathOf(name)
  if (path.split('/').length % 2 !== 0 || path.split('/').includes('')) {
    throw new StatusError('INVALID_ARGUMENT', `"${name}" is no name of a document.`)
  }
  return path
}

export interface WireDocument {
  name: string
  fields: Fields
  createTime: string
  updateTime: string
}

export function toWire(document: StoredDocument, root: string): WireDocument {
  const { path, fields, createTime, updateTime } = document
  return { name: root + path, fields, createTime, updateTime }
}

/** A write as clients send it. */
export interface WireWrite {
  update?: { name: string; fields?: Fields }
  updateMask?: { fieldPaths?: string[] }
  updateTransforms?: FieldTransform[]
  transform?: { document: string; fieldTransforms?: FieldTransform[] }
  delete?: string
  verify?: string
  currentDocument?: Precondition
}

export function fromWire(write: WireWrite): Write {
  const precondition = write.currentDocument && { precondition: write.currentDocument }
  if (write.update) {
    return {
      path: documentPathOf(write.update.name),
      fields: write.update.fields ?? {},
      ...(write.updateMask && { mask: write.updateMask.fieldPaths ?? [] }),
      ...(write.updateTransforms && { transforms: write.updateTransforms }),
      ...precondition,
    }
  }
  if (write.transform) {
    const { document, fieldTransforms = [] } = write.transform
    return { path: documentPathOf(document), transforms: fieldTransforms, ...precondition }
  }
  if (write.delete) return { path: documentPathOf(write.delete), delete: true, ...precondition }
  if (write.verify) return { path: documentPathOf(write.verify), ...precondition }
  throw new StatusError('INVALID_ARGUMENT', 'A write updates, transforms, deletes or verifies a document.')
}
