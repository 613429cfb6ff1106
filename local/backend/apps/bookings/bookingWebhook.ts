/*
 * Gives a workspace a secret URL that accepts bookings as JSON, and handles the requests sent to
 * it. The secret in the path is all that identifies the sender: looking up its token yields the
 * workspace, so the same secret has to be both stored for display and issued as a token. A request
 * is parsed into a report or an error code. An error is stored on the webhook source and also
 * returned to the sender, while a report goes on to the code shared with the other booking
 * systems.
 */
import { normalizeBookingIntegration } from '../../../../shared/apps/bookings.ts'
import { type Handler, readBody, sendJson } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findToken, issueToken, revokeTokens } from '../../account/hashedTokens.ts'
import { bookingErrorText } from './bookingErrorText.ts'
import { bookingIntegrationPath, buildSourceUpdateWrite } from './bookingSources.ts'
import { parseBookingReport } from './parseBookingReport.ts'
import { receiveBooking } from './receiveBooking.ts'

export const BOOKING_WEBHOOK_PATH = /^\/api\/bookings\/([^/]+)$/

const PURPOSE = 'bookingAddress'

/** With `renew`, always creates a new URL, and the old one stops working. */
export function getOrCreateWebhookUrl(services: Services, workspace: string, renew: boolean) {
  const { records, secrets, origin, clock } = services
  const buildAnswer = (secret: string, madeAt?: Date) => ({
    url: `${origin}/api/bookings/${secret}`,
    madeAt: madeAt?.getTime(),
  })
  const storedSecret = secrets.read(workspace, 'webhook')
  // A stored secret isn't enough, because its token may have been revoked since. In that case a
  // new URL is made even without `renew`.
  if (storedSecret && !renew && findToken(services, PURPOSE, storedSecret)) {
    const { webhook } = normalizeBookingIntegration(records.get(bookingIntegrationPath(workspace)))
    return buildAnswer(storedSecret, webhook.addressMadeAt)
  }
  const addressMadeAt = new Date(clock.now())
  const secret = issueToken(services, PURPOSE, workspace)
  // One commit, so that the source isn't marked as connected without the secret from which its URL
  // is rebuilt.
  records.commit([
    secrets.buildSecretWrite(workspace, 'webhook', secret),
    buildSourceUpdateWrite(workspace, 'webhook', { connected: true, lastError: undefined, addressMadeAt }),
  ])
  return buildAnswer(secret, addressMadeAt)
}

export const revokeWebhookUrl = (services: Services, workspace: string): void =>
  revokeTokens(services, workspace, PURPOSE)

const MAX_BYTES = 100_000

export function bookingWebhookHandler(services: Services): Handler {
  return async (request, response, url) => {
    // Check the URL only after reading the body, since it may be revoked while a slow sender is still uploading.
    const body = await readBody(request, MAX_BYTES).catch((error) => {
      // Leaves `body` undefined, which becomes 'tooLarge' below. The error can't be stored yet,
      // because the workspace is known only once the secret has been looked up.
      if (!(error instanceof StatusError)) throw error
    })
    const secret = BOOKING_WEBHOOK_PATH.exec(url.pathname)?.[1] ?? ''
    const workspace = findToken(services, PURPOSE, secret)?.subject
    if (!workspace) {
      throw new StatusError(
        'NOT_FOUND',
        'This booking address no longer works. Copy the new one in Brindlemark, under Settings, Apps.',
      )
    }
    // Comes after the lookup, so that opening a working address in a browser confirms that it
    // works, while a revoked one gets NOT_FOUND with any method.
    if (request.method !== 'POST') {
      throw new StatusError('INVALID_ARGUMENT', 'This address works. Send bookings to it with POST, as JSON.')
    }
    const report = body
      ? parseBookingReport(body.toString('utf8'), timeZoneOf(services.records, workspace))
      : 'tooLarge'
    const saveError = (lastError?: string) =>
      services.records.commit([buildSourceUpdateWrite(workspace, 'webhook', { lastError })])
    // A string is an error code, and an object is a valid report.
    if (typeof report === 'string') {
      const sentence = bookingErrorText(services.records, workspace, report)
      saveError(sentence)
      throw new StatusError('INVALID_ARGUMENT', sentence)
    }
    saveError()
    receiveBooking(services, workspace, 'webhook', report)
    sendJson(response, { ok: true })
  }
}
