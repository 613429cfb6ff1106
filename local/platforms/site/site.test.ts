/*
 * Checks the local web site from outside, over HTTP, against one server that the tests share. The
 * first test crawls the pages by following their links, and the others look at the choice of
 * language, the e-mail icons and the OpenAPI document. The last one also adds a person, a
 * workspace and an API key to that server.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { SOCIAL_NETWORKS } from '../../../shared/mail/document/mailDocument.ts'
import { issueApiKey } from '../../backend/apps/agents/apiKeys.ts'
import { addPerson, addWorkspace } from '../../testPeople.ts'
import { openServer } from '../../testSalon.ts'

const server = openServer()

const get = (address: string, language = 'en') =>
  fetch(new URL(address, server.origin), { headers: { 'Accept-Language': language } })

// A crawl: the loop also visits the addresses that are pushed to `toVisit` while it runs, and ends
// when no page adds a new one.
test('every link on the site leads to an existing page and anchor', async () => {
  const pages = new Map<string, string>()
  const missing: string[] = []
  const toVisit = ['/', '/changelog', '/connectors/muse.md'].map((path) => `/local/site${path}`)
  for (const address of toVisit) {
    // One page can be visited under several anchors. It is fetched the first time only, and later
    // visits check their anchor against the stored text.
    const [path = '', anchor] = address.split('#')
    const response = pages.has(path) ? undefined : await get(path)
    const html = pages.get(path) ?? (await response?.text()) ?? ''
    pages.set(path, html)
    // `response` is undefined for a page fetched earlier, hence the comparison with `false`: such
    // a page isn't reported again for its status.
    if (response?.ok === false || (anchor && !html.includes(`id="${anchor}"`))) missing.push(address)
    for (const [, link = ''] of html.matchAll(/href="([^"]+)"/g)) {
      const { pathname, hash } = new URL(link, server.origin + path)
      // The query is left out, so `/help?lang=sv` and `/help` count as one page.
      const next = pathname + hash
      if (pathname.startsWith('/local/site') && !toVisit.includes(next)) toVisit.push(next)
    }
  }
  expect(missing).toEqual([])
  // Without this, a crawl that found hardly any links would pass.
  expect(pages.size).toBeGreaterThan(30)
})

test('the site is in the language of the browser', async () => {
  expect(await (await get('/local/site/privacy', 'sv-SE,sv;q=0.9,en;q=0.8')).text()).toContain('lokal kopia')
  expect(await (await get('/local/site/privacy', 'de-DE,en;q=0.8')).text()).toContain('local copy')
})

test('there is an e-mail icon of each network, in both colours', async () => {
  const names = SOCIAL_NETWORKS.flatMap((net) => [`${net}-light`, `${net}-dark`])
  for (const name of names) {
    const icon = await get(`/local/site/email-icons/${name}.png`)
    expect(icon.headers.get('content-type')).toBe('image/png')
    const { width, height, hasAlpha } = await sharp(await icon.arrayBuffer()).metadata()
    expect({ width, height, hasAlpha }).toEqual({ width: 24, height: 24, hasAlpha: true })
  }
  // `constructor` is a name that every plain object inherits, so a careless lookup by name would
  // find something here.
  expect((await get('/local/site/email-icons/constructor-dark.png')).status).toBe(404)
})

// Takes the server, the method and the tool name from the document itself, so the test fails when
// the document and the endpoint drift apart.
test('a request that follows the OpenAPI document gets an answer', async () => {
  const owner = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'salon', { owner })
  const { key } = issueApiKey(server, { wsId: 'salon', uid: owner.uid, name: 'ChatGPT', scope: 'read' })
  const { servers, paths } = await (await get('/local/site/openapi.json')).json()
  const { content } = paths['/api/mcp'].post.requestBody
  const { jsonrpc, method, params } = content['application/json'].schema.properties
  // The first tool listed has to work with empty arguments and a key of scope `read`.
  const name = params.oneOf[0].properties.name.const
  const response = await fetch(`${servers[0].url}/api/mcp`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${key}` },
    body: JSON.stringify({
      jsonrpc: jsonrpc.const,
      id: 1,
      method: method.const,
      params: { name, arguments: {} },
    }),
  })
  // Extra properties are ignored, but array lengths count: `content` must have exactly one item.
  expect(await response.json()).toMatchObject({ id: 1, result: { content: [{ type: 'text' }] } })
})
