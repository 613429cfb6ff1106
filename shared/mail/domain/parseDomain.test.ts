/*
 * Runs `parseSendingDomain` and `parseLocalPart` over tables of typed text and expected results,
 * and compares the whole result of each row. As the refusal tables name the exact error, they also
 * pin the order of the checks in the parser.
 */
import { expect, test } from 'vitest'
import { type DomainError, parseLocalPart, parseSendingDomain } from './parseDomain.ts'

/**
 * 51 + 3 × 63 + 2 letters and 4 dots make 246 characters, exactly `MAX_SENDING_DOMAIN_LENGTH`. The
 * first label is short enough that a "b" in front, 247 in all, breaks only the total limit.
 */
const LONGEST = [51, 63, 63, 63]
  .map((length) => 'a'.repeat(length))
  .concat('se')
  .join('.')

test('a domain is read out of whatever people type or paste', () => {
  // Without a third item, `display` must equal `domain`, so a name typed as "xn--…" is also shown
  // that way.
  const read: [typed: string, domain: string, display?: string][] = [
    [' Salong-Saga.se ', 'salong-saga.se'],
    ['https://www.salong.se/boka?tid=9#nu', 'salong.se'],
    ['news.salong.se.', 'news.salong.se'],
    ['www.se.com', 'se.com'],
    ['Kafé.se', 'xn--kaf-dma.se', 'kafé.se'],
    ['kafe\u0301.se', 'xn--kaf-dma.se', 'kafé.se'],
    ['\u200bkafé\u200b.se\u00ad', 'xn--kaf-dma.se', 'kafé.se'],
    ['ｋafé。se', 'xn--kaf-dma.se', 'kafé.se'],
    ['xn--kaf-dma.se', 'xn--kaf-dma.se'],
    ['ｓａｌｏｎｇ.se', 'salong.se'],
    ['notgmail.com', 'notgmail.com'],
    ['gmail.salong.se', 'gmail.salong.se'],
    ['yahoo.shop', 'yahoo.shop'],
    [LONGEST, LONGEST],
  ]
  for (const [typed, domain, display = domain] of read) {
    // The second argument of `expect` names the typed text when a row fails, which the loop alone
    // would not tell.
    expect(parseSendingDomain(typed), typed).toEqual({ domain, display })
  }
})

test('an invalid domain is refused with the first reason that applies', () => {
  const refused: [typed: string | undefined, error: DomainError][] = [
    [undefined, 'empty'],
    [' \n ', 'empty'],
    ['hej@salong.se', 'email'],
    ['https://hej@gmail.com', 'email'],
    ['https://', 'invalid'],
    ['salong.se:80', 'invalid'],
    ['salong..se', 'invalid'],
    ['salong saga.se', 'invalid'],
    ['salong%20.se', 'invalid'],
    ['salong', 'invalid'],
    ['-salong.se', 'invalid'],
    ['salong-.se', 'invalid'],
    ['salong_saga.se', 'invalid'],
    ['salong.s', 'invalid'],
    ['salong.s3', 'invalid'],
    ['127.0.0.1', 'ip'],
    ['http://0x7f.1/', 'ip'],
    [`b${LONGEST}`, 'too_long'],
    ['gmail.com', 'free_mail'],
    ['salong.telia.com', 'free_mail'],
    ['salong.outlook.fr', 'free_mail'],
    ['yahoo.co.uk', 'free_mail'],
    ['hotmail.com.br', 'free_mail'],
    ['brindlemark.gmail.com', 'free_mail'],
    ['mail.brindlemark.com', 'reserved'],
    ['brindlemark.salong.se', 'reserved'],
    ['salong.example.org', 'reserved'],
    ['eu.amazonses.com', 'reserved'],
  ]
  for (const [typed, error] of refused) expect(parseSendingDomain(typed), typed).toEqual({ error })
})

test('the part before the "@" must be valid and not reserved', () => {
  // 64 and 65 letters lie on either side of the length limit.
  const cases: [typed: string | undefined, result: object][] = [
    [' Hej ', { value: 'hej' }],
    ['a', { value: 'a' }],
    ['saga+nytt_1-2.b', { value: 'saga+nytt_1-2.b' }],
    ['a'.repeat(64), { value: 'a'.repeat(64) }],
    [undefined, { error: 'empty' }],
    ['  ', { error: 'empty' }],
    ['a'.repeat(65), { error: 'invalid' }],
    ['.hej', { error: 'invalid' }],
    ['hej-', { error: 'invalid' }],
    ['h..ej', { error: 'invalid' }],
    ['hälsa', { error: 'invalid' }],
    ['hej\nbcc', { error: 'invalid' }],
    ['Postmaster', { error: 'reserved' }],
    ['bounces', { error: 'reserved' }],
  ]
  for (const [typed, result] of cases) expect(parseLocalPart(typed), typed).toEqual(result)
})
