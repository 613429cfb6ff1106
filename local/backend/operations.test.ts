/*
 * Checks the protocol around the operations and not the operations themselves. encodeAnswer is
 * tested directly with values that JSON can't express, while the rest goes over HTTP to a running
 * server. Faults added to the server make the next call fail in a chosen way.
 */
import { expect, test } from 'vitest'
import type { Fault } from '../faults.ts'
import { openServer } from '../testSalon.ts'
import { encodeAnswer } from './encodeAnswer.ts'

// Undefined becomes null at any depth, and dates and maps become empty objects, while false, 0 and
// the empty string stay as they are.
test.each([
  [undefined, null],
  [
    { gone: undefined, no: false, zero: 0, text: '' },
    { gone: null, no: false, zero: 0, text: '' },
  ],
  [
    [undefined, [{ 'Å "ö"\n': [{ gone: undefined }] }], []],
    [null, [{ 'Å "ö"\n': [{ gone: null }] }], []],
  ],
  [
    { day: new Date(), days: [new Date()], byName: new Map([['a', 1]]), deep: [{ day: new Date() }] },
    { day: {}, days: [{}], byName: {}, deep: [{ day: {} }] },
  ],
])('%j is encoded as the hosted backend does it', (answer, result) => {
  expect(encodeAnswer(answer)).toEqual(result)
})

test.each([[Number.NaN], [{ sums: [{ sum: Number.POSITIVE_INFINITY }] }]])(
  'an answer with a number that JSON lacks is refused',
  (answer) => expect(() => encodeAnswer(answer)).toThrow("can't hold"),
)

const server = openServer()

const send = (method: string) =>
  fetch(`${server.origin.replace('localhost', '127.0.0.1')}/p/europe-west1/requestPasswordReset`, {
    method,
    headers: { Origin: server.origin, 'Access-Control-Request-Headers': 'authorization,content-type' },
    body: method === 'POST' ? '{"data":{"email":"saga@salong.se"}}' : undefined,
  })

test('a page of another origin may call an operation, and read why it was refused', async () => {
  const fault: Fault = { name: 'requestPasswordReset', refuse: { status: 'NOT_FOUND', message: 'Gone' } }
  server.faults.add(fault)
  const preflight = await send('OPTIONS')
  expect(preflight.status).toBe(204)
  expect(Object.fromEntries(preflight.headers)).toMatchObject({
    'access-control-allow-origin': '*',
    'access-control-allow-methods': 'POST',
    'access-control-allow-headers': 'authorization,content-type',
  })
  // The fault is used up by the first call, which gives 404. The second runs normally.
  for (const status of [404, 200]) {
    const answer = await send('POST')
    expect([answer.status, answer.headers.get('access-control-allow-origin')]).toEqual([status, '*'])
  }
})

test('a page cannot read the answer when the platform has aborted the operation', async () => {
  const { accounts, faults, outbox } = server
  // The account is added only now, so the previous test sent no mail and the outbox starts empty.
  accounts.add({ email: 'saga@salong.se' })
  for (const [end, mails] of [
    ['before', 0],
    ['after', 1],
  ] as const) {
    faults.add({ name: 'requestPasswordReset', abort: end })
    // Aborted before, the operation never ran and no mail exists. Aborted after, the mail has gone
    // out although the page can't read the answer.
    expect((await send('POST')).headers.has('access-control-allow-origin')).toBe(false)
    expect(outbox.list()).toHaveLength(mails)
  }
})
