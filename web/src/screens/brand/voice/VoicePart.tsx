import { AiUsageMeter } from '../../../components/apps/AiUsageMeter.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isPending } from '../../../services/knowledge.ts'
import { VoiceForm } from './VoiceForm.tsx'

/** How the business sounds: what the AI writes from. */
export function VoicePart() {
  const { t } = useT()
  const { current } = useWorkspace()
  const brand = useBrand(current?.id)
  const { profile, error } = brand
  const isLoading = isPending(brand)
  return (
    <div className="bm-with-aside">
      <AccountCard title={t('settings.tab.brand')}>
        {isLoading && <Loading />}
        {error && <Message tone="danger">{errorText(t, error)}</Message>}
        {!isLoading && !error && <VoiceForm profile={profile} />}
      </AccountCard>
      <aside className="bm-card" aria-label={t('brand.aiUsage')}>
        <AiUsageMeter withTotal />
      </aside>
    </div>
  )
}
