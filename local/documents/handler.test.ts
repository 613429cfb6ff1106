/*
 * Sends real HTTP requests to a test server, through the streaming channels and the REST calls,
 * mostly with input that must be refused. `openChannel` starts a session and returns functions
 * that post further messages and fetch the answers, while `callRest` makes one call and returns
 * its status with the parts of its error. The tests share one server, and many of them check both
 * ways in, because the same mistake is reported differently on each. Where a write must not
 * happen, the test reads the stored post or user afterwards.
 */
import { once } from 'node:events'
import { request } from 'node:http'
import { beforeEach, describe, expect, test } from 'vitest'
import { addPerson } from '../testPeople.ts'
import { openSalon } from '../testSalon.ts'

const DATABASE = 'projects/local/databases/(default)'
const PARENT = `${DATABASE}/documents/workspaces/w1`
/**
 * Relative to the database, as `server.records` takes it, while requests need the full name that
 * starts with `DATABASE`.
 */
const POST = 'workspaces/w1/posts/p1'
const READ_TIMEOUT_MS = 1000

const { server, saga } = openSalon({ owner: 'saga' })
let authorization: string

// The sign-in is opened anew because one test moves the shared clock past the life of the earlier
// ones. The post is set back so that a leftover `baseText` can't hide or fake a write.
beforeEach(() => {
  authorization = `Bearer ${server.accounts.openSession(saga.uid).idToken}`
  server.records.set(POST, { n: 1 })
})

/**
 * The mask names only `baseText`, so a write that goes through would leave `n` in place and add
 * this field beside it.
 */
const writeOf = (baseText: unknown) => ({
  update: { name: `${DATABASE}/documents/${POST}`, fields: { baseText } },
  updateMask: { fieldPaths: ['baseText'] },
})

/**
 * Messages are numbered from 0 within each form. A string goes out as it is, which lets a test
 * send broken JSON, while an object is serialized first.
 */
const formOf = (messages: (object | string)[], more: Record<string, string> = {}) =>
  new URLSearchParams([
    ...Object.entries(more),
    ...messages.map((message, index): [string, string] => [
      `req${index}___data__`,
      typeof message === 'string' ? message : JSON.stringify(message),
    ]),
  ])

/**
 * The sign-in travels as text in the form field `headers`, not as a header of the HTTP request.
 * The session's id comes back in a response header and has to be part of each later address.
 */
async function openChannel(kind: 'Listen' | 'Write', by = authorization) {
  const address = `${server.origin}/google.firestore.v1.Firestore/${kind}/channel`
  const headers = by ? { headers: `Authorization:${by}` } : undefined
  const opened = await fetch(address, { method: 'POST', body: formOf([{ database: DATABASE }], headers) })
  const session = `${address}?SID=${opened.headers.get('x-http-session-id')}`
  return {
    session,
    // `AID=0` acknowledges nothing, so what the server has answered so far stays available for
    // `read`.
    send: (messages: (object | string)[], more?: Record<string, string>) =>
      fetch(`${session}&AID=0`, { method: 'POST', body: formOf(messages, more) }),
    // `text()` resolves only when the response has ended. If the server kept the GET open with
    // nothing to say, the timeout would make the test fail instead of hang.
    async read(acknowledged: number | string = 0): Promise<string> {
      const signal = AbortSignal.timeout(READ_TIMEOUT_MS)
      return (await fetch(`${session}&AID=${acknowledged}&CI=1`, { signal })).text()
    },
  }
}

async function callRest(verb: string, body: unknown, by = authorization) {
  const response = await fetch(`${server.origin}/v1/${PARENT}:${verb}`, {
    method: 'POST',
    headers: by ? { authorization: by } : {},
    body: typeof body === 'string' ? body : JSON.stringify(body),
  })
  // A successful answer has no `error`, and then the result holds only `code`.
  const { error } = (await response.json()) as { error?: { status: string; message: string } }
  return { code: response.status, ...error }
}

test('an invalid acknowledgement does not break a stream', async () => {
  const { read } = await openChannel('Write', '')
  // Since none of these values acknowledges anything, each read gets the answer to the opening
  // message again.
  for (const acknowledged of [-1, 'many', -1e99]) expect(await read(acknowledged)).toContain('streamToken')
})

