import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { Flow } from '../../../shared/flows/flow.ts'
import type { InboxMessage } from '../../../shared/inbox/conversation.ts'
import { addPerson, addWorkspace } from '../../testPeople.ts'
import { startServices, type TestServer } from '../../testServer.ts'
import { receiveMessage } from '../inbox/inbound.ts'

let server: TestServer
const workspace = 'workspaces/salon'

beforeAll(async () => {
  server = await startServices()
  addWorkspace(server, 'salon', { owner: addPerson(server, 'saga@salong.se', 'saga') })
  server.records.set(`${workspace}/channels/ig`, { platform: 'instagram', status: 'active' })
})
afterAll(() => server.stop())

const writer = { wsId: 'salon', channelId: 'ig', platform: 'instagram', participantId: 'anna', name: 'Anna' }

test('a word starts its automation, which answers', async () => {
  server.records.set(`${workspace}/flows/prices`, {
    trigger: { type: 'dm_keyword', keywords: ['PRIS'] },
    steps: [{ type: 'message', text: 'Klippning 450 kr' }],
  })
  const id = receiveMessage(server, writer, { text: 'Vad är priset?' })
  const messages = () => server.records.list<InboxMessage>(`${workspace}/conversations/${id}/messages`)
  await vi.waitFor(() => expect(messages().map(({ text }) => text)).toContain('Klippning 450 kr'))
  await vi.waitFor(() =>
    expect(server.records.get<Flow>(`${workspace}/flows/prices`)?.stats).toEqual({
      entries: 1,
      completed: 1,
    }),
  )
})
