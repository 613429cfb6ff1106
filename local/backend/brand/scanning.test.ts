/*
 * Calls the brand functions of a test server by name and compares whole replies, both results and
 * refusals. One salon is opened for the file, with an editor who makes the calls by default and a
 * viewer who may not. The cases go from scanning example sites, through importing logos and
 * refusing bad ones, to drafting a voice from a site or from posts.
 */
import sharp from 'sharp'
import { expect, test, vi } from 'vitest'
import type { Media } from '../../../shared/media/media.ts'
import { sampleChannelWrites } from '../../testChannels.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

/** The process that renders images starts slowly on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

const { server, saga, viewer } = openSalon(
  { editor: 'saga', viewer: 'viewer' },
  { data: { locale: 'en' }, scope: 'file' },
)

const call = (name: string, data: object, person = saga) => server.call(name, { wsId: 'w1', ...data }, person)

test.each([
  {
    url: ' HTTPS://WWW.SalongSaga.example/priser.html ',
    website: 'https://salongsaga.example/',
    kit: {
      bg: '#fbf4ec',
      text: '#3b2430',
      accent: '#8c2f4b',
      palette: { surface: '#ffffff', muted: '#7d626d', onAccent: '#ffffff', extras: ['#d9a441'] },
      radius: 'pill',
      font: 'g:Playfair Display',
    },
    fonts: { heading: 'Playfair Display', exact: true },
    logo: { svg: expect.stringMatching(/^<svg xmlns.* color="#8c2f4b"/), behind: '#fbf4ec' },
  },
  {
    url: 'norrbogym.example',
    website: 'https://norrbogym.example/',
    kit: { accent: '#ff4d1c', radius: 'square', font: 'sans-serif', logoBg: '#16191c' },
    fonts: { heading: 'Bricolage Grotesque', body: 'Verdana', exact: false },
    logo: { url: 'https://norrbogym.example/logo.png', behind: '#16191c' },
  },
  {
    url: 'http://harbourcafe.example',
    website: 'https://harbourcafe.example/',
    kit: { accent: '#b8452a', radius: 'rounded', font: 'serif' },
    fonts: { heading: 'Fraunces', exact: false },
    logo: undefined,
  },
])('the scan finds the colours, fonts and logo of $website', async ({ url, logo, ...look }) => {
  const { result } = (await call('brandScan', { url })) as { result: { logo?: object } }
  expect(result).toMatchObject(look)
  // The preview is a PNG whether the logo was found as SVG markup or as an image address.
  if (logo) expect(result.logo).toMatchObject({ ...logo, preview: expect.stringMatching(/^data:image\/png/) })
  else expect(result.logo).toBeNull()
})

test('only editors can scan, and only the local example sites', async () => {
  for (const url of [
    'google.com',
    'http://localhost/',
    'file:///etc/passwd',
    'salongsaga.example.evil.com',
    '//',
  ]) {
    // Both calls must give this same refusal for every address. "salongsaga.example.evil.com" is
    // in the list because it merely begins with the name of an example site.
    const offline = refusal('FAILED_PRECONDITION', /^This local copy has no internet\. .+\/local\/websites$/)
    expect(await call('brandScan', { url })).toEqual(offline)
    expect(await call('aiBrandFromWebsite', { url })).toEqual(offline)
  }
  const forbidden = refusal('PERMISSION_DENIED', /role/)
  // An editor can scan this site, so the refusal comes from the role and not from the address.
  for (const name of ['brandScan', 'importBrandLogo', 'aiBrandFromWebsite']) {
    expect(await call(name, { url: 'norrbogym.example' }, viewer)).toEqual(forbidden)
  }
})

test('a logo is imported only once, and keeps its transparency', async () => {
  // The path fills only the left quarter of the 40 by 10 view. The rest stays transparent, which
  // `hasAlpha` and the PNG thumbnail below depend on.
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 10"><path d="M0 0h10v10H0z"/></svg>'
  for (const source of [
    { url: 'https://norrbogym.example/logo.png', svg: null },
    { url: null, svg },
  ]) {
    const { result } = (await call('importBrandLogo', source)) as { result: { mediaId: string } }
    const media = server.records.get<Media>(`workspaces/w1/media/${result.mediaId}`)
    expect(media).toMatchObject({ kind: 'image', status: 'ready', hasAlpha: true, uploadedBy: saga.uid })
    const thumb = await fetch(server.origin + media?.urls?.thumb)
    expect((await sharp(await thumb.arrayBuffer()).metadata()).format).toBe('png')
    // Importing the same source again must return the same `mediaId`, not a second media record.
    expect(await call('importBrandLogo', source)).toEqual({ result })
  }
})

/** Nested references that draw more than 10^12 squares. */
const endless = Array.from(
  { length: 13 },
  (_, index) =>
    `<g id="g${index}">${index ? `<use href="#g${index - 1}"/>`.repeat(10) : '<rect width="9" height="9"/>'}</g>`,
).join('')

