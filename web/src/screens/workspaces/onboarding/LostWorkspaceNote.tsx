import { Message } from '../../../components/ui/Message.tsx'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'

export function LostWorkspaceNote({ name = '' }: { name?: string }) {
  const { t } = useT()
  return (
    <Message tone="warn" urgent>
      {/* With an empty value, `formatNameAndValue` returns the name and a colon, such as "Salong Saga: ". */}
      <strong>{formatNameAndValue(name)}</strong>
      {t('error.workspaceLost')}
    </Message>
  )
}