describe('a write', () => {
  test('that fails ends its stream, and the writes behind it are not applied', async () => {
    const { send, read } = await openChannel('Write')
    const good = writeOf({ stringValue: 'Hej' })
    // The first commit puts a valid write beside an invalid one, a second message follows in the
    // same POST, and a third comes in a POST of its own.
    await send([{ writes: [good, writeOf({ stringValue: 5 })] }, { writes: [good] }])
    await send([{ writes: [good] }])
    expect(await read()).toContain('"INVALID_ARGUMENT"')
    // Without `baseText` here, even the valid write of the failed commit has left no trace.
    expect(server.records.get(POST)).toEqual({ n: 1 })
  })

  test('of too many fields and elements is refused', async () => {
    // The elements alone make 40,000 index entries, which is still within the limit. The field
    // that holds them adds one more and takes the document over it.
    const writes = [writeOf({ arrayValue: { values: Array(40_000).fill({ booleanValue: true }) } })]
    expect(await callRest('commit', { writes })).toMatchObject({ code: 400, status: 'INVALID_ARGUMENT' })
  })

  test.each([
    ['a list right inside a list', { arrayValue: { values: [{ arrayValue: {} }] } }, POST],
    ['a reserved id', { integerValue: '1' }, 'workspaces/w1/fieldDefs/__vip__'],
  ])('of %s is refused', async (_, value, path) => {
    const { update } = writeOf(value)
    // Leaves out the mask and replaces the name, so that the same helper can write to another
    // document.
    const writes = [{ update: { ...update, name: `${DATABASE}/documents/${path}` } }]
    expect(await callRest('commit', { writes })).toMatchObject({ code: 400, status: 'INVALID_ARGUMENT' })
  })

  test('that is too large is refused, as is a request that is too large', {
    timeout: 30_000,
  }, async () => {
    // The first length is too much for a document but fits into a request. The other two exceed
    // the limit for the request itself, and must get the same message however far they are over
    // it.
    for (const [length, message] of [
      [1_100_000, 'exceeds the maximum allowed size of 1,048,576 bytes.'],
      [11_000_000, 'Request payload size exceeds the limit: 10485760 bytes.'],
      [32_000_000, 'Request payload size exceeds the limit: 10485760 bytes.'],
    ] as const) {
      const writes = [writeOf({ stringValue: 'a'.repeat(length) })]
      const { send, read } = await openChannel('Write')
      // The POST of a channel succeeds even if its message is refused. The error comes with the
      // next GET.
      expect((await send([{ writes }])).status).toBe(200)
      const answer = await read()
      expect(answer).toContain('"INVALID_ARGUMENT"')
      expect(answer).toContain(message)
      expect(await callRest('commit', { writes })).toMatchObject({
        code: 400,
        status: 'INVALID_ARGUMENT',
        message: expect.stringContaining(message),
      })
    }
  })
})

test('a connection ends with the sign-in that opened it', async () => {
  const write = await openChannel('Write')
  const listen = await openChannel('Listen')
  // One millisecond more than an hour, after which the sign-in no longer counts.
  server.clock.advance(3_600_001)
  await write.send([{ writes: [writeOf({ stringValue: 'Hej' })] }])
  await listen.send([{ addTarget: { targetId: 1, documents: { documents: [PARENT] } } }])
  // Opening a channel with the expired sign-in still yields a session, from which the client can
  // fetch the error.
  const lateChannel = await openChannel('Listen')
  for (const { read } of [write, listen, lateChannel]) expect(await read()).toContain('"UNAUTHENTICATED"')
  expect(await callRest('runQuery', {})).toMatchObject({ code: 401, status: 'UNAUTHENTICATED' })
  expect(server.records.get(POST)).toEqual({ n: 1 })
})

