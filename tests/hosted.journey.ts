/*
 * Builds the client as for hosting, with the settings of a made-up project, and tests how it
 * behaves when none of the project's services can be reached. A worker builds once into a
 * temporary folder and serves it from a small local server, which `site` hands to the tests. The
 * `requests` fixture blocks every other origin and fails a test whose page asks for something
 * unexpected. Tests replace single answers with routes of their own, or put a path into
 * `site.missing` to have its file withheld once.
 */
import { execFile } from 'node:child_process'
import { existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { serveBuiltClient } from '../local/serveBuiltClient.ts'
import { test as base, CONNECTION_LOST, expect, press } from './brindlemark.ts'

const ROOT = join(import.meta.dirname, '..')

/**
 * Vite writes these values into the built client. Two of the hosts expected below follow from
 * them: the functions' host contains the project id, and `made-up.example` is the sign-in domain.
 */
const PROJECT = {
  VITE_FIREBASE_API_KEY: 'made-up-key',
  VITE_FIREBASE_AUTH_DOMAIN: 'made-up.example',
  VITE_FIREBASE_PROJECT_ID: 'made-up',
  VITE_FIREBASE_STORAGE_BUCKET: 'made-up.example',
  VITE_FIREBASE_MESSAGING_SENDER_ID: '1',
  VITE_FIREBASE_APP_ID: '1:1:web:1',
}

const EXPECTED_HOSTS = [
  'apis.google.com',
  'europe-west1-made-up.cloudfunctions.net',
  'firestore.googleapis.com',
  'fonts.googleapis.com',
  'identitytoolkit.googleapis.com',
  'made-up.example',
  // The database library checks here whether there is an internet connection.
  'www.google.com',
]

/**
 * Drops the `VITE_` variables of the machine before adding those of the project, so that real
 * settings cannot get into this build. A build that fails rejects the promise, and the tests then
 * do not start.
 */
async function buildHosted(folder: string): Promise<void> {
  const others = Object.entries(process.env).filter(([name]) => !name.startsWith('VITE_'))
  const env = { ...Object.fromEntries(others), ...PROJECT, NODE_ENV: 'production' }
  // A mode of its own, so that Vite does not read .env.production.local.
  const viteArguments = ['build', '--mode', 'made-up', '--outDir', folder]
  await promisify(execFile)(
    process.execPath,
    [join(ROOT, 'node_modules/vite/bin/vite.js'), ...viteArguments],
    {
      cwd: ROOT,
      env,
    },
  )
}

interface Site {
  folder: string
  origin: string
  /** The server answers the next request for each of these paths with the start page, as if the file were missing. */
  missing: Set<string>
}

/**
 * `site` belongs to the worker, because building takes long. `requests` belongs to a single test
 * and has no value. It runs automatically, so a test need not name it.
 */
const test = base.extend<{ requests: undefined }, { site: Site }>({
  site: [
    // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of the needed fixtures from this pattern.
    async ({}, use) => {
      const folder = mkdtempSync(join(tmpdir(), 'brindlemark-hosted-'))
      await buildHosted(folder)
      const client = serveBuiltClient(folder)
      const missing = new Set<string>()
      const server = createServer((request, response) => {
        // The request holds just a path, and `URL` needs a base to parse it. The host given here
        // has no effect.
        const url = new URL(request.url ?? '', 'http://localhost')
        // `delete` returns true if the path was in the set, so one step both recognises the path
        // and makes sure that the following request gets the real file.
        if (missing.delete(url.pathname)) url.pathname = '/'
        // Firebase Hosting reserves these paths for the project's own pages, such as the one that
        // handles a sign-in. The fixed text lets a test tell them from the app.
        if (url.pathname.startsWith('/__/')) response.end('From the project')
        else void client.handle(request, response, url)
      })
      // Port 0 lets the system choose a free port, which can be read once the server is listening.
      await new Promise<void>((resolve) => server.listen(0, resolve))
      await use({ folder, missing, origin: `http://localhost:${(server.address() as AddressInfo).port}` })
      // Connections that the browser keeps open would otherwise delay the closing of the server.
      server.closeAllConnections()
      server.close()
      rmSync(folder, { recursive: true })
    },
    { scope: 'worker', timeout: 120_000 },
  ],

  baseURL: async ({ site }, use) => use(site.origin),

  /** Fails the test if the client sends an unexpected request. */
  requests: [
    async ({ context, site, consoleWatch }, use) => {
      // The blocked requests make the browser log errors, which are expected in all these tests.
      consoleWatch.allow(CONNECTION_LOST)
      const unexpectedUrls: string[] = []
      context.on('request', (request) => {
        const { origin, hostname, pathname } = new URL(request.url())
        const isFile = request.isNavigationRequest() || existsSync(join(site.folder, pathname))
        // On the site's own origin, page loads and files that exist in the build are fine, so a
        // call to an interface there is reported. A withheld script passes, since its file is
        // still in the folder. On other origins the host decides.
        if (origin === site.origin ? !isFile : !EXPECTED_HOSTS.includes(hostname))
          unexpectedUrls.push(request.url())
      })
      // A route that a test sets on its page comes before this one, which is how the Google test
      // can supply answers.
      await context.route(
        ({ origin }) => origin !== site.origin,
        (route) => route.abort(),
      )
      await use(undefined)
      // Comparing with an empty list makes the failure message show the addresses.
      expect(unexpectedUrls).toEqual([])
    },
    { auto: true },
  ],
})

// The tests of this file share a worker, so that the client is not built for each test.
test.describe.configure({ mode: 'default' })

const UNREACHABLE_MESSAGE = 'We cannot reach the server. Check your internet connection and try again.'
/** The message depends on whether the machine that runs the test is online. */
const FAILED = /^(?:We cannot reach the server|The server did not answer)\./

test('every page opens for signed-out visitors, and shows what has failed', async ({
  page,
  consoleWatch,
}) => {
  // The page /oauth-done tries to close its window.
  consoleWatch.allow(/^Scripts may close only the windows/)
  const email = page.getByLabel('Email')
  const alert = page.getByRole('alert')

  await page.goto('/nowhere')
  await expect(page).toHaveURL('/login')
  await email.fill('saga@salong.se')
  await press(page, 'Forgot password?')
  await expect(alert).toHaveText(FAILED)

  await page.getByRole('link', { name: 'Create an account' }).click()
  await expect(alert).toHaveCount(0)
  // The e-mail address is not typed again here, nor is the password before "Sign in" below. The
  // forms have to keep both when the visitor switches between them, while the old error has to go.
  await page.getByLabel('Password').fill('hemligt')
  await press(page, 'Create account')
  await expect(alert).toHaveText(UNREACHABLE_MESSAGE)

  await page.getByRole('link', { name: 'Already have an account?' }).click()
  await expect(alert).toHaveCount(0)
  await press(page, 'Sign in')
  await expect(alert).toHaveText(UNREACHABLE_MESSAGE)

  await page.goto('/reset-password?uid=u1&token=abc')
  await page.getByLabel('New password', { exact: true }).fill('hemligt')
  await page.getByLabel('Repeat the new password').fill('hemligt')
  await press(page, 'Save and sign in')
  await expect(alert).toHaveText(FAILED)

  // Each address is loaded afresh and must show its own heading, although the server behind it
  // cannot be reached.
  for (const [path, heading] of [
    ['/connect/authorize?client_id=app', 'Brindlemark'],
    ['/auth/action?mode=resetPassword&oobCode=abc', 'Set a new password'],
    [`/verify-email?uid=${'a'.repeat(28)}&token=${'0'.repeat(64)}`, 'Sign in to confirm'],
    ['/oauth-done?platform=facebook', 'Account connected'],
  ] as const) {
    await page.goto(path)
    await expect(page.getByRole('heading', { name: heading })).toBeVisible()
  }
})

/** A fake of the script that the sign-in library loads from Google. */
const GOOGLE = `
  const frame = {
    restyle: async () => {},
    ping: async (answer) => answer(),
    register() {},
    send: (_type, _message, answer) => setTimeout(() => { try { answer([{ webStorageSupport: true }]) } catch {} }),
  }
  window.gapi = {
    load: (_name, { callback }) => callback(),
    iframes: { getContext: () => ({ open: (_options, opened) => opened(frame) }) },
  }
  window[new URL(document.currentScript.src).searchParams.get('onload')]()`

// Goes through four attempts on one page without a reload: no script, a blocked popup, an
// unreachable service, and a popup that stays open. Each attempt must start cleanly after the one
// before.
test('the Google sign-in can be opened again after an error', async ({ page, consoleWatch }) => {
  consoleWatch.allow(/^\[auth\] Google sign-in failed/)
  const alert = page.getByRole('alert')
  const google = page.getByRole('button', { name: 'Continue with Google' })
  await page.goto('/login')
  await google.click()
  await expect(alert).toContainText("Google's sign-in does not open.")

  // The script loads, but popups are blocked.
  await page.route('https://apis.google.com/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: GOOGLE }),
  )
  // A function cannot be copied out of the page, so the test keeps a handle to the real
  // `window.open` and puts it back later.
  const openWindow = await page.evaluateHandle(() => window.open)
  await page.evaluate(() => Object.assign(window, { open: () => null }))
  await google.click()
  await expect(alert).toContainText("Your browser has blocked Google's window.")

  // The popup opens, but the sign-in service can't be reached.
  await page.evaluate((open) => Object.assign(window, { open }), openWindow)
  const first = page.waitForEvent('popup')
  await google.click()
  const lost = await first
  // The popup has already opened when the check of the project fails, so it must be closed again
  // and not left empty.
  await expect.poll(() => lost.isClosed()).toBe(true)
  await expect(alert).toContainText("Google's sign-in does not open.")

  // With `localhost` among the allowed domains, the sign-in gets past its check and sends the
  // popup on to the sign-in page.
  await page.route('https://identitytoolkit.googleapis.com/v1/projects?*', (route) =>
    route.fulfill({ json: { authorizedDomains: ['localhost'] } }),
  )
  const second = page.waitForEvent('popup')
  await google.click()
  const chooser = await second
  // That page is on a blocked host, so the popup may show the browser's error page instead of the
  // address.
  await expect.poll(() => chooser.url()).toMatch(/chrome-error|made-up\.example\/__\/auth\/handler/)
  await expect(alert).toHaveCount(0)
  expect(chooser.isClosed()).toBe(false)
  // The form must stay usable while the chooser is open.
  await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toBeEnabled()
})

test('a signed-in user is told that the server is unreachable', async ({ page }) => {
  // Local storage belongs to an origin, so a page of the site has to be open before the entry can
  // be written.
  await page.goto('/login')
  await page.evaluate((apiKey) => {
    const now = Date.now()
    // Imitates the three parts of a token, with an empty signature. Its times are in seconds,
    // while `expirationTime` below is in milliseconds. Both end an hour from now, so the token
    // does not count as expired during the test.
    const token = ['{}', JSON.stringify({ sub: 'u1', iat: now / 1000, exp: now / 1000 + 3600 }), ''].map(btoa)
    const user = {
      uid: 'u1',
      email: 'saga@salong.se',
      emailVerified: true,
      isAnonymous: false,
      stsTokenManager: { refreshToken: 'r', accessToken: token.join('.'), expirationTime: now + 3_600_000 },
      apiKey,
      appName: '[DEFAULT]',
    }
    // After a reload, the sign-in library takes the user from this entry.
    localStorage.setItem(`firebase:authUser:${apiKey}:[DEFAULT]`, JSON.stringify(user))
  }, PROJECT.VITE_FIREBASE_API_KEY)

  // The app reports the problem only after waiting for the server, so these checks need more time
  // than usual.
  const patiently = expect.configure({ timeout: 25_000 })
  const unreachable = page.getByText('Check your internet connection')
  await page.goto('/w/w1/dashboard')
  await patiently(unreachable).toBeVisible()
  await page.goto('/admin')
  await patiently(unreachable).toBeVisible()
  // A server that does not answer must not be mistaken for a refusal.
  await expect(page.getByText('No admin access')).toHaveCount(0)
})

test.describe('with the service worker', () => {
  test.use({ serviceWorkers: 'allow' })

  test('a script that was missing at first is cached once it is available', async ({ page, site }) => {
    // The build adds a changing part to the file name, so the name is looked up in the folder.
    const names = readdirSync(join(site.folder, 'assets'))
    const script = `/assets/${names.find((name) => /^AnalyticsScreen.*\.js$/.test(name))}`
    site.missing.add(script)
    await page.goto('/login')
    // An empty set means that the start page has been sent in place of the script. That answer
    // must not remain in the cache under the script's address.
    await expect.poll(() => site.missing.size).toBe(0)
    // Each round reloads the page, which gives the service worker another chance to fetch the
    // script. `ready` stays pending while there is no active worker, so the race ends the wait
    // after 3 seconds. Without a cached answer the result is undefined, and the poll tries again.
    const readCachedType = async () => {
      await page.reload()
      return await page.evaluate(async (path) => {
        await Promise.race([navigator.serviceWorker.ready, new Promise((end) => setTimeout(end, 3000))])
        return (await caches.match(path, { ignoreSearch: true }))?.headers.get('Content-Type')
      }, script)
    }
    await expect.poll(readCachedType).toContain('javascript')
  })

  test('pages of the sign-in service and files of the build are not answered with the app', async ({
    page,
  }) => {
    await page.goto('/login')
    // Waits for the worker, since it could not answer wrongly before it is active. `void` drops
    // the registration, which is of no use outside the page.
    await page.evaluate(async () => void (await navigator.serviceWorker.ready))
    await page.goto('/__/auth/handler?apiKey=made-up-key')
    await expect(page.getByText('From the project')).toBeVisible()
    for (const name of ['version', 'academy', 'backlog', 'updates']) {
      // If the worker answered with the app's start page, the type would be HTML.
      expect((await page.goto(`/${name}.json`))?.headers()['content-type']).toContain('json')
    }
  })
})
