/*
 * Tests the membership operations through server calls, made by an owner, an editor, a viewer and
 * a stranger. The tests follow an invitation from its e-mail to its acceptance, expiry or
 * revocation, and check that a workspace keeps an owner through role changes, removals and deleted
 * accounts. A membership has two sides, so `roleOf` reads the member record and `idsOf` the user's
 * own list. Where a background job does the work, the test waits for the result.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { DAY_MS } from '../../../shared/durations.ts'
import { addPerson, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const wsId = 'w1'
const { server, ...members } = openSalon({ owner: 'owner', editor: 'editor', viewer: 'viewer' })
let people: Record<'owner' | 'editor' | 'viewer' | 'stranger', Person>

beforeEach(() => {
  people = { ...members, stranger: addPerson(server, 'stranger@salong.se') }
  // Makes `owner` the main owner, so that a later test can see `ownerUid` pass to another member.
  server.records.merge(`workspaces/${wsId}`, { ownerUid: people.owner.uid })
})

/**
 * `data` is spread last, so a test can replace `wsId`.
 */
const call = (person: Person, name: string, data: object = {}) => server.call(name, { wsId, ...data }, person)

const roleOf = (person: Person) =>
  server.records.get<{ role: string }>(`workspaces/${wsId}/members/${person.uid}`)?.role

const idsOf = (person: Person) =>
  server.records.get<{ workspaceIds?: string[] }>(`users/${person.uid}`)?.workspaceIds ?? []

test('only an owner of the workspace manages it', async () => {
  const invite = { email: 'ny@salong.se', role: 'editor' }
  await call(people.owner, 'inviteMember', invite)
  const [{ id: inviteId } = { id: '' }] = server.records.list(`workspaces/${wsId}/invites`)
  // The workspace records as text. The same text after all attempts shows that no refused call has
  // written anything.
  const before = JSON.stringify(
    [...server.documents.all()].filter(({ path }) => path.startsWith('workspaces')),
  )

  const attempts: [string, object][] = [
    ['inviteMember', invite],
    ['resendInvite', { inviteId }],
    ['revokeInvite', { inviteId }],
    ['setMemberRole', { uid: people.viewer.uid, role: 'owner' }],
    ['removeMember', { uid: people.owner.uid }],
    ['deleteWorkspace', { confirmName: 'Salong Saga' }],
  ]
  // Each of the six operations is called five times: signed out, as stranger, viewer and editor,
  // and as the owner with a malformed id. All 30 calls must be refused.
  for (const [name, data] of attempts) {
    expect(await server.call(name, { wsId, ...data }), name).toEqual(refusal('UNAUTHENTICATED', /Sign in/))
    for (const person of [people.stranger, people.viewer, people.editor]) {
      expect(await call(person, name, data), name).toEqual(refusal('PERMISSION_DENIED', /workspace/))
    }
    // Put into `workspaces/${wsId}`, this would be the path of a post. Even the owner is refused.
    const sideways = { ...data, wsId: `${wsId}/posts/p1` }
    expect(await call(people.owner, name, sideways), name).toEqual(refusal('INVALID_ARGUMENT', /not an id/))
  }
  const after = JSON.stringify(
    [...server.documents.all()].filter(({ path }) => path.startsWith('workspaces')),
  )
  expect(after).toBe(before)
})

test('a changed display name is copied to the member record', async () => {
  const { uid } = people.viewer
  // The second name shows that an already copied name is replaced too. A job does the copying
  // after the merge, hence the wait.
  for (const displayName of ['Ove', 'Ove Lind']) {
    server.records.merge(`users/${uid}`, { displayName })
    await vi.waitFor(() =>
      expect(server.records.get(`workspaces/${wsId}/members/${uid}`)).toMatchObject({ name: displayName }),
    )
  }
})

