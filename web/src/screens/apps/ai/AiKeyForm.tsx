/*
 * Asks for the API key of one AI provider and connects the provider with it. The typed text lives
 * in this form alone. On submit it is sent without surrounding spaces, and the answer, which has
 * the models to choose from, goes to the parent through `onConnected`.
 */
import { useState } from 'react'
import { AI_KEY_PAGES, AI_PROVIDER_NAMES, type AiProvider } from '../../../../../shared/apps/aiProviders.ts'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { type AiModelOptions, connectAiProvider } from '../../../data/apps/aiSettings.ts'
import { useT } from '../../../i18n/useT.ts'

interface AiKeyFormProps {
  wsId: string
  provider: AiProvider
  onConnected: (answer: AiModelOptions) => void
}

export function AiKeyForm({ wsId, provider, onConnected }: AiKeyFormProps) {
  const { t } = useT()
  const [key, setKey] = useState('')
  // Used both for the request and for the button, so a text of nothing but spaces can't be
  // submitted.
  const apiKey = key.trim()
  const label = t('integrations.ai.apiKey', { name: AI_PROVIDER_NAMES[provider] })

  const { busy, error, handleSubmit } = useSubmit(async () => {
    const answer = await connectAiProvider({ wsId, provider, apiKey })
    // A rejected request skips this line and the next, so the text stays in the input, where the
    // user can correct it. After a success the key is no longer kept in the state.
    setKey('')
    onConnected(answer)
  })

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <div className="bm-field-row">
        <SecretInput
          className="bm-input"
          aria-label={label}
          placeholder={label}
          value={key}
          onChange={({ target }) => setKey(target.value)}
        />
        <BusyButton type="submit" busy={busy} disabled={!apiKey}>
          {t('integrations.connect')}
        </BusyButton>
      </div>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <p className="bm-hint">
        {t('integrations.ai.keyHint')}{' '}
        <OutboundLink href={AI_KEY_PAGES[provider]}>{t('integrations.ai.getKey')}</OutboundLink>
      </p>
    </form>
  )
}
