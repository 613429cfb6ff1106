import { html } from '../../../../shared/html.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { FORM_DEFAULTS } from '../../../../shared/mail/formDefaults.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord, patchRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import { type Handler, readForm } from '../../../http.ts'
import { customerLocaleOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import {
  consentOf,
  consentWrites,
  contactsOf,
  notePathOf,
  withoutUnproven,
} from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { joinWrites } from '../automations/joining.ts'
import { idWritten } from '../sending/sentRecords.ts'
import { formAt } from './publicForms.ts'
import { LONGEST_NAME, nameChanges, type SignUp } from './signUps.ts'
import { contactWrite } from './takeSignUp.ts'

export const ANSWER_PATH = /^\/m\/f\/([^/]+)\/([\w-]+)$/

/**
 * Where somebody who was signed up says whether they want that. Opening it answers nothing, since programs open every
 * link too.
 */
export function answerHandler(services: Services): Handler {
  return async (request, response, url) => {
    const posted = request.method === 'POST' ? await readForm(request) : undefined
    const answer = posted?.get('answer')
    const [, wsId = '', id = ''] = ANSWER_PATH.exec(url.pathname) ?? []
    const path = pathIn(`workspaces/${idWritten(wsId) ?? ' '}`, 'signUps', id)
    const signUp = services.records.get<SignUp>(path)
    if (!signUp) {
      sendGonePage(response)
    } else if (posted) {
      // Somebody else may have typed the name. Whoever confirms sees it, and has the last word: the mails are theirs.
      const firstName = cleanMailLine(posted.get('first_name'), LONGEST_NAME)
      if (answer === 'confirmed') sayYes(services, path, { ...signUp, firstName })
      else if (answer === 'unsubscribed') sayNo(services, path, signUp)
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const { email, isAnswered, hasSaidYes } = signUp
      const workspace = workspaceOf(path)
      // Whatever was said before, they are asked now.
      const standing = (isAnswered && consentOf(services, workspace, email).status) || 'pending'
      const reward = hasSaidYes && standing === 'confirmed' && rewardOf(services.records, workspace, signUp)
      const field = standing === 'pending' ? nameField(services.records, workspace, signUp) : undefined
      sendConsentPage(services, response, workspace, email, standing, {
        field,
        below: reward || undefined,
        lang: signUp.lang,
      })
    }
  }
}

function nameField(records: Records, workspace: string, { formId, lang, firstName = '' }: SignUp) {
  const { askName, nameLabel } = formAt(records, pathIn(workspace, 'mailForms', formId)) ?? {}
  const label = nameLabel || FORM_DEFAULTS[lang ?? customerLocaleOf(records, workspace)].nameLabel
  return askName
    ? html`<label>${label}<input name="first_name" autocomplete="given-name" maxlength="${LONGEST_NAME}" value="${firstName}"></label>`
    : undefined
}

/** Pressed again, the button does nothing again. */
function sayYes(services: Services, path: string, signUp: SignUp): void {
  const { records, clock } = services
  const { formId, email, firstName = '', hasSaidYes } = signUp
  const workspace = workspaceOf(path)
  if (hasSaidYes && consentOf(services, workspace, email).status === 'confirmed') return

  const note = notePathOf(workspace, email)
  const contacts = contactsOf(services, note)
  const { tagIds = [] } = formAt(records, pathIn(workspace, 'mailForms', formId)) ?? {}
  const writes = consentWrites(services, note, 'confirmed')
  // Who has only typed the address in a chat hears nothing of it.
  const own = contacts.filter(({ isClaim }) => !isClaim)
  if (own.length === 0) {
    writes.push(contactWrite(workspace, tagIds, { email, firstName }, 'confirmed', new Date(clock.now())))
  }
  if (!hasSaidYes) {
    for (const contact of own) {
      const before = withoutUnproven(contact)
      writes.push(
        patchRecord(pathIn(workspace, 'conversations', contact.id), [
          { path: ['tags'], value: [...new Set([...before.tags, ...tagIds])] },
          ...nameChanges(before, firstName),
          // The yes came from this spelling of the address, which others may only have resembled.
          ...(contact.unproven ? [{ path: ['email'], value: email }] : []),
        ]),
      )
    }
    // Also where the form has been deleted since: the welcome was promised.
    writes.push(...joinWrites(services, note, { type: 'form', formId }))
  }
  records.commit([...writes, mergeRecord(path, { isAnswered: true, hasSaidYes: true })])
}

function sayNo(services: Services, path: string, { email }: SignUp): void {
  const note = notePathOf(workspaceOf(path), email)
  services.records.commit([
    ...consentWrites(services, note, 'unsubscribed'),
    mergeRecord(path, { isAnswered: true }),
  ])
}

/** The form's thank-you, for whoever has said yes. */
function rewardOf(records: Records, workspace: string, { formId, lang }: SignUp) {
  const { reward } = formAt(records, pathIn(workspace, 'mailForms', formId)) ?? {}
  const business = cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)
  const { reward: title } = CUSTOMER_TEXTS[lang ?? customerLocaleOf(records, workspace)].form
  return (
    reward &&
    html`<article><h2>${title(business)}</h2><p style="white-space: pre-line">${reward}</p></article>`
  )
}
