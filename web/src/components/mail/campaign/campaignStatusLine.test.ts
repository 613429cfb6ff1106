/*
 * Checks the English status line for records that pass through `normalizeCampaign` first, as
 * partial stored data would. Each row overrides some shared numbers, and its expected value is
 * either the whole line or a pattern for part of it.
 */
import '../../../i18n/mailTexts.ts'
import { expect, test } from 'vitest'
import { normalizeCampaign } from '../../../../../shared/mail/campaign.ts'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { campaignStatusLine } from './campaignStatusLine.ts'

const t: T = (key, variables) => translate('en', key, variables)
/**
 * Stockholm is one hour ahead of UTC on this date, so 09:00Z reads 10:00 in the expected lines.
 */
const until = new Date('2026-03-01T09:00:00Z')
/**
 * A row's own `counts` replaces this one whole. These give 1200 - 4 = 1,196 people; the row with 2
 * and 1 gives 1, which needs the singular.
 */
const numbers = { counts: { total: 1200, failed: 4 }, prep: { mailable: 2500 } }

test.each([
  [
    { status: 'scheduled', scheduledAt: until, send: { waiting: { reason: 'suspended' } } },
    'Goes out Sun 1 Mar, 10:00.',
  ],
  [{ status: 'preparing', send: { waiting: { reason: 'closed' } } }, /^Sending is switched off/],
  [{ status: 'sending' }, '1,200 of 2,500 sent.'],
  [{ status: 'sending', send: { waiting: { reason: 'suspended' } } }, /^This workspace is suspended/],
  [
    { status: 'sending', send: { waiting: { reason: 'ws_daily', until } } },
    /goes out from Sun 1 Mar, 10:00, because/,
  ],
  [{ status: 'sending', send: { waiting: { reason: 'something new' } } }, /rest waits while/],
  [{ status: 'paused' }, /^Brindlemark needs to look/],
  [{ status: 'sent', finishedAt: until }, 'Sent Sun 1 Mar, 10:00 to 1,196 people.'],
  [
    { status: 'sent', finishedAt: until, counts: { total: 2, failed: 1 } },
    'Sent Sun 1 Mar, 10:00 to 1 person.',
  ],
  [{ status: 'failed', failReason: 'no_recipients' }, /^Nobody in the list/],
  [{ status: 'something new' }, ''],
])('%o reads "%s"', (fields, line) => {
  const campaign = normalizeCampaign({ ...numbers, ...fields }, 'c1')
  const shownLine = campaignStatusLine(t, campaign, 'Europe/Stockholm')
  if (typeof line === 'string') expect(shownLine).toBe(line)
  else expect(shownLine).toMatch(line)
})
