/*
 * Tests how a workspace listing builds up as records arrive one at a time. The helpers replay a
 * series of partial updates through `reuseOrResetListing` and `updateListing`, each step starting
 * from the listing that the previous one returned. The result is then reduced to short strings, so
 * that one comparison covers order, roles and completeness.
 */
import { expect, test } from 'vitest'
import {
  type Listing,
  type PartialWorkspace,
  reuseOrResetListing,
  updateListing,
} from './workspaceListing.ts'

type Update = [id: string, update: PartialWorkspace]

const exists = (id: string): Update => [id, { ws: { id, name: id.toUpperCase() } }]
const member = (id: string, role: PartialWorkspace['role'] = 'editor'): Update => [id, { role }]

/**
 * The reset runs first, so a call without updates still applies the new user and ids.
 */
const applyUpdates = (listing: Listing | null, uid: string, ids: string[], ...updates: Update[]) =>
  updates.reduce(
    (earlier, [id, record]) => updateListing(earlier, uid, ids, id, record),
    reuseOrResetListing(listing, uid, ids),
  )

/**
 * A trailing '…' stands for a listing that is still incomplete.
 */
const describeListing = ({ entries, isComplete }: Listing) => [
  ...entries.map(({ id, role }) => `${id}:${role}`),
  ...(isComplete ? [] : ['…']),
]

test('the list appears only when complete, in the order of the ids, without deleted workspaces', () => {
  // The record of 'c' has no role yet, so the list stays incomplete although its document is known
  // to be missing.
  const partly = applyUpdates(null, 'u', ['b', 'a', 'c'], exists('a'), member('a', 'owner'), exists('b'), [
    'c',
    { ws: null },
  ])
  expect(describeListing(partly)).toEqual(['…'])
  expect(describeListing(applyUpdates(partly, 'u', ['b', 'a', 'c'], member('b'), member('c')))).toEqual([
    'b:editor',
    'a:owner',
  ])
})

test('while a workspace is added or removed, the open one stays', () => {
  const before = applyUpdates(null, 'u', ['a'], exists('a'), member('a'))
  // The new ids clear all records, so 'a' needs both its document and its role again. Until then,
  // its earlier entry is shown.
  const joining = applyUpdates(before, 'u', ['a', 'b'], exists('b'), member('b'), exists('a'))
  expect(describeListing(joining)).toEqual(['a:editor', '…'])
  expect(describeListing(applyUpdates(joining, 'u', ['a', 'b'], member('a')))).toEqual([
    'a:editor',
    'b:editor',
  ])
})

test('a workspace that leaves the list disappears at once, and is forgotten', () => {
  const both = applyUpdates(null, 'u', ['a', 'b'], exists('a'), member('a'), exists('b'), member('b'))
  expect(describeListing(applyUpdates(both, 'u', ['b']))).toEqual(['b:editor', '…'])
  // Without ids there is nothing to wait for, so the listing is complete at once.
  const removed = applyUpdates(both, 'u', [])
  expect(describeListing(removed)).toEqual([])
  // 'a' was dropped from the entries, so it can't reappear before its role has loaded.
  expect(describeListing(applyUpdates(removed, 'u', ['a'], exists('a')))).toEqual(['…'])
})

test('another person sees none of the workspaces', () => {
  const before = applyUpdates(null, 'u', ['a'], exists('a'), member('a'))
  expect(describeListing(applyUpdates(before, 'v', ['a'], exists('a')))).toEqual(['…'])
})
