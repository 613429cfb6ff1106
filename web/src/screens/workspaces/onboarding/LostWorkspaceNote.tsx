import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import type { LostWorkspaceProps } from '../../routing/WorkspaceGate.tsx'

export function LostWorkspaceNote({ name, typed }: LostWorkspaceProps) {
  const { t } = useT()
  return (
    <Message tone="warn" urgent>
      <span className="bm-stack">
        <span>
          {/* With an empty value, `formatNameAndValue` returns the name and a colon, such as "Salong Saga: ". */}
          <strong>{formatNameAndValue(name ?? '')}</strong>
          {t('error.workspaceLost')}
        </span>
        {typed && (
          <CopyButton
            staysCopied
            text={typed}
            label={t('error.copyWords')}
            copiedLabel={t('settings.copied')}
          />
        )}
      </span>
    </Message>
  )
}
