import { expect, test } from 'vitest'

const sheets = import.meta.glob<string>('../**/*.css', { query: '?raw', import: 'default', eager: true })

/** Ignores selectors with more than a class, such as `.a .b` or `.a:hover`. */
const classesIn = (sheet: string) => new Set(sheet.match(/^\.[\w-]+(?=( \{|,)$)/gm))

// A style sheet stays loaded after its screen was left, and would affect the next screen.
test('no two style sheets define the same class', () => {
  const all = Object.values(sheets).flatMap((sheet) => [...classesIn(sheet)])
  expect(all.length).toBeGreaterThan(500)
  expect(all.filter((name, index) => all.indexOf(name) !== index)).toEqual([])
})
