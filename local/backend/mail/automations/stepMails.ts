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

/** Somebody may be in the middle of a sentence: the editor saves while they type. */
const REST_MS = 60_000

/** A step's e-mail as it goes out at the moment. */
export interface StepMail {
  /** Of its record. */
  path: string
  /** It goes out no earlier. */
  restsUntil: number
  /** Something in it has to be mended first. */
  isBroken: boolean
  /** What it says of its reader. */
  tags: string[]
  /** The id of what everybody gets who is sent it as it is now. */
  edition: string
  writes: Write[]
}

/** Undefined where there is none. */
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
      // The latest, for whoever looks at what was sent.
      setRecord(letterPath(path), { from: signed.from, edition: id }),
    ],
  }
}
