/** Checks the values that clients send. An invalid value in a document could crash whatever reads it. */

/** How deeply values, filters and field paths may be nested. */
export const MAX_DEPTH = 20
const INTEGER = /^-?\d{1,19}$/
const DOUBLE = /^(NaN|-?Infinity|-?\d+(\.\d+)?(e[+-]?\d+)?)$/i
/** The database supports the years 1 to 9999. */
const TIME = /^(?!0000)\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d{1,9})?Z$/
const BASE64 = /^[\w+/-]*={0,2}$/
const DOCUMENT = /^projects\/[^/]+\/databases\/[^/]+\/documents(\/[^/]+\/[^/]+)+$/

export const isObject = (content: unknown): content is Record<string, unknown> =>
  typeof content === 'object' && content !== null && !Array.isArray(content)

const isText = (content: unknown, pattern = /^/): content is string =>
  typeof content === 'string' && pattern.test(content)

const KINDS = new Map<string, (content: unknown, depth: number) => boolean>([
  ['nullValue', (content) => content === null || content === 'NULL_VALUE'],
  ['booleanValue', (content) => typeof content === 'boolean'],
  ['integerValue', isInteger],
  ['doubleValue', (content) => Number.isFinite(content) || isText(content, DOUBLE)],
  ['timestampValue', isTime],
  ['stringValue', (content) => isText(content)],
  ['bytesValue', (content) => isText(content, BASE64)],
  ['referenceValue', (content) => isText(content, DOCUMENT)],
  ['geoPointValue', isGeoPoint],
  ['arrayValue', isArray],
  ['mapValue', isMap],
])

export function isValue(value: unknown, depth = 0): value is Record<string, unknown> {
  if (!isObject(value) || depth > MAX_DEPTH) return false
  const [[kind, content] = [''], ...others] = Object.entries(value)
  return others.length === 0 && KINDS.get(kind)?.(content, depth) === true
}

export const isFields = (fields: unknown, depth = 0): boolean =>
  isObject(fields) && Object.values(fields).every((value) => isValue(value, depth))

export function isArray(content: unknown, depth = 0): boolean {
  if (!isObject(content)) return false
  const { values = [] } = content
  return (
    Array.isArray(values) && values.every((value) => isValue(value, depth + 1) && !('arrayValue' in value))
  )
}

/** Client libraries may read a map with this field as a special type, and crash if it isn't one. */
const TYPE_FIELD = '__type__'

function isMap(content: unknown, depth: number): boolean {
  if (!isObject(content)) return false
  const { fields = {} } = content
  return isFields(fields, depth + 1) && !Object.hasOwn(fields as object, TYPE_FIELD)
}

export const isNumber = (value: unknown): boolean =>
  isValue(value) && isObject(value) && ('integerValue' in value || 'doubleValue' in value)

function isInteger(content: unknown): boolean {
  if (typeof content === 'number') return Number.isSafeInteger(content)
  return isText(content, INTEGER) && BigInt.asIntN(64, BigInt(content)) === BigInt(content)
}

/** Refuses dates like 30 February, which `Date` would turn into a day in March. */
export function isTime(content: unknown): boolean {
  if (!isText(content, TIME)) return false
  const seconds = content.slice(0, 19)
  const date = new Date(`${seconds}Z`)
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(seconds)
}

function isGeoPoint(content: unknown): boolean {
  if (!isObject(content)) return false
  const { latitude = 0, longitude = 0 } = content
  const isWithin = (degrees: unknown, max: number) => typeof degrees === 'number' && Math.abs(degrees) <= max
  return isWithin(latitude, 90) && isWithin(longitude, 180)
}
