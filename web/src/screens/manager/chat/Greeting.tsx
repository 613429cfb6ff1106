/*
 * Fills a chat that has no messages yet with a hello from the agent and prompts to begin with. The
 * prompts come from SuggestionList, which also gets a fixed set as its fallback. Both ways end in
 * onPick with the full text of the prompt.
 */
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { SuggestionList } from '../../../components/manager/SuggestionList.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * Each key serves twice: its translation is the label of the button and also the text that is
 * sent, so a translation must read as a request to the agent.
 */
const TRY_PROMPTS = ['manager.try.week', 'manager.try.draft', 'manager.try.queue'] as const

interface GreetingProps {
  wsId: string
  brand: BrandProfile
  onPick: (prompt: string) => unknown
  onError: (error: unknown) => void
}

export function Greeting({ wsId, brand, onPick, onError }: GreetingProps) {
  const { t } = useT()
  return (
    <div className="bm-chat-start">
      <div className="bm-agent-said">
        <RuvoFace face={managerAvatarOf(brand)} size={28} animate />
        <p>{t('manager.hello', { name: managerNameOf(brand) })}</p>
      </div>
      <div className="bm-agent-offers">
        <SuggestionList
          wsId={wsId}
          onPick={onPick}
          onError={onError}
          fallback={TRY_PROMPTS.map((key) => (
            <BusyButton key={key} onClick={() => onPick(t(key))}>
              {t(key)}
            </BusyButton>
          ))}
        />
      </div>
    </div>
  )
}
