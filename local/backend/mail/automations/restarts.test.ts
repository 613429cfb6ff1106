/*
 * Checks with real crashes that an automation neither loses nor repeats an e-mail. One server
 * stores a workspace, a three-step automation and its contacts in a temporary folder, then stops.
 * `crash` works on that same folder, and a last server has to finish the sending from what is
 * stored there. Only the folder carries state from one server to the next.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'
import { setRecord } from '../../../documents/records.ts'
import { crash } from '../../../testCrashes.ts'
import { addWorkspace } from '../../../testPeople.ts'
import { startServices } from '../../../testServer.ts'
import type { SentMail } from '../sending/sentRecords.ts'
import { sequenceAt } from './sequenceRecord.ts'

/** For a longer test, run it with PEOPLE=10000 CRASHES=10. */
const { PEOPLE = '1000', CRASHES = '2' } = process.env
const people = Number(PEOPLE)

const WORKSPACE = 'workspaces/w1'
const SEQUENCE = `${WORKSPACE}/mailSequences/a1`
const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
afterAll(() => rmSync(dataFolder, { recursive: true }))

test('a server that crashes again and again sends everybody in an automation each e-mail once', async () => {
  const before = await startServices({ dataFolder })
  addWorkspace(before, 'w1', {})
  const sender = { companyName: 'Saga', postalAddress: 'Umeå', fromName: 'Saga', handle: 'saga' }
  before.records.set(`${WORKSPACE}/mailSettings/sender`, {
    ...sender,
    replyTo: 'a@saga.se',
    status: 'active',
  })
  // Without delays, the three e-mails of a person can follow each other at once, so the crashes
  // hit people at different steps.
  const steps = ['m1', 'm2', 'm3'].map((mailId) => ({ id: mailId, mailId, delay: { n: 0, unit: 'hours' } }))
  for (const { mailId } of steps) {
    const blocks = [{ type: 'text', paras: [{ runs: [{ t: 'Välkommen till oss. '.repeat(10) }] }] }]
    before.records.set(`${WORKSPACE}/campaigns/${mailId}`, {
      kind: 'sequence',
      sequenceId: 'a1',
      status: 'draft',
      content: { subject: mailId, preheader: 'Hej', blocks },
    })
  }
  before.records.set(SEQUENCE, {
    status: 'active',
    trigger: { type: 'tag', tagId: 'new' },
    steps,
    startedAt: new Date(),
  })
  before.records.commit(
    Array.from({ length: people }, (_, n) =>
      setRecord(`${WORKSPACE}/conversations/g${n}`, {
        email: `gast${n}@example.se`,
        emailConsent: { status: 'confirmed' },
        tags: ['new'],
      }),
    ),
  )
  await before.stop()

  // An e-mail is not sent during the minute after its last edit.
  const editPauseMs = 60_000
  await crash(dataFolder, Number(CRASHES), editPauseMs)
  const after = await startServices({ dataFolder })
  const { sent } = sequenceAt(after.records, SEQUENCE)?.stats ?? expect.fail()
  // The crashes must have come midway. With 1000 people, a count of 0 or 3000 would leave nothing
  // to prove about resuming.
  expect(sent).toBeGreaterThan(0)
  expect(sent).toBeLessThan(3 * people)
  after.clock.advance(editPauseMs)
  const receiversOf = (mailId: string) =>
    after.records.list<SentMail>(`${WORKSPACE}/campaigns/${mailId}/mails`).map(({ to }) => to)
  await vi.waitFor(
    () => expect(after.records.get(SEQUENCE)).toMatchObject({ stats: { sent: 3 * people } }),
    60_000,
  )
  // The total alone could hide a mistake. If one person got `m1` twice and another not at all, the
  // list would still have 1000 entries, but the set only 999.
  for (const { mailId } of steps) {
    expect(receiversOf(mailId)).toHaveLength(people)
    expect(new Set(receiversOf(mailId)).size).toBe(people)
  }
  await after.stop()
}, 120_000)
