/*
 * Tests the MCP endpoint over real HTTP, from the refusal of a missing key to the effects of tool
 * calls on the stored posts. The helpers build on each other: `send` posts a body, `sendRequest`
 * adds a key and the JSON-RPC fields, and `callTool` unpacks the answer of a tool. The tests share
 * one server and a key for each scope, which is made anew before each test. Many of them also look
 * into the server's records, because a polite answer doesn't prove that nothing was written.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { sampleChannelWrites } from '../../../testChannels.ts'
import { addWorkspace } from '../../../testPeople.ts'
import { openSalon } from '../../../testSalon.ts'
import { MCP_PATH } from './mcpEndpoint.ts'

const POSTS = 'workspaces/w1/posts'

const { server, saga } = openSalon({ owner: 'saga' })
const keys = {} as Record<ApiScope, string>

beforeEach(async () => {
  // The second workspace has the same owner, so only the limits of the key, and not the person's
  // role, can keep a call out of it.
  addWorkspace(server, 'w2', { owner: saga })
  server.records.commit(sampleChannelWrites('workspaces/w1', 'Salong Saga', 'sv', server.clock.now()))
  for (const scope of ['read', 'draft', 'publish'] as const) {
    const { result } = await server.call('createApiKey', { wsId: 'w1', name: scope, scope }, saga)
    keys[scope] = (result as { key: string }).key
  }
})

const send = (body: unknown, headers: Record<string, string> = {}) =>
  fetch(server.origin + MCP_PATH, { method: 'POST', headers, body: JSON.stringify(body) })

/**
 * The id is fixed at 7, so a test can check that the answer repeats it.
 */
async function sendRequest(method: string, params: object = {}, scope: ApiScope = 'read') {
  const headers = { Authorization: `Bearer ${keys[scope]}` }
  const response = await send({ jsonrpc: '2.0', id: 7, method, params }, headers)
  return (await response.json()) as { id: number; result: Record<string, never>; error?: { code: number } }
}

/**
 * Returns the plain text of a refusal but the parsed JSON of a success, so tests match the one
 * with a pattern and read fields of the other. It doesn't suit protocol errors, which have no
 * `result` to unpack.
 */
async function callTool(scope: ApiScope, name: string, input: object = {}) {
  const { result } = await sendRequest('tools/call', { name, arguments: input }, scope)
  const [{ text }] = result.content as unknown as [{ text: string }]
  return result.isError ? text : JSON.parse(text)
}

const post = (id: string) => server.records.get<Post>(`${POSTS}/${id}`)
const inHours = (hours: number) => new Date(server.clock.now() + hours * HOUR_MS)

test('an app without a valid key is told where to request access', async () => {
  const hello = { jsonrpc: '2.0', id: 1, method: 'initialize' }
  const withoutKey = await send(hello)
  // The address is spelled out, so that a change to `RESOURCE_METADATA_PATH` makes the test fail.
  const metadata = `${server.origin}/.well-known/oauth-protected-resource/api/mcp`
  expect([withoutKey.status, withoutKey.headers.get('WWW-Authenticate')]).toEqual([
    401,
    `Bearer resource_metadata="${metadata}", scope="draft"`,
  ])
  // A key that is sent but doesn't work adds `error` to the header, which the request without a
  // key must not get.
  const wrong = await send(hello, { Authorization: 'Bearer bm_live_0' })
  expect([wrong.status, wrong.headers.get('WWW-Authenticate')]).toEqual([
    401,
    expect.stringContaining('error="invalid_token"'),
  ])
  const { resource, authorization_servers } = await (await fetch(metadata)).json()
  expect([resource, authorization_servers]).toEqual([server.origin + MCP_PATH, [server.origin]])
  const serverMetadata = await fetch(`${server.origin}/.well-known/oauth-authorization-server`)
  expect(await serverMetadata.json()).toMatchObject({ issuer: server.origin })
})

