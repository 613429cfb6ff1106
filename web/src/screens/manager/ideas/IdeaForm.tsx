import { type KeyboardEvent, useState } from 'react'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { addIdea } from '../../../data/manager/ideas.ts'
import { useT } from '../../../i18n/useT.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { useCommandKey } from '../../../utils/useCommandKey.ts'

interface IdeaFormProps {
  wsId: string
}

export function IdeaForm({ wsId }: IdeaFormProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const commandKey = useCommandKey()
  const [typed, setTyped] = useState('')
  const text = typed.trim()

  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    // Keeps what was typed meanwhile.
    const clear = () => setTyped((latest) => (latest === typed ? '' : latest))
    if (text) await afterSaving(addIdea(wsId, text, uid), clear)
  })

  function handleKey(event: KeyboardEvent<HTMLTextAreaElement>) {
    if (isCommandEnter(event)) event.currentTarget.form?.requestSubmit()
  }

  return (
    <form className="bm-card bm-stack" onSubmit={handleSubmit}>
      <textarea
        className="bm-input"
        rows={3}
        aria-label={t('ideas.placeholder')}
        placeholder={t('ideas.placeholder')}
        value={typed}
        onChange={({ target }) => setTyped(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!text}>
          {t('ideas.add')}
        </BusyButton>
        <DictateButton
          wsId={wsId}
          onText={(spoken) => setTyped((latest) => appendText(latest, spoken))}
          onError={fail}
        />
      </div>
      {commandKey && (
        <p className="bm-hint">{t(commandKey === 'cmd' ? 'ideas.shortcut' : 'ideas.shortcutCtrl')}</p>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </form>
  )
}