const drawing = (inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${inside}</svg>`

// The cases fail at different stages. `readSafeSvg` already turns down the DOCTYPE, the outside
// references, the script, and the 300,000 spaces, which exceed `MAX_SVG_LENGTH`. `endless` passes
// those checks, as it is short and refers only to its own groups, so it takes the time limit in
// `drawLogo` to stop it. In "a huge drawing", `replace` changes the first "9" only, so just the
// width grows.
test.each([
  ['another site', { url: 'https://example.com/logo.png' }],
  ['a page instead of a picture', { url: 'https://norrbogym.example/index.html' }],
  ['a file of this machine', { url: 'https://norrbogym.example/..%2f..%2fwebsites.ts' }],
  ['nothing', {}],
  ['an entity bomb', { svg: `<!DOCTYPE svg [<!ENTITY a "aaaa"><!ENTITY b "&a;&a;">]>${drawing('&b;')}` }],
  ['a declaration in another encoding', { svg: `<\0?\0x\0m\0l\0${drawing('')}` }],
  ['a picture from elsewhere', { svg: drawing('<image href="file:///etc/logo.png"/>') }],
  ['a fill from elsewhere', { svg: drawing('<rect style="fill:url(http://localhost/#a)"/>') }],
  ['a program', { svg: drawing('<script>1</script>') }],
  ['a huge drawing', { svg: drawing('').replace('"9"', '"900000"') }],
  ['no end of markup', { svg: drawing(' '.repeat(300_000)) }],
  ['a drawing that never ends', { svg: drawing(endless) }],
  ['half a drawing', { svg: '<svg xmlns="http://www.w3.org/2000/svg"><path' }],
])(
  'a logo from %s is refused',
  async (_, source) => {
    expect(await call('importBrandLogo', source)).toEqual(refusal('FAILED_PRECONDITION', /Save it as a PNG/))
  },
  20_000,
)

test('the voice is drafted only from the texts of the site and the best posts', async () => {
  // With no address and no posts yet, there is nothing to draft from.
  expect(await call('aiBrandFromWebsite', { url: '' })).toEqual(refusal('FAILED_PRECONDITION', /Connect/))
  const { result: fromSite } = await call('aiBrandFromWebsite', { url: 'salongsaga.example' })
  expect(fromSite).toMatchObject({
    profile: {
      description: expect.stringMatching(/^Salong Saga är en liten frisörsalong/),
      audience: expect.stringMatching(/för dig som bor eller jobbar i stan/),
      voice: expect.stringMatching(/^Vi talar direkt till läsaren/),
      hashtagSets: '#salongsaga #frisörumeå #balayage',
      cta: 'Boka din tid',
      examplePosts: '',
    },
    language: 'sv',
    pagesRead: 3,
    postsRead: 0,
  })

  // The posts are added only now, because the draft above expects `postsRead` to be 0. With them
  // in place, an empty address no longer leads to a refusal.
  server.records.commit(sampleChannelWrites('workspaces/w1', 'Salong Saga', 'en', server.clock.now()))
  const { result: fromPosts } = await call('aiBrandFromWebsite', { url: '', language: 'en' })
  expect(fromPosts).toMatchObject({
    profile: { website: '', description: '', audience: '', examplePosts: expect.stringMatching(/\n---\n/) },
    language: null,
    pagesRead: 0,
    postsRead: 20,
  })
  // Three drafts were requested in this test, but the refused first one isn't counted as a use of
  // AI.
  expect(server.records.list('workspaces/w1/aiUsage')).toMatchObject([{ calls: 2 }])
})
