/*
 * Runs the whole local backend in one process: it opens an HTTP server on the loopback address,
 * builds the services around one clock and one record store, and routes requests to them.
 * Listening comes first, because some services need the origin, and with it the port. Until
 * `routes` is filled at the end of the start, requests are refused as unavailable. Services are
 * built in the order of their dependencies, and `stop` closes the documents last, after everything
 * that may still use them.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { join } from 'node:path'
import { Accounts } from './accounts/accounts.ts'
import { ACCOUNTS_PATH, accountsHandler, TOKEN_PATH, tokenHandler } from './accounts/handler.ts'
import { SIGNUP_CONFIG_PATH } from './backend/account/decideAccess.ts'
import { deleteAccount } from './backend/account/myAccount.ts'
import { recordJobFailure } from './backend/admin/alerts.ts'
import { AREAS } from './backend/areas.ts'
import { OPERATION_PATH, operationsHandler } from './backend/operations.ts'
import { deletionJob } from './backend/workspaces/deletion.ts'
import { Clock } from './clock.ts'
import { CHANNEL_PATH, type DocumentsGateway, documentsGateway, REST_PATH } from './documents/handler.ts'
import { Records } from './documents/records.ts'
import { DocumentStore } from './documents/store.ts'
import { Faults } from './faults.ts'
import { withBucketCors } from './files/filesOrigin.ts'
import { FILES_PATH, filesHandler } from './files/handler.ts'
import { FileStore } from './files/store.ts'
import { allowAnyOrigin, REQUEST_TIMEOUT_MS, sendError } from './http.ts'
import { localPages } from './localPages.ts'
import { Outbox } from './outbox/outbox.ts'
import { Publisher } from './publishing/publisher.ts'
import { findRoute, type Route } from './routes.ts'
import { Scheduler } from './Scheduler.ts'
import { Secrets } from './secrets.ts'
import { serveBuiltClient } from './serveBuiltClient.ts'
import { serveSourceClient } from './serveSourceClient.ts'
import type { Services } from './services.ts'
import { StatusError } from './status.ts'
import { TaskWorker } from './workers/TaskWorker.ts'

export interface LocalOptions {
  /** Defaults to 0, which takes any free port. */
  port?: number
  /** Without a folder, all data is lost when the process ends. */
  dataFolder?: string
  /** The folder of the built client. Without it, the client is served from its sources. */
  builtClient?: string
  /** Ignored if the stored data already has this setting. */
  signupMode?: 'open' | 'approval'
  /**
   * The publisher gets 900 when this is left out.
   */
  publishStepMs?: number
  /**
   * Handed to the outbox. By default its lines are dropped.
   */
  announce?: (line: string) => void
}

/**
 * Includes the services themselves, so a caller in the same process can read and change data
 * without sending a request.
 */
export interface LocalServer extends Services {
  faults: Faults
  documentsSent: DocumentsGateway['documentsSent']
  stop(): Promise<void>
}

export async function startLocal(options: LocalOptions = {}): Promise<LocalServer> {
  const { port = 0, dataFolder, announce = () => {} } = options
  let routes: Route[] | undefined
  const server = createServer(
    { requestTimeout: REQUEST_TIMEOUT_MS },
    (request, response) => void answer(request, response),
  )
  // A failure to listen, such as a port that is taken, rejects the start. Without the listener,
  // the `error` event would be thrown as an uncaught exception.
  await new Promise<void>((resolve, reject) =>
    server.once('error', reject).listen(port, '127.0.0.1', resolve),
  )
  const address = server.address() as { port: number }
  // With port 0 the system picks the port, so the origin is known only after listening.
  const origin = `http://localhost:${address.port}`

  const clock = new Clock()
  const documents = new DocumentStore(clock, dataFolder && join(dataFolder, 'documents.jsonl'))
  const records = new Records(documents)
  const accounts = new Accounts(records, clock)
  const files = new FileStore(records, clock, dataFolder && join(dataFolder, 'files'))
  const outbox = new Outbox(records, clock, announce)
  const secrets = new Secrets(records, dataFolder && join(dataFolder, 'secrets.key'))
  const publisher = new Publisher({ records, clock, origin }, options.publishStepMs ?? 900)
  const taskWorker = new TaskWorker()
  const services: Services = {
    clock,
    documents,
    records,
    accounts,
    files,
    outbox,
    secrets,
    // The arrow function keeps `publisher` as `this`, which the bare method would lose when called
    // through `services`.
    publish: (postPath) => publisher.publish(postPath),
    taskWorker,
    origin,
  }
  const scheduler = new Scheduler(
    services,
    [...AREAS.flatMap(({ jobs }) => jobs?.(services) ?? []), deletionJob(services, AREAS)],
    (path, error) => recordJobFailure(services, path, error),
  )
  // Areas may leave out `jobs`, `commitTriggers`, `start` and `routes`, hence the optional calls.
  // Triggers are added before the areas start and before the sign-up setting is written, so they
  // are in place for those writes.
  const commitTriggers = AREAS.flatMap(({ commitTriggers }) => commitTriggers?.(services) ?? [])
  for (const trigger of commitTriggers) records.addCommitTrigger(trigger)
  for (const { start } of AREAS) start?.(services)
  if (!records.get(SIGNUP_CONFIG_PATH))
    records.set(SIGNUP_CONFIG_PATH, { mode: options.signupMode ?? 'open' })

  const faults = new Faults()
  const callerOf = (authorization: string | undefined) => accounts.callerOf(authorization)
  const gateway = documentsGateway(documents, callerOf)
  // The source client gets the HTTP server itself, so it can be set up only once that exists.
  // Requests that come in during this wait are still refused.
  const client = options.builtClient ? serveBuiltClient(options.builtClient) : await serveSourceClient(server)
  const hosted: Route[] = [
    [CHANNEL_PATH, gateway.channel],
    [REST_PATH, gateway.rest],
    [ACCOUNTS_PATH, accountsHandler(accounts, (uid) => deleteAccount(services, uid))],
    [TOKEN_PATH, tokenHandler(accounts)],
  ]
  // The last pattern matches any path, so the client comes after all specific routes. Only the
  // hosted, file and operation handlers go through `faults`; pages, area routes and the client do
  // not.
  routes = [
    ...hosted.map(([path, handler]): Route => [path, faults.wrap(handler)]),
    [FILES_PATH, withBucketCors(faults.wrap(filesHandler({ files, documents, callerOf })))],
    [OPERATION_PATH, allowAnyOrigin(faults.wrap(operationsHandler(services)))],
    ...localPages(services),
    ...AREAS.flatMap(({ routes: areaRoutes }) => areaRoutes?.(services) ?? []),
    [/^/, client.handle],
  ]

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      if (!routes) throw new StatusError('UNAVAILABLE', 'Brindlemark is still starting.')
      const { handler, url } = findRoute(routes, request, origin)
      // Awaited, so that a rejected handler also ends in the `catch` and gets an error response.
      await handler(request, response, url)
    } catch (error) {
      sendError(response, error)
    }
  }

  // Work that starts by itself ends first: publishing, scheduled jobs and tasks. Then the channels
  // and the client close.
  async function stop(): Promise<void> {
    publisher.stop()
    await scheduler.stop()
    taskWorker.stop()
    gateway.close()
    await client.close()
    // `server.close` calls back only when its connections have ended, so a browser's open one
    // would hold up the stop.
    server.closeAllConnections()
    await new Promise((resolve) => server.close(resolve))
    documents.close()
  }

  return { ...services, faults, documentsSent: gateway.documentsSent, stop }
}
