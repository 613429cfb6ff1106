/*
 * Tests queries in two ways. The first tests run them on a small fixed set of posts and compare
 * the ids found, joined to one text, so that `cb` states both content and order. The last ones
 * feed random commits to a live view and compare what a client has gathered from its news with a
 * fresh run of the same query. These use a store of their own, so the fixed posts stay as they
 * are.
 */
import { describe, expect, test } from 'vitest'
import { Clock } from '../clock.ts'
import { LiveView } from './LiveView.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { Records } from './records.ts'
import { DocumentStore, idInPath } from './store.ts'
import { encode, type Value } from './values.ts'

const ROOT = 'projects/p/databases/(default)/documents/'

const store = new DocumentStore(new Clock())
const records = new Records(store)
/**
 * `n` holds whole numbers, a fraction, null and a text, to test sorting across types. Some posts
 * lack `at` or `tags`, to test what happens to missing fields.
 */
const POSTS: Record<string, Record<string, unknown>> = {
  a: { n: 2, tags: ['x', 'y'], status: 'draft', at: new Date(1000) },
  b: { n: 1, tags: ['y'], status: 'failed', at: new Date(2000) },
  c: { n: null, status: 'draft' },
  d: { n: 'two', tags: [], status: null },
  e: { n: 2.5, tags: ['z'], status: 'published', at: new Date(3000) },
}
// The workspaces come first, since `Records` refuses to write into one that doesn't exist.
for (const id of ['w1', 'w2']) records.set(`workspaces/${id}`, {})
for (const [id, data] of Object.entries(POSTS)) records.set(`workspaces/w1/posts/${id}`, data)
// Neither this post nor the comment below may turn up in a query for the posts of `w1`: one lies
// in another workspace, the other in another collection.
records.set('workspaces/w2/posts/f', { n: 9, status: 'draft' })
records.set('workspaces/w1/posts/a/comments/g', { n: 9 })

const field = (fieldPath: string) => ({ fieldPath })
const where = (name: string, op: string, value: unknown) => ({
  fieldFilter: { field: field(name), op, value: encode(value) },
})
const by = (name: string, direction: 'ASCENDING' | 'DESCENDING' = 'ASCENDING') => ({
  field: field(name),
  direction,
})

/**
 * `query` is spread last, so a test can replace `from`, as the one for collection groups does.
 */
function find(query: StructuredQuery, parent = 'workspaces/w1'): string {
  const documentQuery = new DocumentQuery(parent, { from: [{ collectionId: 'posts' }], ...query }, ROOT)
  return documentQuery
    .run(store)
    .map(({ path }) => idInPath(path))
    .join('')
}

