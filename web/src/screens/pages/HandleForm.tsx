import { validateHandle } from '../../../../shared/pages/address/pageAddress.ts'
import { pageLimits } from '../../../../shared/pages/document/pageDocument.ts'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { config } from '../../config.ts'
import { useT } from '../../i18n/useT.ts'

interface HandleFormProps {
  text: string
  canEdit: boolean
  takesFocus: boolean
  onType: (text: string) => void
  onSave: () => Promise<unknown>
  /** Missing while the workspace has no handle (the part after the domain in the URLs of its pages). */
  onCancel?: () => void
}

export function HandleForm({ text, canEdit, takesFocus, onType, onSave, onCancel }: HandleFormProps) {
  const { t } = useT()
  const problem = text ? validateHandle(text) : null
  const isValid = text !== '' && !problem
  const { busy, error, handleSubmit } = useSubmit(async () => isValid && onSave())
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <p className="bm-secondary" id="handle-hint">
        {t(onCancel ? 'pages.handle.changeHint' : 'pages.handle.pickHint')}
      </p>
      <div className="bm-handle-input">
        <span>{config.pagesDomain}/</span>
        <input
          className="bm-input"
          aria-label={t('pages.handle.title')}
          aria-describedby={problem ? 'handle-problem' : 'handle-hint'}
          aria-invalid={problem !== null}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          maxLength={pageLimits.handleMax}
          placeholder={t('pages.handle.placeholder')}
          // biome-ignore lint/a11y/noAutofocus: the member has just opened the form to type in this field.
          autoFocus={takesFocus}
          disabled={!canEdit}
          value={text}
          onChange={({ target }) => onType(target.value.toLowerCase())}
        />
      </div>
      {problem && (
        <p className="bm-hint-error bm-small" id="handle-problem">
          {t(`pages.handle.problem.${problem}`)}
        </p>
      )}
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {canEdit && (
        <div className="bm-row">
          <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!isValid}>
            {t('pages.handle.save')}
          </BusyButton>
          {onCancel && (
            <button type="button" className="bm-btn bm-btn-ghost" onClick={onCancel}>
              {t('common.cancel')}
            </button>
          )}
        </div>
      )}
    </form>
  )
}
