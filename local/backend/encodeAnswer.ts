/** As in the hosted backend, `undefined` becomes null, and a date `{}`. */
export function encodeAnswer(value: unknown): unknown {
  if (value === undefined || value === null) return null
  if (Array.isArray(value)) return value.map(encodeAnswer)
  if (typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, encodeAnswer(entry)]))
  if (typeof value === 'string' || typeof value === 'boolean' || Number.isFinite(value)) return value
  throw new Error(`An answer can't hold ${String(value)}.`)
}
