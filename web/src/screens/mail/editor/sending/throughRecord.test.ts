/*
 * Pairs a failed request with what the look at the record gives, and compares the outcome with an
 * error message or with nothing.
 */
import { expect, test } from 'vitest'
import { normalizeCampaign } from '../../../../../../shared/mail/campaign.ts'
import { throughRecord } from './throughRecord.ts'

const refused = Object.assign(new Error('Nobody has said yes.'), { code: 'functions/failed-precondition' })
const lost = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })

// Undefined stands for no failure at all. A null status makes the look at the record fail too.
test.each([
  ['a colleague was quicker', refused, 'scheduled', undefined],
  ['the answer was lost', lost, 'preparing', undefined],
  ['it was refused', refused, 'draft', refused.message],
  ['it never arrived', lost, 'draft', lost.message],
  ['nobody can tell', lost, null, expect.stringContaining('Nobody knows')],
])('where %s, the record decides', async (_, failure, status, message) => {
  const outcome = throughRecord(
    () => Promise.reject(failure),
    () => (status ? Promise.resolve(normalizeCampaign({ status }, 'c1')) : Promise.reject(lost)),
    (campaign) => campaign.status !== 'draft',
  )
  // Turning an error into its message lets one comparison cover both outcomes.
  expect(await outcome.catch((error: Error) => error.message)).toEqual(message)
})
