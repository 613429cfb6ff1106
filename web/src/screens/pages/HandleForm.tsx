import { useState } from 'react'
import { normalizeAddress } from '../../../../shared/buildSlug.ts'
import { validateHandle } from '../../../../shared/pages/address/pageAddress.ts'
import { pageLimits } from '../../../../shared/pages/document/pageDocument.ts'
import { useCleanedText } from '../../components/forms/useCleanedText.ts'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { config } from '../../config.ts'
import { setPagesHandle } from '../../data/pages/pages.ts'
import { useT } from '../../i18n/useT.ts'

interface HandleFormProps {
  wsId: string
  /** The part after the domain in the URLs of the workspace's pages. Empty until the workspace has chosen one. */
  handle: string
  canEdit: boolean
  /**
   * Called after a successful save and by Cancel, which is there only if the workspace has a
   * handle to go back to.
   */
  onClose: () => void
}

export function HandleForm({ wsId, handle, canEdit, onClose }: HandleFormProps) {
  const { t } = useT()
  // The prop gives the first value only. HandleCard unmounts the form when the handle changes, so
  // the next opening starts from the new one.
  const [address, setAddress] = useState(handle)
  const { text, setText, showCleaned } = useCleanedText(address, normalizeAddress, setAddress)
  // An empty field counts as no problem, so the hint stays, but isValid below still keeps it from
  // being saved.
  const problem = address ? validateHandle(address) : null
  const isValid = address !== '' && !problem
  const { busy, error, handleSubmit } = useSubmit(async () => {
    if (!isValid) return
    await setPagesHandle({ wsId, handle: address })
    // A rejected save never gets here, so the form stays open with what was typed and shows the
    // error.
    onClose()
  })
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <p className="bm-secondary" id="handle-hint">
        {t(handle ? 'pages.handle.changeHint' : 'pages.handle.pickHint')}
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
          autoFocus={handle !== ''}
          disabled={!canEdit}
          value={text}
          onChange={({ target }) => setText(target.value)}
          onBlur={showCleaned}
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
          {handle && (
            <button type="button" className="bm-btn bm-btn-ghost" onClick={onClose}>
              {t('common.cancel')}
            </button>
          )}
        </div>
      )}
    </form>
  )
}
