/*
 * Tests the chat settings, the default reply and the Pinterest boards through server calls. Each
 * test starts with one channel per platform and a flow `f1` that the chat settings point to.
 * Answers and refusals are compared through `call`, while `channel` reads the stored record to
 * show what a call really changed. Denied rights and an expired status are written straight into
 * the records.
 */
import { beforeEach, expect, test } from 'vitest'
import { normalizeFlow } from '../../../shared/flows/normalizeFlow.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' })

beforeEach(() => {
  // Chat settings are stored with the account, so a new external id keeps those of one test out of
  // the next.
  const account = { status: 'active', externalId: `a${Math.random()}` }
  server.records.set('workspaces/w1/flows/f1', { name: 'Boka', createdAt: new Date() })
  server.records.set('workspaces/w1/channels/ig', { ...account, platform: 'instagram' })
  server.records.set('workspaces/w1/channels/fb', { ...account, platform: 'facebook' })
  // `other` stands for a field that the board operations don't know and must leave alone.
  const meta = { boards: [{ id: 'b1', name: 'Hår' }], defaultBoardId: 'b1', other: 1 }
  server.records.set('workspaces/w1/channels/pin', { ...account, platform: 'pinterest', meta })
})

/**
 * Gives the bare result, or an object with only `error`, so that both can be compared directly. A
 * result of null comes through as null.
 */
const call = async (name: string, data = {}, caller = saga) => {
  const { error, result } = await server.call(name, { wsId: 'w1', ...data }, caller)
  return (error ? { error } : result) as Record<string, unknown>
}
const channel = (id: string) => server.records.get(`workspaces/w1/channels/${id}`) as Record<string, unknown>
const denyRight = (id: string, right: string) =>
  server.records.set(`workspaces/w1/localBehaviours/${id}`, { denied: [right] })

/**
 * The first item has spaces around its title and a leftover link on purpose. Saving has to tidy up
 * both.
 */
const menu = [
  { type: 'flow', title: ' Boka ', flowId: 'f1', url: 'half written' },
  { type: 'url', title: 'Priser', url: 'https://salong.se/priser' },
]
const settings = { iceBreakers: [{ question: ' Kan jag boka? ', flowId: 'f1' }], menu, getStarted: true }

test('saved chat settings are stored with the account, and move with it', async () => {
  // Before anything is saved, reading gives an empty profile and no error.
  expect(await call('getMessengerProfile', { channelId: 'fb' })).toMatchObject({ profile: { menu: [] } })
  const answer = await call('setMessengerProfile', { channelId: 'fb', ...settings, greeting: ' Hej! ' })
  expect(answer.profile).toMatchObject({
    iceBreakers: [{ question: 'Kan jag boka?', flowId: 'f1' }],
    menu: [{ title: 'Boka', url: '' }, { title: 'Priser' }],
    greeting: 'Hej!',
  })
  expect(channel('fb').messengerProfile).toMatchObject({ getStarted: true, syncedAt: expect.any(Date) })

  // A second channel for the same account, without settings of its own, so the answer can only
  // come from what is stored with the account. It has the live form, where a flow is a payload
  // such as `start:f1`.
  server.records.set('workspaces/w1/channels/again', { ...channel('fb'), messengerProfile: null })
  expect(await call('getMessengerProfile', { channelId: 'again' })).toEqual({
    profile: {
      iceBreakers: [{ question: 'Kan jag boka?', payload: 'start:f1' }],
      menu: [
        { title: 'Boka', payload: 'start:f1' },
        { title: 'Priser', url: 'https://salong.se/priser' },
      ],
      getStarted: true,
      greeting: 'Hej!',
    },
  })

  // Instagram has no start button or greeting, so both are dropped without a refusal.
  const onInstagram = await call('setMessengerProfile', { channelId: 'ig', ...settings, greeting: 'Hej!' })
  expect(onInstagram.profile).toMatchObject({ getStarted: false, greeting: null })
})

const linkItem = menu[1]
// The question of one space shows that texts are trimmed before they are checked. The 81 letters
// and the 6 menu items are each one above the limit.
test.each([
  [{ iceBreakers: [...settings.iceBreakers, { question: ' ', flowId: 'f1' }] }, /Question 2 is empty/],
  [{ iceBreakers: [{ question: 'Hej?', flowId: 'gone' }] }, /Question 1 starts no/],
  [{ iceBreakers: [{ question: 'a'.repeat(81), flowId: 'f1' }] }, /at most 80/],
  [{ menu: [{ type: 'flow', title: '', flowId: 'f1' }] }, /choice 1 is empty/],
  [{ menu: [linkItem, { type: 'flow', title: 'Boka' }] }, /choice 2 starts no/],
  [{ menu: [{ ...linkItem, url: 'salong.se' }] }, /https/],
  [{ menu: [{ ...linkItem, url: 'javascript:alert(1)' }] }, /https/],
  [{ menu: new Array(6).fill(linkItem) }, /At most 5/],
])('%j is refused, and changes nothing', async (data, message) => {
  const answer = await call('setMessengerProfile', { channelId: 'ig', ...data })
  expect(answer).toEqual(refusal('INVALID_ARGUMENT', message))
  // The channel is new in each test, so a missing profile proves that the refusal came before
  // anything was written.
  expect(channel('ig').messengerProfile).toBeUndefined()
})

