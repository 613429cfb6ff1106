import { expect, test } from 'vitest'
import type { OldNames } from '../../../shared/workspaces/oldNames.ts'
import { openSalon } from '../../testSalon.ts'

const W = 'workspaces/w1'

const { server, saga } = openSalon({ editor: 'saga' })

async function find(): Promise<OldNames> {
  const { result } = await server.call('findOldNames', { wsId: 'w1' }, saga)
  return result as OldNames
}

test('a former name is found only in texts that members can still change', async () => {
  server.records.merge(W, {
    name: 'Kafé Solsidan',
    formerNames: ['Bageri Månsken', 'Solsidan'],
    pagesHandle: 'bageri-mansken',
  })
  const old = 'Hos Bageri Månsken'
  const records: [string, object][] = [
    ['mailSettings/sender', { fromName: 'Bageri Månsken', companyName: 'Solen AB', handle: 'solsidan' }],
    ['pages/live', { name: 'Menu', content: { blocks: [{ heading: 'Kafé Solsidan' }] } }],
    ['livePages/live', { content: { blocks: [{ heading: 'BAGERI MÅNSKEN' }] } }],
    ['mailForms/f1', { name: 'Website', reward: 'Månskens', text: 'Bageri Månskens nyheter' }],
    ['campaigns/draft', { status: 'draft', content: { subject: old } }],
    ['campaigns/sent', { status: 'sent', content: { subject: old } }],
    ['campaigns/last', { status: 'draft', sequenceId: 's1', content: { subject: old } }],
    ['mailSequences/s1', { status: 'archived' }],
    ['flows/a1', { name: 'Prices', steps: [{ type: 'message', text: `${old}!` }] }],
    ['savedReplies/r1', { title: 'Hours', text: 'Välkommen till Kafé Solsidan' }],
    ['posts/p1', { status: 'scheduled', baseText: 'Fika', targets: { c1: { text: '#BageriMånsken' } } }],
    ['posts/p2', { status: 'published', baseText: old }],
    ['brand/profile', { description: 'A bakery on the sunny side' }],
  ]
  for (const [path, record] of records) server.records.set(`${W}/${path}`, { ...record })

  expect(await find()).toEqual({
    names: ['Bageri Månsken'],
    places: [
      { kind: 'sender', id: '', name: '' },
      { kind: 'pagesAddress', id: '', name: 'bageri-mansken' },
      { kind: 'page', id: 'live', name: 'Menu' },
      { kind: 'form', id: 'f1', name: 'Website' },
      { kind: 'mail', id: 'draft', name: old },
      { kind: 'flow', id: 'a1', name: 'Prices' },
    ],
    // Only the first 6 places are returned. The 7th is a post.
    count: 7,
  })

  server.records.merge(`${W}/brand/profile`, { hashtagSets: '#bagerimånsken' })
  server.records.merge(`${W}/mailSettings/sender`, { fromName: 'Kafé Solsidan' })
  const { places, count } = await find()
  expect([places[0]?.kind, places.at(-1)?.kind, count]).toEqual(['pagesAddress', 'post', 7])
  // A change of upper and lower case is no new name.
  server.records.merge(W, { name: 'BAGERI Månsken', formerNames: ['bageri månsken'] })
  expect((await find()).count).toBe(0)
})
