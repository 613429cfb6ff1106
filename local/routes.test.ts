/*
 * Gives `findRoute` different hosts and paths, and checks which handler and address come back, or
 * which error is thrown.
 */
import { expect, test } from 'vitest'
import { findRoute, type Route } from './routes.ts'

const ORIGIN = 'http://localhost:5180'

const client = () => {}
const page = () => {}
/**
 * The second route matches any path, but only on localhost, as it names no host. That is why a
 * calendar path on pages.localhost finds nothing.
 */
const routes: Route[] = [
  [/^\/gym/, page, 'pages.localhost'],
  [/^/, client],
]

test.each([
  ['localhost:5180', '/gym', client, `${ORIGIN}/gym`],
  ['127.0.0.1:5180', '/gym', client, `${ORIGIN}/gym`],
  ['pages.localhost:5180', '/gym?a=1', page, 'http://pages.localhost:5180/gym?a=1'],
  ['Pages.localhost', '/gym', page, 'http://pages.localhost/gym'],
])('%s%s is answered by the route for that host', (host, url, handler, address) => {
  const found = findRoute(routes, { headers: { host }, url }, ORIGIN)
  expect([found.handler, found.url.href]).toEqual([handler, address])
})

// The message tells the two refusals apart: an unknown path on a known host, and an unknown host.
test.each([
  ['pages.localhost:5180', '/w/w1/calendar', 'no such address'],
  ['pages.localhost.elsewhere.com', '/gym', 'only'],
  ['elsewhere.com', '/', 'only'],
  [undefined, '/', 'only'],
])('%s%s is refused', (host, url, message) => {
  expect(() => findRoute(routes, { headers: { host }, url }, ORIGIN)).toThrow(message)
})
