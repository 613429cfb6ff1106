/*
 * Computes what a single write makes of a document, without storing anything. The precondition is
 * checked first, then the fields are replaced or merged by the mask, and then the transforms run
 * on the result. The stored document and the write are left unmodified: a map is copied before its
 * first change, and a set of the copies made so far is passed along so that none is copied twice.
 * The caller gets the new document, or undefined after a delete, and the result to report.
 */
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import {
  compareTimes,
  compareValues,
  encode,
  encodeDouble,
  type Fields,
  kindOf,
  numberOf,
  type Value,
  valuesEqual,
} from './values.ts'

export interface Precondition {
  exists?: boolean
  updateTime?: string
}

export interface FieldTransform {
  fieldPath: string
  setToServerValue?: 'REQUEST_TIME'
  increment?: Value
  maximum?: Value
  minimum?: Value
  appendMissingElements?: { values?: Value[] }
  removeAllFromArray?: { values?: Value[] }
}

export interface Write {
  path: string
  fields?: Fields
  /**
   * Only these paths of `fields` are written. A path that `fields` lacks is removed from the document. Without a mask,
   * `fields` replaces all fields of the document.
   */
  mask?: string[]
  transforms?: FieldTransform[]
  delete?: boolean
  precondition?: Precondition
}

export interface WriteResult {
  updateTime: string
  transformResults?: Value[]
}

interface AppliedWrite {
  document: StoredDocument | undefined
  result: WriteResult
}

/**
 * `time` is the time of the commit, and `serverTime` the value for `serverTimestamp()`. They can differ after the clock
 * was set back.
 */
export function applyWrite(
  write: Write,
  current: StoredDocument | undefined,
  time: string,
  serverTime: string,
): AppliedWrite {
  checkPrecondition(write, current)
  if (write.delete) return { document: undefined, result: { updateTime: time } }
  // A write with neither fields nor transforms only checks its precondition. The document keeps
  // its update time. Empty `fields` don't count as missing, so `{}` still creates or empties a
  // document.
  if (!write.fields && !write.transforms?.length) {
    return { document: current, result: { updateTime: current?.updateTime ?? time } }
  }
  const copies: Copies = new Set()
  const fields = nextFields(write, current, copies)
  // Transforms run in order on the same fields, so a later one sees what an earlier one did. Two
  // increments by 1 on a field of 5 report 6 and 7.
  const transformResults = (write.transforms ?? []).map((transform) =>
    applyTransform(fields, transform, serverTime, copies),
  )
  const document = { path: write.path, fields, createTime: current?.createTime ?? time, updateTime: time }
  return { document, result: { updateTime: time, ...(transformResults.length > 0 && { transformResults }) } }
}

function checkPrecondition({ path, precondition }: Write, current: StoredDocument | undefined): void {
  if (!precondition) return
  if (precondition.exists === true && !current)
    throw new StatusError('NOT_FOUND', `No document to update: ${path}`)
  if (precondition.exists === false && current) {
    throw new StatusError('ALREADY_EXISTS', `Document already exists: ${path}`)
  }
  const { updateTime } = precondition
  // A missing document also fails here, since it can't have the version that the client read.
  if (updateTime && (!current || compareTimes(updateTime, current.updateTime) !== 0)) {
    throw new StatusError(
      'FAILED_PRECONDITION',
      `The stored version of ${path} is not the one that was read.`,
    )
  }
}

/**
 * With a mask, or with transforms alone, the result starts from the current fields, and a path
 * outside the mask keeps its value.
 */
function nextFields(write: Write, current: StoredDocument | undefined, copies: Copies): Fields {
  if (write.fields && !write.mask) return copyOf(write.fields, copies)
  const fields = copyOf(current?.fields, copies)
  for (const fieldPath of write.mask ?? []) {
    const path = parseFieldPath(fieldPath)
    setField(fields, path, getField(write.fields ?? {}, path), copies)
  }
  return fields
}

/** Maps that the current write has copied and may modify. Others may belong to the stored document. */
type Copies = Set<Fields>

/**
 * The copy is shallow: nested maps are still shared with the source until `setField` copies them
 * too.
 */
function copyOf(fields: Fields | undefined, copies: Copies): Fields {
  const copy = { ...fields }
  copies.add(copy)
  return copy
}

/**
 * Group 1 holds a quoted name and group 2 a plain one. `parseFieldPath` relies on this order.
 */
const FIELD_NAME = /`((?:\\.|[^`\\])*)`|([^.`]+)/.source
const FIELD_PATH = new RegExp(`^(?:${FIELD_NAME})(?:\\.(?:${FIELD_NAME}))*$`)

