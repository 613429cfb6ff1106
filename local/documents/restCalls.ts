import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { notUnderstood } from './requests.ts'
import { commitAs, mayReadCollection, mayReadDocument, refuse } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { isObject } from './wellFormed.ts'
import { documentPathOf, pathOf, toWire, writesFromWire } from './wire.ts'
import type { Steps, Work } from './work.ts'

interface RestCall {
  store: DocumentStore
  work: Work
  caller: Caller | undefined
  body: Record<string, unknown>
  root: string
  parent: string
}

/** What clients ask without a connection, by the last word of the address. */
export const REST_CALLS = new Map(Object.entries({ commit, batchGet, runQuery, runAggregationQuery }))

function commit({ store, caller, body }: RestCall): unknown {
  const { time, results } = commitAs(caller, store, writesFromWire(body.writes))
  return { commitTime: time, writeResults: results }
}

function batchGet({ store, caller, body, root }: RestCall): unknown {
  const readTime = store.readTime()
  const { documents = [] } = body
  if (!Array.isArray(documents)) throw notUnderstood()
  return documents.map((name: string) => {
    const path = documentPathOf(name)
    if (!mayReadDocument(caller, path, store)) refuse()
    const document = store.get(path)
    return document ? { found: toWire(document, root), readTime } : { missing: name, readTime }
  })
}

async function runQuery(call: RestCall): Promise<unknown> {
  const documents = await queried(call, call.body.structuredQuery as StructuredQuery)
  const readTime = call.store.readTime()
  if (documents.length === 0) return [{ readTime }]
  return documents.map((document) => ({ document: toWire(document, call.root), readTime }))
}

async function runAggregationQuery(call: RestCall): Promise<unknown> {
  const { structuredQuery, aggregations } = isObject(call.body.structuredAggregationQuery)
    ? call.body.structuredAggregationQuery
    : {}
  if (!Array.isArray(aggregations) || !aggregations.every(isObject)) throw notUnderstood()
  const { length: count } = await queried(call, structuredQuery as StructuredQuery)
  const aggregateFields = Object.fromEntries(
    aggregations.map((aggregation, index) => {
      if (!aggregation.count) throw new StatusError('UNIMPLEMENTED', 'The local database only counts.')
      return [aggregation.alias ?? `field_${index + 1}`, { integerValue: String(count) }]
    }),
  )
  return [{ result: { aggregateFields }, readTime: call.store.readTime() }]
}

function queried({ store, work, caller, root, parent }: RestCall, structuredQuery: StructuredQuery) {
  const query = new DocumentQuery(pathOf(root + parent), structuredQuery, root)
  function* found(): Steps<StoredDocument[]> {
    if (!mayReadCollection(caller, query, store)) refuse()
    return yield* query.run(store)
  }
  return work.do(caller?.uid ?? {}, found())
}
