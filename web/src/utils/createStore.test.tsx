import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { createStore, useStore } from './createStore.ts'

test('all listeners get a new value, even if others are added or removed meanwhile', () => {
  const store = createStore('old')
  const heard: string[] = []
  const hear = (who: string) => () => heard.push(`${who} ${store.get()}`)
  const endFirst = store.subscribe(() => {
    endFirst()
    endLeaving()
    store.subscribe(hear('newcomer'))
    hear('first')()
  })
  const endLeaving = store.subscribe(hear('leaving'))
  store.subscribe(hear('last'))

  store.set('old')
  expect(heard).toEqual([])
  store.set('new')
  expect(heard).toEqual(['first new', 'last new', 'newcomer new'])
  store.set('newer')
  expect(heard.slice(3)).toEqual(['last newer', 'newcomer newer'])
})

test('a component renders again only if the part that it selects changes', () => {
  const store = createStore({ price: 400, name: 'Haircut' })
  let drawn = 0
  const { result } = renderHook(() => {
    drawn++
    return useStore(store, ({ price }) => price)
  })
  act(() => store.set({ price: 400, name: 'Cut' }))
  expect([result.current, drawn]).toEqual([400, 1])
  act(() => store.set({ price: 450, name: 'Cut' }))
  expect([result.current, drawn]).toEqual([450, 2])
})
