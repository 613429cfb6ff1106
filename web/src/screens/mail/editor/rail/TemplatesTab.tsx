import { EarlierMails } from './EarlierMails.tsx'
import { OwnTemplates } from './OwnTemplates.tsx'
import { StarterList } from './StarterList.tsx'
import { useReplacement } from './useReplacement.ts'

export interface TemplatesTabProps {
  wsId: string
  /** The e-mail that is open. */
  campaignId: string
  /** It has no blocks, so that nothing is lost when it is replaced. */
  isEmpty: boolean
  /** Replaces the whole e-mail by another one, in any form. */
  onApplyContent: (content: unknown) => void
  /** Rejects when the e-mail could not be saved. */
  onSaveAsTemplate: (name: string, id: string) => Promise<unknown>
  /** Shows `mail.notice.<word>`. */
  onNotice: (word: 'logoFailed') => void
}

/** Whole e-mails that can take the place of the open one. */
export function TemplatesTab({
  wsId,
  campaignId,
  isEmpty,
  onApplyContent,
  onSaveAsTemplate,
  onNotice,
}: TemplatesTabProps) {
  const replace = useReplacement(isEmpty, onApplyContent)
  return (
    <>
      <StarterList wsId={wsId} onReplace={replace} onNotice={onNotice} />
      <OwnTemplates wsId={wsId} campaignId={campaignId} onReplace={replace} onSave={onSaveAsTemplate} />
      <EarlierMails wsId={wsId} campaignId={campaignId} onReplace={replace} />
    </>
  )
}
