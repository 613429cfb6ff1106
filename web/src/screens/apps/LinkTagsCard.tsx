/*
 * Shows whether link tags are on for the workspace and lets an owner switch them. The shown state
 * comes from useLinkTags and not from the click, so the badge changes only when that data does.
 */
import { useState } from 'react'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { HelpLink } from '../../components/ui/HelpLink.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { saveLinkTags, useLinkTags } from '../../data/apps/linkTags.ts'
import { useT } from '../../i18n/useT.ts'
import { AppCard } from './AppCard.tsx'

export function LinkTagsCard() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const { item: utm } = useLinkTags(wsId)
  const { error, attempt } = useAttempt()
  /** The setting that was requested last. If it was saved although the answer was lost, no error is shown. */
  const [requestedUtm, setRequestedUtm] = useState<boolean>()

  // Until the setting is known, neither badge would be right. This return has to stay below the
  // hooks, because React needs the same hooks in each render.
  if (utm === undefined) return null
  const change = () => {
    // Set before the request, so that the error can be judged by it. If tags are off, this stores
    // true: an error then shows while utm is still false and goes away once utm is true.
    setRequestedUtm(!utm)
    return attempt(() => saveLinkTags({ wsId, utm: !utm }))
  }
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
      {error && utm !== requestedUtm && <Message tone="danger">{error}</Message>}
      {isOwner && (
        <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={change}>
          {t(utm ? 'linkTags.turnOff' : 'linkTags.turnOn')}
        </BusyButton>
      )}
    </AppCard>
  )
}
