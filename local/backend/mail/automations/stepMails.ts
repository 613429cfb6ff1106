import { collectMergeTags } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { SequenceStep } from '../../../../shared/mail/mailSequences.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { hashOf } from '../../../accounts/tokens.ts'
import { setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { campaignAt, errorsIn } from '../sending/campaignRecord.ts'
import { linksOf, numberIn } from '../sending/drawMail.ts'
import { letterOf } from '../sending/letter.ts'
import { type Edition, letterPath } from '../sending/sentRecords.ts'

/**
 * How long an edited e-mail waits before it can go out. The editor saves while members type, so a sentence may be
 * unfinished.
 */
const REST_MS = 60_000

/** A step's e-mail in its current version. */
export interface StepMail {
  path: string
  /** The e-mail is not sent before this time, because a member may still be editing it. */
  restsUntil: number
  /** The e-mail fails the checks, so it cannot be sent. */
  isBroken: boolean
  /** The merge tags in the e-mail, such as `first_name`. */
  tags: string[]
  /** The id of the `Edition` that stores this version. */
  edition: string
  writes: Write[]
}

/** Undefined if the step's e-mail does not exist. */
export function stepMailOf(
  services: Services,
  workspace: string,
  { mailId }: SequenceStep,
): StepMail | undefined {
  const path = pathIn(workspace, 'campaigns', mailId)
  const document = services.documents.get(path)
  const campaign = mailId ? campaignAt(services.records, path) : undefined
  if (!document || !campaign) return undefined
  const restsUntil = Date.parse(document.updateTime) + REST_MS
  const { content } = campaign
  if (errorsIn(services, path, content) > 0) {
    return { path, restsUntil, isBroken: true, tags: [], edition: '', writes: [] }
  }

  const signed = letterOf(services.records, workspace)
  const edition: Edition = {
    ...signed,
    content,
    links: Object.fromEntries(linksOf(services, content, signed).map(([key, url]) => [numberIn(key), url])),
  }
  const id = hashOf(JSON.stringify(edition)).slice(0, 20)
  return {
    path,
    restsUntil,
    isBroken: false,
    tags: collectMergeTags(normalizeMail(content)).map(({ tag }) => tag),
    edition: id,
    writes: [
      ...(services.records.get(letterPath(path, id))
        ? []
        : [setRecord(letterPath(path, id), { ...edition })]),
      // The latest version, which the outbox page shows.
      setRecord(letterPath(path), { from: signed.from, edition: id }),
    ],
  }
}