// Both requests have to be under way before the account is deleted, and their bodies must arrive
// after it. This shows that the caller is checked once the body is there, not only when the
// request begins.
test('nothing is written for an account that is deleted while the request arrives', async () => {
  const maja = addPerson(server, 'maja@salong.se')
  const by = `Bearer ${server.accounts.openSession(maja.uid).idToken}`
  const name = `${DATABASE}/documents/users/${maja.uid}`
  const writes = [{ update: { name, fields: { displayName: { stringValue: 'Maja' } } } }]
  const { session, read } = await openChannel('Write', by)
  const begin = async (address: string) => {
    // With `100-continue`, the client sends its headers and holds back the body until the server
    // asks for it.
    const headers = { authorization: by, expect: '100-continue' }
    const clientRequest = request(address, { method: 'POST', headers })
    clientRequest.flushHeaders()
    await once(clientRequest, 'continue')
    // Calling this sends the body and waits for the status, so the test decides when the request
    // is completed.
    return async (body: string) => {
      clientRequest.end(body)
      const [response] = await once(clientRequest, 'response')
      // `resume` discards the body of the response, which would otherwise stay unread and hold the
      // connection.
      return response.resume().statusCode
    }
  }
  const finishCommit = await begin(`${server.origin}/v1/${PARENT}:commit`)
  const finishMessage = await begin(`${session}&AID=0`)
  expect(await server.call('deleteMyAccount', {}, maja)).toEqual({ result: null })
  // The REST call can report the refusal in its own status, while the channel's POST gets 200 and
  // its error is read from the stream.
  expect(await finishCommit(JSON.stringify({ writes }))).toBe(401)
  expect(await finishMessage(formOf([{ writes }]).toString())).toBe(200)
  expect(await read()).toContain('"UNAUTHENTICATED"')
  expect(server.records.get(`users/${maja.uid}`)).toBeUndefined()
})

