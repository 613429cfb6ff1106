/*
 * Puts each URL through both checks, because an https address may pass the first and still contain
 * a quote that the second rejects. Plain http passes only for this machine, so a host that merely
 * starts with "localhost" fails.
 */
import { expect, test } from 'vitest'
import { isSafeImageUrl, isSecureUrl } from './secureUrl.ts'

test.each([
  ['https://cafe.example/bun.jpg', true, true],
  ['HTTPS://CAFE.EXAMPLE', true, true],
  ['https://cafe.example/"bun".jpg', true, false],
  ['https://', true, false],
  ['http://localhost:8080/files/bun.jpg', true, true],
  ['http://127.0.0.1', true, true],
  ['http://localhost:8080/a"b', false, false],
  ['http://localhost.cafe.example/bun.jpg', false, false],
  ['http://localhost@cafe.example/bun.jpg', false, false],
  ['http://cafe.example/bun.jpg', false, false],
  [' https://cafe.example', false, false],
])('%s is secure: %s, fit for a page: %s', (url, isSecure, isSafe) => {
  expect([isSecureUrl(url), isSafeImageUrl(url)]).toEqual([isSecure, isSafe])
})
