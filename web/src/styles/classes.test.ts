import { expect, test } from 'vitest'

const sheets = import.meta.glob<string>('../**/*.css', { query: '?raw', import: 'default', eager: true })

/** The classes that a style sheet defines: each has a rule of its own there, outside any other. */
const classesIn = (sheet: string) => new Set(sheet.match(/^\.[\w-]+(?=( \{|,)$)/gm))

// A style sheet stays once its screen has been opened, and would change the next one's.
test('no two style sheets define the same class', () => {
  const all = Object.values(sheets).flatMap((sheet) => [...classesIn(sheet)])
  expect(all.length).toBeGreaterThan(500)
  expect(all.filter((name, index) => all.indexOf(name) !== index)).toEqual([])
})
