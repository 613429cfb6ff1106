/*
 * Shows the shared notice for a missing record, with the mail list as its way back and an optional
 * retry.
 */
import { RecordMissing } from '../../../components/layout/RecordMissing.tsx'
import { useT } from '../../../i18n/useT.ts'

interface MailMissingProps {
  wsId: string
  reason: string
  onRetry?: () => void
}

export function MailMissing({ wsId, ...missing }: MailMissingProps) {
  const { t } = useT()
  return <RecordMissing list={{ path: `/w/${wsId}/mail`, label: t('mail.editor.back') }} {...missing} />
}
