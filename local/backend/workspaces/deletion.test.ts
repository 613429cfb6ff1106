/*
 * Checks what happens to a workspace's data and to work in progress when the workspace is deleted.
 * The first test commits the start of the deletion itself, looks at what is hidden or refused
 * while most records are still stored, and then restarts the server so that the background job can
 * finish. The second deletes through the operation while a post is going out to its channels.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { newTarget } from '../../../shared/posts/post.ts'
import { openSalon } from '../../testSalon.ts'
import { issueToken } from '../account/hashedTokens.ts'
import { addressConsentPath } from '../inbox/addressConsent.ts'
import { startWorkspaceDeletion } from './deletion.ts'

const WORKSPACE = 'workspaces/w1'

const { server, saga } = openSalon({ owner: 'saga' }, { keepsData: true, publishStepMs: 50 })

const deleteWorkspace = (wsId = 'w1') =>
  server.call('deleteWorkspace', { wsId, confirmName: 'Salong Saga' }, saga)

/** All records that mention the workspace, except the one that marks it as deleted. */
const listRemainingRecords = () =>
  [...server.documents.all()].filter(
    (one) => /\bw1\b/.test(JSON.stringify(one)) && one.path !== 'localEndedWorkspaces/w1',
  )

/**
 * Listens from the moment it is called, so call it after the deletion has been committed. Changes
 * without an `after` are skipped, so the background deletions don't count. The returned array
 * keeps filling with later commits.
 */
function collectWrittenPaths(): string[] {
  const written: string[] = []
  server.documents.onCommit(({ changes }) => {
    for (const { path, after } of changes) if (after && path.startsWith(WORKSPACE)) written.push(path)
  })
  return written
}

test('a workspace is inaccessible at once, and the rest of its data is deleted after a restart', async () => {
  for (let n = 0; n < 500; n++) server.records.set(`${WORKSPACE}/posts/p${n}`, { status: 'draft' })
  server.files.write(`${WORKSPACE}/media/m1/original.png`, Buffer.from('a picture'), 'image/png')
  // Lies outside the workspace, so it is the one file that must be left at the end.
  server.files.write('library/font.ttf', Buffer.from('a font'), 'font/ttf')
  const consent = `/m/${issueToken(server, 'emailConsent', addressConsentPath(WORKSPACE, 'kim@salong.se'))}`
  server.records.set('localLinks/a1', { workspace: WORKSPACE })
  server.records.merge(`users/${saga.uid}`, { dashboards: { w1: { order: [] } }, defaultWorkspaceId: 'w1' })

  startWorkspaceDeletion(server, 'w1')
  // The first commit removes only the workspace's own record and its members, so all 500 posts are
  // still stored.
  expect(listRemainingRecords().length).toBeGreaterThan(500)
  const written = collectWrittenPaths()
  const answer = await fetch(server.origin + consent, {
    method: 'POST',
    body: new URLSearchParams({ answer: 'confirmed' }),
  })
  expect([answer.status, await answer.text()]).toEqual([200, expect.stringContaining('no longer works')])
  expect(() => server.files.write(`${WORKSPACE}/media/m2/full.png`, Buffer.of(), 'image/png')).toThrow(
    'deleted',
  )
  // `Records` hides the posts, although `documents` may still hold them.
  expect(server.records.list(`${WORKSPACE}/posts`)).toEqual([])
  expect(written).toEqual([])

  await server.stop()
  // The `localDeletions` record is stored, so the job becomes due again after the restart. That
  // record goes last, together with the files.
  await server.start()
  await vi.waitFor(() => expect(server.records.list('localDeletions')).toEqual([]), 3000)
  expect(listRemainingRecords()).toEqual([])
  expect(readdirSync(join(server.dataFolder, 'files'))).toHaveLength(1)
})

test('a post that is being published reaches no further channel after the workspace is deleted', async () => {
  const platforms = ['facebook', 'linkedin', 'threads'] as const
  for (const platform of platforms) {
    server.records.set(`${WORKSPACE}/channels/${platform}`, { platform, name: 'Saga', status: 'active' })
  }
  const targets = Object.fromEntries(platforms.map((platform) => [platform, newTarget({ platform })]))
  server.records.set(`${WORKSPACE}/posts/p1`, { baseText: 'Nya tider!', status: 'draft', targets })
  const publishing = server.call('publishNow', { wsId: 'w1', postId: 'p1' }, saga)
  // One of the three channels is done here, so the deletion falls before the other two.
  await vi.waitFor(() => expect(server.records.list(`${WORKSPACE}/localPublished`)).toHaveLength(1))
  await deleteWorkspace()
  const written = collectWrittenPaths()
  await publishing
  expect(written).toEqual([])
})