/** Parses a path such as `a.b`. A name in backticks may contain dots, as in "a.`b.c`". */
export function parseFieldPath(text: string): string[] {
  if (typeof text !== 'string' || !FIELD_PATH.test(text)) {
    throw new StatusError('INVALID_ARGUMENT', `"${text}" is no path of a field.`)
  }
  // The whole text was tested first because `matchAll` would silently skip what doesn't fit. The
  // path "a.`b.c`" gives `a` and `b.c`, and a backslash in a quoted name is dropped in favour of
  // the character after it.
  return Array.from(
    text.matchAll(new RegExp(FIELD_NAME, 'g')),
    ([, quoted, plain]) => quoted?.replace(/\\(.)/g, '$1') ?? (plain as string),
  )
}

/**
 * Wrapping the fields in a map value lets the loop treat the top level like any other. A path that
 * leads through something other than a map gives undefined, and names inherited from
 * `Object.prototype` are not found.
 */
export function getField(fields: Fields, path: string[]): Value | undefined {
  let value: Value | undefined = { mapValue: { fields } }
  for (const name of path) {
    const inner: Fields | undefined = value?.mapValue?.fields
    value = inner && Object.hasOwn(inner, name) ? inner[name] : undefined
  }
  return value
}

/**
 * Sets the value, or removes the field if there is none, and copies each map on the way that isn't
 * yet a copy. Setting `a.b` copies the top map's entry `a` but leaves its other fields shared, and
 * setting `a.c` afterwards reuses that copy.
 */
function setField(fields: Fields, path: string[], value: Value | undefined, copies: Copies): void {
  let target = fields
  for (const name of path.slice(0, -1)) {
    const inner = Object.hasOwn(target, name) ? target[name]?.mapValue : undefined
    // Removing `a.b` where `a` is no map changes nothing. Setting it would replace `a` with a map.
    if (!inner && !value) return
    let next = inner?.fields
    if (!next || !copies.has(next)) {
      next = copyOf(next, copies)
      setOwnField(target, name, { mapValue: { fields: next } })
    }
    target = next
  }
  const last = path.at(-1) as string
  if (value) setOwnField(target, last, value)
  else delete target[last]
}

/** A plain assignment would not store a field called `__proto__`. */
function setOwnField(fields: Fields, name: string, value: Value): void {
  Object.defineProperty(fields, name, { value, enumerable: true, configurable: true, writable: true })
}

function applyTransform(
  fields: Fields,
  transform: FieldTransform,
  serverTime: string,
  copies: Copies,
): Value {
  const path = parseFieldPath(transform.fieldPath)
  const current = getField(fields, path)
  const next = computeTransform(transform, current, serverTime)
  setField(fields, path, next, copies)
  // As in the hosted database, the result of a list operation is null.
  return transform.appendMissingElements || transform.removeAllFromArray ? { nullValue: null } : next
}

function computeTransform(transform: FieldTransform, current: Value | undefined, serverTime: string): Value {
  if (transform.setToServerValue) return { timestampValue: serverTime }
  if (transform.increment) return add(current, transform.increment)
  if (transform.maximum) return pickExtreme(current, transform.maximum, 1)
  if (transform.minimum) return pickExtreme(current, transform.minimum, -1)
  // A field that is missing or isn't a list counts as an empty list, so it becomes a list in
  // either case below.
  const stored = current?.arrayValue?.values ?? []
  if (transform.appendMissingElements) {
    const values = [...stored]
    for (const value of transform.appendMissingElements.values ?? []) {
      // Compares with the growing list, so a value given twice is added once: appending 2 and 2 to
      // [1] gives [1, 2].
      if (!values.some((other) => valuesEqual(other, value))) values.push(value)
    }
    return { arrayValue: { values } }
  }
  const removed = transform.removeAllFromArray?.values ?? []
  return {
    arrayValue: { values: stored.filter((value) => !removed.some((other) => valuesEqual(other, value))) },
  }
}

/**
 * A current value that is no number is replaced by the amount. The sum stays an integer only if
 * both sides are integers; 1.5 + 0.5 is encoded as a double although it is whole.
 */
function add(current: Value | undefined, amount: Value): Value {
  if (!current || kindOf(current) !== 'number') return amount
  const sum = numberOf(current) + numberOf(amount)
  const isInteger = current.integerValue !== undefined && amount.integerValue !== undefined
  return isInteger ? encode(sum) : encodeDouble(sum)
}

/**
 * The sign turns one comparison into both operations. With 5 stored and 3 given, the maximum keeps
 * 5, while -1 reverses the order and the minimum takes 3. On a tie the stored value stays, with
 * its own number type.
 */
function pickExtreme(current: Value | undefined, other: Value, sign: 1 | -1): Value {
  if (!current || kindOf(current) !== 'number') return other
  return compareValues(current, other) * sign >= 0 ? current : other
}