describe('a query', () => {
  // By `n`, the order is c (null), b (1), a (2), e (2.5), d (text). A cursor after 1 therefore
  // leaves `aed`, and one from 1 to before 2.5 leaves `ba`. By `status` backwards, the drafts tie
  // and are sorted by name backwards too, so c precedes a in `ebcad`.
  test.each<[string, StructuredQuery, string]>([
    ['finds one collection by name', {}, 'abcde'],
    ['sorts by type, then value, and leaves out what lacks the field', { orderBy: [by('n')] }, 'cbaed'],
    ['sorts times backwards', { orderBy: [by('at', 'DESCENDING')] }, 'eba'],
    ['breaks a tie by the last direction', { orderBy: [by('status', 'DESCENDING')] }, 'ebcad'],
    ['compares equal numbers of both kinds', { where: where('n', 'EQUAL', 2) }, 'a'],
    [
      'keeps a range to its own type',
      { where: where('n', 'GREATER_THAN_OR_EQUAL', 2), orderBy: [by('n')] },
      'ae',
    ],
    ['excludes null from NOT_EQUAL', { where: where('status', 'NOT_EQUAL', 'draft') }, 'be'],
    ['finds any of several values', { where: where('status', 'IN', ['failed', 'published']) }, 'be'],
    ['looks for a value in lists', { where: where('tags', 'ARRAY_CONTAINS', 'y') }, 'ab'],
    [
      'looks for any of several values in lists',
      { where: where('tags', 'ARRAY_CONTAINS_ANY', ['x', 'z']) },
      'ae',
    ],
    ['finds null', { where: { unaryFilter: { field: field('n'), op: 'IS_NULL' } } }, 'c'],
    [
      'requires all conditions of an AND',
      {
        where: {
          compositeFilter: {
            op: 'AND',
            filters: [where('status', 'EQUAL', 'draft'), where('n', 'EQUAL', 2)],
          },
        },
      },
      'a',
    ],
    [
      'accepts either condition of an OR',
      {
        where: {
          compositeFilter: { op: 'OR', filters: [where('n', 'EQUAL', 1), where('n', 'EQUAL', 'two')] },
        },
      },
      'bd',
    ],
    ['stops at its limit', { orderBy: [by('n')], limit: { value: 2 } }, 'cb'],
    [
      'continues after a cursor',
      { orderBy: [by('n')], startAt: { values: [encode(1)], before: false } },
      'aed',
    ],
    [
      'begins at a cursor and ends before one',
      {
        orderBy: [by('n')],
        startAt: { values: [encode(1)], before: true },
        endAt: { values: [encode(2.5)], before: true },
      },
      'ba',
    ],
    [
      'continues after a document',
      {
        orderBy: [by('status'), by('__name__')],
        startAt: {
          values: [encode('draft'), { referenceValue: `${ROOT}workspaces/w1/posts/a` } as Value],
          before: false,
        },
      },
      'cbe',
    ],
  ])('%s', (_, query, ids) => {
    expect(find(query)).toBe(ids)
  })

  test('of a collection group finds its documents everywhere', () => {
    const from = [{ collectionId: 'posts', allDescendants: true }]
    expect(find({ from, where: where('status', 'EQUAL', 'draft') }, '')).toBe('acf')
  })
})

// With a limit or an offset, one change can also move other documents in or out, which the view
// has to report as well.
test.each<[string, StructuredQuery]>([
  ['all', {}],
  ['some', { where: where('n', 'LESS_THAN', 10) }],
  ['the first', { orderBy: [by('n')], limit: 5 }],
  ['the last of some', { where: where('n', 'LESS_THAN', 10), orderBy: [by('n', 'DESCENDING')], limit: 5 }],
  ['those after the first', { orderBy: [by('n')], offset: 3, limit: 5 }],
])('a live view of %s follows every change', (_, structuredQuery) => {
  const liveStore = new DocumentStore(new Clock())
  const query = new DocumentQuery('', { from: [{ collectionId: 'posts' }], ...structuredQuery }, ROOT)
  const view = new LiveView(query, liveStore)
  const client = new Map<string, unknown>()
  // The store is still empty here, so the view and the client both begin with nothing.
  view.load()
  liveStore.onCommit(({ changes }) => {
    // The client knows only this news. A removal must name a document that it has, or `delete`
    // returns false and the test fails.
    for (const [path, document] of view.update(changes)) {
      if (document) client.set(path, document)
      else expect(client.delete(path)).toBe(true)
    }
  })
  // A fixed seed gives the same commits in every run. The product stays far below 2^53, so it is
  // exact. The first value is 48271, and 48271 % 3 is 1, so the first round makes two writes.
  let seed = 1
  const random = (max: number) => {
    seed = (seed * 48271) % 2147483647
    return seed % max
  }
  for (let round = 0; round < 500; round++) {
    // With only 12 paths and 20 values, rounds often overwrite, delete and tie, and sometimes
    // delete what isn't there.
    const writes = Array.from({ length: 1 + random(3) }, () => {
      const path = `posts/${random(12)}`
      return random(3) === 0 ? { path, delete: true } : { path, fields: { n: encode(random(20)) } }
    })
    liveStore.commit(writes)
    expect(client).toEqual(new Map(query.run(liveStore).map((document) => [document.path, document])))
  }
})