test('the endpoint follows the protocol', async () => {
  const greeting = await sendRequest('initialize', { protocolVersion: '2025-06-18' })
  expect(greeting).toMatchObject({ id: 7, result: { protocolVersion: '2025-06-18' } })
  expect((await sendRequest('initialize', { protocolVersion: '1' })).result.protocolVersion).toBe(
    '2025-11-25',
  )
  expect((await sendRequest('ping')).result).toEqual({})
  expect((await sendRequest('resources/list')).error?.code).toBe(-32601)
  // Plain objects inherit `toString`, so a careless lookup by name would take it for a tool.
  expect((await sendRequest('tools/call', { name: 'toString' })).error?.code).toBe(-32602)

  const Authorization = `Bearer ${keys.read}`
  const notice = await send({ jsonrpc: '2.0', method: 'notifications/initialized' }, { Authorization })
  expect([notice.status, await notice.text()]).toEqual([202, ''])
  expect((await fetch(server.origin + MCP_PATH, { headers: { Authorization } })).status).toBe(405)
  // `initialize` offers another version if it doesn't know the one asked for, but an unknown
  // version in this header is refused.
  const old = await send({ id: 1, method: 'ping' }, { Authorization, 'MCP-Protocol-Version': '1' })
  expect(old.status).toBe(400)
  // An array would be a batch of messages, which the endpoint doesn't take.
  expect((await send([], { Authorization })).status).toBe(400)
})

test('a key lists only the tools that its scope allows, and calls to others are refused', async () => {
  const namesFor = async (scope: ApiScope) => {
    const { tools } = (await sendRequest('tools/list', {}, scope)).result
    return (tools as unknown as { name: string }[]).map(({ name }) => name).sort()
  }
  const reading = ['get_brand', 'list_calendar', 'list_channels']
  const drafting = [...reading, 'cancel_post', 'create_draft', 'update_draft'].sort()
  expect(await namesFor('read')).toEqual(reading)
  expect(await namesFor('draft')).toEqual(drafting)
  expect(await namesFor('publish')).toEqual([...drafting, 'schedule_post'].sort())

  expect(await callTool('read', 'create_draft', { text: 'Hej' })).toMatch(/does not allow/)
  const { id } = await callTool('draft', 'create_draft', { text: 'Hej', channelIds: ['facebook1'] })
  expect(await callTool('draft', 'schedule_post', { postId: id, at: inHours(2).toISOString() })).toMatch(
    /does not allow/,
  )
  // `scheduledAt` and `status` are not inputs of `update_draft`. If they got through, a key for
  // drafts could schedule a post without the publish scope.
  const withForbiddenFields = {
    postId: id,
    text: 'Hej!',
    scheduledAt: inHours(2).toISOString(),
    status: 'scheduled',
  }
  await callTool('draft', 'update_draft', withForbiddenFields)
  expect(post(id)).toMatchObject({
    baseText: 'Hej!',
    status: 'draft',
    scheduledAt: null,
    createdBy: saga.uid,
  })
})

test('a post is created, changed, scheduled in the time zone of the workspace, and cancelled', async () => {
  const { id, channels } = await callTool('publish', 'create_draft', { text: 'Ny höstfärg' })
  expect(channels).toContain('Facebook')
  // The text is left out here and has to survive the change.
  const changed = await callTool('publish', 'update_draft', {
    postId: id,
    channelIds: ['facebook1', 'linkedin1'],
  })
  expect([changed.text, Object.keys(post(id)?.targets ?? {}).sort()]).toEqual([
    'Ny höstfärg',
    ['facebook1', 'linkedin1'],
  ])

  const schedule = (at: string) => callTool('publish', 'schedule_post', { postId: id, at })
  expect(await schedule('2020-01-01T10:00')).toMatch(/passerat/)
  // February has no 31st, and the date must not roll over to March 3.
  expect(await schedule('2099-02-31T10:00')).toMatch(/is no date/)
  // This extended form names the year 12026, so the answer is about the year and not about a
  // malformed date.
  expect(await schedule('+012026-07-01T10:00')).toMatch(/between the years/)
  server.records.merge('workspaces/w1', { suspended: true })
  expect(await schedule('2099-07-01T10:00')).toMatch(/avstängd/)
  // Suspension stops reading as well as writing.
  expect(await callTool('read', 'list_channels')).toMatch(/avstängd/)
  server.records.merge('workspaces/w1', { suspended: false })
  // Without an offset, 10:00 is read in the time zone of the workspace. That is +02:00 in July, so
  // the stored moment is 08:00 UTC.
  expect((await schedule('2099-07-01T10:00')).time).toBe('2099-07-01T10:00:00+02:00')
  expect(post(id)).toMatchObject({ status: 'scheduled', scheduledAt: new Date('2099-07-01T08:00:00Z') })

  expect(await callTool('draft', 'update_draft', { postId: id, text: 'Oj' })).toMatch(/Only a draft/)
  expect((await callTool('draft', 'cancel_post', { postId: id })).status).toBe('cancelled')
  expect(await callTool('draft', 'cancel_post', { postId: id })).toMatch(/Only a scheduled post/)
  // `to` lasts until the end of its day, so a period of a single day includes the post at 10:00.
  const { posts } = await callTool('read', 'list_calendar', { from: '2099-07-01', to: '2099-07-01' })
  expect(posts).toMatchObject([{ id, status: 'cancelled', text: 'Ny höstfärg' }])
  expect((await callTool('read', 'list_calendar', { from: '2099-07-02' })).posts).toEqual([])
})

