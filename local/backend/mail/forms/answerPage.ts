import { html } from '../../../../shared/html.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { normalizeWorkspace } from '../../../../shared/workspaces/workspaces.ts'
import { mergeRecord, patchRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { type Handler, readForm } from '../../../http.ts'
import { postLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { consentOf, consentWrites, contactsOf, notePathOf } from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { joinWrites } from '../automations/joining.ts'
import { idWritten } from '../sending/sentRecords.ts'
import { FORM_TEXTS } from './formTexts.ts'
import { formAt } from './publicForms.ts'
import type { SignUp } from './signUps.ts'
import { contactWrite } from './takeSignUp.ts'

export const ANSWER_PATH = /^\/m\/f\/([^/]+)\/([\w-]+)$/

/**
 * Where somebody who was signed up says whether they want that. Opening it answers nothing, since programs open every
 * link too.
 */
export function answerHandler(services: Services): Handler {
  return async (request, response, url) => {
    const answer = request.method === 'POST' && (await readForm(request)).get('answer')
    const [, wsId = '', id = ''] = ANSWER_PATH.exec(url.pathname) ?? []
    const path = `workspaces/${idWritten(wsId) ?? ' '}/signUps/${id}`
    const signUp = services.records.get<SignUp>(path)
    if (!signUp) {
      sendGonePage(response)
    } else if (answer !== false) {
      if (answer === 'confirmed') sayYes(services, path, signUp)
      else if (answer === 'unsubscribed') sayNo(services, path, signUp)
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const { email, isAnswered, hasSaidYes } = signUp
      const workspace = workspaceOf(path)
      // Whatever was said before, they are asked now.
      const standing = (isAnswered && consentOf(services, workspace, email).status) || 'pending'
      const reward = hasSaidYes && standing === 'confirmed' && rewardOf(services.records, workspace, signUp)
      sendConsentPage(services, response, workspace, email, standing, reward || undefined)
    }
  }
}

/** Pressed again, the button does nothing again. */
function sayYes(services: Services, path: string, signUp: SignUp): void {
  const { records, clock } = services
  const { formId, email, firstName = '', hasSaidYes } = signUp
  const workspace = workspaceOf(path)
  if (hasSaidYes && consentOf(services, workspace, email).status === 'confirmed') return

  const note = notePathOf(workspace, email)
  const contacts = contactsOf(services, note)
  const form = formAt(records, `${workspace}/mailForms/${formId}`)
  const { tagIds = [] } = form ?? {}
  const writes: Write[] = []
  if (contacts.length === 0) {
    const at = new Date(clock.now())
    writes.push(contactWrite(workspace, tagIds, { email, firstName }, 'confirmed', at))
  }
  writes.push(...consentWrites(services, note, 'confirmed'))
  if (!hasSaidYes) {
    for (const { id, tags, fields, participant } of contacts) {
      const changes: { path: string[]; value: unknown }[] = []
      if (tagIds.some((tag) => !tags.includes(tag))) {
        changes.push({ path: ['tags'], value: [...new Set([...tags, ...tagIds])] })
      }
      if (firstName && !fields.first_name) changes.push({ path: ['fields', 'first_name'], value: firstName })
      if (firstName && !participant.name) changes.push({ path: ['participant', 'name'], value: firstName })
      if (changes.length > 0) writes.push(patchRecord(`${workspace}/conversations/${id}`, changes))
    }
    if (form) writes.push(...joinWrites(services, note, { type: 'form', formId }))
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
function rewardOf(records: Records, workspace: string, { formId }: SignUp) {
  const { reward } = formAt(records, `${workspace}/mailForms/${formId}`) ?? {}
  const business = cleanBusinessName(normalizeWorkspace(records.get(workspace), '').name)
  const { reward: title } = FORM_TEXTS[postLanguageOf(records, workspace)]
  return (
    reward &&
    html`<article><h2>${title(business)}</h2><p style="white-space: pre-line">${reward}</p></article>`
  )
}
