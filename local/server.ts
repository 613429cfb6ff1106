import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { join } from 'node:path'
import { Accounts } from './accounts/accounts.ts'
import { ACCOUNTS_PATH, accountsHandler, TOKEN_PATH, tokenHandler } from './accounts/handler.ts'
import { deleteAccount } from './backend/account/myAccount.ts'
import { AUTHORIZATION_PATH, authorizationHandler } from './backend/apps/agents/authorization.ts'
import { MCP_PATH, mcpHandler } from './backend/apps/agents/mcpEndpoint.ts'
import { BOOKING_ADDRESS_PATH, bookingAddressHandler } from './backend/apps/bookings/bookingAddress.ts'
import { closeWithoutKeys } from './backend/apps/bookings/lostKeys.ts'
import { mailchimpJob } from './backend/apps/mailchimp/contactNews.ts'
import { endInterruptedRuns } from './backend/apps/mailchimp/importing.ts'
import { analyticsJob } from './backend/channels/analytics.ts'
import { CONSENT_PATH } from './backend/channels/grants.ts'
import { reconnectMailJob } from './backend/channels/reconnectMail.ts'
import { REPORT_PATH, reportHandler, reportMailJob } from './backend/channels/report.ts'
import { summaryMailJob } from './backend/channels/summaryMail.ts'
import { LINK_PATH, linkHandler } from './backend/flows/linkPage.ts'
import { flowJob } from './backend/flows/runFlow.ts'
import { EMAIL_CONSENT_PATH, emailConsentHandler } from './backend/inbox/consentPage.ts'
import { importJob } from './backend/inbox/contactImport/importJob.ts'
import { routineJob, routineZoneJob } from './backend/manager/routineJobs.ts'
import { lostUploadJob, mediaJob } from './backend/media/media.ts'
import { OPERATION_PATH, operationsHandler } from './backend/operations.ts'
import { evergreenJob } from './backend/posts/evergreen.ts'
import { failureMailJob } from './backend/posts/failureMail.ts'
import { publishingJob } from './backend/posts/posts.ts'
import { REVIEW_PATH, reviewHandler } from './backend/posts/reviewPage.ts'
import { deletionJob, endHiddenWorkspaces } from './backend/workspaces/deletion.ts'
import { memberNameJob } from './backend/workspaces/memberNames.ts'
import { openEmail } from './backend/workspaces/openEmail.ts'
import { Background } from './background.ts'
import { builtClient } from './builtClient.ts'
import { sourceClient } from './client.ts'
import { Clock } from './clock.ts'
import { CHANNEL_PATH, type DocumentsGateway, documentsGateway, REST_PATH } from './documents/handler.ts'
import { Records } from './documents/records.ts'
import { DocumentStore } from './documents/store.ts'
import { Faults } from './faults.ts'
import { FILES_PATH, filesHandler } from './files/handler.ts'
import { FileStore } from './files/store.ts'
import { FONTS_PATH, fontsHandler } from './fonts.ts'
import { type Handler, LONGEST_REQUEST_MS, sendError } from './http.ts'
import { Outbox } from './outbox/outbox.ts'
import { OUTBOX_PATH, outboxHandler } from './outbox/page.ts'
import { AGENT_APP_PATH } from './platforms/agentApp/agentApp.ts'
import { agentAppHandler } from './platforms/agentApp/agentAppPage.ts'
import { BOOKINGS_PATH, bookingsHandler } from './platforms/bookings/bookingsPage.ts'
import { CHANNELS_PATH, channelsHandler } from './platforms/channelsPage.ts'
import { consentHandler } from './platforms/consentPage.ts'
import { KEYS_PATH, keysHandler } from './platforms/keysPage.ts'
import { MAILCHIMP_PATH, mailchimpHandler } from './platforms/mailchimp/mailchimpPage.ts'
import { MESSAGES_PATH, messagesHandler } from './platforms/messagesPage.ts'
import { PICTURE_PATH, pictureHandler } from './platforms/samplePicture.ts'
import { SITE_PATH, siteHandler } from './platforms/site/site.ts'
import { WEBSITES_PATH, websitesHandler } from './platforms/websites/websitesPage.ts'
import { PUBLISHED_PATH, publishedHandler } from './publishing/publishedPage.ts'
import { Publisher } from './publishing/publisher.ts'
import { Secrets } from './secrets.ts'
import type { Services } from './services.ts'
import { StatusError } from './status.ts'
import { Workshop } from './workshop/workshop.ts'

export interface LocalOptions {
  /** 0, the default, takes any free port. */
  port?: number
  /** Without a folder nothing outlives the process. */
  dataFolder?: string
  /** A folder with the built client; the client's sources when not given. */
  builtClient?: string
  signupMode?: 'open' | 'approval'
  /** How long each step of a publishing run takes. */
  stepMs?: number
  announce?: (line: string) => void
}

export interface LocalServer extends Services {
  faults: Faults
  documentsSent: DocumentsGateway['documentsSent']
  stop(): Promise<void>
}

const HOSTS = /^(?:localhost|127\.0\.0\.1|\[::1\])(?::\d+)?$/i

type Route = [path: string | RegExp, handler: Handler]

