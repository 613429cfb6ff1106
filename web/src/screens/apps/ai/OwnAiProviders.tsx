import { AI_PROVIDERS } from '../../../../../shared/apps/aiProviders.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useAiIntegration } from '../../../data/apps/aiSettings.ts'
import { ActiveAiForm } from './ActiveAiForm.tsx'
import { AiProviderCard } from './AiProviderCard.tsx'

export function OwnAiProviders() {
  const { current } = useWorkspace()
  const integration = useAiIntegration(current?.id ?? '')

  if (!integration) return <Loading />
  return (
    <>
      <ActiveAiForm integration={integration} />
      <div className="bm-app-grid">
        {AI_PROVIDERS.map((provider) => (
          <AiProviderCard key={provider} provider={provider} integration={integration} />
        ))}
      </div>
    </>
  )
}
