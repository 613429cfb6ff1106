import { expect, test } from 'vitest'
import { type Listing, type LoadingRecord, updateListing } from './workspaceListing.ts'

type News = [id: string, news: LoadingRecord]

const exists = (id: string): News => [id, { ws: { id, name: id.toUpperCase() } }]
const member = (id: string, role: LoadingRecord['role'] = 'editor'): News => [id, { role }]

const hear = (listing: Listing | null, uid: string, ids: string[], ...news: News[]) =>
  news.reduce((earlier, [id, record]) => updateListing(earlier, uid, ids, id, record), listing) as Listing

const shown = (listing: Listing) => listing.entries?.map(({ id, role }) => `${id}:${role}`) ?? null

test('the list appears whole, in the order of the ids, without what is gone', () => {
  const partly = hear(null, 'u', ['b', 'a', 'c'], exists('a'), member('a', 'owner'), exists('b'), [
    'c',
    { ws: null },
  ])
  expect(shown(partly)).toBeNull()
  expect(shown(hear(partly, 'u', ['b', 'a', 'c'], member('b'), member('c')))).toEqual(['b:editor', 'a:owner'])
})

test('while a workspace is added or removed, the open one stays', () => {
  const before = hear(null, 'u', ['a'], exists('a'), member('a'))
  const joining = hear(before, 'u', ['a', 'b'], exists('b'), member('b'), exists('a'))
  expect(shown(joining)).toEqual(['a:editor'])
  expect(shown(hear(joining, 'u', ['a', 'b'], member('a')))).toEqual(['a:editor', 'b:editor'])
})

test('another person sees nothing of it', () => {
  const before = hear(null, 'u', ['a'], exists('a'), member('a'))
  expect(shown(hear(before, 'v', ['a'], exists('a')))).toBeNull()
})
