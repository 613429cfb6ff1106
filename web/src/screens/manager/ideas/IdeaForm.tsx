/*
 * Takes one idea, typed or dictated, and stores it for the workspace. The field's text, the error
 * and the submit handler come from useEntryForm, so the button and the keyboard shortcut go
 * through the same save. Dictated words are appended to whatever the field holds at that moment,
 * and dictation failures appear in the same message as failed saves.
 */
import type { KeyboardEvent } from 'react'
import { useEntryForm } from '../../../components/forms/useEntryForm.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { addIdea } from '../../../data/manager/ideas.ts'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { useCommandKey } from '../../../utils/useCommandKey.ts'

interface IdeaFormProps {
  wsId: string
}

export function IdeaForm({ wsId }: IdeaFormProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const commandKey = useCommandKey()
  const { entry, setEntry, error, fail, handleSubmit } = useEntryForm('', async (typed) => {
    const text = typed.trim()
    // Blank text has to be refused here as well as on the button, because the shortcut submits the
    // form without the button. The text ' Curls ' is stored as 'Curls'.
    if (text) await addIdea(wsId, text, uid)
  })

  function handleKey(event: KeyboardEvent<HTMLTextAreaElement>) {
    // Unlike submit(), requestSubmit() fires the submit event, which handleSubmit depends on.
    if (isCommandEnter(event)) event.currentTarget.form?.requestSubmit()
  }

  return (
    <form className="bm-card bm-stack" onSubmit={handleSubmit}>
      <textarea
        className="bm-input"
        rows={3}
        aria-label={t('ideas.placeholder')}
        placeholder={t('ideas.placeholder')}
        value={entry}
        onChange={({ target }) => setEntry(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" disabled={!entry.trim()}>
          {t('ideas.add')}
        </BusyButton>
        <DictateButton
          wsId={wsId}
          onText={(spoken) => setEntry((latest) => appendText(latest, spoken))}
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
