import { useState } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { StatusNotice } from '../../ui/NoticeHost.tsx'
import { LeftWordsDialog } from './LeftWordsDialog.tsx'
import { useLeftWords } from './useLeftWords.ts'

/** Tells on every screen that words of its person wait on the device, and leads to them. */
export function LeftWordsLine() {
  const { t } = useT()
  const names = useLeftWords()
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      {names.length > 0 && (
        <StatusNotice key={names.join()} text={t('leftWords.line')}>
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => setIsOpen(true)}
          >
            {t('leftWords.show')}
          </button>
        </StatusNotice>
      )}
      {isOpen && <LeftWordsDialog names={names} onClose={() => setIsOpen(false)} />}
    </>
  )
}
