/*
 * Checks the order of the groups and of the tags within them.
 */
import { expect, test } from 'vitest'
import { groupTagsByFolder, normalizeTag } from './tag.ts'

test('tags are grouped by folder, those without a folder first, and keep their order within a group', () => {
  // `/x` gives an empty folder, passed on as null, which must end up in the same first group as
  // `/w`.
  const tags = ['Zon/b', '/x', 'Bröllop/c', 'Zon/a', '/w'].map((path) => {
    const [folder, name] = path.split('/')
    return normalizeTag({ folder: folder || null, name }, path)
  })
  const groups = groupTagsByFolder(tags).map(({ folder, tags }) => [folder, tags.map(({ name }) => name)])
  expect(groups).toEqual([
    ['', ['x', 'w']],
    ['Bröllop', ['c']],
    ['Zon', ['b', 'a']],
  ])
})
