import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import type { FairQueue, Steps } from './FairQueue.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { invalidRequestError } from './requests.ts'
import { commitAs, denyPermission, mayReadCollection, mayReadDocument } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { isObject } from './wellFormed.ts'
import { documentPathOf, parseWrites, pathOf, toWire } from './wire.ts'

interface RestCall {
  store: DocumentStore
  work: FairQueue
  caller: Caller | undefined
  /**
   * Identifies the caller for `work`, in which callers take turns: their uid, or their network if they are not signed
   * in.
   */
  person: string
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

const MAX_DOCUMENTS = 1000

function batchGet({ store, work, caller, person, body, root }: RestCall): unknown {
  const readTime = store.readTime()
  const { documents: names = [] } = body
  if (!Array.isArray(names) || names.length > MAX_DOCUMENTS) throw invalidRequestError()
  function* collectResults(): Steps<unknown[]> {
    const results: unknown[] = []
    for (const name of names as string[]) {
      yield
      const path = documentPathOf(name)
      if (!mayReadDocument(caller, path, store)) denyPermission()
      const document = store.get(path)
      results.push(document ? { found: toWire(document, root), readTime } : { missing: name, readTime })
    }
    return results
  }
  return work.run(person, collectResults())
}

async function runQuery(call: RestCall): Promise<Iterable<unknown>> {
  const documents = await findDocuments(call, call.body.structuredQuery as StructuredQuery)
  const readTime = call.store.readTime()
  if (documents.length === 0) return [{ readTime }]
  return toWireResults(documents, call.root, readTime)
}

function* toWireResults(documents: StoredDocument[], root: string, readTime: string): Iterable<unknown> {
  for (const document of documents) yield { document: toWire(document, root), readTime }
}

async function runAggregationQuery(call: RestCall): Promise<unknown> {
  const { structuredQuery, aggregations } = isObject(call.body.structuredAggregationQuery)
    ? call.body.structuredAggregationQuery
    : {}
  if (!Array.isArray(aggregations) || !aggregations.every(isObject)) throw invalidRequestError()
  const { length: count } = await findDocuments(call, structuredQuery as StructuredQuery)
  const aggregateFields = Object.fromEntries(
    aggregations.map((aggregation, index) => {
      if (!aggregation.count) throw new StatusError('UNIMPLEMENTED', 'The local database only counts.')
      return [aggregation.alias ?? `field_${index + 1}`, { integerValue: String(count) }]
    }),
  )
  return [{ result: { aggregateFields }, readTime: call.store.readTime() }]
}

function findDocuments(
  { store, work, caller, person, root, parent }: RestCall,
  structuredQuery: StructuredQuery,
) {
  const query = new DocumentQuery(pathOf(root + parent), structuredQuery, root)
  function* runSteps(): Steps<StoredDocument[]> {
    if (!mayReadCollection(caller, query, store)) denyPermission()
    return yield* query.run(store)
  }
  return work.run(person, runSteps())
}
