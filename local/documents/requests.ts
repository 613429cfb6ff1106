import type { IncomingMessage } from 'node:http'
import { parseJson, readBody } from '../http.ts'
import { StatusError } from '../status.ts'
import { isObject } from './wellFormed.ts'

/** The hosted database's limit for a request. */
const MAX_REQUEST_BYTES = 10 * 1024 * 1024

export const invalidRequestError = () =>
  new StatusError('INVALID_ARGUMENT', "The request can't be understood.")

const tooLargeError = () =>
  new StatusError('INVALID_ARGUMENT', `Request payload size exceeds the limit: ${MAX_REQUEST_BYTES} bytes.`)

/** `encodingFactor` is 3 for forms, which may encode one byte as three characters, such as `%20`. */
export async function readBodyText(request: IncomingMessage, encodingFactor = 1): Promise<string> {
  try {
    return (await readBody(request, encodingFactor * MAX_REQUEST_BYTES)).toString('utf8')
  } catch (error) {
    throw error instanceof StatusError ? tooLargeError() : error
  }
}

interface ClientMessages {
  form: URLSearchParams
  messages: object[]
  /** The number of the first message in this request. It shows which messages the client is sending again. */
  first: number | undefined
}

export async function readMessages(request: IncomingMessage): Promise<ClientMessages> {
  const form = new URLSearchParams(await readBodyText(request, 3))
  const texts = [...form].filter(([name]) => /^req\d+___data__$/.test(name)).map(([, text]) => text)
  if (texts.some((text) => Buffer.byteLength(text) > MAX_REQUEST_BYTES)) throw tooLargeError()
  const messages = texts.map(parseJson)
  const first = form.has('ofs') ? Number(form.get('ofs')) : undefined
  const isFirstValid = first === undefined || (Number.isSafeInteger(first) && first >= 0)
  if (!isFirstValid || !messages.every(isObject)) throw invalidRequestError()
  return { form, messages, first }
}
