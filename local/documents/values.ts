/*
 * Converts between JavaScript values and the tagged values of the wire protocol, and defines how
 * tagged values are ordered. encode and encodeFields call each other down through nested maps, and
 * decode and decodeFields do the reverse. compareValues first ranks two values by kind and then
 * hands them to a comparison for that kind, which for lists and maps comes back to compareValues.
 * The comparisons return a negative number, 0 or a positive number, of which just the sign
 * matters. Nothing here keeps state.
 */
import { StatusError } from '../status.ts'
import { isTime } from './wellFormed.ts'

/** Values in the JSON of the database's wire protocol. */

export interface Value {
  nullValue?: null
  booleanValue?: boolean
  integerValue?: string | number
  /**
   * The text form is for NaN and the infinities, see encodeDouble.
   */
  doubleValue?: number | string
  timestampValue?: string
  stringValue?: string
  bytesValue?: string
  referenceValue?: string
  geoPointValue?: { latitude?: number; longitude?: number }
  arrayValue?: { values?: Value[] }
  mapValue?: { fields?: Fields }
}

export type Fields = Record<string, Value>

/** The database sorts values of different types in this order. */
const TYPE_ORDER = [
  'nullValue',
  'booleanValue',
  'number',
  'timestampValue',
  'stringValue',
  'bytesValue',
  'referenceValue',
  'geoPointValue',
  'arrayValue',
  'mapValue',
] as const

/**
 * Integers and doubles share the kind 'number', so they sort by size: integerValue '2' comes
 * before doubleValue 2.5, which comes before integerValue '3'.
 */
type ValueKind = (typeof TYPE_ORDER)[number]

export function kindOf(value: Value): ValueKind {
  // The most common types first, for speed.
  if (value.stringValue !== undefined) return 'stringValue'
  if (value.mapValue) return 'mapValue'
  if ('integerValue' in value || 'doubleValue' in value) return 'number'
  // Tests for the key and not for its content, because null and false are contents too.
  for (const kind of TYPE_ORDER) if (kind in value) return kind
  return 'nullValue'
}

export function numberOf(value: Value): number {
  return Number(value.integerValue ?? value.doubleValue)
}

export function compareValues(a: Value, b: Value): number {
  // A shortcut for lists that are sorted by time.
  if (a.timestampValue !== undefined && b.timestampValue !== undefined) {
    return compareTimes(a.timestampValue, b.timestampValue)
  }
  const kind = kindOf(a)
  // A null against a text gives 0 - 4 = -4, so the null sorts first. Past the next line both
  // values have the same kind, which is why the switch looks at one of them.
  const byKind = TYPE_ORDER.indexOf(kind) - TYPE_ORDER.indexOf(kindOf(b))
  if (byKind !== 0) return byKind
  switch (kind) {
    case 'nullValue':
      return 0
    case 'booleanValue':
      return Number(a.booleanValue) - Number(b.booleanValue)
    case 'number':
      return compareNumbers(numberOf(a), numberOf(b))
    case 'timestampValue':
      return compareTimes(a.timestampValue ?? '', b.timestampValue ?? '')
    case 'stringValue':
      return compareText(a.stringValue ?? '', b.stringValue ?? '')
    case 'bytesValue':
      // Compares the decoded bytes, since base64 letters sort differently: '/w==' is byte 255 and
      // 'AA==' is byte 0, although '/' sorts before 'A'.
      return Buffer.compare(
        Buffer.from(a.bytesValue ?? '', 'base64'),
        Buffer.from(b.bytesValue ?? '', 'base64'),
      )
    case 'referenceValue':
      return comparePaths(a.referenceValue ?? '', b.referenceValue ?? '')
    case 'geoPointValue':
      // Latitude decides, and longitude counts when the latitudes are equal, because 0 is falsy. A
      // missing coordinate counts as 0.
      return (
        compareNumbers(a.geoPointValue?.latitude ?? 0, b.geoPointValue?.latitude ?? 0) ||
        compareNumbers(a.geoPointValue?.longitude ?? 0, b.geoPointValue?.longitude ?? 0)
      )
    case 'arrayValue':
      return compareLists(a.arrayValue?.values ?? [], b.arrayValue?.values ?? [])
    case 'mapValue':
      return compareMaps(a.mapValue?.fields ?? {}, b.mapValue?.fields ?? {})
  }
}

