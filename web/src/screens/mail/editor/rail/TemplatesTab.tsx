import { EarlierMails } from './EarlierMails.tsx'
import { OwnTemplates } from './OwnTemplates.tsx'
import { StarterList } from './StarterList.tsx'
import { useReplacement } from './useReplacement.ts'

export interface TemplatesTabProps {
  wsId: string
  /** The open e-mail, which is not offered as a template. */
  campaignId: string
  /** Whether nothing was written in the open e-mail. Replacing it then needs no confirmation. */
  isEmpty: boolean
  /** Replaces the open e-mail with `content`, which may lack fields. */
  onApplyContent: (content: unknown) => void
  onSaveAsTemplate: (name: string) => Promise<unknown>
  /** Shows the text `mail.notice.<word>`. */
  onNotice: (word: 'logoFailed') => void
}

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
      <OwnTemplates wsId={wsId} onReplace={replace} onSave={onSaveAsTemplate} />
      <EarlierMails wsId={wsId} campaignId={campaignId} onReplace={replace} />
    </>
  )
}
