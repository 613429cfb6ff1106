/*
 * Loads the workspace's AI settings and hands the same record to the form for the active AI and to
 * the provider cards, so both follow a change together. Until there is a record, the loading state
 * or error takes their place.
 */
import { AI_PROVIDERS } from '../../../../../shared/apps/aiProviders.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useAiIntegration } from '../../../data/apps/aiSettings.ts'
import { ActiveAiForm } from './ActiveAiForm.tsx'
import { AiProviderCard } from './AiProviderCard.tsx'

export function OwnAiProviders() {
  const { current } = useWorkspace()
  const { item: integration, ...live } = useAiIntegration(current?.id ?? '')

  if (!integration) return <LoadingOrError list={live} />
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
