import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Caller } from '../caller.ts'
import { type Handler, parseJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import { ListenStream } from './ListenStream.ts'
import { invalidRequestError, readBodyText, readMessages } from './requests.ts'
import { REST_CALLS } from './restCalls.ts'
import type { DocumentStore } from './store.ts'
import { formatChunk, type Send, WebChannelSession } from './WebChannelSession.ts'
import { WriteStream } from './WriteStream.ts'
import { isObject } from './wellFormed.ts'

const STREAMS = { Listen: ListenStream, Write: WriteStream }

const SIGN_IN_CHECK_INTERVAL_MS = 5000

export const CHANNEL_PATH = /^\/google\.firestore\.v1\.Firestore\/(Listen|Write)\/channel$/
export const REST_PATH = /^\/v1\/(projects\/[^/]+\/databases\/[^/]+)\/documents(.*):(\w+)$/

export interface DocumentsGateway {
  channel: Handler
  rest: Handler
  documentsSent(): number
  close(): void
}

interface Connection {
  session: WebChannelSession
  authorization: string | undefined
}

/** Serves the local database with the protocol of the Firestore client library. */
export function documentsGateway(
  store: DocumentStore,
  callerOf: (authorization: string | undefined) => Caller | undefined,
): DocumentsGateway {
  const connections = new Map<string, Connection>()
  let sentDocuments = 0

  // The protocol's parameters: `SID` is the session's id, and `AID` the id of the last message that the client has
  // received. With `CI=1`, the client can read a response only after its end.
  async function channel(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const query = url.searchParams
    const id = query.get('SID')
    if (!id) {
      await open(request, response, url)
      return
    }
    const connection = connections.get(id)
    if (query.get('TYPE') === 'terminate') {
      connection?.session.end()
      response.end()
    } else if (!connection) {
      response.writeHead(400).end('Unknown SID')
    } else if (request.method === 'GET') {
      connection.session.attach(response, Number(query.get('AID')), query.get('CI') === '1')
    } else {
      const { session } = connection
      session.acknowledge(Number(query.get('AID')))
      await receive(connection, request)
      response.end(formatChunk(session.state()))
    }
  }

  async function open(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const { form, messages, first } = await readMessages(request)
    // The client library puts its headers into the form or the URL, so that browsers need no preflight request.
    const headers = form.get('headers') ?? url.searchParams.get('$httpHeaders') ?? ''
    const authorization = /^Authorization:(.*)$/im.exec(headers)?.[1]?.trim() ?? request.headers.authorization
    const Stream = STREAMS[CHANNEL_PATH.exec(url.pathname)?.[1] as keyof typeof STREAMS]
    const openStream = (send: Send) =>
      new Stream(store, callerOf(authorization), (message) => {
        if (isObject(message) && message.documentChange) sentDocuments++
        send(message)
      })
    const session = new WebChannelSession(openStream, () => connections.delete(session.id))
    const connection = { session, authorization }
    connections.set(session.id, connection)
    response.setHeader('X-HTTP-Session-Id', session.id)
    // The handshake: the session's id, an empty string for "no other host", two version numbers, and the longest pause
    // between messages in milliseconds.
    response.end(formatChunk([[0, ['c', session.id, '', 8, 12, 30000]]]))
    checkSignIn(connection)
    session.receive(messages, first)
  }

  /** An invalid message ends the stream. Otherwise the client would send it again for ever. */
  async function receive(connection: Connection, request: IncomingMessage): Promise<void> {
    const { session } = connection
    try {
      const { messages, first } = await readMessages(request)
      checkSignIn(connection)
      session.receive(messages, first)
    } catch (error) {
      if (!(error instanceof StatusError)) throw error
      session.fail(error)
    }
  }

  function checkSignIn({ session, authorization }: Connection): void {
    if (authorization && !callerOf(authorization)) session.fail(signedOutError())
  }

  const signInCheck = setInterval(() => {
    for (const connection of connections.values()) checkSignIn(connection)
  }, SIGN_IN_CHECK_INTERVAL_MS)

  async function rest(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const [, database = '', parent = '', verb = ''] = REST_PATH.exec(decodeURIComponent(url.pathname)) ?? []
    const answer = REST_CALLS.get(verb)
    if (!answer) throw new StatusError('UNIMPLEMENTED', `The local database has no ${verb}.`)
    const body = parseJson((await readBodyText(request)) || '{}')
    if (!isObject(body)) throw invalidRequestError()
    const { authorization } = request.headers
    const caller = callerOf(authorization)
    if (authorization && !caller) throw signedOutError()
    const root = `${database}/documents/`
    sendJson(response, answer({ store, caller, body, root, parent: parent.slice(1) }))
  }

  function close(): void {
    clearInterval(signInCheck)
    for (const { session } of connections.values()) session.end()
  }

  return { channel, rest, documentsSent: () => sentDocuments, close }
}

const signedOutError = () => new StatusError('UNAUTHENTICATED', 'Missing or invalid authentication.')
