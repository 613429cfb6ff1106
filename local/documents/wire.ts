/*
 * Translates between the wire protocol's documents and writes and the forms used inside the
 * program, where a document is known by its path without the database's prefix. parseWrites passes
 * each write to parseWrite, which checks the parts it uses and builds a Write from them. The first
 * part that fails a check throws, so a caller gets all writes of a request or none.
 */
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import type { Fields } from './values.ts'
import { isArray, isFields, isNumber, isObject, isTime, MAX_DEPTH } from './wellFormed.ts'
import { type FieldTransform, type Precondition, parseFieldPath, type Write } from './writes.ts'

/** The part of a document's full name before its path: `projects/p/databases/(default)/documents/`. */
export function rootOf(database: string): string {
  return `${database}/documents/`
}

export function pathOf(name: string): string {
  // "projects/p/databases/d/documents/cafes/1" gives "cafes/1", and the name of the root itself
  // gives an empty path. The s flag lets ids contain line breaks.
  const path = /^projects\/[^/]+\/databases\/[^/]+\/documents(?:\/(.*))?$/s.exec(name)
  if (!path) throw new StatusError('INVALID_ARGUMENT', `"${name}" is no name of a document.`)
  return path[1] ?? ''
}

/**
 * Matches an empty id, as in "a//b", one or two dots, and ids with two underscores at both ends.
 */
const RESERVED_ID = /^(?:\.{0,2}|__.*__)$/s
/**
 * Counted in UTF-8 bytes, so "å" takes two.
 */
const MAX_ID_BYTES = 1500

export function documentPathOf(name: string): string {
  const path = pathOf(name)
  const ids = path.split('/')
  // A document's path is made of pairs of collection and id, so "cafes/1" passes and "cafes"
  // doesn't. The root's empty path splits into one empty part and is refused as well.
  if (
    ids.length % 2 !== 0 ||
    ids.some((id) => RESERVED_ID.test(id) || Buffer.byteLength(id) > MAX_ID_BYTES)
  ) {
    throw new StatusError('INVALID_ARGUMENT', `"${name}" is no name of a document.`)
  }
  return path
}

interface WireDocument {
  name: string
  fields: Fields
  createTime: string
  updateTime: string
}

/**
 * The root must end with a slash, as the one from rootOf does, because the path is simply
 * appended.
 */
export function toWire(document: StoredDocument, root: string): WireDocument {
  const { path, fields, createTime, updateTime } = document
  return { name: root + path, fields, createTime, updateTime }
}

/**
 * What a client claims to send. The types are cast and not proven, so check a field before relying
 * on it.
 */
interface WireWrite {
  update?: { name: string; fields?: Fields }
  updateMask?: { fieldPaths?: string[] }
  updateTransforms?: FieldTransform[]
  transform?: { document: string; fieldTransforms?: FieldTransform[] }
  delete?: string
  verify?: string
  currentDocument?: Precondition
}

const MAX_WRITES = 500

/**
 * A request without writes gives an empty list. Exactly 500 writes are still accepted.
 */
export function parseWrites(writes: unknown = []): Write[] {
  requireValid(Array.isArray(writes), 'writes')
  if ((writes as unknown[]).length > MAX_WRITES) {
    throw new StatusError('INVALID_ARGUMENT', `maximum ${MAX_WRITES} writes allowed per request`)
  }
  return (writes as unknown[]).map((write) => {
    requireValid(isObject(write), 'write')
    return parseWrite(write as WireWrite)
  })
}

function parseWrite(write: WireWrite): Write {
  const { update, updateMask, updateTransforms, transform, currentDocument } = write
  // Stays undefined without a precondition, and spreading undefined adds no key to the write.
  const precondition = currentDocument && { precondition: validatePrecondition(currentDocument) }
  if (update) {
    // Missing fields count as an empty map. An empty mask is kept as an empty list, which differs
    // from having no mask.
    const { name, fields = {} } = update
    requireValid(isFields(fields), 'fields')
    return {
      path: documentPathOf(name),
      fields,
      ...(updateMask && { mask: validateMask(updateMask.fieldPaths) }),
      ...(updateTransforms && { transforms: validateTransforms(updateTransforms) }),
      ...precondition,
    }
  }
  if (transform) {
    const transforms = validateTransforms(transform.fieldTransforms)
    return { path: documentPathOf(transform.document), transforms, ...precondition }
  }
  if (write.delete) return { path: documentPathOf(write.delete), delete: true, ...precondition }
  // A verification changes nothing, so its write has just a path and perhaps a precondition.
  if (write.verify) return { path: documentPathOf(write.verify), ...precondition }
  throw new StatusError('INVALID_ARGUMENT', 'A write updates, transforms, deletes or verifies a document.')
}

function requireValid(isWellFormed: boolean, part: string): void {
  if (!isWellFormed) throw new StatusError('INVALID_ARGUMENT', `The ${part} of a write can't be understood.`)
}

function validatePrecondition(precondition: Precondition): Precondition {
  const { exists, updateTime } = precondition
  requireValid(exists === undefined || typeof exists === 'boolean', 'precondition')
  requireValid(updateTime === undefined || isTime(updateTime), 'precondition')
  return precondition
}

function validateMask(paths: string[] = []): string[] {
  requireValid(Array.isArray(paths), 'mask')
  paths.forEach(checkPath)
  return paths
}

function checkPath(fieldPath: string): void {
  // A path of 20 segments passes and one of 21 doesn't, the same limit as for nested values.
  requireValid(parseFieldPath(fieldPath).length <= MAX_DEPTH, 'field path')
}

/**
 * A Map and not an object, so that a name like 'constructor' finds nothing.
 */
const TRANSFORMS = new Map<string, (operand: unknown) => boolean>([
  ['setToServerValue', (operand) => operand === 'REQUEST_TIME'],
  ['increment', isNumber],
  ['maximum', isNumber],
  ['minimum', isNumber],
  ['appendMissingElements', (operand) => isArray(operand)],
  ['removeAllFromArray', (operand) => isArray(operand)],
])

function validateTransforms(transforms: FieldTransform[] = []): FieldTransform[] {
  requireValid(Array.isArray(transforms), 'transforms')
  for (const transform of transforms) {
    requireValid(isObject(transform), 'transform')
    const { fieldPath, ...operations } = transform
    checkPath(fieldPath)
    // Apart from its field path, a transform must have exactly one operation. With none, the
    // default name isn't in TRANSFORMS, so the check below fails instead of the destructuring.
    const [[name, operand] = [''], ...others] = Object.entries(operations)
    requireValid(others.length === 0 && TRANSFORMS.get(name)?.(operand) === true, 'transform')
  }
  return transforms
}
