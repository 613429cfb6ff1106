/*
 * Runs one campaign across a planned stop, the crashes that `crash` causes and a final restart,
 * then compares the stored mails with the guests. The phases share nothing but the temporary data
 * folder, so whatever the last server knows about the campaign comes from there.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'
import { setRecord } from '../../../documents/records.ts'
import { crash } from '../../../testCrashes.ts'
import { addWorkspace } from '../../../testPeople.ts'
import { startServices } from '../../../testServer.ts'
import { sendingStatePath } from './sendingState.ts'
import type { SentMail } from './sentRecords.ts'

/** For a longer test, run it with GUESTS=10000 CRASHES=10. */
const { GUESTS = '1500', CRASHES = '2' } = process.env
const guests = Number(GUESTS)

const WORKSPACE = 'workspaces/w1'
const CAMPAIGN = `${WORKSPACE}/campaigns/c1`
const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
afterAll(() => rmSync(dataFolder, { recursive: true }))

const contactsOf = (n: number) =>
  (n % 10 ? ['email'] : ['email', 'instagram', 'messenger']).map((platform, index) =>
    setRecord(`${WORKSPACE}/conversations/${platform}${n}`, {
      platform,
      email: index ? `Gast.${n}+${platform}@gmail.com` : `gast${n}@gmail.com`,
      emailConsent: { status: 'confirmed' },
    }),
  )

test('a server that crashes while it sends writes to nobody twice, and forgets nobody', async () => {
  const before = await startServices({ dataFolder })
  addWorkspace(before, 'w1', {})
  // A workspace that has sent before gets no sample group, whose two-hour wait would outlast the
  // test.
  before.records.set(sendingStatePath(WORKSPACE), { hasSent: true })
  before.records.commit(Array.from({ length: guests }, (_, n) => contactsOf(n)).flat())
  const content = {
    subject: 'Bullar',
    blocks: [{ type: 'text', paras: [{ runs: [{ t: 'Nybakat varje morgon. '.repeat(10) }] }] }],
  }
  before.records.set(CAMPAIGN, { status: 'preparing', content })
  await before.stop()

  await crash(dataFolder, Number(CRASHES))

  const after = await startServices({ dataFolder })
  const sentBefore = after.records.list(`${CAMPAIGN}/mails`).length
  // Both bounds matter: with no mails or all of them stored, the last server would not resume a
  // half-sent campaign.
  expect(sentBefore).toBeGreaterThan(0)
  expect(sentBefore).toBeLessThan(guests)
  await vi.waitFor(() => expect(after.records.get(CAMPAIGN)).toMatchObject({ status: 'sent' }), 30_000)
  const receivers = after.records
    .list<SentMail>(`${CAMPAIGN}/mails`)
    .map(({ to }) => Number(/\d+/.exec(to)?.[0]))
  // Every spelling of a guest's address gives the same number. The set shows that nobody is
  // missing, and the length that nobody is there twice.
  expect(new Set(receivers).size).toBe(guests)
  expect(receivers).toHaveLength(guests)
  expect(after.records.get(CAMPAIGN)).toMatchObject({ counts: { total: guests, delivered: guests } })
  await after.stop()
}, 120_000)
