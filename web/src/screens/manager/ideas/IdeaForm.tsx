import type { KeyboardEvent } from 'react'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { addIdea } from '../../../data/manager/ideas.ts'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { useCommandKey } from '../../../utils/useCommandKey.ts'

const EMPTY_IDEA = { text: '' }

interface IdeaFormProps {
  wsId: string
}

export function IdeaForm({ wsId }: IdeaFormProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const commandKey = useCommandKey()
  const { fields, change, save } = useFormDraft(`idea.${wsId}`, EMPTY_IDEA)
  const text = fields.text.trim()

  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    if (text) await save((id) => addIdea(wsId, id, text, uid))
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
        value={fields.text}
        onChange={({ target }) => change({ text: target.value })}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!text}>
          {t('ideas.add')}
        </BusyButton>
        <DictateButton
          wsId={wsId}
          onText={(spoken) => change({ text: appendText(fields.text, spoken) })}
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
