/*
 * Checks that a store tells its listeners about a new value while they come and go, and that a
 * component renders only for the part it selects.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { createStore, useStore } from './createStore.ts'

test('all listeners get a new value, even if others are added or removed meanwhile', () => {
  const store = createStore('old')
  const calls: string[] = []
  const createListener = (who: string) => () => calls.push(`${who} ${store.get()}`)
  // Runs in the middle of the loop in `set`. A Set skips entries deleted before their turn and
  // still visits added ones, so "leaving" hears nothing and "newcomer" is called in the same
  // round.
  const endFirst = store.subscribe(() => {
    endFirst()
    endLeaving()
    store.subscribe(createListener('newcomer'))
    createListener('first')()
  })
  const endLeaving = store.subscribe(createListener('leaving'))
  store.subscribe(createListener('last'))

  store.set('old')
  expect(calls).toEqual([])
  store.set('new')
  expect(calls).toEqual(['first new', 'last new', 'newcomer new'])
  store.set('newer')
  expect(calls.slice(3)).toEqual(['last newer', 'newcomer newer'])
})

test('a component renders again only if the part that it selects changes', () => {
  const store = createStore({ price: 400, name: 'Haircut' })
  let renderCount = 0
  const { result } = renderHook(() => {
    renderCount++
    return useStore(store, ({ price }) => price)
  })
  // The object is new, so listeners run, but the selected price is still 400 and React skips the
  // render.
  act(() => store.set({ price: 400, name: 'Cut' }))
  expect([result.current, renderCount]).toEqual([400, 1])
  act(() => store.set({ price: 450, name: 'Cut' }))
  expect([result.current, renderCount]).toEqual([450, 2])
})
