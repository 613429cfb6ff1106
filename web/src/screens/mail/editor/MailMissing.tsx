import { RecordMissing } from '../../../components/layout/RecordMissing.tsx'
import { useT } from '../../../i18n/useT.ts'

interface MailMissingProps {
  wsId: string
  reason: string
  /** Where another try may help. */
  onRetry?: () => void
}

/** In place of an e-mail that can't be shown. */
export function MailMissing({ wsId, ...missing }: MailMissingProps) {
  const { t } = useT()
  return <RecordMissing list={{ path: `/w/${wsId}/mail`, label: t('mail.editor.back') }} {...missing} />
}
