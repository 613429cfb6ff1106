import { normalizeCampaign, prepareStoredMail } from '../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../shared/mail/document/normalizeMail.ts'
import type { Job } from '../../background.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { withMailPictures } from './ai/mailPictures.ts'

/** Gives the pictures of an e-mail that the agent wrote their addresses, which take a moment to make. */
export const mailPictureJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+\/campaigns\/[^/]+$/,
  dueAt: ({ lacksPictures }) => (lacksPictures === true ? 0 : undefined),
  async run(path) {
    const { records } = services
    const mailNow = () => normalizeMail(normalizeCampaign(records.get(path), '').content)
    await withMailPictures(services, workspaceOf(path), mailNow())
    // Somebody may have written on meanwhile. The copies are there by now, so nothing comes in between again.
    const mail = await withMailPictures(services, workspaceOf(path), mailNow())
    if (!records.get(path)) return
    const { content, mediaIds } = prepareStoredMail(mail)
    records.commit([mergeRecord(path, { content, mediaIds, lacksPictures: false })])
  },
})
