/*
 * Turns an answer into JSON as a list of buffers, with pauses in between so that other work gets
 * its turn. splitJson yields small parts, which serializeAnswer gathers into pieces, and encode
 * prepares the values that are written whole.
 */
import { createPause, RESPONSE_CHUNK_LENGTH } from '../createPause.ts'

/** `undefined` becomes null, as in the hosted backend. */
export async function serializeAnswer(answer: unknown): Promise<Buffer[]> {
  const pause = createPause()
  const pieces: Buffer[] = []
  let text = ''
  // Depth 3 opens the wrapper, the answer and each of its entries. In an answer like { posts: [a,
  // b] }, each post is then written in one go.
  for (const part of splitJson({ result: answer }, 3)) {
    text += part
    // Parts are joined as whole strings before they become bytes, so no character is split between
    // two buffers.
    if (text.length > RESPONSE_CHUNK_LENGTH) {
      pieces.push(Buffer.from(text))
      text = ''
    }
    const nextTurn = pause()
    if (nextTurn) await nextTurn
  }
  return [...pieces, Buffer.from(text)]
}

/** Yields the JSON in parts, so that a long answer doesn't block the server. */
function* splitJson(value: unknown, depth: number): Generator<string> {
  if (depth === 0 || typeof value !== 'object' || value === null) {
    yield JSON.stringify(encode(value))
    return
  }
  const isList = Array.isArray(value)
  let prefix = isList ? '[' : '{'
  for (const [name, entry] of Object.entries(value)) {
    yield isList ? prefix : `${prefix}${JSON.stringify(name)}:`
    yield* splitJson(entry, depth - 1)
    prefix = ','
  }
  // An empty list or object never reached the loop, so its opening bracket is still due: "[" and
  // "]" come out together. A date has no entries and becomes {} here too.
  yield (prefix === ',' ? '' : prefix) + (isList ? ']' : '}')
}

/** A date becomes `{}`, as in the hosted backend. */
function encode(value: unknown): unknown {
  // JSON.stringify would leave out a property that is undefined. As null it keeps its place.
  if (value === undefined || value === null) return null
  if (Array.isArray(value)) return value.map(encode)
  if (typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, encode(entry)]))
  // NaN, Infinity, a bigint and a function all fail this check and end in the error, instead of
  // turning into null or vanishing.
  if (typeof value === 'string' || typeof value === 'boolean' || Number.isFinite(value)) return value
  throw new Error(`An answer can't hold ${String(value)}.`)
}
