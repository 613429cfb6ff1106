/*
 * Shows a card for each AI app and opens the setup panel inside the chosen card. One id holds the
 * open state, so two panels can't be open together. Users who aren't owners see the cards without
 * buttons and so can't open a panel.
 */
import { useState } from 'react'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { AppCard } from '../AppCard.tsx'
import { AgentSetupPanel } from './AgentSetupPanel.tsx'
import './AgentApps.css'
import { AGENT_APPS, type AgentAppId } from './agentApps.ts'

export function AgentApps() {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  // While this is set, the buttons on the other cards are disabled. Switching straight to another
  // app would remove the open panel, and with it the only view of a key that was just made.
  const [openId, setOpenId] = useState<AgentAppId>()

  return (
    <div className="bm-app-grid">
      {AGENT_APPS.map((app) => (
        <AppCard
          key={app.id}
          className={app.id === openId ? 'bm-agent-open' : ''}
          mark={<BrandMark brand={app.brand} size={40} shape="rounded" />}
          title={t(`apps.${app.id}.name`)}
          text={t(`apps.${app.id}.text`)}
        >
          {app.id === openId && <AgentSetupPanel app={app} onClose={() => setOpenId(undefined)} />}
          {isOwner && app.id !== openId && (
            <button
              type="button"
              ref={recoverFocus}
              className="bm-btn bm-btn-secondary bm-btn-small"
              aria-label={`${t('apps.setup.open')}: ${t(`apps.${app.id}.name`)}`}
              disabled={openId !== undefined}
              onClick={() => setOpenId(app.id)}
            >
              {t('apps.setup.open')}
            </button>
          )}
        </AppCard>
      ))}
    </div>
  )
}
