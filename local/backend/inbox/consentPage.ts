/*
 * Serves the page on which the owner of an e-mail address says whether a business may write to it.
 * The token in the link leads to a consent record and perhaps to the contact whose chat gave the
 * address. A POST with yes or no stores the answer and redirects to the same path, where a GET
 * shows how things stand. Contacts are read once, before any write, and the checks on `isClaim`
 * rely on that earlier state.
 */
import type { ServerResponse } from 'node:http'
import { platformNameOf } from '../../../shared/channels/platform.ts'
import { type Html, html } from '../../../shared/html.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { Locale } from '../../../shared/locales.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { patchFields, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { type Handler, readForm } from '../../http.ts'
import { customerLocaleOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { RecordServices, Services } from '../../services.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import { findToken } from '../account/hashedTokens.ts'
import type { ConsentPageState } from '../customerTexts/customerTexts.ts'
import { sendUnknownLinkPage } from '../customerTexts/sendUnknownLinkPage.ts'
import { CUSTOMER_TEXTS } from '../customerTexts/tables.ts'
import { buildConfirmationWrites } from '../mail/automations/buildEnrollmentWrites.ts'
import { type AddressConsent, buildConsentWrites, findContactsByAddress } from './addressConsent.ts'
import { buildAddressChangeWrites } from './contactAddress.ts'

/**
 * Takes lower-case hex only: `/m/3fa9` yields `3fa9`, while `/m/3FA9` or a trailing slash does not
 * match, and the handler then looks up an empty token.
 */
export const EMAIL_CONSENT_PATH = /^\/m\/([0-9a-f]+)$/

/** Only a POST counts as an answer, because mail scanners open links. */
export function emailConsentHandler(services: Services): Handler {
  return async (request, response, url) => {
    // `false` means that nothing was posted, `null` that the form had no `answer`. A POST with
    // `null` or an unknown word writes nothing but is still redirected.
    const answer = request.method === 'POST' && (await readForm(request)).get('answer')
    const token = findToken(services, 'emailConsent', EMAIL_CONSENT_PATH.exec(url.pathname)?.[1] ?? '')
    if (!token || token.isExpired) {
      sendGonePage(response)
      return
    }
    // `A/asked/c1` gives `A` and `c1`. Without `/asked/` the id is undefined, so no asked contact
    // is found and the answer counts for the address alone.
    const [consentPath = '', conversationId] = token.subject.split('/asked/')
    // May be empty, if the contact was deleted meanwhile. The answer still counts for the address.
    const contacts = findContactsByAddress(services, consentPath)
    // `isClaim`: the address was typed in the contact's chat, and its owner has not confirmed it yet. The source "flow"
    // also means that it was typed in a chat.
    const typedInChat = contacts.filter(({ isClaim, emailSource }) => isClaim || emailSource === 'flow')
    const askedContact = contacts.find(({ id }) => id === conversationId)
    const workspace = workspaceOf(consentPath)
    const lang = customerLocaleOf(services.records, workspace)
    const { chat, title } = CUSTOMER_TEXTS[lang].consent
    // Counts only while the address is still a claim. Otherwise `stranger` falls through to the
    // redirect and changes nothing.
    if (answer === 'stranger' && askedContact?.isClaim) {
      services.records.commit(buildClaimRemovalWrites(services, consentPath, askedContact))
      const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
      sendPage(response, title(business), html`<article><p>${chat.thanks}</p></article>`, lang)
      return
    }
    if (answer !== false) {
      if (answer === 'confirmed' || answer === 'unsubscribed') {
        // The address and the contact change in one commit. Only the asked contact loses its
        // claim, because somebody else may have typed the same address in another chat.
        services.records.commit([
          ...buildConsentWrites(services, consentPath, answer),
          ...(answer === 'confirmed' && askedContact && typedInChat.includes(askedContact)
            ? buildClaimConfirmationWrites(services, consentPath, askedContact)
            : []),
        ])
      }
      // 303 makes the browser fetch the page with GET, so reloading it does not post the answer
      // again.
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    const { status = 'pending' } = services.records.get<AddressConsent>(consentPath) ?? {}
    // An address that was confirmed elsewhere still has to be confirmed for the chat in which it was typed.
    const shownStatus = status === 'confirmed' && askedContact?.isClaim ? 'pending' : status
    const field = askedContact?.isClaim
      ? html`<p>${chat.from(platformNameOf(askedContact.platform))}</p>
        <p><button name="answer" value="stranger">${chat.notMe}</button></p>`
      : undefined
    sendConsentPage(services, response, workspace, (askedContact ?? contacts[0])?.email, shownStatus, {
      insideForm: field,
    })
  }
}

/** Removes the address from a contact, because the owner of the address did not type it in the chat. */
const buildClaimRemovalWrites = (services: Services, consentPath: string, contact: Conversation): Write[] => {
  // Only an open question is withdrawn. If the address is already confirmed or unsubscribed, that
  // answer stays, since it holds for the address and not just for this chat.
  const isPending = services.records.get<AddressConsent>(consentPath)?.status === 'pending'
  const path = recordPath(workspaceOf(consentPath), 'conversations', contact.id)
  return [
    ...buildAddressChangeWrites(services, path, contact, undefined, 'manual'),
    ...(isPending ? [patchFields(consentPath, { status: undefined })] : []),
  ]
}

/**
 * The contact is passed as it was before the commit. While `isClaim` is set, the claim is cleared
 * and the confirmation is written, even if the contact's status is already `confirmed`.
 */
function buildClaimConfirmationWrites(
  services: RecordServices,
  consentPath: string,
  { id, isClaim, emailConsent }: Conversation,
): Write[] {
  // A second press on the button must not start the automations again.
  if (!isClaim && emailConsent.status === 'confirmed') return []
  return [
    patchFields(recordPath(workspaceOf(consentPath), 'conversations', id), { isClaim: undefined }),
    ...buildConfirmationWrites(services, consentPath, { type: 'dm', conversationId: id }),
  ]
}

export const sendGonePage = (response: ServerResponse): void =>
  sendUnknownLinkPage(response, ({ consent }) => consent.invalidLink)

const FINAL_STATES: ConsentPageState[] = ['confirmed', 'unsubscribed', 'reported']

/**
 * The form has no `action`, so it posts to the URL of the page itself, and the handler there has
 * to read `answer`. `insideForm` may hold further `answer` buttons, while `below` comes after the
 * article.
 */
export function sendConsentPage(
  { records }: RecordServices,
  response: ServerResponse,
  workspace: string,
  email: string | undefined,
  state: ConsentPageState,
  {
    insideForm,
    below,
    lang = customerLocaleOf(records, workspace),
  }: { insideForm?: Html; below?: Html; lang?: Locale } = {},
): void {
  const isSuspended = isWorkspaceSuspended(records, workspace)
  // A suspended business can't ask for consent.
  if (isSuspended && state === 'pending') {
    sendGonePage(response)
    return
  }
  const name = cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)
  const { title, yourAddress, answers } = CUSTOMER_TEXTS[lang].consent
  const { sentence: text, yes, no } = answers[state]
  const weight = FINAL_STATES.includes(state) ? 'quiet' : 'main'
  // A suspended business gets no yes button and no `below`, but people can still say no. The no
  // button takes the weight only in states without a yes, so at most one of the two has it.
  const content = html`<article><p>${text(name, email ?? yourAddress)}</p><form method="post">${insideForm}
    <div class="row">${yes && !isSuspended && html`<button class="${weight}" name="answer" value="confirmed">${yes}</button>`}
    ${no && html`<button class="${!yes && weight}" name="answer" value="unsubscribed">${no}</button>`}</div></form></article>${!isSuspended && below}`
  sendPage(response, title(name), content, lang)
}
