/*
 * Starts a virtual X display and a WebKitWebDriver process on it, opens one WebDriver session and
 * returns an object of browser commands. The display comes first because its number goes into the
 * environment of the driver. Each command ends up in `send`, an HTTP request to the driver whose
 * path contains the session once there is one. `close` ends the session before it stops both
 * processes, so the commands are of no use after it.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

export async function openSafariEngine() {
  // With `-displayfd 3`, Xvfb picks a free display number and writes it to descriptor 3, the
  // fourth entry of `stdio`. Waiting for that number also waits until the display can be used.
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1280x900x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const [display] = await once(screen.stdio[3] as NodeJS.ReadableStream, 'data')
  const port = await findFreePort()
  const env = { ...process.env, DISPLAY: `:${String(display).trim()}` }
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], { env, stdio: 'ignore' })
  const stopProcesses = () => {
    driver.kill()
    screen.kill()
  }
  // A test that times out may never call `close`.
  process.once('exit', stopProcesses)
  // Stays empty until the session exists, so that the first POST goes to `/session`. Later `/url`
  // becomes `/session/<id>/url`.
  let session = ''

  async function send(method: 'GET' | 'POST' | 'DELETE', path: string, body = {}) {
    // `fetch` throws on a GET with a body, so only a POST gets one, and a command without
    // arguments still sends `{}`.
    const request = { method, ...(method === 'POST' && { body: JSON.stringify(body) }) }
    const response = await fetch(`http://127.0.0.1:${port}/session${session}${path}`, request)
    const { value } = await response.json()
    if (!response.ok) throw new Error(`${path}: ${value.message || value.error}`)
    return value
  }

  async function close() {
    // An error is ignored here, because the processes must stop even if no session was ever
    // opened.
    await send('DELETE', '').catch(() => {})
    stopProcesses()
  }

  async function createSession() {
    // The driver may not listen yet when the first request is made. Fifty pauses of 200 ms give it
    // about ten seconds, then the last error is thrown.
    for (let tries = 50; ; tries--) {
      try {
        return await send('POST', '', { capabilities: {} })
      } catch (error) {
        if (tries === 0) throw error
        await wait(200)
      }
    }
  }

  try {
    session = `/${(await createSession()).sessionId}`
  } catch (error) {
    await close()
    throw error
  }
  const find = async (selector: string): Promise<string> =>
    Object.values(await send('POST', '/element', { using: 'css selector', value: selector }))[0] as string
  const read = (expression: string) =>
    send('POST', '/execute/sync', { script: `return ${expression}`, args: [] })
  // Returns the element once two readings 100 ms apart are equal, so that a click does not miss
  // something that still moves. The position of the surrounding frame counts too, as an element
  // can rest inside a frame that slides. A selector without a match reads as a steady null, and
  // `find` then throws.
  async function findSteady(selector: string): Promise<string> {
    const elements = `[frameElement, document.querySelector(${JSON.stringify(selector)})]`
    const readPosition = () => read(`JSON.stringify(${elements}.map((one) => one?.getBoundingClientRect()))`)
    let last: unknown
    for (let now = await readPosition(); now !== last; now = await readPosition()) {
      last = now
      await wait(100)
    }
    return find(selector)
  }
  return {
    close,
    goto: (url: string) => send('POST', '/url', { url }),
    reload: () => send('POST', '/refresh'),
    back: () => send('POST', '/back'),
    read,
    async type(selector: string, text: string) {
      await send('POST', `/element/${await find(selector)}/value`, { text })
    },
    async click(selector: string) {
      await send('POST', `/element/${await findSteady(selector)}/click`)
    },
    /** The next commands go to this iframe, or without a `selector` to the page itself. */
    async enterFrame(selector?: string) {
      // The WebDriver protocol identifies an element by this key.
      const id = selector ? { 'element-6066-11e4-a52e-4f735466cecf': await find(selector) } : null
      await send('POST', '/frame', { id })
    },
    async press(...keys: string[]) {
      const actions = keys.flatMap((value) => [
        { type: 'keyDown', value },
        { type: 'keyUp', value },
      ])
      await send('POST', '/actions', { actions: [{ type: 'key', id: 'keys', actions }] })
    },
    /** Drags by `x` and `y` pixels. Releases the mouse button once the expression `hasFollowed` is true. */
    async drag(selector: string, x: number, y: number, hasFollowed: string) {
      const origin = { 'element-6066-11e4-a52e-4f735466cecf': await findSteady(selector) }
      // Offsets count from the centre of the element: with `x` 300, the part 0.5 moves the pointer
      // to 150 pixels right of it.
      const move = (part: number) => ({
        type: 'pointerMove',
        duration: 100,
        origin,
        x: Math.round(x * part),
        y: Math.round(y * part),
      })
      const act = (...actions: object[]) =>
        send('POST', '/actions', {
          actions: [{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }],
        })
      // The driver keeps the state of the pointer between requests, so the button stays down until
      // the `pointerUp` at the end.
      await act(move(0), { type: 'pointerDown', button: 0 }, ...[0.1, 0.5].map(move))
      // Moving between 90 and 100 % again and again gives the page new pointer events until it has
      // caught up. The loop has no limit of its own.
      do {
        await act(...[0.9, 1].map(move))
      } while (!(await read(hasFollowed)))
      await act({ type: 'pointerUp', button: 0 })
    },
  }
}

/**
 * Port 0 lets the system choose. The server is closed completely before the number is returned, as
 * the driver could not bind the port otherwise.
 */
async function findFreePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  await once(server, 'close')
  return port
}
