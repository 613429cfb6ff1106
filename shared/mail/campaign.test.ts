/*
 * Checks how stored campaign data is brought into shape: names, the media ids of an e-mail, and
 * statuses.
 */
import { expect, test } from 'vitest'
import { cleanCampaignName, normalizeCampaign, prepareStoredMail } from './campaign.ts'

test('a name is one line, and ends before an emoji that does not fit', () => {
  expect(cleanCampaignName('  Höstens \n nyheter ')).toBe('Höstens nyheter')
  // The emoji takes two UTF-16 units, so a plain cut at 80 would split it.
  expect(cleanCampaignName(`${'a'.repeat(79)}🌻`)).toBe('a'.repeat(79))
  expect(cleanCampaignName({})).toBe('')
})

test('a stored e-mail lists each of its media ids once, in reading order', () => {
  const image = (mediaId: unknown) => ({ type: 'image', mediaId })
  const { mediaIds, content } = prepareStoredMail({
    blocks: [
      image('a'),
      { type: 'columns', cols: [{ blocks: [image('b'), image('a')] }, { blocks: [image('')] }] },
      { type: 'post', mediaId: 'c' },
    ],
  })
  expect(mediaIds).toEqual(['a', 'b', 'c'])
  // Preparing the stored content again must change nothing.
  expect(prepareStoredMail(content)).toMatchObject({ mediaIds, content })
})

test('an e-mail without a status is a draft, and an unknown status is dropped', () => {
  const statusOf = (status?: unknown) => normalizeCampaign({ status }, 'c1').status
  // "constructor" exists on every plain object, so a lookup by key could accept it.
  expect([undefined, 'sent', 'constructor'].map(statusOf)).toEqual(['draft', 'sent', undefined])
})
