/*
 * Checks the document store through its own `commit`, through `Records`, which takes plain values,
 * and through `parseWrites`, which turns messages of clients into writes. `storeWith` gives a test
 * its own store in memory. The tests of the journal open a second store on the same temporary
 * file, as a restart would. To fill the disk, they replace functions of `node:fs` for the whole
 * process, which must be undone before a later test writes.
 */
import fs, { appendFileSync, existsSync, mkdtempSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { TZDate } from '@date-fns/tz'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { DAY_MS } from '../../shared/durations.ts'
import { Clock } from '../clock.ts'
import type { StoredDocument } from './document.ts'
import { Records, setRecord } from './records.ts'
import { denyPermission } from './rules.ts'
import { sizeOf } from './size.ts'
import { DocumentStore } from './store.ts'
import { compareTimes, encode, encodeFields, type Fields } from './values.ts'
import { WebChannelSession } from './WebChannelSession.ts'
import { parseWrites } from './wire.ts'

const POST = 'workspaces/w1/posts/p1'

function storeWith(data: Record<string, unknown>) {
  const store = new DocumentStore(new Clock())
  const records = new Records(store)
  records.set('workspaces/w1', {})
  records.set(POST, data)
  return { store, records }
}

test('documents are found by a key, which stays up to date with every change', () => {
  const { store, records } = storeWith({})
  // Must stay one function for the whole test, because the store keeps its indexes by the identity
  // of this function. A new one per call would build a fresh index from the current documents, and
  // the updates would go untested.
  const byName = ({ name }: Fields) => name?.stringValue
  const found = (name: string) => records.find('people', byName, name).map(({ id }) => id)
  records.set('people/a', { name: '__proto__' })
  records.set('people/b', { name: 'Ida' })
  records.set('people/c', { name: ['Ida'] })
  records.set('others/d', { name: 'Ida' })
  // The first search builds the index, and the later steps change it. `__proto__` and
  // `constructor` would find inherited members if keys were looked up in a plain object.
  expect([found('__proto__'), found('Ida'), found('constructor')]).toEqual([['a'], ['b'], []])

  records.set('people/c', { name: 'Ida' })
  records.merge('people/b', { age: 40 })
  expect(found('Ida')).toEqual(['b', 'c'])
  const refuse = () => {
    throw new Error('no')
  }
  expect(() => store.commit([{ path: 'people/b', delete: true }], refuse)).toThrow('no')
  expect(found('Ida')).toEqual(['b', 'c'])

  records.remove('people/b')
  records.set('people/a', { name: 'Ida' })
  // `a` comes after `c` since it got this name last: the order follows when a document got its
  // key, not its path.
  expect([found('__proto__'), found('Ida')]).toEqual([[], ['c', 'a']])
  records.set('people/a', {})
  records.remove('people/c')
  expect(found('Ida')).toEqual([])
})

test('`newest` and `find` can be limited to the newest documents', () => {
  const { records } = storeWith({})
  records.commit(Array.from({ length: 1500 }, (_, n) => setRecord(`ideas/i${n}`, { kind: 'small' })))
  const ids = (isWanted?: (id: string) => boolean) => records.newest('ideas', isWanted).map(({ id }) => id)
  expect(ids()).toHaveLength(1000)
  expect(ids().at(-1)).toBe('i1499')
  // The newest 1000 are `i500` to `i1499`, so finding `i99` shows that the filter runs before the
  // limit.
  expect(ids((id) => id.endsWith('99'))).toContain('i99')
  const byKind = ({ kind }: Fields) => kind?.stringValue
  expect(records.find('ideas', byKind, 'small')).toHaveLength(1500)
  expect(records.find('ideas', byKind, 'small', 2).map(({ id }) => id)).toEqual(['i1498', 'i1499'])
})

test('documents below another are found, also where those between them are missing', () => {
  const { records, store } = storeWith({})
  // The deepest document comes first, while none of its ancestors exist, so storing it has to
  // register the collections above it. `a/10` shares its first characters with `a/1` and would
  // slip in if paths were compared by prefix.
  for (const path of ['a/1/b/2/c/3', 'a/1/b/2', 'a/10/b/2', 'a/1']) records.set(path, {})
  const below = (path: string) => Array.from(store.descendants(path), (document) => document.path).sort()
  expect(below('a/1')).toEqual(['a/1/b/2', 'a/1/b/2/c/3'])
  records.remove('a/1/b/2')
  expect(below('a/1')).toEqual(['a/1/b/2/c/3'])
})

describe('writes', () => {
  // The cases start from `n` = 5 and `tags` = ['a'], so the increment by 2 gives 7, the maximum
  // with 3 leaves 5, and just 'b' is appended.
  test.each([
    ['counts up from nothing', { fieldPath: 'clicks', increment: { integerValue: '2' } }, { clicks: 2 }],
    ['counts up', { fieldPath: 'n', increment: { integerValue: '2' } }, { n: 7 }],
    [
      'can count up to infinity',
      { fieldPath: 'n', increment: { doubleValue: '-Infinity' } },
      { n: -Infinity },
    ],
    ['counts with fractions', { fieldPath: 'n', increment: { doubleValue: 0.5 } }, { n: 5.5 }],
    ['keeps the larger', { fieldPath: 'n', maximum: { integerValue: '3' } }, { n: 5 }],
    [
      'adds what is missing',
      { fieldPath: 'tags', appendMissingElements: { values: [encode('a'), encode('b')] } },
      { tags: ['a', 'b'] },
    ],
    [
      'removes from a list',
      { fieldPath: 'tags', removeAllFromArray: { values: [encode('a')] } },
      { tags: [] },
    ],
    [
      'reaches into a map',
      { fieldPath: 'stats.`per day`', increment: { integerValue: '1' } },
      { stats: { 'per day': 1 } },
    ],
  ])('%s', (_, transform, expected) => {
    const { store, records } = storeWith({ n: 5, tags: ['a'] })
    store.commit([{ path: POST, transforms: [transform] }])
    expect(records.get(POST)).toEqual({ n: 5, tags: ['a'], ...expected })
  })

  test('a mask sets some fields and removes those without a value', () => {
    const { store, records } = storeWith({ a: 1, b: { c: 1, d: 2 }, e: 3 })
    store.commit([
      { path: POST, fields: encodeFields({ a: 2, b: { c: 5 } }), mask: ['a', 'b.c', 'b.d', 'e'] },
    ])
    expect(records.get(POST)).toEqual({ a: 2, b: { c: 5 } })
  })

  test('a commit stores all of its writes or none', () => {
    const { store, records } = storeWith({ n: 1 })
    const missing = { path: 'workspaces/w1/posts/p2', fields: {}, precondition: { exists: true } }
    expect(() => store.commit([{ path: POST, fields: encodeFields({ n: 2 }) }, missing])).toThrow(
      'No document',
    )
    expect(records.get(POST)).toEqual({ n: 1 })
  })

  test('a document cannot exceed the size limit, but one that already does may shrink', () => {
    const { store, records } = storeWith({})
    // Leaves room for the name and the text with one extra byte each. The empty document takes 71
    // bytes: 16 + 11 + 3 + 6 + 3 for the path and 32 for the map. So 1,572,864 - 71 - 4 - 2 =
    // 1,572,787 letters reach the limit exactly.
    const maxLength = 1_572_864 - sizeOf(store.get(POST) as StoredDocument) - 'text'.length - 2
    records.set(POST, { text: 'a'.repeat(maxLength) })
    // `å` takes two bytes in UTF-8, so a text of the same length is one byte too large.
    expect(() => records.set(POST, { text: `å${'a'.repeat(maxLength - 1)}` })).toThrow(
      `Document '${POST}' cannot be written because its size (1,572,865 bytes) exceeds the maximum allowed size of 1,572,864 bytes.`,
    )
    expect(records.get(POST)).toEqual({ text: 'a'.repeat(maxLength) })

    const file = join(mkdtempSync(join(tmpdir(), 'brindlemark-')), 'documents.jsonl')
    const documents = ['a', 'b'].map((uid) => ({
      path: `users/${uid}`,
      fields: encodeFields({ text: 'a'.repeat(3_000_000) }),
      createTime: '2026-01-01T00:00:00.000000Z',
      updateTime: '2026-01-01T00:00:00.000000Z',
    }))
    // Written straight to the file, because reading the journal checks no limits, while a commit
    // would refuse these documents.
    writeFileSync(file, `${JSON.stringify({ time: '2026-01-01T00:00:00.000000Z', documents })}\n`)
    const oldRecords = new Records(new DocumentStore(new Clock(), file))
    expect(() => oldRecords.merge('users/a', { more: 'b' })).toThrow('exceeds the maximum')
    // Still over the limit, but smaller than the 3,000,000 bytes before, which is enough. The
    // deletion that follows leaves no document to measure.
    oldRecords.merge('users/a', { text: 'a'.repeat(2_000_000) })
    oldRecords.remove('users/b')
    expect(oldRecords.list('users')).toHaveLength(1)
  })

  test('the number of fields and list elements in a document is limited', () => {
    const { records } = storeWith({})
    const list = (length: number) => ({ map: { list: Array(length).fill(true) } })
    // `map` and `list` count as well: 59,998 elements and two fields make 60,000, which is
    // accepted. Both values below come to 60,001, the second with one field and 60,000 elements.
    records.set(POST, list(59_998))
    for (const data of [list(59_999), { list: Array(60_000).fill(null) }]) {
      expect(() => records.set(POST, data)).toThrow(`too many index entries for entity ${POST}`)
    }
  })

  test('a precondition accepts the same time in any precision', () => {
    const { store } = storeWith({ n: 1 })
    const updateTime = (store.get(POST)?.updateTime ?? '').replace('Z', '000Z')
    const change = { path: POST, fields: encodeFields({ n: 2 }), precondition: { updateTime } }
    store.commit([change])
    expect(() => store.commit([change])).toThrow('not the one that was read')
  })
})

test('triggers add to a commit, and cannot make it fail', () => {
  const { store, records } = storeWith({})
  const seen: string[][] = []
  // Looks up `notes/n1` while the commit is under way and gets 'not yet', because triggers run
  // before anything is stored.
  records.addCommitTrigger((changes) => {
    seen.push(changes.map(({ path }) => path))
    return [setRecord('news/n1', { stored: records.get('notes/n1') ?? 'not yet' })]
  })
  // The second write fails, and that discards `news/lost` as well, since the writes of one trigger
  // are staged on a copy that is kept as a whole or not at all.
  records.addCommitTrigger(() => [
    setRecord('news/lost', {}),
    { path: 'news/n2', precondition: { exists: true } },
  ])
  records.addCommitTrigger(() => [setRecord('news/long', { text: 'a'.repeat(2_000_000) })])
  records.addCommitTrigger(() => {
    throw new Error('It understands nothing.')
  })
  records.addCommitTrigger(() => [setRecord('workspaces/w1/news/n1', {}), setRecord('news/last', {})])
  const logged = vi.spyOn(console, 'error').mockReturnValue()

  const { changes, results } = store.commit([setRecord('notes/n1', {})])
  expect([seen, results.length, logged.mock.calls.length]).toEqual([[['notes/n1']], 1, 3])
  const paths = changes.map(({ path }) => path)
  expect(paths).toEqual(['notes/n1', 'news/n1', 'workspaces/w1/news/n1', 'news/last'])
  expect(records.get('news/n1')).toEqual({ stored: 'not yet' })

  const ending = store.commit([{ path: 'workspaces/w1', delete: true }])
  expect(ending.changes.map(({ path }) => path)).toEqual(['workspaces/w1', 'news/n1', 'news/last'])
  expect(() => store.commit([setRecord('notes/n2', {})], () => denyPermission())).toThrow('permissions')
  expect(store.get('notes/n2')).toBeUndefined()
  logged.mockRestore()
})

test('dates and text are encoded so that every client can read them', () => {
  // Months count from 0, so this is 1 July, when Stockholm is two hours ahead of UTC: 10:00
  // becomes 08:00Z. A `TZDate` puts its own offset in `toISOString`, so encoding must convert it.
  const at = new TZDate(2099, 6, 1, 10, 0, 'Europe/Stockholm')
  const { store } = storeWith({ at, text: 'Hej \ud83d' })
  expect(store.get(POST)?.fields).toEqual({
    at: { timestampValue: '2099-07-01T08:00:00.000Z' },
    text: { stringValue: 'Hej \ufffd' },
  })
  for (const year of ['0000', '+012026']) {
    expect(() => encode(new Date(`${year}-01-01T00:00:00Z`))).toThrow(/between the years/)
  }
})

test('commit times always rise, even while the clock stands still', () => {
  const clock = { now: () => Date.UTC(2026, 0, 1) } as Clock
  const store = new DocumentStore(clock)
  const times = Array.from({ length: 2500 }, () => store.readTime())
  expect(
    times.every((time, index) => index === 0 || compareTimes(time, times[index - 1] as string) > 0),
  ).toBe(true)
  // The first time ends in .000000, so the 2500th is 2499 microseconds later. On the way, the last
  // three digits overflow twice into the milliseconds, as from .000999 to .001000.
  expect(times.at(-1)).toBe('2026-01-01T00:00:00.002499Z')
})

test('server timestamps follow the clock again after it was ahead', () => {
  const clock = new Clock()
  const store = new DocumentStore(clock)
  const commitTimestamp = () =>
    store.commit([{ path: POST, transforms: [{ fieldPath: 'at', setToServerValue: 'REQUEST_TIME' }] }])
  clock.restoreAfter(() => {
    clock.advance(DAY_MS)
    commitTimestamp()
  })
  // The commit time is still about a day ahead here, as it must not fall back. It is more than a
  // second past the clock, so the field gets the clock's time instead.
  const { changes } = commitTimestamp()
  expect(Date.parse(changes[0]?.after?.fields.at?.timestampValue ?? '')).toBeLessThanOrEqual(Date.now())
})

describe('a write over the wire', () => {
  const name = `projects/p/databases/(default)/documents/${POST}`
  const update = (value: unknown, more: object = {}) => ({ update: { name, fields: { value } }, ...more })

  // `constructor` and `toString` are inherited by plain objects, so a lookup of kinds or
  // transforms in such an object would find them. 9223372036854775808 is 2^63, one more than a
  // signed 64-bit integer can hold.
  test.each<[string, unknown]>([
    ['a value of no kind', update({})],
    ['a value of an unknown kind', update({ constructor: 1 })],
    ['a value of two kinds', update({ stringValue: '1', integerValue: '1' })],
    ['a text that is no string', update({ stringValue: 1 })],
    ['a fraction as a whole number', update({ integerValue: '1.5' })],
    ['a whole number that is too large', update({ integerValue: '9223372036854775808' })],
    ['a word as a number', update({ doubleValue: 'many' })],
    ['a day that no year has', update({ timestampValue: '2026-02-30T00:00:00Z' })],
    ['a time before the first year', update({ timestampValue: '0000-01-01T00:00:00Z' })],
    ['a time without its zone', update({ timestampValue: '2026-02-03 10:00' })],
    ['an invalid list', update({ arrayValue: { values: {} } })],
    [
      'a bad value in a map in a list',
      update({ arrayValue: { values: [{ mapValue: { fields: { a: 1 } } }] } }),
    ],
    ['fields that are a list', { update: { name, fields: [] } }],
    ['a mask of numbers', update({ nullValue: null }, { updateMask: { fieldPaths: [5] } })],
    ['a mask with an empty path', update({ nullValue: null }, { updateMask: { fieldPaths: [''] } })],
    ['a path with an empty name', { update: { name: name.replace('w1', ''), fields: {} } }],
    ['a path of a collection', { delete: `${name}/comments` }],
    ['an invalid name', { delete: 5 }],
    [
      'an increment by a word',
      {
        transform: { document: name, fieldTransforms: [{ fieldPath: 'n', increment: { stringValue: 'a' } }] },
      },
    ],
    [
      'an unknown transform',
      { transform: { document: name, fieldTransforms: [{ fieldPath: 'n', toString: 1 }] } },
    ],
    ['an invalid precondition', { delete: name, currentDocument: { updateTime: 'today' } }],
    [
      'a map with a reserved field',
      update({ mapValue: { fields: { __type__: { stringValue: '__vector__' } } } }),
    ],
    ['a latitude beyond 90 degrees', update({ geoPointValue: { latitude: 91 } })],
    ['nothing to do', {}],
    ['nothing at all', null],
  ])('with %s is refused', (_, write) => {
    // Checks the status, so that a TypeError from reading `null` would not pass as a refusal.
    expect(() => parseWrites([write])).toThrow(expect.objectContaining({ status: 'INVALID_ARGUMENT' }))
  })

  test('is refused in a commit of more than 500', () => {
    const writes = Array.from({ length: 501 }, (_, n) => ({ delete: `${name}${n}` }))
    expect(parseWrites(writes.slice(1))).toHaveLength(500)
    expect(() => parseWrites(writes)).toThrow('maximum 500 writes')
  })

  test('stores every kind of value, under any name', () => {
    const { store, records } = storeWith({})
    // `JSON.parse` creates an own field named `__proto__`, where an object literal would set the
    // prototype.
    const fields = JSON.parse(`{
      "__proto__": { "integerValue": "-5" }, "constructor": { "nullValue": "NULL_VALUE" },
      "toString": { "doubleValue": "NaN" }, "a b": { "timestampValue": "2026-02-28T10:00:00.123456789Z" },
      "map": { "mapValue": {} }, "list": { "arrayValue": { "values": [{ "booleanValue": true }] } }
    }`)
    store.commit(parseWrites([{ update: { name, fields } }]))
    store.commit(parseWrites([{ update: { name, fields: {} }, updateMask: { fieldPaths: ['map'] } }]))
    // Writes the data back as it was read, so the values have to survive the way to plain values
    // and back. The time keeps its milliseconds and loses the rest, because a `Date` holds no
    // more.
    records.merge(POST, records.get(POST) ?? {})
    expect(Object.entries(records.get(POST) as object)).toEqual([
      ['__proto__', -5],
      ['constructor', null],
      ['toString', Number.NaN],
      ['a b', new Date('2026-02-28T10:00:00.123Z')],
      ['list', [true]],
    ])
  })
})

test('messages that a client repeats after a lost answer count once', async () => {
  const received: unknown[] = []
  const stream = { receive: (message: unknown) => void received.push(message), close: () => {} }
  const session = new WebChannelSession(
    () => stream,
    () => {},
  )
  // The number belongs to the first message of a batch: `b` is 2 and `c` is 3. The last batch
  // starts at 3, so just `d`, number 4, is new.
  session.receive(['a'], 1)
  session.receive(['b', 'c'], 2)
  session.receive(['b', 'c'], 2)
  session.receive(['c', 'd'], 3)
  await vi.waitFor(() => expect(received).toEqual(['a', 'b', 'c', 'd']))
  session.end()
})

describe('the data on disk', () => {
  const NOTE = 'notes/n1'
  const newFile = () => join(mkdtempSync(join(tmpdir(), 'brindlemark-')), 'documents.jsonl')
  const open = (file: string) => new Records(new DocumentStore(new Clock(), file))

  test('is complete after a restart, without a line that a crash has cut off', () => {
    const file = newFile()
    const before = open(file)
    before.set(NOTE, { text: 'Hej', at: new Date(5) })
    before.set('users/u1', { name: 'Saga' })
    before.remove('users/u1')
    appendFileSync(file, '{"time":"2026-01-01T0')
    // The first store was not closed, so its data must be in the file as soon as `set` returns.
    // The journal has three versions for one remaining document, and 3 > 2 * 1, so this start also
    // rewrites it.
    const after = open(file)
    expect([after.get(NOTE), after.get('users/u1')]).toEqual([{ text: 'Hej', at: new Date(5) }, undefined])
    after.set('users/u2', {})
    expect(open(file).get('users/u2')).toEqual({})
  })

  const fillDisk = () => {
    // Taken before the spies are set, or `writeSome` would call itself.
    const write = fs.writeFileSync
    const writeSome = (file: number, text: string) => {
      // A full disk can take part of a write before it fails, so nine characters do arrive.
      write(file, text.slice(0, 9))
      throw Object.assign(new Error('ENOSPC: no space left on device'), { code: 'ENOSPC' })
    }
    for (const name of ['appendFileSync', 'writeFileSync'] as const) {
      vi.spyOn(fs, name).mockImplementation(writeSome as never)
    }
    // Without this, modules that import these functions by name would keep the real ones.
    syncBuiltinESMExports()
  }
  const freeDisk = () => {
    vi.restoreAllMocks()
    syncBuiltinESMExports()
  }
  afterEach(freeDisk)

  test('holds only what was acknowledged when the disk fills up', () => {
    const file = newFile()
    const records = open(file)
    records.set(NOTE, { text: 'Hej' })
    const savedData = readFileSync(file, 'utf8')
    fillDisk()
    expect(() => records.set(NOTE, { text: 'Hejdå' })).toThrow(/disk is full.*try again/)
    freeDisk()
    // The nine characters must be gone again, or the next entry would join them in one broken
    // line.
    expect(readFileSync(file, 'utf8')).toBe(savedData)
    expect(records.get(NOTE)).toEqual({ text: 'Hej' })
    records.set('users/u1', {})
    expect([open(file).get(NOTE), open(file).get('users/u1')]).toEqual([{ text: 'Hej' }, {}])
  })

  test('drops old versions at the start, but stays unchanged if the disk is full', () => {
    const file = newFile()
    const before = open(file)
    // Makes the file longer than the chunks in which it is read.
    const text = 'Å'.repeat(400_000)
    // With the user's two, the file gets five versions for one remaining document, so the next
    // start will try to rewrite it.
    for (const n of [1, 2, 3]) before.set(NOTE, { n, text })
    before.set('users/u1', {})
    before.remove('users/u1')
    const originalData = readFileSync(file, 'utf8')
    fillDisk()
    expect(open(file).get(NOTE)).toEqual({ n: 3, text })
    freeDisk()
    expect([readFileSync(file, 'utf8') === originalData, existsSync(`${file}.next`)]).toEqual([true, false])
    open(file)
    // Compares bytes with characters, which still works: one version takes about 800,000 bytes,
    // and the three had 1,200,000 characters.
    expect(statSync(file).size).toBeLessThan(originalData.length)
    expect([open(file).get(NOTE), open(file).get('users/u1')]).toEqual([{ n: 3, text }, undefined])
  })

  test('is left alone when it is damaged, and the message says what to do', () => {
    const file = newFile()
    open(file).set(NOTE, { text: 'Hej' })
    // Unlike a cut-off last line, this one ends in a line break and has an entry after it, so it
    // can't be taken for the end of an interrupted write.
    const damaged = `half a line\n${readFileSync(file, 'utf8')}`
    writeFileSync(file, damaged)
    expect(() => open(file)).toThrow(/damaged at line 1.*--fresh/)
    expect(readFileSync(file, 'utf8')).toBe(damaged)
  })
})
