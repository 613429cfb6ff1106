import type { ServerResponse } from 'node:http'
import { platformNameOf } from '../../../shared/channels/platform.ts'
import { type Html, html } from '../../../shared/html.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { Locale } from '../../../shared/locales.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { fieldsWrite, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { type Handler, readForm } from '../../http.ts'
import { customerLocaleOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { RecordServices, Services } from '../../services.ts'
import { isShutOff } from '../../standing.ts'
import { findToken } from '../account/oneTimeTokens.ts'
import type { ConsentStanding } from '../customerTexts/customerTexts.ts'
import { sendToStranger } from '../customerTexts/sendToStranger.ts'
import { CUSTOMER_TEXTS } from '../customerTexts/tables.ts'
import { joinWrites } from '../mail/automations/joining.ts'
import { type AddressNote, consentWrites, contactsOf } from './addressConsent.ts'
import { addressWrites } from './contactAddress.ts'

export const EMAIL_CONSENT_PATH = /^\/m\/([0-9a-f]+)$/

/**
 * The page where a person answers whether they want a business's e-mails. They can change the answer later. Only a POST
 * answers: mail scanners open every link too.
 */
export function emailConsentHandler(services: Services): Handler {
  return async (request, response, url) => {
    // Read the body first: the token may expire during a slow upload.
    const answer = request.method === 'POST' && (await readForm(request)).get('answer')
    const token = findToken(services, 'emailConsent', EMAIL_CONSENT_PATH.exec(url.pathname)?.[1] ?? '')
    if (!token || token.isExpired) {
      sendGonePage(response)
      return
    }
    const [note = '', conversationId = ''] = token.subject.split('/asked/')
    // The answer counts for the address, even if the contact was deleted meanwhile.
    const contacts = contactsOf(services, note)
    const typed = contacts.filter(({ isClaim, emailSource }) => isClaim || emailSource === 'flow')
    // Older links lack the contact's id.
    const asker = conversationId ? contacts.find(({ id }) => id === conversationId) : typed[0]
    const workspace = workspaceOf(note)
    const lang = customerLocaleOf(services.records, workspace)
    const { chat, title } = CUSTOMER_TEXTS[lang].consent
    if (answer === 'stranger' && asker?.isClaim) {
      services.records.commit(strangerWrites(services, note, asker))
      const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
      sendPage(response, title(business), html`<article><p>${chat.thanks}</p></article>`, lang)
      return
    }
    if (answer !== false) {
      if (answer === 'confirmed' || answer === 'unsubscribed') {
        services.records.commit([
          ...consentWrites(services, note, answer),
          ...(answer === 'confirmed' && asker && typed.includes(asker)
            ? provenWrites(services, note, asker)
            : []),
        ])
      }
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    const { status = 'pending' } = services.records.get<AddressNote>(note) ?? {}
    // The address was confirmed elsewhere, but not for this chat.
    const standing = status === 'confirmed' && asker?.isClaim ? 'pending' : status
    const field = asker?.isClaim
      ? html`<p>${chat.from(platformNameOf(asker.platform))}</p>
        <p><button name="answer" value="stranger">${chat.notMe}</button></p>`
      : undefined
    sendConsentPage(services, response, workspace, (asker ?? contacts[0])?.email, standing, { field })
  }
}

/** The person did not type their address in the chat: removes it from that contact, and withdraws the question. */
const strangerWrites = (services: Services, notePath: string, asker: Conversation): Write[] => {
  const isPending = services.records.get<AddressNote>(notePath)?.status === 'pending'
  const path = pathIn(workspaceOf(notePath), 'conversations', asker.id)
  return [
    ...addressWrites(services, path, asker, undefined, 'manual'),
    ...(isPending ? [fieldsWrite(notePath, { status: undefined })] : []),
  ]
}

/** The answer proves that the person in the chat owns the mailbox, which starts their automations. */
function provenWrites(
  services: RecordServices,
  notePath: string,
  { id, isClaim, emailConsent }: Conversation,
): Write[] {
  // A second press on the button must not start the automations again.
  if (!isClaim && emailConsent.status === 'confirmed') return []
  return [
    fieldsWrite(pathIn(workspaceOf(notePath), 'conversations', id), { isClaim: undefined }),
    ...joinWrites(services, notePath, { type: 'dm', conversationId: id }),
  ]
}

export const sendGonePage = (response: ServerResponse): void =>
  sendToStranger(response, ({ consent }) => consent.gone)

/** After these answers, no button is highlighted. */
const SETTLED: ConsentStanding[] = ['confirmed', 'unsubscribed', 'reported']

/**
 * Sends the page with the consent status and the buttons that change it. `field` is more HTML inside the form, `below`
 * after it.
 */
export function sendConsentPage(
  { records }: RecordServices,
  response: ServerResponse,
  workspace: string,
  email: string | undefined,
  standing: ConsentStanding,
  {
    field,
    below,
    lang = customerLocaleOf(records, workspace),
  }: { field?: Html; below?: Html; lang?: Locale } = {},
): void {
  const isShut = isShutOff(records, workspace)
  // A suspended business can't ask for consent. Unsubscribing still works.
  if (isShut && standing === 'pending') {
    sendGonePage(response)
    return
  }
  const name = cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)
  const { title, yourAddress, answers } = CUSTOMER_TEXTS[lang].consent
  const { standing: text, yes, no } = answers[standing]
  const main = !SETTLED.includes(standing) && html` class="main"`
  const content = html`<article><p>${text(name, email ?? yourAddress)}</p><form method="post">${field}
    <div class="row">${yes && !isShut && html`<button${main} name="answer" value="confirmed">${yes}</button>`}
    ${no && html`<button${!yes && main} name="answer" value="unsubscribed">${no}</button>`}</div></form></article>${!isShut && below}`
  sendPage(response, title(name), content, lang)
}
