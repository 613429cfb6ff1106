/*
 * Fetches a long queue of messages by repeated requests, each of which acknowledges the last id
 * received, and checks that none is lost, repeated or out of order.
 */
import { EventEmitter } from 'node:events'
import type { ServerResponse } from 'node:http'
import { expect, test } from 'vitest'
import { ChannelSession } from './channel.ts'

test('a client that asks for one batch after the other gets every message once', () => {
  const wanted = Array.from({ length: 1200 }, (_, n) => n)
  let send = (_: unknown) => {}
  const session = new ChannelSession(
    (sendMessage) => {
      send = sendMessage
      return { receive() {}, close() {} }
    },
    () => {},
  )
  for (const message of wanted) send(message)

  const received: [id: number, message: [number]][] = []
  for (let requests = 1; received.length < wanted.length; requests++) {
    expect(requests).toBeLessThan(10)
    let answer = ''
    const response = Object.assign(new EventEmitter(), {
      writeHead() {},
      flushHeaders() {},
      write: (text: string) => (answer += text),
      end() {},
    })
    // A batch takes up to 500 messages, so the 1200 need three requests, with 500, 500 and 200.
    // The first acknowledges 0, because nothing has come yet.
    session.attach(response as unknown as ServerResponse, received.at(-1)?.[0] ?? 0, true)
    received.push(...JSON.parse(answer.slice(answer.indexOf('\n'))))
  }
  session.end()
  expect(received.map(([, [message]]) => message)).toEqual(wanted)
})
