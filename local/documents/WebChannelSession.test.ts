import { EventEmitter } from 'node:events'
import type { ServerResponse } from 'node:http'
import { expect, test, vi } from 'vitest'
import { type Send, WebChannelSession } from './WebChannelSession.ts'

function openSession() {
  let send: Send = () => {}
  const onEnd = vi.fn()
  const session = new WebChannelSession((sendMessage) => {
    send = sendMessage
    return { receive() {}, close() {} }
  }, onEnd)
  return { session, send, onEnd }
}

/** `writableNeedDrain` is true for a client that doesn't read. */
function createResponse(writableNeedDrain = false) {
  const response = Object.assign(new EventEmitter(), {
    text: '',
    writableNeedDrain,
    writeHead() {},
    flushHeaders() {},
    write(text: string) {
      response.text += text
    },
    end() {},
  })
  return response
}

type FakeResponse = ReturnType<typeof createResponse>

function poll(session: WebChannelSession, acknowledged: number): [id: number, message: [unknown]][] {
  const response = createResponse()
  attach(session, response, acknowledged)
  return response.text ? JSON.parse(response.text.slice(response.text.indexOf('\n'))) : []
}

const attach = (session: WebChannelSession, response: FakeResponse, acknowledged: number) =>
  session.attach(response as unknown as ServerResponse, acknowledged, true)

test('a client that polls gets every message once, in batches of limited size', () => {
  const messages = [...Array.from({ length: 1200 }, (_, n) => n), ...Array(5).fill('a'.repeat(1_000_000))]
  const { session, send } = openSession()
  for (const message of messages) send(message)
  const received: [id: number, message: [unknown]][] = []
  for (let requests = 1; received.length < messages.length; requests++) {
    expect(requests).toBeLessThan(10)
    const batch = poll(session, received.at(-1)?.[0] ?? 0)
    expect(JSON.stringify(batch).length).toBeLessThan(2_100_000)
    received.push(...batch)
  }
  session.end()
  expect(received.map(([, [message]]) => message)).toEqual(messages)
})

test('a wrong acknowledgement never skips messages that were not sent yet', () => {
  const { session, send } = openSession()
  for (const message of ['a', 'b', 'c']) send(message)
  for (const number of [-1, Number.NaN, -Infinity, Infinity, 1e300, 0.5]) {
    session.acknowledge(number)
    expect(session.state()).toEqual([0, 3, 0])
  }
  expect(poll(session, -1)).toHaveLength(3)
  expect(poll(session, 2.5)).toEqual([[3, ['c']]])
  expect(poll(session, -1)).toEqual([[3, ['c']]])
  expect(poll(session, 1e300)).toEqual([])
  session.end()
})

test('a session ends when too many messages wait for a client that does not read', () => {
  const { session, send, onEnd } = openSession()
  const response = createResponse(true)
  attach(session, response, 0)
  for (let n = 0; n < 60; n++) send('news', 1_000_000)
  expect(onEnd).not.toHaveBeenCalled()
  for (let n = 0; n < 10; n++) send('news', 1_000_000)
  expect(onEnd).toHaveBeenCalledOnce()
  expect(response.text).toBe('')
})