test('a missing permission is reported, and leaves the saved settings alone', async () => {
  await call('setMessengerProfile', { channelId: 'ig', ...settings })
  denyRight('ig', 'chatMenu')
  expect(await call('getMessengerProfile', { channelId: 'ig' })).toEqual({ error: 'no_permission' })
  // An empty menu is valid input, so only the missing permission can cause the refusal. If it were
  // saved after all, the two items below would be gone.
  const refused = await call('setMessengerProfile', { channelId: 'ig', menu: [] })
  expect(refused).toEqual(refusal('FAILED_PRECONDITION', /permission/))
  // The empty objects only assert that there are still two items.
  expect(channel('ig').messengerProfile).toMatchObject({
    menu: [{}, {}],
    lastError: expect.stringMatching(/permission/),
  })

  // The right is still denied at this point, so the answer also shows that an expired channel is
  // reported before a missing right.
  server.records.merge('workspaces/w1/channels/ig', { status: 'expired' })
  expect(await call('getMessengerProfile', { channelId: 'ig' })).toMatchObject({ error: 'token_expired' })
})

test('creating the default reply twice gives the same one', async () => {
  const { flowId } = await call('createDefaultReplyFlow', { channelId: 'ig' })
  // The second call has to find the flow that the first one created.
  expect(await call('createDefaultReplyFlow', { channelId: 'ig' })).toEqual({ flowId })
  const stored = server.records.get(`workspaces/w1/flows/${flowId}`)
  expect(stored).toMatchObject({ createdAt: expect.any(Date), createdBy: saga.uid })
  expect(normalizeFlow(stored)).toMatchObject({
    enabled: true,
    trigger: { type: 'default_reply', channelIds: ['ig'] },
    steps: [{ type: 'message', text: expect.stringMatching(/^Tack/) }],
  })

  // A flow that names no channels applies to all of them, so it is reused for Facebook as well.
  server.records.set('workspaces/w1/flows/all', { trigger: { type: 'default_reply', channelIds: [] } })
  expect(await call('createDefaultReplyFlow', { channelId: 'fb' })).toEqual({ flowId: 'all' })
})

test('boards can be created, refreshed and chosen', async () => {
  // The name is sent with spaces around it and has to be stored without them.
  expect(await call('createPinterestBoard', { channelId: 'pin', name: ' Bröllop ' })).toBeNull()
  const boards = [
    { id: 'b1', name: 'Hår' },
    { id: expect.any(String), name: 'Bröllop' },
  ]
  expect(channel('pin').meta).toEqual({ boards, defaultBoardId: 'b1', other: 1 })
  // Names are compared without regard to case, so this one counts as the existing board.
  const again = await call('createPinterestBoard', { channelId: 'pin', name: 'bröllop' })
  expect(again).toEqual(refusal('ALREADY_EXISTS', /bröllop/))

  // Empties the channel's own copy of the boards, while the account still has them. That is why
  // choosing a board fails until they are refreshed.
  server.records.merge('workspaces/w1/channels/pin', { meta: {} })
  const gone = await call('setPinterestDefaultBoard', { channelId: 'pin', boardId: 'b1' })
  expect(gone).toEqual(refusal('NOT_FOUND', /Refresh/))
  await call('refreshPinterestBoards', { channelId: 'pin' })
  await call('setPinterestDefaultBoard', { channelId: 'pin', boardId: 'b1' })
  // `other` is missing now because the merge above replaced `meta` as a whole.
  expect(channel('pin').meta).toEqual({ boards, defaultBoardId: 'b1' })

  denyRight('pin', 'boards')
  expect(await call('createPinterestBoard', { channelId: 'pin', name: 'Ny' })).toMatchObject({
    error: { details: { reason: 'pinterest_scope' } },
  })
})

test.each(['getMessengerProfile', 'setMessengerProfile', 'createDefaultReplyFlow', 'refreshPinterestBoards'])(
  '%s is for those who may edit',
  async (name) => {
    // The calls carry nothing but the channel, so the refusal for the role has to come before
    // complaints about missing input.
    expect(await call(name, { channelId: 'ig' }, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  },
)