describe('an invalid request', () => {
  const field = { fieldPath: 'n' }
  const equal = { fieldFilter: { field, op: 'EQUAL', value: { integerValue: '1' } } }
  const contains = { fieldFilter: { field, op: 'ARRAY_CONTAINS', value: { integerValue: '1' } } }
  const listFilter = (op: string, length: number) => ({
    fieldFilter: { field, op, value: { arrayValue: { values: Array(length).fill({ integerValue: '1' }) } } },
  })
  const all = (...filters: object[]) => ({ compositeFilter: { op: 'AND', filters } })
  let deep: object = equal
  // Each pass wraps the filter in one more AND, so that 100 groups surround a single condition.
  for (let depth = 0; depth < 100; depth++) deep = all(deep)

  // Each part is merged into an otherwise valid query. Several lie just past a limit: `IN` with 31
  // values where 30 alternatives are allowed, and 101 conditions where 100 filters are. Two lists
  // of 6 are each fine, but together they multiply to 36. The two array conditions count as 1 +
  // max(0, 1) = 2, because the OR doesn't separate them from the first one.
  test.each<[string, object]>([
    ['no collection', { from: [] }],
    ['an invalid collection', { from: [{ collectionId: 5 }, null] }],
    ['a path instead of a collection', { from: [{ collectionId: 'posts/p1/comments' }] }],
    ['an invalid filter', { where: 'n = 1' }],
    ['an unknown filter', { where: { fieldFilter: { field, op: 'toString', value: { nullValue: null } } } }],
    ['a filter without a value', { where: { fieldFilter: { field, op: 'EQUAL' } } }],
    ['a filter without a field', { where: { unaryFilter: { op: 'IS_NULL' } } }],
    ['filters that are no list', { where: { compositeFilter: { op: 'AND', filters: 5 } } }],
    ['an empty list of filters', { where: all() }],
    ['endlessly nested filters', { where: deep }],
    ['too many filters', { where: all(...Array(101).fill(equal)) }],
    ['too many alternatives', { where: listFilter('IN', 31) }],
    ['alternatives that multiply', { where: all(listFilter('IN', 6), listFilter('ARRAY_CONTAINS_ANY', 6)) }],
    [
      'two array conditions',
      { where: all(contains, { compositeFilter: { op: 'OR', filters: [equal, contains] } }) },
    ],
    ['an order by one field twice', { orderBy: [{ field }, { field }] }],
    ['an invalid order', { orderBy: { field } }],
    ['an order without a field', { orderBy: [null] }],
    ['a limit that is no number', { limit: 'all' }],
    ['a negative limit', { limit: { value: -1 } }],
    ['an offset that is no number', { offset: {} }],
    ['a cursor that is no list', { startAt: { values: 5 } }],
    ['an empty cursor', { endAt: null }],
    ['a cursor with more values than the order', { startAt: { values: Array(3).fill({ nullValue: null }) } }],
  ])('is refused with %s', async (_, part) => {
    // `part` is spread last, so that the cases about collections can replace `from`.
    const structuredQuery = { from: [{ collectionId: 'posts' }], ...part }
    expect(await callRest('runQuery', { structuredQuery })).toMatchObject({
      code: 400,
      status: 'INVALID_ARGUMENT',
    })
    const { send, read } = await openChannel('Listen')
    await send([{ addTarget: { targetId: 1, query: { parent: PARENT, structuredQuery } } }])
    // Here, the refusal names its reason as a `cause` with a gRPC code, and 3 stands for
    // INVALID_ARGUMENT.
    expect(await read()).toContain('"cause":{"code":3')
  })

  // The first body is cut off in the middle of its JSON. The others can be parsed but lack what
  // the call needs or have it in the wrong shape.
  test.each<[verb: string, body: unknown]>([
    ['runQuery', '{"structuredQuery":'],
    ['runQuery', '[]'],
    ['runQuery', {}],
    ['runAggregationQuery', {}],
    ['runAggregationQuery', { structuredAggregationQuery: { aggregations: [null] } }],
    ['batchGet', { documents: 'all' }],
    ['batchGet', { documents: [null] }],
    ['commit', { writes: 5 }],
  ])('is refused by %s: %j', async (verb, body) => {
    expect(await callRest(verb, body)).toMatchObject({ code: 400, status: 'INVALID_ARGUMENT' })
  })

  // The optional third element adds form fields, here an `ofs` that is no number. These mistakes
  // concern the messages themselves, so they are reported as an error of the stream.
  test.each<[string, (object | string)[], Record<string, string>?]>([
    ['half a message', ['{"addTarget":']],
    ['an invalid message', ['5']],
    ['an invalid offset', [{}], { ofs: 'x' }],
    ['a target without an id', [{ addTarget: {} }]],
  ])('ends the stream with %s', async (_, messages, more) => {
    const { send, read } = await openChannel('Listen')
    await send(messages, more)
    expect(await read()).toContain('"INVALID_ARGUMENT"')
  })
})

test('a query without an index is refused with the missing entry', async () => {
  // An equality on one field with an order by another needs a composite index, and the test
  // expects that none is defined for this pair.
  const structuredQuery = {
    from: [{ collectionId: 'posts' }],
    where: {
      fieldFilter: { field: { fieldPath: 'status' }, op: 'EQUAL', value: { stringValue: 'draft' } },
    },
    orderBy: [{ field: { fieldPath: 'createdAt' } }],
  }
  const structuredAggregationQuery = { structuredQuery, aggregations: [{ count: {} }] }
  // Compared as text within the message, so the order of the keys and the lack of spaces matter.
  // The field of the equality comes before the one that sorts.
  const entry =
    '{"collectionGroup":"posts","queryScope":"COLLECTION","fields":' +
    '[{"fieldPath":"status","order":"ASCENDING"},{"fieldPath":"createdAt","order":"ASCENDING"}]}'
  const refusal = { code: 400, status: 'FAILED_PRECONDITION', message: expect.stringContaining(entry) }
  expect(await callRest('runQuery', { structuredQuery })).toMatchObject(refusal)
  expect(await callRest('runAggregationQuery', { structuredAggregationQuery })).toMatchObject(refusal)
  const { send, read } = await openChannel('Listen')
  await send([{ addTarget: { targetId: 1, query: { parent: PARENT, structuredQuery } } }])
  // 9 is the gRPC code for FAILED_PRECONDITION, the status that the REST calls give by name.
  expect(await read()).toContain('"cause":{"code":9')
})
