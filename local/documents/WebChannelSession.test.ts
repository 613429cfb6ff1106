/*
 * Checks how a session treats acknowledgements that make no sense, while messages wait and after
 * they were sent. `openSession` hands out the session's own send function, and `poll` plays one
 * GET against a fake response that collects the text.
 */
import { EventEmitter } from 'node:events'
import type { ServerResponse } from 'node:http'
import { expect, test } from 'vitest'
import { type Send, WebChannelSession } from './WebChannelSession.ts'

function openSession() {
  let send: Send = () => {}
  const session = new WebChannelSession(
    (sendMessage) => {
      send = sendMessage
      return { receive() {}, close() {} }
    },
    () => {},
  )
  return { session, send }
}

function poll(session: WebChannelSession, acknowledged: number): [id: number, message: [unknown]][] {
  const response = Object.assign(new EventEmitter(), {
    text: '',
    writeHead() {},
    flushHeaders() {},
    write(text: string) {
      response.text += text
    },
    end() {},
  })
  // `attach` flushes before it returns and ends the response after one batch, so the text is
  // complete here.
  session.attach(response as unknown as ServerResponse, acknowledged, true)
  return response.text ? JSON.parse(response.text.slice(response.text.indexOf('\n'))) : []
}

test('a wrong acknowledgement never skips messages that were not sent yet', () => {
  const { session, send } = openSession()
  for (const message of ['a', 'b', 'c']) send(message)
  for (const number of [-1, Number.NaN, -Infinity, Infinity, 1e300, 0.5]) {
    session.acknowledge(number)
    expect(session.state()).toEqual([0, 3, 0])
  }
  expect(poll(session, -1)).toHaveLength(3)
  // 2.5 is cut to 2, so only message 3 is left. 1e300 later counts as 3, the last id sent.
  expect(poll(session, 2.5)).toEqual([[3, ['c']]])
  expect(poll(session, -1)).toEqual([[3, ['c']]])
  expect(poll(session, 1e300)).toEqual([])
  session.end()
})