describe('an invitation', () => {
  // Returns the token. A refused call has no `result`, so reading the token throws and the test
  // stops there.
  const invite = async (email: string, role = 'viewer') => {
    const { result } = await call(people.owner, 'inviteMember', { email, role })
    return (result as { token: string }).token
  }

  test('names the inviter and the business as they were typed, on one line', async () => {
    const { uid } = people.owner
    server.records.merge(`users/${uid}`, { locale: 'sv' })
    const { idToken } = server.accounts.openSession(uid)
    // 2011 characters: 9 for the name, 2 line breaks and 2000 letters. The account keeps 80 of
    // them.
    const displayName = `A.J. Lind\n\n${'x'.repeat(2000)}`
    const url = `${server.origin}/identitytoolkit.googleapis.com/v1/accounts:update`
    await fetch(url, { method: 'POST', body: JSON.stringify({ idToken, displayName }) })
    expect(server.accounts.get(uid)?.displayName).toHaveLength(80)
    server.records.merge(`workspaces/${wsId}`, { name: 'Lena på www.kvarnen.se' })
    await invite('offer@salong.se')
    const [mail] = server.outbox.list().filter(({ to }) => to === 'offer@salong.se')
    // The two line breaks have become one space, while the dots in the name and in the web address
    // are unchanged.
    expect(mail?.subject).toMatch(/^A\.J\. Lind x+ bjuder in dig till Lena på www\.kvarnen\.se$/)
  })
  const accept = (person: Person, token: string) => call(person, 'acceptInvite', { token })
  const pending = () =>
    server.records.list(`workspaces/${wsId}/invites`).filter(({ status }) => status === 'pending')

  test('adds the invited user once, with the invited role', async () => {
    const { stranger, viewer } = people
    server.records.merge(`users/${people.owner.uid}`, { locale: 'sv' })
    const token = await invite(` ${stranger.email.toUpperCase()} `, 'editor')
    expect(server.outbox.list()[0]).toMatchObject({
      to: stranger.email,
      subject: expect.stringContaining('bjuder in dig till'),
      link: { url: expect.stringContaining(`${server.origin}/signup?invite=${token}`) },
    })
    expect(JSON.stringify(pending())).not.toContain(token)

    // Neither this refusal nor the next may use up the invitation, because the same token has to
    // work further down.
    expect(await accept(viewer, token)).toEqual(refusal('PERMISSION_DENIED', /is for stranger/))
    server.accounts.update(stranger.uid, { emailVerified: false })
    expect(await accept(stranger, token)).toEqual(refusal('FAILED_PRECONDITION', /Confirm your email/))
    server.accounts.update(stranger.uid, { emailVerified: true })
    expect(await accept(stranger, token)).toEqual({ result: { wsId } })
    expect([roleOf(stranger), idsOf(stranger), pending()]).toEqual(['editor', [wsId], []])

    // Opening the link again as a member gives the same answer as the first time, not a refusal.
    expect(await accept(stranger, token)).toEqual({ result: { wsId } })
    await call(people.owner, 'removeMember', { uid: stranger.uid })
    // The invitation still names this person in `acceptedBy`, but they are no longer a member, so
    // the link counts as used.
    expect(await accept(stranger, token)).toEqual(refusal('NOT_FOUND', /already been used/))
    expect(idsOf(stranger)).toEqual([])
  })

  test('is stored only if its e-mail was sent, and then its link works until the next e-mail', async () => {
    const { owner, stranger } = people
    const data = { email: stranger.email, role: 'viewer' }
    // Only the next `send` throws. Later calls reach the real outbox again.
    const failOnce = () =>
      vi.spyOn(server.outbox, 'send').mockImplementationOnce(() => {
        throw new Error('No')
      })
    failOnce()
    expect(await call(owner, 'inviteMember', data)).toHaveProperty('error')
    expect(pending()).toEqual([])
    const token = await invite(stranger.email)
    failOnce()
    expect(await call(owner, 'inviteMember', data)).toHaveProperty('error')
    // The failed second e-mail must not have revoked the first token, since its revocation was to
    // be stored with that e-mail.
    expect(await accept(stranger, token)).toEqual({ result: { wsId } })
  })

  // In a mail header a comma separates addresses and angle brackets enclose one, so none of these
  // may pass as a single plain address.
  test.each(['a@b.se,', '<a@b.se>', 'a,b@c.se'])(
    'goes to exactly one address, and %s is invalid',
    async (email) => {
      const refused = refusal('INVALID_ARGUMENT', /write just one/)
      expect(await call(people.owner, 'inviteMember', { email, role: 'viewer' })).toEqual(refused)
      expect(pending()).toEqual([])
    },
  )

  test('stops working after fourteen days, when it is revoked, and when a newer one is sent', async () => {
    const { stranger, owner } = people
    const first = await invite(stranger.email)
    const [{ id: inviteId } = { id: '' }] = pending()
    const again = (await call(owner, 'resendInvite', { inviteId })).result as { token: string }
    // Sending again replaced the first token, although the invitation itself is still pending.
    expect(await accept(stranger, first)).toEqual(refusal('NOT_FOUND', /open the newest email/))

    server.clock.advance(14 * DAY_MS)
    expect(await accept(stranger, again.token)).toEqual(refusal('FAILED_PRECONDITION', /expired/))
    // An expired token leaves the invitation pending. Inviting the address again therefore reuses
    // the record: the same id, now with the role `editor`.
    const third = await invite(stranger.email, 'editor')
    expect(pending()).toEqual([expect.objectContaining({ id: inviteId, role: 'editor' })])
    await call(owner, 'revokeInvite', { inviteId })
    expect(await accept(stranger, third)).toEqual(refusal('NOT_FOUND', /no longer works/))
    expect(await call(owner, 'resendInvite', { inviteId })).toEqual(refusal('NOT_FOUND', /no longer waiting/))
  })

  test('is revoked when its creator is no longer an owner, unless another owner has sent it again', async () => {
    const { owner, editor, stranger } = people
    const makeOwner = () => call(owner, 'setMemberRole', { uid: editor.uid, role: 'owner' })
    // Three ways to stop being an owner: another role, removal from the workspace and deletion of
    // the account.
    const ends: (() => Promise<unknown>)[] = [
      () => call(owner, 'setMemberRole', { uid: editor.uid, role: 'editor' }),
      () => call(owner, 'removeMember', { uid: editor.uid }),
      () => call(editor, 'deleteMyAccount'),
    ]
    for (const end of ends) {
      // The round before has demoted or removed the editor, so both sides of the membership are
      // restored here.
      server.records.set(`workspaces/${wsId}/members/${editor.uid}`, { role: 'editor', email: editor.email })
      server.records.merge(`users/${editor.uid}`, { workspaceIds: [wsId] })
      await makeOwner()
      const { result } = await call(editor, 'inviteMember', { email: stranger.email, role: 'editor' })
      // From the second round on, this finds the pending invitation that the previous round kept,
      // and makes the editor its sender again.
      const kept = await call(editor, 'inviteMember', { email: 'kept@salong.se', role: 'viewer' })
      expect(kept).toHaveProperty('result')
      const [{ id: inviteId } = { id: '' }] = pending().filter((one) => one.email !== stranger.email)
      // Makes `owner` the last sender, so this invitation must survive when the editor loses the
      // ownership. The one to the stranger still has the editor as sender.
      await call(owner, 'resendInvite', { inviteId })
      expect(await end()).toEqual({ result: null })
      expect(await accept(stranger, (result as { token: string }).token)).toEqual(
        refusal('NOT_FOUND', /no longer works/),
      )
      expect(pending()).toEqual([expect.objectContaining({ id: inviteId })])
    }
  })

  // The second case has a valid address, so it is the role that is refused: `owner` can't be given
  // by invitation.
  test.each([
    [{ email: 'nobody', role: 'viewer' }, 'INVALID_ARGUMENT', /address/],
    [{ email: 'a@b.se', role: 'owner' }, 'INVALID_ARGUMENT', /role/],
  ])('%j is refused', async (data, status, message) => {
    expect(await call(people.owner, 'inviteMember', data)).toEqual(refusal(status, message))
  })

  test('is not for members', async () => {
    const { owner, editor } = people
    expect(await call(owner, 'inviteMember', { email: editor.email, role: 'viewer' })).toEqual(
      refusal('ALREADY_EXISTS', /already a member/),
    )
  })
})

