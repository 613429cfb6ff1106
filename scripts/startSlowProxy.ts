import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { ACCOUNTS_PATH } from '../local/accounts/handler.ts'
import { OPERATION_PATH } from '../local/backend/operations.ts'
import { CHANNEL_PATH, REST_PATH } from '../local/documents/handler.ts'
import { wait } from '../web/src/utils/wait.ts'

const SERVICES = [ACCOUNTS_PATH, CHANNEL_PATH, REST_PATH, OPERATION_PATH]

/** Starts a proxy that delays requests to the database, the sign-in and operations, and each chunk of their responses. */
export async function startSlowProxy(maxDelayMs: number, random: () => number) {
  async function forward(clientRequest: IncomingMessage, response: ServerResponse): Promise<void> {
    const { host, port, pathname, search } = new URL(clientRequest.url ?? '')
    const isSlow = SERVICES.some((path) => path.test(pathname))
    // Draws a new delay at each call, up to half the maximum: with 3000 ms, a random 0.5 gives 750
    // ms. A slow request with three chunks waits four times.
    const delay = () => wait(isSlow ? (random() * maxDelayMs) / 2 : 0)
    await delay()
    const { method, headers } = clientRequest
    const forwarded = request({
      host: '127.0.0.1',
      port,
      method,
      headers: { ...headers, host },
      path: pathname + search,
    })
    response.on('close', () => forwarded.destroy())
    forwarded.on('error', () => response.destroy())
    forwarded.on('response', async (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers)
      response.flushHeaders()
      try {
        // The response of a live query stays open, so each chunk is passed on by itself.
        for await (const chunk of answer) {
          // Waiting inside the loop keeps the chunks in order.
          await delay()
          response.write(chunk)
        }
        response.end()
      } catch {
        response.destroy()
      }
    })
    clientRequest.pipe(forwarded)
  }

  const server = createServer((clientRequest, response) => void forward(clientRequest, response))
  // Port 0 lets the system choose a free one, so several proxies can run at once.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    stop() {
      // Live queries hold their connections open, and close() alone would wait for them.
      server.closeAllConnections()
      server.close()
    },
  }
}
