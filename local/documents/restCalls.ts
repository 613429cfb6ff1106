/*
 * Answers document requests that arrive outside a stream: writing a batch, reading documents by
 * name, and running or counting a query. Each call gets the store, the caller and the parsed body,
 * and does its work only after the security rules have let it through. A refusal or a malformed
 * body is thrown as a `StatusError`, so returned values describe success. The two query calls
 * share one path that builds the query, checks it and runs it.
 */
import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { invalidRequestError } from './requests.ts'
import { commitAs, denyPermission, mayReadCollection, mayReadDocument } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { isObject } from './wellFormed.ts'
import { documentPathOf, parseWrites, pathOf, toWire } from './wire.ts'

interface RestCall {
  store: DocumentStore
  caller: Caller | undefined
  body: Record<string, unknown>
  /** The start of a document's full name: `projects/…/databases/(default)/documents/`. */
  root: string
  /** The document whose collections are queried. Empty for the collections at the top. */
  parent: string
}

/** Requests outside of a stream. The key is the last word of the URL, as in `…/documents:commit`. */
export const REST_CALLS = new Map(Object.entries({ commit, batchGet, runQuery, runAggregationQuery }))

function commit({ store, caller, body }: RestCall): unknown {
  const { time, results } = commitAs(caller, store, parseWrites(body.writes))
  return { commitTime: time, writeResults: results }
}

function batchGet({ store, caller, body, root }: RestCall): unknown {
  const readTime = store.readTime()
  // A body without `documents` counts as an empty list and gives an empty answer, while a value
  // that isn't a list is refused.
  const { documents: names = [] } = body
  if (!Array.isArray(names)) throw invalidRequestError()
  return names.map((name) => {
    const path = documentPathOf(name)
    // This throws out of the `map`, so one forbidden name refuses the whole request. It comes
    // before the lookup, so the refusal doesn't depend on whether the document exists.
    if (!mayReadDocument(caller, path, store)) denyPermission()
    const document = store.get(path)
    return document ? { found: toWire(document, root), readTime } : { missing: name, readTime }
  })
}

function runQuery(call: RestCall): unknown {
  const documents = findDocuments(call, call.body.structuredQuery as StructuredQuery)
  const readTime = call.store.readTime()
  // A query without matches still tells the client its read time, in a single entry without a
  // `document`.
  if (documents.length === 0) return [{ readTime }]
  return documents.map((document) => ({ document: toWire(document, call.root), readTime }))
}

function runAggregationQuery(call: RestCall): unknown {
  const { structuredQuery, aggregations } = isObject(call.body.structuredAggregationQuery)
    ? call.body.structuredAggregationQuery
    : {}
  if (!Array.isArray(aggregations) || !aggregations.every(isObject)) throw invalidRequestError()
  const { length: count } = findDocuments(call, structuredQuery as StructuredQuery)
  const aggregateFields = Object.fromEntries(
    aggregations.map((aggregation, index) => {
      if (!aggregation.count) throw new StatusError('UNIMPLEMENTED', 'The local database only counts.')
      // An aggregation without an alias is named by its position, counted from 1: the second one
      // becomes `field_2`. The count is sent as a string, as in `{ integerValue: '12' }`.
      return [aggregation.alias ?? `field_${index + 1}`, { integerValue: String(count) }]
    }),
  )
  return [{ result: { aggregateFields }, readTime: call.store.readTime() }]
}

function findDocuments(
  { store, caller, root, parent }: RestCall,
  structuredQuery: StructuredQuery,
): StoredDocument[] {
  const query = new DocumentQuery(pathOf(root + parent), structuredQuery, root)
  // The rules judge the query by its collection, so it must be built first. No document is looked
  // for until the caller has passed.
  if (!mayReadCollection(caller, query, store)) denyPermission()
  return query.run(store)
}
