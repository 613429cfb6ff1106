/*
 * Guides an owner through three steps for one AI app: choose the access level, make a key, and
 * paste the setup text into the app. The panel holds the state that the steps share, so the scope
 * from step 1 is used for the key in step 2, and that key goes into the text in step 3.
 */
import { ExternalLink } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { PRODUCT_SITE } from '../../../config.ts'
import { useT } from '../../../i18n/useT.ts'
import './AgentApps.css'
import { type AgentApp, agentAppHelpPath } from './agentApps.ts'
import { KeyStep } from './KeyStep.tsx'
import { PasteStep } from './PasteStep.tsx'
import { ScopeStep } from './ScopeStep.tsx'
import { useNewKey } from './useNewKey.ts'

interface AgentSetupPanelProps {
  app: AgentApp
  onClose: () => void
}

/** The new API key can only be seen until this panel is closed. */
export function AgentSetupPanel({ app, onClose }: AgentSetupPanelProps) {
  const { t } = useT()
  const [scope, setScope] = useState<ApiScope>(app.recommended)
  // Stays undefined for an app without variants; otherwise the first one is chosen at the start.
  const [variant, setVariant] = useState(app.variants?.[0])
  const newKey = useNewKey()
  const panel = useRef<HTMLDivElement>(null)
  const key = newKey.createdKey?.key ?? ''
  const name = t(`apps.${app.id}.name`)

  // Opening or closing the panel can move its card in the grid, so scroll to it.
  useEffect(() => {
    // The card is looked up now because the ref is already empty when the cleanup runs after
    // closing. The card itself stays in the grid, so it can still be scrolled to.
    const card = panel.current?.parentElement
    const show = () => card?.scrollIntoView({ block: 'nearest' })
    show()
    // Returned as the cleanup, so the same scrolling happens again on closing.
    return show
  }, [])

  return (
    <div ref={panel} className="bm-agent-steps">
      <ScopeStep app={app} scope={scope} onChange={setScope} newKey={newKey} />
      <KeyStep app={app} scope={scope} newKey={newKey} />
      <PasteStep app={app} variant={variant} onVariant={setVariant} apiKey={key} />
      <div className="bm-stack">
        <div className="bm-row">
          <button type="button" className="bm-btn bm-btn-secondary" onClick={onClose}>
            {t(key ? 'apps.setup.done' : 'apps.setup.cancel')}
          </button>
          <OutboundLink className="bm-agent-help" href={PRODUCT_SITE + agentAppHelpPath(app, variant)}>
            {t('apps.setup.help', { app: name })} <ExternalLink size={14} aria-hidden />
          </OutboundLink>
        </div>
        {key && <p className="bm-hint">{t('apps.setup.afterDone')}</p>}
      </div>
    </div>
  )
}
