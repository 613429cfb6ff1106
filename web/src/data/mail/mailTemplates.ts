/*
 * Lists, creates and deletes a workspace's e-mail templates. They share the collection helper, the
 * cleaning of names and the preparation of content with campaigns, but are stored without a kind
 * or a status. The list is live, with the latest update first.
 */
import { deleteDoc, doc, orderBy, query } from 'firebase/firestore'
import {
  cleanCampaignName,
  normalizeMailTemplate,
  prepareStoredMail,
} from '../../../../shared/mail/campaign.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { createMailRecord, mailCollection } from './mailRecords.ts'

const templatesOf = (wsId: string) => mailCollection(wsId, 'mailTemplates')

export const useMailTemplates = (wsId: string | null | undefined) =>
  useLiveList(wsId ?? '', () => query(templatesOf(wsId as string), orderBy('updatedAt', 'desc')), {
    label: '[mailTemplates] listener',
    toItem: normalizeMailTemplate,
  })

interface NewTemplate {
  name: string
  content: unknown
}

export async function createMailTemplate(wsId: string, template: NewTemplate): Promise<void> {
  const name = cleanCampaignName(template.name)
  // The name is checked after cleaning and before the write. Unlike a campaign, whose name may be
  // empty, a template is refused without one.
  if (!name) throw i18nError('mail.editor.templateName', 'A template needs a name')
  const { content, mediaIds } = prepareStoredMail(template.content)
  // The new id is not passed on; the template appears through the live list.
  await createMailRecord(templatesOf(wsId), { name, content, mediaIds })
}

export async function deleteMailTemplate(wsId: string, templateId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(templatesOf(wsId), templateId)))
}
