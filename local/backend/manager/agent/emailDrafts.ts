/*
 * Builds the records and chat cards for e-mail drafts. Creating one queues a write on the task and
 * returns its card, while a change to an existing e-mail returns the write and leaves queuing it
 * to the caller. Both take the stored fields from the same helper, so the content, its media ids
 * and the time of the change stay in step.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { prepareStoredMail } from '../../../../shared/mail/campaign.ts'
import { listLines, walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import { isTagRun, type MailDocument, type MailRun } from '../../../../shared/mail/document/mailDocument.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { mergeRecord, newId, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Task } from './task.ts'

const TEXTS: Record<MainLanguage, { title: string; subject: string }> = {
  en: { title: 'An email draft', subject: 'Subject' },
  sv: { title: 'Ett mejlutkast', subject: 'Ämne' },
}

const MAX_SHOWN_LENGTH = 600

/**
 * A tag has no text of its own, so its `fb` stands in for it on the card.
 */
const joinText = (runs: MailRun[]): string => runs.map((run) => (isTagRun(run) ? run.fb : run.t)).join('')

export interface EmailCard extends ActionCard {
  /** The stored content of the e-mail before the last change, for "Undo". */
  previous?: unknown
}

export function buildEmailCard({ lang }: Task, id: string, mail: MailDocument): EmailCard {
  const texts = TEXTS[lang]
  // Text blocks with a style are left out of the preview. Blocks without words are dropped too, so
  // they leave no gaps between the paragraphs.
  const words = walkMailBlocks(mail)
    .flatMap(([block]) => (block.type === 'text' && block.style ? [] : listLines(block).map(joinText)))
    .filter(Boolean)
    .join('\n\n')
  return {
    id: newId(),
    kind: 'email',
    title: texts.title,
    lines: [`${texts.subject}: ${mail.subject}`, truncateAtWord(words, MAX_SHOWN_LENGTH)],
    status: 'done',
    link: { screen: 'mail', id },
  }
}

const buildStoredFields = (task: Task, mail: MailDocument) => {
  const { content, mediaIds } = prepareStoredMail(mail)
  return { content, mediaIds, updatedAt: new Date(task.now.getTime()) }
}

/** `fromPost` is the key of the published post that the e-mail was made from, as built by `topPostKey`. */
export function createEmailDraft(task: Task, mail: MailDocument, fromPost?: string): ActionCard {
  const id = newId()
  const { uid } = task.turn
  const fields = buildStoredFields(task, mail)
  // `createdAt` reuses `updatedAt`, so both are equal on a new draft. `fromPost` is left out
  // entirely when there is no such post.
  task.writes.push(
    setRecord(recordPath(task.path, 'campaigns', id), {
      name: '',
      kind: 'campaign',
      status: 'draft',
      ...fields,
      ...(fromPost && { fromPost }),
      createdBy: uid,
      createdAt: fields.updatedAt,
    }),
  )
  task.logTool('create_email', task.quote(truncateAtWord(mail.subject, 40)))
  return buildEmailCard(task, id, mail)
}

/**
 * Merges only the content, the media ids and the time, so the name, status and creator stay as
 * stored.
 */
export const buildEmailUpdateWrite = (task: Task, id: string, mail: MailDocument): Write =>
  mergeRecord(recordPath(task.path, 'campaigns', id), buildStoredFields(task, mail))
