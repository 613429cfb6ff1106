import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Caller } from '../caller.ts'
import { type Handler, networkOf, parseJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import { createRateLimitError, FairQueue } from './FairQueue.ts'
import { ListenStream } from './ListenStream.ts'
import { invalidRequestError, readBodyText, readMessages, sendList } from './requests.ts'
import { REST_CALLS } from './restCalls.ts'
import type { DocumentStore } from './store.ts'
import { type Fail, formatChunk, type Send, WebChannelSession } from './WebChannelSession.ts'
import { WriteStream } from './WriteStream.ts'
import { isObject } from './wellFormed.ts'

const MIB = 1024 * 1024
/** The hosted database's limit for a request that writes, in bytes. */
const MAX_WRITE_BYTES = 10 * MIB
const MAX_READ_BYTES = MIB
/** The maximum size of a request, in bytes, for callers who are not signed in, and for opening a connection. */
const MAX_ANONYMOUS_BYTES = 64 * 1024

const STREAMS = {
  Listen: { Stream: ListenStream, maxBytes: MAX_READ_BYTES },
  Write: { Stream: WriteStream, maxBytes: MAX_WRITE_BYTES },
}

/** How many connections a signed-in person may have. One more ends their oldest. */
const MAX_CONNECTIONS = 200
/** For all callers who are not signed in, together. */
const MAX_ANONYMOUS_CONNECTIONS = 1000
const MAX_OPEN_REQUESTS = 100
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
  uid: string | undefined
  authorization: string | undefined
  maxBytes: number
}

/** Serves the local database with the protocol of the Firestore client library. */
export function documentsGateway(
  store: DocumentStore,
  callerOf: (authorization: string | undefined) => Caller | undefined,
): DocumentsGateway {
  const connections = new Map<string, Connection>()
  const work = new FairQueue()
  /** Number of unanswered REST requests, by uid or, for callers who are not signed in, by network. */
  const openRequests = new Map<string, number>()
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
    const { form, messages, first } = await readMessages(request, MAX_ANONYMOUS_BYTES)
    // The client library puts its headers into the form or the URL, so that browsers need no preflight request.
    const headers = form.get('headers') ?? url.searchParams.get('$httpHeaders') ?? ''
    const authorization = /^Authorization:(.*)$/im.exec(headers)?.[1]?.trim() ?? request.headers.authorization
    const caller = callerOf(authorization)
    const kind = CHANNEL_PATH.exec(url.pathname)?.[1] as keyof typeof STREAMS
    const { Stream, maxBytes } = STREAMS[kind]
    const openStream = (send: Send, fail: Fail) => {
      const counted: Send = (message, heldBytes) => {
        if (isObject(message) && message.documentChange) sentDocuments++
        send(message, heldBytes)
      }
      return new Stream({ store, work }, caller, counted, fail)
    }
    const session = new WebChannelSession(openStream, () => connections.delete(session.id))
    const connection = {
      session,
      uid: caller?.uid,
      authorization,
      maxBytes: caller ? maxBytes : MAX_ANONYMOUS_BYTES,
    }
    limitConnections(connection)
    connections.set(session.id, connection)
    response.setHeader('X-HTTP-Session-Id', session.id)
    // The handshake: the session's id, an empty string for "no other host", two version numbers, and the longest pause
    // between messages in milliseconds.
    response.end(formatChunk([[0, ['c', session.id, '', 8, 12, 30000]]]))
    checkSignIn(connection)
    session.receive(messages, first)
  }

  function limitConnections({ uid }: Connection): void {
    const connectionsOfCaller = [...connections.values()].filter((other) => other.uid === uid)
    if (connectionsOfCaller.length >= (uid ? MAX_CONNECTIONS : MAX_ANONYMOUS_CONNECTIONS))
      connectionsOfCaller[0]?.session.end()
  }

  /** An invalid message ends the stream. Otherwise the client would send it again for ever. */
  async function receive(connection: Connection, request: IncomingMessage): Promise<void> {
    checkSignIn(connection)
    const { session, maxBytes } = connection
    try {
      const { messages, first } = await readMessages(request, maxBytes)
      // The account may have been deleted while the messages arrived.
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
    const findValidCaller = () => {
      const { authorization } = request.headers
      const caller = callerOf(authorization)
      if (authorization && !caller) throw signedOutError()
      return caller
    }
    const maxBytes = verb === 'commit' ? MAX_WRITE_BYTES : MAX_READ_BYTES
    const body = parseJson(
      (await readBodyText(request, findValidCaller() ? maxBytes : MAX_ANONYMOUS_BYTES)) || '{}',
    )
    if (!isObject(body)) throw invalidRequestError()
    // The account may have been deleted while the body arrived.
    const caller = findValidCaller()
    const root = `${database}/documents/`
    const person = caller?.uid ?? networkOf(request)
    const openCount = (openRequests.get(person) ?? 0) + 1
    if (openCount > MAX_OPEN_REQUESTS) throw createRateLimitError()
    openRequests.set(person, openCount)
    try {
      const content = await answer({ store, work, caller, person, body, root, parent: parent.slice(1) })
      if (isList(content)) await sendList(response, content)
      else sendJson(response, content)
    } finally {
      openRequests.set(person, (openRequests.get(person) ?? 0) - 1)
      if (openRequests.get(person) === 0) openRequests.delete(person)
    }
  }

  function close(): void {
    clearInterval(signInCheck)
    for (const { session } of connections.values()) session.end()
  }

  return { channel, rest, documentsSent: () => sentDocuments, close }
}

const isList = (content: unknown): content is Iterable<unknown> =>
  typeof content === 'object' && content !== null && Symbol.iterator in content

const signedOutError = () => new StatusError('UNAUTHENTICATED', 'Missing or invalid authentication.')