test('arguments of the wrong type change nothing, and the error says what to send', async () => {
  const channelIds = ['facebook1', 'linkedin1']
  const { id } = await callTool('publish', 'create_draft', { text: 'Öppet hus', channelIds })
  const before = post(id)
  // Each input is added to a valid `postId` and sent with the publish key, so neither a missing
  // post nor a narrow scope can cause the refusal.
  const calls: [tool: string, input: object, answer: RegExp][] = [
    ['update_draft', { channelIds: null }, /as a list of texts, or leave it out/],
    ['update_draft', { channelIds: 'facebook1' }, /as a list of texts/],
    ['update_draft', { channelIds: [{ id: 'facebook1' }] }, /as a list of texts/],
    ['update_draft', { channelIds: [] }, /at least one account/],
    ['update_draft', { channelIds: ['a/b', ''] }, /No account has the id "a\/b" or ""/],
    ['update_draft', { text: 5 }, /as a text/],
    ['update_draft', { text: ' ' }, /is empty/],
    ['schedule_post', { at: '2099-07-01' }, /without a time.*2026-05-01T17:30/],
    ['schedule_post', { at: '2099-07-01T10:00+99:00' }, /is no date/],
    ['schedule_post', { at: 4086576000000 }, /as a text/],
    ['create_draft', { text: 'Hej', channelIds: null }, /as a list of texts/],
    ['list_calendar', { from: 20260501 }, /as a text/],
  ]
  const count = server.records.list(POSTS).length
  for (const [tool, input, answer] of calls) {
    expect(await callTool('publish', tool, { postId: id, ...input }), JSON.stringify(input)).toMatch(answer)
  }
  // The count is compared too, because a wrongly accepted `create_draft` would leave the first
  // post as it was.
  expect([post(id), server.records.list(POSTS).length]).toEqual([before, count])
})

test('a key reaches nothing outside its workspace', async () => {
  server.records.set('workspaces/w2/posts/p2', { status: 'draft', baseText: 'Hemligt' })
  // The first id belongs to the other workspace, the second tries to climb there through the path,
  // and the third is empty.
  for (const postId of ['p2', '../../w2/posts/p2', '']) {
    expect(await callTool('publish', 'update_draft', { postId, text: 'Hej' })).toMatch(
      /no such post|not an id|missing/,
    )
  }
  expect(await callTool('draft', 'create_draft', { text: 'Hej', channelIds: ['elsewhere'] })).toMatch(
    /elsewhere/,
  )
})

test('the brand and the channels can be read even if their records are damaged', async () => {
  // A list stored in `doList` has to come out as text, and the odd `kit` must not make the tool
  // fail.
  server.records.set('workspaces/w1/brand/profile', { voice: 'Varm', doList: ['Skriv du'], kit: 'odd' })
  expect(await callTool('read', 'get_brand')).toMatchObject({
    business: 'Salong Saga',
    voice: 'Varm',
    doList: 'Skriv du',
  })
  // A revoked channel stays in the list, with a hint to reconnect it.
  server.records.merge('workspaces/w1/channels/facebook1', { status: 'revoked' })
  const channels = (await callTool('read', 'list_channels')) as { id: string; problem?: string }[]
  expect(channels.find(({ id }) => id === 'facebook1')?.problem).toMatch(/Reconnect/)
})
