import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { HelpLink } from '../../components/ui/HelpLink.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useAttempt } from '../../components/ui/useAttempt.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { saveLinkTags, useLinkTags } from '../../data/apps/linkTags.ts'
import { useT } from '../../i18n/useT.ts'
import { AppCard } from './AppCard.tsx'

/** Whether the links that the workspace sends get campaign tags. */
export function LinkTagsCard() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const utm = useLinkTags(wsId)
  const { error, attempt } = useAttempt()

  if (utm === undefined) return null
  return (
    <AppCard
      title={t('linkTags.title')}
      text={t('linkTags.text')}
      state={
        <span className={utm ? 'bm-badge bm-badge-ok' : 'bm-badge'}>
          {t(utm ? 'linkTags.on' : 'linkTags.off')}
        </span>
      }
    >
      <p className="bm-hint">
        {t('linkTags.example')} <HelpLink topic="link-tracking">{t('linkTags.help')}</HelpLink>
      </p>
      {error && <Message tone="danger">{error}</Message>}
      {isOwner && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => attempt(() => saveLinkTags({ wsId, utm: !utm }))}
        >
          {t(utm ? 'linkTags.turnOff' : 'linkTags.turnOn')}
        </BusyButton>
      )}
    </AppCard>
  )
}