describe('a workspace always has an owner', () => {
  test('the last owner can not be removed before there is another one', async () => {
    const { owner, editor } = people
    const alone = refusal('FAILED_PRECONDITION', /Salong Saga has no other owner/)
    expect(await call(owner, 'setMemberRole', { uid: owner.uid, role: 'viewer' })).toEqual(alone)
    expect(await call(owner, 'removeMember', { uid: owner.uid })).toEqual(alone)
    expect(await call(owner, 'deleteMyAccount')).toEqual(alone)
    // The refused attempts have changed neither side of the membership.
    expect([roleOf(owner), idsOf(owner)]).toEqual(['owner', [wsId]])

    // With a second owner in place, the first may leave. The editor is the only other owner and so
    // inherits `ownerUid`.
    await call(owner, 'setMemberRole', { uid: editor.uid, role: 'owner' })
    expect(await call(owner, 'deleteMyAccount')).toEqual({ result: null })
    expect(server.records.get(`workspaces/${wsId}`)).toMatchObject({ ownerUid: editor.uid })
    expect(roleOf(owner)).toBeUndefined()
    expect(server.records.get(`users/${owner.uid}`)).toBeUndefined()
    expect(server.accounts.get(owner.uid)).toBeUndefined()
  })

  test('deleting it requires its name, and deletes all its data', async () => {
    const { owner, editor } = people
    server.records.set(`workspaces/${wsId}/posts/p1`, { baseText: 'Hej' })
    const file = `workspaces/${wsId}/media/m1/original.jpg`
    // Finishes an upload without sending content, which is enough to have a file that the deletion
    // must remove.
    server.files.finish(server.files.startUpload(file, 'image/jpeg'))
    // Capitals must match, but spaces around the name are ignored, as the accepted ` Salong Saga `
    // below shows.
    for (const confirmName of ['', ' ', 'salong saga']) {
      const answer = await call(owner, 'deleteWorkspace', { confirmName })
      expect(answer).toEqual(refusal('FAILED_PRECONDITION', /name/))
    }
    expect(await call(owner, 'deleteWorkspace', { confirmName: ' Salong Saga ' })).toEqual({ result: null })
    // The members' lists change in the first commit and can be checked at once. Records and files
    // are removed by the background job, so the test waits for them.
    expect([idsOf(owner), idsOf(editor)]).toEqual([[], []])
    const left = () => [...server.documents.descendants(`workspaces/${wsId}`)]
    await vi.waitFor(() => expect([left(), server.files.list(`workspaces/${wsId}/`)]).toEqual([[], []]))
  })
})

test('a referral counts each new account once, and never the own account', async () => {
  const { owner, editor, stranger } = people
  const { code } = (await call(owner, 'myReferral')).result as { code: string }
  const claim = async (person: Person, claimed = code) =>
    (await call(person, 'claimReferral', { code: claimed })).result
  expect(await claim(owner)).toEqual({ reason: 'own' })
  expect(await claim(editor, 'abcd/234')).toEqual({ reason: 'unknown' })

  // A claim that comes too early must not use up the account's chance: the same editor is counted
  // once the address is confirmed.
  server.accounts.update(editor.uid, { emailVerified: false })
  expect(await claim(editor)).toEqual({ reason: 'not_ready' })
  server.accounts.update(editor.uid, { emailVerified: true })
  // The calls run one after the other, so the second finds the account already counted.
  expect([await claim(editor), await claim(editor)]).toEqual([{}, { reason: 'counted' }])

  server.clock.advance(31 * DAY_MS)
  expect(await claim(stranger)).toEqual({ reason: 'not_new' })
  // Six claims were made, but only the editor's first one after confirming the address adds to
  // `signups`.
  expect((await call(owner, 'myReferral')).result).toEqual({ code, signups: 1 })
})
