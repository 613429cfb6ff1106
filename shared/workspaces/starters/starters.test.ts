/*
 * Checks the starter texts themselves as well as the functions that pick them. The first two tests
 * walk through all the tables in both languages, for length and for format, so a new text is
 * covered without a new test. The others call the functions with known, unknown and missing
 * industries and with a language that has no texts.
 */
import { describe, expect, test } from 'vitest'
import { type Starters, templateForIndustry } from '../industries.ts'
import { COMMENT_FLOW_STARTERS, starterCommentFlow } from './commentFlow.ts'
import { EMAIL_STARTERS, starterEmail } from './email.ts'
import { POST_TEMPLATE_STARTERS, postTemplateTexts } from './postTemplates.ts'
import { QUICK_REPLY_STARTERS, starterQuickReplies } from './quickReplies.ts'

/**
 * One flat list serves three tables, so a field name can have only one limit. E-mails need their
 * own list, because `body` and `button` occur there with higher limits.
 */
const LIMITS = {
  replyTitle: 13,
  replyText: 138,
  ...{ keyword: 5, opening: 51, button: 10, link: 58 },
  ...{ label: 15, headline: 33, body: 55, quote: 46, name: 14, stat: 8, statText: 35 },
  ...{ big: 12, pill: 12, line: 39, url: 30 },
}
const EMAIL_LIMITS = { subject: 39, preheader: 35, title: 29, body: 165, button: 18 }

/**
 * Reads `en` and `sv` by name, so a further language would go unchecked until it is added here.
 */
const all = <Starter>(starters: Starters<Starter>): Starter[] =>
  Object.values(starters).flatMap(({ en, sv }) => [en, sv])

/**
 * Without a limit a field gets 0, so any text in it counts as too long and the test fails until a
 * limit is set.
 */
const tooLong = (texts: object, limits: Record<string, number>) =>
  Object.entries(texts).filter(([name, text]) => text.length > (limits[name] ?? 0))

test('no text is too long for its place', () => {
  const replies = all(QUICK_REPLY_STARTERS).flat()
  const long = [
    ...replies.flatMap(([replyTitle, replyText]) => tooLong({ replyTitle, replyText }, LIMITS)),
    ...[...all(COMMENT_FLOW_STARTERS), ...all(POST_TEMPLATE_STARTERS)].flatMap((one) => tooLong(one, LIMITS)),
    ...all(EMAIL_STARTERS).flatMap(({ announcement }) => tooLong(announcement, EMAIL_LIMITS)),
  ]
  // Comparing with an empty list makes a failure show the name and text of each offender.
  expect(long).toEqual([])
})

test('every text has the right format', () => {
  for (const replies of all(QUICK_REPLY_STARTERS)) {
    expect(replies).toHaveLength(5)
    for (const [, text] of replies) expect(text).toMatch(/^[^{]*\[[^\]]+\][^{]*$/)
  }
  for (const { keyword, link } of all(COMMENT_FLOW_STARTERS)) {
    expect(keyword).toMatch(/^[A-Z]+$/)
    // Two parts mean that `{link}` occurs exactly once.
    expect(link.split('{link}')).toHaveLength(2)
  }
  for (const { url } of all(POST_TEMPLATE_STARTERS)) expect(url).toMatch(/^\[.+\]$/)
  for (const { announcement } of all(EMAIL_STARTERS)) {
    expect(announcement.body).toMatch(/^[^\n]+\n\n- [^\n]+\n- [^\n]+\n- [^\n]+$/)
    expect(JSON.stringify(announcement).match(/\[/g)?.length).toBeGreaterThan(2)
  }
})

describe('reading a starter', () => {
  test('falls back to English', () => {
    expect(starterQuickReplies('salon', 'de')).toEqual(starterQuickReplies('salon', 'en'))
    expect(starterQuickReplies('salon', 'sv')[0]).toMatchObject({ title: 'Priser' })
    expect(starterCommentFlow('coach', 'sv')?.keyword).toBe('GUIDE')
  })

  test('gives no auto-reply for a language without starter texts', () => {
    expect(starterCommentFlow('coach', 'de')).toBeNull()
  })

  // `toString` exists on every plain object by inheritance, so looking it up directly in a table
  // would find a function. `templateForIndustry` checks the list of industries first.
  test.each(['other', undefined, 'toString'])('finds nothing for %j', (industry) => {
    expect(starterQuickReplies(industry, 'en')).toEqual([])
    expect(postTemplateTexts(industry, 'en')).toEqual({})
    expect([starterCommentFlow(industry, 'sv'), starterEmail(industry, 'sv')]).toEqual([null, null])
    expect(templateForIndustry(industry)).toBeNull()
  })
})
