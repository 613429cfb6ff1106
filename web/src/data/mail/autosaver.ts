import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { isQueued } from '../../services/delivered.ts'
import { undisturbed } from '../../services/pageWork.ts'
import { saveCampaignContent } from './campaigns.ts'

interface AutosaverOptions {
  /** In milliseconds after the last change. */
  delay?: number
  onSaving?: () => void
  /** Gets the e-mail as it is stored, be it on this device alone for now. */
  onSaved?: (mail: MailDocument) => void
  onError?: (error: unknown) => void
}

export type Autosaver = ReturnType<typeof createAutosaver>

/** Saves the draft that somebody writes on, one save after the other. The last content that it gets is saved last. */
export function createAutosaver(
  wsId: string,
  campaignId: string,
  { delay = 1500, onSaving, onSaved, onError }: AutosaverOptions = {},
) {
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Not saved yet. */
  let pending: MailDocument | undefined
  let latest: MailDocument | undefined
  let running: Promise<void> | undefined

  /** The next `schedule` or `flush` tries again. */
  function fail(content: MailDocument, failure: unknown) {
    if (content === latest) pending = content
    onError?.(failure)
  }

  async function save(content: MailDocument): Promise<MailDocument> {
    // Its blocks get their ids here, so that whoever writes on has the same as the database.
    const mail = normalizeMail(content)
    try {
      return await saveCampaignContent(wsId, campaignId, mail)
    } catch (failure) {
      if (!isQueued(failure)) throw failure
      failure.landed?.catch((refusal) => content === latest && fail(content, refusal))
      return mail
    }
  }

  async function saveAll() {
    while (pending) {
      const content = pending
      pending = undefined
      onSaving?.()
      try {
        const mail = await save(content)
        onSaved?.(mail)
      } catch (failure) {
        fail(content, failure)
        return
      }
    }
  }

  function start(): Promise<void> {
    running ??= undisturbed(saveAll).finally(() => {
      running = undefined
    })
    return running
  }

  function stopTimer() {
    clearTimeout(timer)
    timer = undefined
  }

  return {
    schedule(content: MailDocument): void {
      stopTimer()
      pending = content
      latest = content
      timer = setTimeout(() => {
        timer = undefined
        void start()
      }, delay)
    },
    /** Saves at once what is not saved yet, and ends however that goes. */
    async flush(): Promise<void> {
      stopTimer()
      await running
      if (pending) await start()
    },
    cancel(): void {
      stopTimer()
      pending = undefined
      latest = undefined
    },
    hasPending: (): boolean => Boolean(pending || timer || running),
  }
}
