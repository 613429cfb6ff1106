/*
 * Tests short links from creation to click: links are made through the `createLink` operation,
 * copied for a contact with `createContactLink` and then opened with HTTP requests to the server.
 * The assertions read the `Location` header of the response, the click counts of the auto-reply
 * and the conversation record. Contacts come from `receiveFrom`, which has the server receive a
 * message, and auto-replies from `addFlow`. The tests use one server object, so each has its own
 * flow id, which keeps its click counts apart from those of the others.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Flow } from '../../../shared/flows/flow.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { addWorkspace } from '../../testPeople.ts'
import { openSalon } from '../../testSalon.ts'
import { receiveMessage } from '../inbox/receiveMessage.ts'
import { createContactLink } from './shortLinks.ts'

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon' })
const workspace = 'workspaces/salon'
const TARGET_URL = 'https://salong.se/boka#tider'

// Saga owns this second workspace too, so a call for it tests which workspace the auto-reply
// belongs to, not whether she is a member.
beforeEach(() => {
  addWorkspace(server, 'gym', { owner: saga })
})

/**
 * Returns the path of the conversation. The name is also the participant id, so a second call with
 * the same name is a new message from the same person.
 */
const receiveFrom = (name: string) =>
  `${workspace}/conversations/${receiveMessage(
    server,
    { wsId: 'salon', channelId: 'ig', platform: 'instagram', participantId: name, name },
    { text: 'Hej' },
  )}`

/**
 * Doesn't throw when the server refuses: the caller gets the error next to an empty code.
 */
async function createLink(flowId: string, url = TARGET_URL, wsId = 'salon') {
  const { result, error } = await server.call('createLink', { wsId, flowId, stepIndex: 0, url }, saga)
  return { code: (result as { code: string } | undefined)?.code ?? '', error }
}

/**
 * Saves the auto-reply in two rounds: `createLink` refuses a flow id that has no record, and the
 * step can only be written once the code is known.
 */
async function addFlow(flowId: string): Promise<string> {
  server.records.set(`${workspace}/flows/${flowId}`, {
    name: 'Those who ask',
    trigger: { keywords: ['Färg'] },
  })
  const { code } = await createLink(flowId)
  server.records.merge(`${workspace}/flows/${flowId}`, {
    steps: [{ type: 'message', text: 'Boka', link: { url: TARGET_URL, code, tagIds: ['vip'] } }],
  })
  return code
}

/**
 * With `redirect: 'manual'`, fetch stops at the server's own response, so the target site is never
 * contacted. The result is null if the response doesn't redirect.
 */
async function findRedirect(url = '', options: RequestInit = {}): Promise<string | null> {
  return (await fetch(url, { redirect: 'manual', ...options })).headers.get('location')
}

const statsOf = (flowId: string) => server.records.get<Flow>(`${workspace}/flows/${flowId}`)?.stats

test('a click counts for the auto-reply and the contact, and redirects to the target', async () => {
  const code = await addFlow('colour')
  const [anna, bo] = [receiveFrom('Anna'), receiveFrom('Bo')]
  const url = createContactLink(server, anna, code)
  // The campaign is the auto-reply's keyword "Färg" in percent-encoding, not its name. The
  // parameters must come before `#tider`, because whatever follows the `#` belongs to the
  // fragment.
  const target = 'https://salong.se/boka?utm_source=brindlemark&utm_medium=dm&utm_campaign=F%C3%A4rg'
  expect(await findRedirect(url)).toBe(`${target}&utm_content=colour#tider`)
  await findRedirect(url)
  await findRedirect(createContactLink(server, bo, code))
  // Anna opens her URL twice and Bo opens his once: 3 clicks by 2 contacts.
  expect(statsOf('colour')).toMatchObject({ clicks: 3, uniqueClicks: 2 })
  const contact = server.records.get<Conversation>(anna)
  // The click is stored under the code of the auto-reply's own link, although Anna's URL contains
  // a different one.
  expect(contact).toMatchObject({ tags: ['vip'], clicks: { [code]: expect.any(Date) } })

  await server.call('saveLinkTags', { wsId: 'salon', utm: false }, saga)
  expect(await findRedirect(url)).toBe(TARGET_URL)
})

test('link previews and prefetching do not count as clicks', async () => {
  const url = createContactLink(server, receiveFrom('Cia'), await addFlow('looked-at'))
  const previewRequests: RequestInit[] = [
    { method: 'HEAD' },
    { headers: { 'User-Agent': 'facebookexternalhit/1.1' } },
    { headers: { 'Sec-Purpose': 'prefetch;prerender' } },
  ]
  // These requests must still redirect; only the counting is left out.
  for (const request of previewRequests)
    expect(await findRedirect(url, request)).toContain('https://salong.se/boka')
  expect(statsOf('looked-at')).toBeUndefined()
})

test('the links of a suspended workspace do not redirect', async () => {
  const url = createContactLink(server, receiveFrom('Fia'), await addFlow('harmful'))
  server.records.merge(workspace, { suspended: true })
  expect(await findRedirect(url)).toBeNull()
  // The refused click isn't counted either.
  expect(statsOf('harmful')).toBeUndefined()
  server.records.merge(workspace, { suspended: false })
  expect(await findRedirect(url)).toContain('https://salong.se/boka')
})

test('a link still works after its contact or auto-reply is deleted, but not after the workspace is', async () => {
  const [person, other] = [receiveFrom('Disa'), receiveFrom('Elin')]
  const code = await addFlow('old')
  const [url, otherUrl] = [createContactLink(server, person, code), createContactLink(server, other, code)]
  const conversationId = person.split('/').at(-1) ?? ''
  // Detaches Disa's link from her conversation, so the click below redirects but adds nothing to
  // the statistics. Elin's click on the same auto-reply still counts.
  await server.call('deleteContact', { wsId: 'salon', conversationId }, saga)
  // A new message from the same person does not connect the old link with them again.
  receiveFrom('Disa')
  expect(await findRedirect(url)).toContain('https://salong.se/boka')
  expect(statsOf('old')).toBeUndefined()
  await findRedirect(otherUrl)
  expect(statsOf('old')).toMatchObject({ clicks: 1 })

  server.records.remove(`${workspace}/flows/old`)
  expect(await findRedirect(url)).toContain('https://salong.se/boka')
  await server.call('deleteWorkspace', { wsId: 'salon', confirmName: 'Salong Saga' }, saga)
  // Besides the deleted link, this tries an unknown code and a lone `%`, which is not a valid
  // percent-escape. All three must get the same readable page.
  for (const gone of [url, `${server.origin}/l/nobody-knows`, `${server.origin}/l/%`]) {
    expect(await (await fetch(gone ?? '')).text()).toContain('no longer works')
  }
})

test('a link needs a web address and an auto-reply of the same workspace', async () => {
  addWorkspace(server, 'salon', { owner: saga })
  const code = await addFlow('prices')
  // In order: a scheme that isn't for the web, an address without a host, and a workspace that
  // doesn't have this auto-reply.
  const refused = [
    await createLink('prices', 'javascript:alert(1)'),
    await createLink('prices', 'https://'),
    await createLink('prices', TARGET_URL, 'gym'),
  ]
  expect(refused.map(({ error }) => error)).toEqual(refused.map(() => expect.any(Object)))
  expect(createContactLink(server, 'workspaces/gym/conversations/anna', code)).toBeUndefined()
})
