import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Conversation } from '../../shared/inbox/conversation.ts'
import { sampleChannelWrites } from '../testChannels.ts'
import { addWorkspace } from '../testPeople.ts'
import { startServices, type TestServer } from '../testServer.ts'
import { makeTrouble } from './troubles.ts'

let server: TestServer

beforeAll(async () => {
  server = await startServices()
  addWorkspace(server, 'w1', {})
  server.records.commit(sampleChannelWrites('workspaces/w1', 'Salong Saga', 'sv', server.clock.now()))
})
afterAll(() => server.stop())

const pageOf = async (path = '') => (await fetch(`${server.origin}/local/messages${path}`)).text()

/** Presses something on the phone of `name`, and gives what it shows then. */
async function press(name: string, form: Record<string, string>, site = 'same-origin'): Promise<string> {
  const response = await fetch(`${server.origin}/local/messages/w1/instagram1?as=${name}`, {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': site },
    body: new URLSearchParams(form),
  })
  return response.text()
}

const conversation = () => server.records.list<Conversation>('workspaces/w1/conversations')[0]

test('a customer writes, takes it back, and a day passes', async () => {
  expect(await press('Kim', { write: 'message', text: 'Hej <b>du</b>' })).toContain('Hej &#60;b&#62;du')
  expect(conversation()).toMatchObject({ participant: { name: 'Kim', username: 'kim' }, unread: 1 })
  const page = await press('Kim', { write: 'picture', text: '' })
  const [, messageId = ''] = /name="withdraw" value="(\w+)"/.exec(page) ?? []
  expect(await press('Kim', { withdraw: messageId })).toContain('Taken back')
  expect(await press('Kim', { passes: 'day' })).toContain('once you have written')
  expect(Number(conversation()?.lastInboundAt)).toBeLessThanOrEqual(server.clock.now() - 86_400_000)
})

test('another website writes nothing', async () => {
  await press('Mallory', { write: 'message', text: 'Hej' }, 'cross-site')
  expect(await pageOf('/w1/instagram1?as=Mallory')).not.toContain('Hej')
})

test('an account without a working inbox can be written to by nobody', async () => {
  expect(await pageOf()).toContain('/w1/facebook1')
  makeTrouble(server, 'w1', 'facebook1', 'inbox')
  makeTrouble(server, 'w1', 'facebook2', 'runsOut')
  expect(await pageOf()).not.toContain('/w1/facebook')
  expect(await pageOf('/w1/facebook1?as=Kim')).toContain('Write to a business')
})
