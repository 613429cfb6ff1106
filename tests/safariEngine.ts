import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

/** A page in the engine that Safari is made of, driven by the WebDriver protocol. */
export async function openSafariEngine() {
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1280x900x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const [display] = await once(screen.stdio[3] as NodeJS.ReadableStream, 'data')
  const port = await freePort()
  const env = { ...process.env, DISPLAY: `:${String(display).trim()}` }
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], { env, stdio: 'ignore' })
  let session = ''

  async function send(method: 'GET' | 'POST' | 'DELETE', path: string, body = {}) {
    const request = { method, ...(method === 'POST' && { body: JSON.stringify(body) }) }
    const response = await fetch(`http://127.0.0.1:${port}/session${session}${path}`, request)
    const { value } = await response.json()
    if (!response.ok) throw new Error(`${path}: ${value.message || value.error}`)
    return value
  }

  async function close() {
    await send('DELETE', '').catch(() => {})
    driver.kill()
    screen.kill()
  }

  async function begin() {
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
    session = `/${(await begin()).sessionId}`
  } catch (error) {
    await close()
    throw error
  }
  return {
    close,
    goto: (url: string) => send('POST', '/url', { url }),
    reload: () => send('POST', '/refresh'),
    back: () => send('POST', '/back'),
    /** The value of an expression in the page. */
    read: (expression: string) => send('POST', '/execute/sync', { script: `return ${expression}`, args: [] }),
    async type(selector: string, text: string) {
      const element = await send('POST', '/element', { using: 'css selector', value: selector })
      await send('POST', `/element/${Object.values(element)[0]}/value`, { text })
    },
  }
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  await once(server, 'close')
  return port
}
