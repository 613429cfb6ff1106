/*
 * Plays the sign-in page of a platform, where a tester picks the accounts to connect. A GET shows
 * the form for a pending grant; a POST records the answer in that grant and redirects to
 * oauth-done, in the browser or in the native app. The redirect carries either an error or the
 * grant's id with the number of accounts, while the accounts themselves stay in the grant's
 * record.
 */
import {
  connectProviderName,
  connectProviderTitle,
  PROVIDER_PLATFORMS,
} from '../../shared/channels/connect.ts'
import { PLATFORM_COLORS } from '../../shared/channels/platform.ts'
import { type Html, html } from '../../shared/html.ts'
import { CONSENT_PATH, findGrant, type Grant, grantPath } from '../backend/channels/grants.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { listSampleAccounts, type SampleAccount } from './sampleAccounts.ts'

export function consentHandler(services: Services): Handler {
  return async (request, response, url) => {
    const [, wsId = '', id = ''] = CONSENT_PATH.exec(url.pathname) ?? []
    // Becomes false for a GET and for a POST from another origin. Both are then answered with the
    // consent form, and no answer is applied.
    const form = request.method === 'POST' && isSameOrigin(request) && (await readForm(request))
    const grant = findGrant(services, wsId, id)
    if (!grant) {
      const outcome = { wsId, error: 'The sign-in has expired: its state is no longer valid.' }
      // findGrant has returned nothing, but the record may still be stored. Reading it directly
      // tells whether to send the error to the app or to the browser.
      const isNative = services.records.get<Grant>(grantPath(wsId, id))?.isNative
      response.writeHead(303, { Location: buildReturnUrl(outcome, isNative) }).end()
      return
    }
    const accounts = listSampleAccounts(services, grant.provider, wsId, grant.uid)
    if (!form) {
      const title = `Test sign-in for ${connectProviderName(grant.provider)}`
      sendPage(response, title, consentForm(grant, accounts))
      return
    }
    const outcome = { wsId, provider: grant.provider, ...applyAnswer(form) }
    response.writeHead(303, { Location: buildReturnUrl(outcome, grant.isNative) }).end()

    function applyAnswer(answers: URLSearchParams): Record<string, string> {
      const answer = answers.get('answer')
      if (answer === 'cancel') return { error: 'access_denied', errorCode: 'access_denied' }
      if (answer === 'none') return { error: 'no_accounts' }
      const ticked = answers.getAll('account')
      // Goes through the offered accounts instead of the posted ids, so an id that was not offered
      // is dropped. With a and b on offer and b and x ticked, only b is allowed and the count is
      // "1".
      const allowed = accounts.flatMap(({ channelId }) => (ticked.includes(channelId) ? channelId : []))
      const publishDenied = answer === 'noPosting'
      // publishDenied is written as false too, so that a plain "allow" replaces an earlier "allow
      // without posting" on the same grant.
      services.records.merge(grantPath(wsId, id), { accounts: allowed, publishDenied })
      return { pending: id, count: String(allowed.length) }
    }
  }
}

/**
 * URLSearchParams escapes the values, which matters for error texts with spaces and colons. A
 * missing isNative counts as the browser.
 */
const buildReturnUrl = (outcome: Record<string, string>, isNative = false) =>
  `${isNative ? 'brindlemark://' : '/'}oauth-done?${new URLSearchParams(outcome)}`

function consentForm({ provider }: Grant, accounts: SampleAccount[]): Html {
  // A provider can cover several platforms; the last one in its list lends the page its color.
  const color = PLATFORM_COLORS[PROVIDER_PLATFORMS[provider].at(-1) as keyof typeof PLATFORM_COLORS]
  const boxes = accounts.map(
    ({ channelId, name, platform, handle }) =>
      html`<label><input type="checkbox" name="account" value="${channelId}" checked>
      ${name} <small>${platform} · @${handle}</small></label>`,
  )
  return html`<article style="border-top:8px solid ${color}">
    <p>This page stands in for ${connectProviderTitle(provider)}. Nothing here leaves this machine.</p>
    <form method="post"><p>Brindlemark would like to post, read messages and see the numbers of:</p>${boxes}
    <p style="display:flex;flex-wrap:wrap;gap:8px"><button name="answer" value="allow" style="border:0;background:${color};color:#fff">Allow</button>
    <button name="answer" value="noPosting">Allow without posting</button>
    <button name="answer" value="none">No accounts</button>
    <button name="answer" value="cancel">Cancel</button></p></form></article>`
}
