/*
 * Loads the brand profile of the current workspace and shows the voice form, with the AI usage
 * meter in a card beside it. The same `brand` result drives both the loading or error state and
 * the form, which sits inside that wrapper.
 */
import { AiUsageMeter } from '../../../components/apps/AiUsageMeter.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { VoiceForm } from './VoiceForm.tsx'

export function VoicePart() {
  const { t } = useT()
  const { current } = useWorkspace()
  const brand = useBrand(current?.id)
  return (
    <div className="bm-with-aside">
      <AccountCard title={t('settings.tab.brand')}>
        <LoadingOrError list={brand}>
          <VoiceForm profile={brand.profile} />
        </LoadingOrError>
      </AccountCard>
      <aside className="bm-card" aria-label={t('brand.aiUsage')}>
        <AiUsageMeter withTotal />
      </aside>
    </div>
  )
}
