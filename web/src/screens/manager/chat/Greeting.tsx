import { useEffect, useEffectEvent, useState } from 'react'
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { SuggestionList } from '../../../components/manager/SuggestionList.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'

const TRY_PROMPTS = ['manager.try.week', 'manager.try.draft', 'manager.try.queue'] as const

interface GreetingProps {
  wsId: string
  brand: BrandProfile
  isReady: boolean
  onPick: (prompt: string) => unknown
  onError: (error: unknown) => void
}

interface PickedPrompt {
  prompt: string
  /** Ends the busy state of the pressed button. */
  stopBusy: () => void
}

export function Greeting({ wsId, brand, isReady, onPick, onError }: GreetingProps) {
  const { t } = useT()
  const [picked, setPicked] = useState<PickedPrompt>()

  /** The returned promise keeps the button busy until the agent is ready. Picking another prompt replaces this one. */
  function pick(prompt: string) {
    picked?.stopBusy()
    return new Promise<void>((stopBusy) => setPicked({ prompt, stopBusy }))
  }

  const sendPicked = useEffectEvent(({ prompt, stopBusy }: PickedPrompt) => {
    setPicked(undefined)
    stopBusy()
    onPick(prompt)
  })
  useEffect(() => {
    if (picked && isReady) sendPicked(picked)
  }, [picked, isReady])

  return (
    <div className="bm-chat-start">
      <div className="bm-agent-said">
        <RuvoFace face={managerAvatarOf(brand)} size={28} animate />
        <p>{t('manager.hello', { name: managerNameOf(brand) })}</p>
      </div>
      <div className="bm-agent-offers">
        <SuggestionList
          wsId={wsId}
          onPick={pick}
          onError={onError}
          fallback={TRY_PROMPTS.map((key) => (
            <BusyButton key={key} onClick={() => pick(t(key))}>
              {t(key)}
            </BusyButton>
          ))}
        />
      </div>
    </div>
  )
}
