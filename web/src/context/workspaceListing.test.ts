import { expect, test } from 'vitest'
import { type Listing, type LoadingRecord, listingFor, updateListing } from './workspaceListing.ts'

type News = [id: string, news: LoadingRecord]

const exists = (id: string): News => [id, { ws: { id, name: id.toUpperCase() } }]
const member = (id: string, role: LoadingRecord['role'] = 'editor'): News => [id, { role }]

const hear = (listing: Listing | null, uid: string, ids: string[], ...news: News[]) =>
  news.reduce(
    (earlier, [id, record]) => updateListing(earlier, uid, ids, id, record),
    listingFor(listing, uid, ids),
  )

/** The listed workspaces with their roles, then "…" while some have not loaded. */
const shown = ({ entries, isComplete }: Listing) => [
  ...entries.map(({ id, role }) => `${id}:${role}`),
  ...(isComplete ? [] : ['…']),
]

test('the list appears only when complete, in the order of the ids, without deleted workspaces', () => {
  const partly = hear(null, 'u', ['b', 'a', 'c'], exists('a'), member('a', 'owner'), exists('b'), [
    'c',
    { ws: null },
  ])
  expect(shown(partly)).toEqual(['…'])
  expect(shown(hear(partly, 'u', ['b', 'a', 'c'], member('b'), member('c')))).toEqual(['b:editor', 'a:owner'])
})

test('while a workspace is added or removed, the open one stays', () => {
  const before = hear(null, 'u', ['a'], exists('a'), member('a'))
  const joining = hear(before, 'u', ['a', 'b'], exists('b'), member('b'), exists('a'))
  expect(shown(joining)).toEqual(['a:editor', '…'])
  expect(shown(hear(joining, 'u', ['a', 'b'], member('a')))).toEqual(['a:editor', 'b:editor'])
})

test('a workspace that leaves the list disappears at once, and is forgotten', () => {
  const both = hear(null, 'u', ['a', 'b'], exists('a'), member('a'), exists('b'), member('b'))
  expect(shown(hear(both, 'u', ['b']))).toEqual(['b:editor', '…'])
  const removed = hear(both, 'u', [])
  expect(shown(removed)).toEqual([])
  expect(shown(hear(removed, 'u', ['a'], exists('a')))).toEqual(['…'])
})

test('another person sees none of the workspaces', () => {
  const before = hear(null, 'u', ['a'], exists('a'), member('a'))
  expect(shown(hear(before, 'v', ['a'], exists('a')))).toEqual(['…'])
})
