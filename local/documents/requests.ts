import type { IncomingMessage, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream/promises'
import { createPause, RESPONSE_CHUNK_LENGTH } from '../createPause.ts'
import { parseJson, readBody } from '../http.ts'
import { StatusError } from '../status.ts'
import { isObject } from './wellFormed.ts'

export const invalidRequestError = () =>
  new StatusError('INVALID_ARGUMENT', "The request can't be understood.")

const tooLargeError = (maxBytes: number) =>
  new StatusError('INVALID_ARGUMENT', `Request payload size exceeds the limit: ${maxBytes} bytes.`)

/** `encodingFactor` is 3 for forms, which may encode one byte as three characters, such as `%20`. */
export async function readBodyText(
  request: IncomingMessage,
  maxBytes: number,
  encodingFactor = 1,
): Promise<string> {
  try {
    return (await readBody(request, encodingFactor * maxBytes)).toString('utf8')
  } catch (error) {
    throw error instanceof StatusError ? tooLargeError(maxBytes) : error
  }
}

/** Sends the JSON in pieces, since a long list may not fit into one string. */
export async function sendList(response: ServerResponse, list: Iterable<unknown>): Promise<void> {
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' })
  async function* pieces() {
    const pause = createPause()
    let piece = '['
    let isFirst = true
    for (const item of list) {
      piece += (isFirst ? '' : ',') + JSON.stringify(item)
      isFirst = false
      if (piece.length < RESPONSE_CHUNK_LENGTH) continue
      yield piece
      piece = ''
      await pause()
    }
    yield `${piece}]`
  }
  await pipeline(pieces, response)
}

/** More than enough: the client library sends at most a thousand messages at a time, each as one form field. */
const MAX_FIELDS = 2000

interface ClientMessages {
  form: URLSearchParams
  messages: object[]
  /** The number of the first message in this request. It shows which messages the client is sending again. */
  first: number | undefined
}

export async function readMessages(request: IncomingMessage, maxBytes: number): Promise<ClientMessages> {
  const body = await readBodyText(request, maxBytes, 3)
  if (body.split('&', MAX_FIELDS + 1).length > MAX_FIELDS) throw invalidRequestError()
  const form = new URLSearchParams(body)
  const texts = [...form].filter(([name]) => /^req\d+___data__$/.test(name)).map(([, text]) => text)
  if (texts.some((text) => Buffer.byteLength(text) > maxBytes)) throw tooLargeError(maxBytes)
  const messages = texts.map(parseJson)
  const first = form.has('ofs') ? Number(form.get('ofs')) : undefined
  const isFirstValid = first === undefined || (Number.isSafeInteger(first) && first >= 0)
  if (!isFirstValid || !messages.every(isObject)) throw invalidRequestError()
  return { form, messages, first }
}
