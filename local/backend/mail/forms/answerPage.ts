/*
 * Asks a person who was signed up whether they want the mails, and stores the answer. A GET shows
 * the current state, while a POST writes the answer and redirects to the same address, so the
 * result is rendered from what is stored. Each answer goes into one commit with two sides: the
 * consent of the address, and the flags on the sign-up itself. `hasSaidYes` stays set once given,
 * which keeps tags, names and automations from being applied twice for one sign-up.
 */
import { html } from '../../../../shared/html.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { FORM_DEFAULTS } from '../../../../shared/mail/formDefaults.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord, patchRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import { type Handler, readForm } from '../../../http.ts'
import { customerLocaleOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import {
  addressConsentPath,
  buildConsentWrites,
  findAddressConsent,
  findContactsByAddress,
} from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { buildConfirmationWrites } from '../automations/buildEnrollmentWrites.ts'
import { decodeId } from '../sending/sentRecords.ts'
import { formAt } from './publicForms.ts'
import { MAX_NAME_LENGTH, type SignUp } from './signUps.ts'
import { buildContactWrite } from './submitSignUp.ts'

/**
 * Holds the encoded workspace ID and the sign-up's ID. The handler runs it again on the path to
 * read both.
 */
export const ANSWER_PATH = /^\/m\/f\/([^/]+)\/([\w-]+)$/

/**
 * Serves the page behind the link in a sign-up's confirmation e-mail. The person must press a button there: opening the
 * page confirms nothing, because mail scanners open every link too.
 */
export function answerHandler(services: Services): Handler {
  return async (request, response, url) => {
    const posted = request.method === 'POST' ? await readForm(request) : undefined
    const answer = posted?.get('answer')
    const [, wsId = '', id = ''] = ANSWER_PATH.exec(url.pathname) ?? []
    // If the workspace ID cannot be decoded, a space takes its place, so that the lookup has a
    // path to try. Without a sign-up there, the person gets the page for links that are gone.
    const path = recordPath(`workspaces/${decodeId(wsId) ?? ' '}`, 'signUps', id)
    const signUp = services.records.get<SignUp>(path)
    if (!signUp) {
      sendGonePage(response)
    } else if (posted) {
      // The page doesn't always ask for the name again.
      const firstName = posted.has('first_name')
        ? cleanMailLine(posted.get('first_name'), MAX_NAME_LENGTH)
        : signUp.firstName
      // Any other value of `answer` writes nothing and still ends in the redirect.
      if (answer === 'confirmed') confirmSignUp(services, path, signUp, firstName)
      else if (answer === 'unsubscribed') refuseSignUp(services, path, signUp)
      // Status 303 makes the browser load the page with GET, so a reload does not post the answer
      // again.
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const { email, isAnswered, hasSaidYes } = signUp
      const workspace = workspaceOf(path)
      // A new sign-up asks again, whatever the person answered before.
      const status = (isAnswered && findAddressConsent(services, workspace, email).status) || 'pending'
      // `hasSaidYes` survives a later unsubscribe, so the consent must be confirmed now as well.
      // Otherwise somebody who has left would still see the reward.
      const reward = hasSaidYes && status === 'confirmed' && renderReward(services.records, workspace, signUp)
      const field = status === 'pending' ? renderNameField(services.records, workspace, signUp) : undefined
      sendConsentPage(services, response, workspace, email, status, {
        insideForm: field,
        below: reward || undefined,
        lang: signUp.lang,
      })
    }
  }
}

/**
 * If the form has been deleted since the sign-up, `askName` is missing and no field is shown. The
 * label is the form's own, or else the default in the sign-up's language.
 */
function renderNameField(records: Records, workspace: string, { formId, lang, firstName = '' }: SignUp) {
  const { askName, nameLabel } = formAt(records, recordPath(workspace, 'mailForms', formId)) ?? {}
  const label = nameLabel || FORM_DEFAULTS[lang ?? customerLocaleOf(records, workspace)].nameLabel
  return askName
    ? html`<label>${label}<input name="first_name" autocomplete="given-name" maxlength="${MAX_NAME_LENGTH}" value="${firstName}"></label>`
    : undefined
}

/**
 * Handles three cases. A first yes stores the consent and applies name, tags and automations. A
 * yes after unsubscribing renews the consent, but skips those changes for existing contacts. A
 * repeated yes does nothing.
 */
function confirmSignUp(services: Services, path: string, signUp: SignUp, firstName = ''): void {
  const { records, clock } = services
  const { formId, email, hasSaidYes } = signUp
  const workspace = workspaceOf(path)
  if (hasSaidYes && findAddressConsent(services, workspace, email).status === 'confirmed') return

  const consentPath = addressConsentPath(workspace, email)
  // Read before anything is committed, so `emailConsent` below still shows the status from before
  // this answer.
  const contacts = findContactsByAddress(services, consentPath)
  const { tagIds = [] } = formAt(records, recordPath(workspace, 'mailForms', formId)) ?? {}
  const writes = buildConsentWrites(services, consentPath, 'confirmed')
  // With `isClaim`, the address was only typed in a chat, maybe by a stranger. Such a contact must not get the
  // sign-up's name and tags.
  const ownContacts = contacts.filter(({ isClaim }) => !isClaim)
  // Also true when all contacts with this address are mere claims. The new contact gets its name
  // and tags right here, since the loop below then has nothing to go through.
  if (ownContacts.length === 0) {
    writes.push(
      buildContactWrite(workspace, tagIds, { email, firstName }, 'confirmed', new Date(clock.now())),
    )
  }
  if (!hasSaidYes) {
    for (const { id, tags, fields, participant, emailSource, emailConsent } of ownContacts) {
      // Until now, anybody could have typed the name into the form.
      const isFirstAnswer = emailSource === 'form' && emailConsent.status === 'pending'
      // An empty first name replaces nothing. A name that is already stored gives way only if the
      // contact came from a form and had not answered yet. In other cases only a missing name is
      // filled in.
      const isReplaced = (name: unknown) => firstName && (isFirstAnswer || !name)
      // Tags are merged without duplicates: a contact with tags a and b and a form with b and c
      // give a, b and c.
      writes.push(
        patchRecord(recordPath(workspace, 'conversations', id), [
          { path: ['tags'], value: [...new Set([...tags, ...tagIds])] },
          ...(isReplaced(fields.first_name) ? [{ path: ['fields', 'first_name'], value: firstName }] : []),
          ...(isReplaced(participant.name) ? [{ path: ['participant', 'name'], value: firstName }] : []),
        ]),
      )
    }
    // Starts the automations for people who sign up with this form, such as a welcome e-mail.
    writes.push(...buildConfirmationWrites(services, consentPath, { type: 'form', formId }))
  }
  // The flags share the commit with the consent, because the check at the top of this function
  // relies on both.
  records.commit([...writes, mergeRecord(path, { isAnswered: true, hasSaidYes: true })])
}

/**
 * Leaves `hasSaidYes` as it is, so that a later yes from the same sign-up does not start the
 * automations again.
 */
function refuseSignUp(services: Services, path: string, { email }: SignUp): void {
  const consentPath = addressConsentPath(workspaceOf(path), email)
  services.records.commit([
    ...buildConsentWrites(services, consentPath, 'unsubscribed'),
    mergeRecord(path, { isAnswered: true }),
  ])
}

/**
 * Shows the reward as the form has it today, not as it was at the sign-up. The result is falsy if
 * the form is gone or has no reward, and the handler then shows nothing.
 */
function renderReward(records: Records, workspace: string, { formId, lang }: SignUp) {
  const { reward } = formAt(records, recordPath(workspace, 'mailForms', formId)) ?? {}
  const business = cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)
  const { reward: title } = CUSTOMER_TEXTS[lang ?? customerLocaleOf(records, workspace)].form
  return (
    reward &&
    html`<article><h2>${title(business)}</h2><p style="white-space: pre-line">${reward}</p></article>`
  )
}