/**
 * Follows the sort order, so integer 1 equals double 1, and NaN equals NaN. The first two lines
 * are shortcuts for common types.
 */
export function valuesEqual(a: Value, b: Value): boolean {
  if (a.stringValue !== undefined && b.stringValue !== undefined) return a.stringValue === b.stringValue
  if (a.integerValue !== undefined && b.integerValue !== undefined) return numberOf(a) === numberOf(b)
  return compareValues(a, b) === 0
}

function compareNumbers(a: number, b: number): number {
  // NaN sorts before all other numbers and equals itself. With `<` and `>` alone it would seem
  // equal to every number, and sorting would become inconsistent.
  if (Number.isNaN(a)) return Number.isNaN(b) ? 0 : -1
  if (Number.isNaN(b)) return 1
  return a < b ? -1 : a > b ? 1 : 0
}

/** By Unicode code point, which is also the order of the UTF-8 bytes. */
export function compareText(a: string, b: string): number {
  if (a === b) return 0
  const length = Math.min(a.length, b.length)
  for (let i = 0; i < length; i++) {
    const left = a.charCodeAt(i)
    const right = b.charCodeAt(i)
    if (left === right) continue
    // Surrogates encode the code points above U+FFFF, which sort after all others.
    const isLeftSurrogate = left >= 0xd800 && left <= 0xdfff
    const isRightSurrogate = right >= 0xd800 && right <= 0xdfff
    // '😀' (U+1F600) starts with the unit 0xd83d, which is less than 0xff5e for '～', yet its code
    // point is greater, so the result is 1. Two surrogates can be compared directly, as they rise
    // with the code point.
    if (isLeftSurrogate !== isRightSurrogate) return isLeftSurrogate ? 1 : -1
    return left - right
  }
  return a.length - b.length
}

/** Compares segment by segment: "a/b" sorts before "a-b/c", although "-" sorts before "/". */
export function comparePaths(a: string, b: string): number {
  const left = a.split('/')
  const right = b.split('/')
  for (let i = 0; i < Math.min(left.length, right.length); i++) {
    const order = compareText(left[i] as string, right[i] as string)
    if (order !== 0) return order
  }
  // A path sorts before the paths below it: "a/b" against "a/b/c/d" gives 2 - 4 = -2.
  return left.length - right.length
}

/** Clients pad times to nanoseconds, so texts of different lengths can be the same time. */
export function compareTimes(a: string, b: string): number {
  // Times of the same precision sort like text.
  if (a.length === b.length) return a < b ? -1 : a > b ? 1 : 0
  // Without its Z, "12:00:05" has an empty fraction, which is padded to nine zeros and so equals
  // "12:00:05.000". Likewise .5 becomes 500000000 and sorts after .123456, which becomes
  // 123456000.
  const [leftSeconds = '', leftFraction = ''] = a.replace(/Z$/, '').split('.')
  const [rightSeconds = '', rightFraction = ''] = b.replace(/Z$/, '').split('.')
  return (
    compareText(leftSeconds, rightSeconds) ||
    compareText(leftFraction.padEnd(9, '0'), rightFraction.padEnd(9, '0'))
  )
}

function compareLists(a: Value[], b: Value[]): number {
  for (let i = 0; i < Math.min(a.length, b.length); i++) {
    const order = compareValues(a[i] as Value, b[i] as Value)
    if (order !== 0) return order
  }
  return a.length - b.length
}

