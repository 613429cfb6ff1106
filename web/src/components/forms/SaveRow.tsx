import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { recoverFocus } from '../hooks/recoverFocus.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { SavedBadge } from './SavedBadge.tsx'

interface SaveRowProps {
  busy: boolean
  isSaved: boolean
  disabled?: boolean
  children?: ReactNode
}

export function SaveRow({ busy, isSaved, disabled, children }: SaveRowProps) {
  const { t } = useT()
  const save = useRef<HTMLButtonElement>(null)
  // A button in `children` may disappear while it has the focus. The save button then gets the focus.
  useLayoutEffect(() => recoverFocus(save.current))
  return (
    <div className="bm-row">
      <BusyButton ref={save} type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={disabled}>
        {t('settings.save')}
      </BusyButton>
      <SavedBadge isShown={isSaved} />
      {children}
    </div>
  )
}