/** Everything of Brindlemark on one address: the client, the hosted services and the backend. */
export async function startLocal(options: LocalOptions = {}): Promise<LocalServer> {
  const { port = 0, dataFolder, announce = () => {} } = options
  let routes: Route[] = []
  const server = createServer(
    { requestTimeout: LONGEST_REQUEST_MS },
    (request, response) => void answer(request, response),
  )
  await new Promise<void>((resolve, reject) =>
    server.once('error', reject).listen(port, '127.0.0.1', resolve),
  )
  const address = server.address() as { port: number }
  const origin = `http://localhost:${address.port}`

  const clock = new Clock()
  const documents = new DocumentStore(clock, dataFolder && join(dataFolder, 'documents.jsonl'))
  const records = new Records(documents)
  const accounts = new Accounts(records, clock)
  const files = new FileStore(records, clock, dataFolder && join(dataFolder, 'files'))
  const outbox = new Outbox(records, clock, announce)
  const secrets = new Secrets(records, dataFolder && join(dataFolder, 'secrets.key'))
  const publisher = new Publisher({ records, clock, origin }, options.stepMs ?? 900)
  const workshop = new Workshop(
    (workspace) => records.get<{ ownerUid?: string }>(workspace)?.ownerUid ?? workspace,
  )
  const services: Services = {
    clock,
    documents,
    records,
    accounts,
    files,
    outbox,
    secrets,
    publish: (postPath) => publisher.publish(postPath),
    workshop,
    origin,
  }
  const background = new Background(services, [
    publishingJob(publisher),
    mediaJob(services),
    lostUploadJob(services),
    evergreenJob(services),
    reportMailJob(services),
    summaryMailJob(services),
    reconnectMailJob(services),
    failureMailJob(services),
    analyticsJob(services),
    flowJob(services),
    importJob(services),
    mailchimpJob(services),
    routineJob(services),
    routineZoneJob(services),
    memberNameJob(services),
    deletionJob(services),
  ])
  endHiddenWorkspaces(services)
  openEmail(records)
  endInterruptedRuns(services)
  closeWithoutKeys(services)
  records.set('config/signup', { mode: options.signupMode ?? 'open' })

  const faults = new Faults()
  const callerOf = (authorization: string | undefined) => accounts.callerOf(authorization)
  const gateway = documentsGateway(documents, callerOf)
  const client = options.builtClient ? builtClient(options.builtClient) : await sourceClient(server)
  const hosted: Route[] = [
    [CHANNEL_PATH, gateway.channel],
    [REST_PATH, gateway.rest],
    [ACCOUNTS_PATH, accountsHandler(accounts, (uid) => deleteAccount(services, uid))],
    [TOKEN_PATH, tokenHandler(accounts)],
    [FILES_PATH, filesHandler({ files, documents, callerOf })],
    [OPERATION_PATH, operationsHandler(services)],
  ]
  routes = [
    ...hosted.map(([path, handler]): Route => [path, faults.around(handler)]),
    [FONTS_PATH, fontsHandler()],
    [OUTBOX_PATH, outboxHandler(services)],
    [CHANNELS_PATH, channelsHandler(services)],
    [KEYS_PATH, keysHandler()],
    [CONSENT_PATH, consentHandler(services)],
    [MESSAGES_PATH, messagesHandler(services)],
    [MAILCHIMP_PATH, mailchimpHandler(services)],
    [BOOKINGS_PATH, bookingsHandler(services)],
    [WEBSITES_PATH, websitesHandler()],
    [SITE_PATH, siteHandler(services)],
    [AGENT_APP_PATH, agentAppHandler(services)],
    [PICTURE_PATH, pictureHandler()],
    [PUBLISHED_PATH, publishedHandler(services)],
    [REVIEW_PATH, reviewHandler(services)],
    [REPORT_PATH, reportHandler(services)],
    [EMAIL_CONSENT_PATH, emailConsentHandler(services)],
    [LINK_PATH, linkHandler(services)],
    [BOOKING_ADDRESS_PATH, bookingAddressHandler(services)],
    [MCP_PATH, mcpHandler(services)],
    [AUTHORIZATION_PATH, authorizationHandler(services)],
    [/^/, client.handle],
  ]

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      const url = addressOf(request, origin)
      const route = routes.find(([path]) =>
        typeof path === 'string' ? path === url.pathname : path.test(url.pathname),
      )
      if (!route) throw new StatusError('UNAVAILABLE', 'Brindlemark is still starting.')
      await route[1](request, response, url)
    } catch (error) {
      sendError(response, error)
    }
  }

  async function stop(): Promise<void> {
    publisher.stop()
    await background.stop()
    workshop.stop()
    gateway.close()
    await client.close()
    server.closeAllConnections()
    await new Promise((resolve) => server.close(resolve))
    documents.close()
  }

  return { ...services, faults, documentsSent: gateway.documentsSent, stop }
}

function addressOf({ headers, url = '' }: IncomingMessage, origin: string): URL {
  // A page elsewhere could have its own name lead here, and would then be let in as this one.
  if (!HOSTS.test(headers.host ?? '')) {
    throw new StatusError('PERMISSION_DENIED', `Brindlemark answers at ${origin} only.`)
  }
  if (!URL.canParse(origin + url)) throw new StatusError('INVALID_ARGUMENT', 'There is no such address.')
  const address = new URL(origin + url)
  try {
    decodeURIComponent(address.pathname)
  } catch {
    // Cut or mistyped. Whoever asked gets the page that says so.
    address.pathname = address.pathname.replaceAll('%', '%25')
  }
  return address
}
