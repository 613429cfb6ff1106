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
 * Where a person says whether they want a business's e-mails, and changes their mind later. Opening it answers
 * nothing: programs that look for dangerous mail open every link too.
 */
export function emailConsentHandler(services: Services): Handler {
  return async (request, response, url) => {
    // First, since the link may end while a slow line is still at it.
    const answer = request.method === 'POST' && (await readForm(request)).get('answer')
    const token = findToken(services, 'emailConsent', EMAIL_CONSENT_PATH.exec(url.pathname)?.[1] ?? '')
    if (!token || token.isExpired) {
      sendGonePage(response)
      return
    }
    const [note = '', conversationId = ''] = token.subject.split('/asked/')
    // The contact may be gone by now. The answer still counts.
    const contacts = contactsOf(services, note)
    const typed = contacts.filter(({ isClaim, emailSource }) => isClaim || emailSource === 'flow')
    // Older links don't tell.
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
    // A yes that came in another way says nothing of the chat.
    const standing = status === 'confirmed' && asker?.isClaim ? 'pending' : status
    const field = asker?.isClaim
      ? html`<p>${chat.from(platformNameOf(asker.platform))}</p>
        <p><button name="answer" value="stranger">${chat.notMe}</button></p>`
      : undefined
    sendConsentPage(services, response, workspace, (asker ?? contacts[0])?.email, standing, { field })
  }
}

/** Somebody else has typed the address: it leaves their chat, and says as much as before. */
const strangerWrites = (services: Services, notePath: string, asker: Conversation): Write[] => {
  const isPending = services.records.get<AddressNote>(notePath)?.status === 'pending'
  const path = pathIn(workspaceOf(notePath), 'conversations', asker.id)
  return [
    ...addressWrites(services, path, asker, undefined, 'manual'),
    ...(isPending ? [fieldsWrite(notePath, { status: undefined })] : []),
  ]
}

/** Whoever answers the mail that their chat has asked for shows that the mailbox is theirs. */
function provenWrites(
  services: RecordServices,
  notePath: string,
  { id, isClaim, emailConsent }: Conversation,
): Write[] {
  // Pressed again, the button lets nobody join again.
  if (!isClaim && emailConsent.status === 'confirmed') return []
  return [
    fieldsWrite(pathIn(workspaceOf(notePath), 'conversations', id), { isClaim: undefined }),
    ...joinWrites(services, notePath, { type: 'dm', conversationId: id }),
  ]
}

export const sendGonePage = (response: ServerResponse): void =>
  sendToStranger(response, ({ consent }) => consent.gone)

/** The person has said what they want, and is not urged to say anything else. */
const SETTLED: ConsentStanding[] = ['confirmed', 'unsubscribed', 'reported']

/**
 * Tells how it stands between a business and an address, and posts what its person answers: a status. `field` is what
 * they can say beside that, and `below` what else they read there.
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
  // Whoever has not said yes gets nothing, and has nothing to say no to.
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
