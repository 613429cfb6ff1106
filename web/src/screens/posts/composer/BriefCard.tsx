/*
 * Takes the member's brief, typed or dictated, and has the AI write the post from it. The brief,
 * the progress and the AI's rationale all live in `ai`, which the composer also gives to the text
 * card, so this card only displays and changes that shared state. The button and the keyboard
 * shortcut both end in `generate`.
 */
import { Sparkles } from 'lucide-react'
import { type KeyboardEvent, useId } from 'react'
import { managerAvatarOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { useCommandKey } from '../../../utils/useCommandKey.ts'
import type { useAiText } from './useAiText.ts'

interface BriefCardProps {
  wsId: string
  ai: ReturnType<typeof useAiText>
  hasTargets: boolean
  /**
   * Set by the composer while the post must not change. Writing by the AI disables the fields as
   * well, through `isDisabled`.
   */
  disabled: boolean
  onError: (error: unknown) => void
}

export function BriefCard({ wsId, ai, hasTargets, disabled, onError }: BriefCardProps) {
  const { t } = useT()
  const id = useId()
  const { profile } = useBrand(wsId)
  const { brief, setBrief, isWriting, rationale, generate } = ai
  const isDisabled = disabled || isWriting
  const commandKey = useCommandKey()
  // Stays falsy as long as no command key is known. The placeholder then leaves the shortcut out
  // instead of ending in an empty part.
  const shortcut = commandKey && t(commandKey === 'cmd' ? 'ai.shortcut' : 'ai.shortcutCtrl')

  // Unlike the button, the shortcut doesn't look at `hasTargets`, so `generate` can be called
  // while no channel is chosen. Its promise isn't awaited here, and a rejection would not reach
  // `onError`.
  function handleKey(event: KeyboardEvent) {
    if (isCommandEnter(event)) void generate()
  }

  return (
    <section className="bm-card bm-step">
      <label htmlFor={id} className="bm-brief-label">
        <RuvoFace face={managerAvatarOf(profile)} size={22} />
        {t('ai.brief')}
      </label>
      <textarea
        id={id}
        className="bm-input"
        rows={3}
        placeholder={[t('ai.briefPlaceholder'), shortcut].filter(Boolean).join(' ')}
        disabled={isDisabled}
        value={brief}
        onChange={({ target }) => setBrief(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          disabled={isDisabled}
          onText={(text) => setBrief((written) => appendText(written, text))}
          onError={onError}
        />
        <BusyButton
          busy={isWriting}
          disabled={isDisabled || !hasTargets}
          icon={<Sparkles size={18} aria-hidden />}
          onClick={generate}
        >
          {t('ai.generate')}
        </BusyButton>
      </div>
      <p className="bm-hint">{rationale || t(hasTargets ? 'ai.generateHint' : 'ai.needChannelHint')}</p>
    </section>
  )
}
