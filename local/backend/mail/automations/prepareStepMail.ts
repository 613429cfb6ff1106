import { collectMergeTags } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { SequenceStep } from '../../../../shared/mail/mailSequences.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { hashText } from '../../../accounts/tokens.ts'
import { setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { buildSenderSnapshot } from '../sending/buildSenderSnapshot.ts'
import { campaignAt, countErrors } from '../sending/campaignRecord.ts'
import { listCountedLinks, parseLinkNumber } from '../sending/renderSentMail.ts'
import { type MailVersion, mailVersionPath } from '../sending/sentRecords.ts'

/**
 * How long an edited e-mail waits before it can go out. The editor saves while members type, so a sentence may be
 * unfinished.
 */
const EDIT_PAUSE_MS = 60_000

export interface StepMail {
  path: string
  notBefore: number
  isBroken: boolean
  /** The merge tags that the e-mail uses, such as `first_name`. */
  tags: string[]
  /** The id of the `MailVersion` that stores the e-mail as it is now. Empty if `isBroken`. */
  edition: string
  writes: Write[]
}

export function prepareStepMail(
  services: Services,
  workspace: string,
  { mailId }: SequenceStep,
): StepMail | undefined {
  const path = recordPath(workspace, 'campaigns', mailId)
  const document = services.documents.get(path)
  const campaign = mailId ? campaignAt(services.records, path) : undefined
  if (!document || !campaign) return undefined
  const sendableFrom = Date.parse(document.updateTime) + EDIT_PAUSE_MS
  const { content } = campaign
  if (countErrors(services, path, content) > 0) {
    return { path, notBefore: sendableFrom, isBroken: true, tags: [], edition: '', writes: [] }
  }

  const sender = buildSenderSnapshot(services.records, workspace)
  const version: MailVersion = {
    ...sender,
    content,
    links: Object.fromEntries(
      listCountedLinks(services, content, sender).map(([key, url]) => [parseLinkNumber(key), url]),
    ),
  }
  const id = hashText(JSON.stringify(version)).slice(0, 20)
  return {
    path,
    notBefore: sendableFrom,
    isBroken: false,
    tags: collectMergeTags(normalizeMail(content)).map(({ tag }) => tag),
    edition: id,
    writes: [
      ...(services.records.get(mailVersionPath(path, id))
        ? []
        : [setRecord(mailVersionPath(path, id), { ...version })]),
      // Here, `mailVersionPath` uses its default id, `sent`. The outbox page shows the e-mail only if it has this
      // record.
      setRecord(mailVersionPath(path), { from: sender.from, edition: id }),
    ],
  }
}
