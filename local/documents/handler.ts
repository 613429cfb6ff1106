import type { IncomingMessage, ServerResponse } from 'node:http'
import { isRecord } from '../../shared/stored.ts'
import type { Caller } from '../caller.ts'
import { type Handler, readForm, readJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import { ChannelSession, chunk, type Stream } from './channel.ts'
import { ListenStream } from './listen.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { commitAs, mayReadCollection, mayReadDocument, refuse } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { documentPathOf, pathOf, toWire, writesFromWire } from './wire.ts'
import { WriteStream } from './write.ts'

const STREAMS = { Listen: ListenStream, Write: WriteStream }

export const CHANNEL_PATH = /^\/google\.firestore\.v1\.Firestore\/(Listen|Write)\/channel$/
export const REST_PATH = /^\/v1\/(projects\/[^/]+\/databases\/[^/]+)\/documents(.*):(\w+)$/

export interface DocumentsGateway {
  channel: Handler
  rest: Handler
  /** How many documents clients have been sent for their live answers: what a hosted database counts as read. */
  documentsSent(): number
  /** Ends every open stream, as a server that goes away would. */
  close(): void
}

/** The database as its official client library speaks to it. */
export function documentsGateway(
  store: DocumentStore,
  callerOf: (authorization: string | undefined) => Caller | undefined,
): DocumentsGateway {
  const sessions = new Map<string, ChannelSession>()
  let sent = 0

  async function channel(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const query = url.searchParams
    const id = query.get('SID')
    if (!id) {
      await open(request, response, url)
      return
    }
    const session = sessions.get(id)
    if (query.get('TYPE') === 'terminate') {
      session?.end()
      response.end()
    } else if (!session) {
      response.writeHead(400).end('Unknown SID')
    } else if (request.method === 'GET') {
      session.attach(response, Number(query.get('AID')), query.get('CI') === '1')
    } else {
      session.acknowledge(Number(query.get('AID')))
      receive(session, await readForm(request))
      response.end(chunk(session.state()))
    }
  }

  async function open(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const form = await readForm(request)
    const headers = form.get('headers') ?? url.searchParams.get('$httpHeaders') ?? ''
    const authorization = /^Authorization:(.*)$/im.exec(headers)?.[1]?.trim() ?? request.headers.authorization
    const caller = callerOf(authorization)
    const kind = CHANNEL_PATH.exec(url.pathname)?.[1] as keyof typeof STREAMS
    const openStream = (send: (message: unknown) => void): Stream =>
      new STREAMS[kind](store, caller, (message) => {
        if (isRecord(message) && message.documentChange) sent++
        send(message)
      })
    const session = new ChannelSession(openStream, () => sessions.delete(session.id))
    sessions.set(session.id, session)
    response.setHeader('X-HTTP-Session-Id', session.id)
    response.end(chunk([[0, ['c', session.id, '', 8, 12, 30000]]]))
    receive(session, form)
  }

  async function rest(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const [, database = '', parent = '', verb = ''] = REST_PATH.exec(decodeURIComponent(url.pathname)) ?? []
    const body = await readJson(request)
    const caller = callerOf(request.headers.authorization)
    const answer = REST_CALLS.get(verb)
    if (!answer) throw new StatusError('UNIMPLEMENTED', `The local database has no ${verb}.`)
    sendJson(
      response,
      answer({ store, caller, body, root: `${database}/documents/`, parent: parent.slice(1) }),
    )
  }

  function close(): void {
    for (const session of sessions.values()) session.end()
  }

  return { channel, rest, documentsSent: () => sent, close }
}

/** The client's messages, from a body that holds them as `req0___data__`, `req1___data__` … */
function receive(session: ChannelSession, form: URLSearchParams): void {
  const texts = [...form].filter(([name]) => /^req\d+___data__$/.test(name)).map(([, text]) => text)
  const first = form.get('ofs')
  session.receive(
    texts.map((text) => JSON.parse(text) ?? {}),
    first === null ? undefined : Number(first),
  )
}

interface RestCall {
  store: DocumentStore
  caller: Caller | undefined
  body: Record<string, unknown>
  root: string
  parent: string
}

const REST_CALLS = new Map(Object.entries({ commit, batchGet, runQuery, runAggregationQuery }))

function commit({ store, caller, body }: RestCall): unknown {
  const { time, results } = commitAs(caller, store, writesFromWire(body.writes))
  return { commitTime: time, writeResults: results }
}

function batchGet({ store, caller, body, root }: RestCall): unknown {
  const readTime = store.readTime()
  return ((body.documents ?? []) as string[]).map((name) => {
    const path = documentPathOf(name)
    if (!mayReadDocument(caller, path, store)) refuse()
    const document = store.get(path)
    return document ? { found: toWire(document, root), readTime } : { missing: name, readTime }
  })
}

function runQuery(call: RestCall): unknown {
  const documents = queried(call, call.body.structuredQuery as StructuredQuery)
  const readTime = call.store.readTime()
  if (documents.length === 0) return [{ readTime }]
  return documents.map((document) => ({ document: toWire(document, call.root), readTime }))
}

interface Aggregation {
  alias?: string
  count?: { upTo?: string | { value: string } }
}

function runAggregationQuery(call: RestCall): unknown {
  const query = call.body.structuredAggregationQuery as {
    structuredQuery: StructuredQuery
    aggregations: Aggregation[]
  }
  const count = queried(call, query.structuredQuery).length
  const aggregateFields = Object.fromEntries(
    query.aggregations.map((aggregation, index) => {
      if (!aggregation.count) throw new StatusError('UNIMPLEMENTED', 'The local database only counts.')
      return [aggregation.alias ?? `field_${index + 1}`, { integerValue: String(count) }]
    }),
  )
  return [{ result: { aggregateFields }, readTime: call.store.readTime() }]
}

function queried({ store, caller, root, parent }: RestCall, structuredQuery: StructuredQuery) {
  const query = new DocumentQuery(pathOf(root + parent), structuredQuery, root)
  if (!mayReadCollection(caller, query, store)) refuse()
  return query.run(store)
}