function compareMaps(a: Fields, b: Fields): number {
  // The keys are sorted first, so the order in which fields were added has no effect. The default
  // sort would go by UTF-16 unit and disagree with compareText.
  const [left, right] = [a, b].map((fields) => Object.keys(fields).sort(compareText)) as [string[], string[]]
  for (let i = 0; i < Math.min(left.length, right.length); i++) {
    const leftKey = left[i] as string
    const rightKey = right[i] as string
    // The name decides before the value: { a: 9 } sorts before { b: 1 }. If all shared positions
    // are equal, the smaller map comes first.
    const order = compareText(leftKey, rightKey) || compareValues(a[leftKey] as Value, b[rightKey] as Value)
    if (order !== 0) return order
  }
  return left.length - right.length
}

/**
 * Dates and arrays must be recognised before the last line, which treats whatever is left as a map
 * of its own enumerable properties.
 */
export function encode(value: unknown): Value {
  if (value === null || value === undefined) return { nullValue: null }
  if (typeof value === 'boolean') return { booleanValue: value }
  // Half a surrogate pair can't be written as UTF-8, so it is replaced by U+FFFD.
  if (typeof value === 'string') return { stringValue: value.toWellFormed() }
  if (typeof value === 'number') {
    // 3 becomes integerValue '3'. 2.5 becomes a double, and so does 1e21, which is whole but too
    // large to be exact.
    return Number.isSafeInteger(value) ? { integerValue: String(value) } : encodeDouble(value)
  }
  if (value instanceof Date) return { timestampValue: encodeTime(value) }
  if (Array.isArray(value)) return { arrayValue: { values: value.map(encodeElement) } }
  return { mapValue: { fields: encodeFields(value as Record<string, unknown>) } }
}

function encodeElement(value: unknown): Value {
  // Only an array directly inside an array is refused. [{ a: [1] }] passes, because the map in
  // between goes through encode.
  if (Array.isArray(value)) throw new StatusError('INVALID_ARGUMENT', 'Nested arrays are not supported.')
  return encode(value)
}

/** Converted to UTC: a `TZDate` would write its offset, which the database's client library can't read. */
function encodeTime(date: Date): string {
  const time = new Date(date).toISOString()
  // toISOString writes the year 10000 as +010000 and the year 0 as 0000, and isTime accepts
  // neither.
  if (!isTime(time)) throw new StatusError('INVALID_ARGUMENT', 'Choose a time between the years 1 and 9999.')
  return time
}

/** JSON has no infinity and no NaN, so both are sent as text. */
export const encodeDouble = (value: number): Value => ({
  doubleValue: Number.isFinite(value) ? value : String(value),
})

export function encodeFields(data: Record<string, unknown>): Fields {
  // An undefined field is left out, whereas an undefined array element becomes null, so that the
  // later elements keep their positions.
  const given = Object.entries(data).filter(([, value]) => value !== undefined)
  return Object.fromEntries(given.map(([name, value]) => [name, encode(value)]))
}

export function decode(value: Value): unknown {
  // The most common type first, for speed.
  if (value.stringValue !== undefined) return value.stringValue
  switch (kindOf(value)) {
    case 'nullValue':
      return null
    case 'number':
      return numberOf(value)
    case 'timestampValue':
      return new Date(value.timestampValue ?? '')
    case 'arrayValue':
      return (value.arrayValue?.values ?? []).map(decode)
    case 'mapValue':
      return decodeFields(value.mapValue?.fields ?? {})
    default:
      // Booleans, bytes, references and geo points are returned as they are on the wire. Bytes
      // stay base64 text, so encoding them again would make a stringValue.
      return Object.values(value)[0]
  }
}

/** Called very often, so it must be fast. */
export function decodeFields(fields: Fields): Record<string, unknown> {
  const data: Record<string, unknown> = {}
  for (const name of Object.keys(fields)) {
    const value = decode(fields[name] as Value)
    // Assigning to `__proto__` would change the object's prototype.
    if (name !== '__proto__') data[name] = value
    else Object.defineProperty(data, name, { value, enumerable: true, configurable: true, writable: true })
  }
  return data
}
