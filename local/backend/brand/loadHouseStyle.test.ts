/*
 * Checks which instructions become rules that change a draft, and that the hashtag list obeys them
 * too. Each row gives the standing instructions, the "Never" list and the expected text.
 */
import { expect, test } from 'vitest'
import { openSalon } from '../../testSalon.ts'
import { loadHouseStyle } from './loadHouseStyle.ts'

const { server } = openSalon({ editor: 'saga' })

/**
 * Has one emoji, one exclamation mark and one hashtag, so each rule changes a part of its own.
 */
const DRAFT = 'Nya tider 🎉 i dag! #klippning'

test.each([
  ['No emoji', '', 'Nya tider i dag! #klippning'],
  ['Warm tone. Använd aldrig emojis.\nWe are closed in July', '', 'Nya tider i dag! #klippning'],
  ['Inga utropstecken', '', 'Nya tider 🎉 i dag. #klippning'],
  ['Please use no hashtags', '', 'Nya tider 🎉 i dag!'],
  ['', 'No exclamation marks.\nNo emojis.', 'Nya tider i dag. #klippning'],
  ['', 'Emojis\nPromise results', 'Nya tider i dag! #klippning'],
  ['', 'Hashtags, emojis or exclamation marks', 'Nya tider i dag.'],
  ['Use emojis', '', DRAFT],
  ['No emoji on LinkedIn', 'Posts without emoji', DRAFT],
])('the instructions "%s" and "Never: %s"', (standingInstructions, dontList, text) => {
  server.records.set('workspaces/w1/brand/profile', {
    standingInstructions,
    dontList,
    hashtagSets: '#a #b #c #d',
  })
  const style = loadHouseStyle(server, 'workspaces/w1')
  expect(style.applyRules(DRAFT)).toBe(text)
  // Only the profile's first three hashtags count, so `d` is left out, and the repeated `a`
  // appears once.
  expect(style.listHashtags(['a', 'e'])).toEqual(text.includes('#') ? ['a', 'b', 'c', 'e'] : [])
})
