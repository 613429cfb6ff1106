/*
 * Shows one AI provider as a card, whose content depends on the stored connection. Without a
 * connection an owner gets the form for a key; with one, the card shows the connected key and its
 * models. The answer to a new connection passes from the form through this card to `ConnectedAi`,
 * so the owner can pick models straight away.
 */
import type { AiIntegration } from '../../../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../../../shared/apps/aiProviders.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { AiModelOptions } from '../../../data/apps/aiSettings.ts'
import { useT } from '../../../i18n/useT.ts'
import { AppCard } from '../AppCard.tsx'
import { useStateWhileConnected } from '../useStateWhileConnected.ts'
import { AiKeyForm } from './AiKeyForm.tsx'
import { ConnectedAi } from './ConnectedAi.tsx'

interface AiProviderCardProps {
  provider: AiProvider
  integration: AiIntegration
}

export function AiProviderCard({ provider, integration }: AiProviderCardProps) {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const name = AI_PROVIDER_NAMES[provider]
  const connection = integration.connected[provider]
  const isInUse = integration.provider === provider
  const [isJustConnected, setIsJustConnected] = useStateWhileConnected<boolean>(connection !== undefined)
  // Kept here and not in `ConnectedAi`, because the answer comes from the key form, at a time when
  // `ConnectedAi` may not be rendered yet.
  const [modelOptions, setModelOptions] = useStateWhileConnected<AiModelOptions>(connection !== undefined)

  // Having the options set opens the model selects without another request for the list.
  function showConnected(answer: AiModelOptions) {
    setModelOptions(answer)
    setIsJustConnected(true)
  }

  return (
    <AppCard
      mark={<BrandMark brand={provider} size={36} shape="rounded" />}
      title={name}
      text={t(`integrations.ai.text.${provider}`)}
      state={(isInUse || connection) && <AiState isInUse={isInUse} />}
    >
      {connection && (
        <ConnectedAi
          wsId={wsId}
          provider={provider}
          hint={connection.hint}
          models={integration.models[provider] ?? {}}
          modelOptions={modelOptions}
          onModelOptions={setModelOptions}
        />
      )}
      {!connection && isOwner && <AiKeyForm wsId={wsId} provider={provider} onConnected={showConnected} />}
      {connection && isJustConnected && !isInUse && (
        <Message tone="ok">{t('integrations.ai.connectedMsg', { name })}</Message>
      )}
    </AppCard>
  )
}

/**
 * A provider in use gets just the badge for that, even if it is connected as well.
 */
function AiState({ isInUse }: { isInUse: boolean }) {
  const { t } = useT()
  return isInUse ? (
    <span className="bm-badge bm-badge-ok">{t('integrations.ai.inUse')}</span>
  ) : (
    <span className="bm-badge">{t('integrations.connected')}</span>
  )
}
