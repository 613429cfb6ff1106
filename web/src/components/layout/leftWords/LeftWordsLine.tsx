import { PenLine } from 'lucide-react'
import { useState } from 'react'
import { useT } from '../../../i18n/useT.ts'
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
        <div className="bm-banner bm-banner-warn" role="status">
          <PenLine size={18} aria-hidden />
          <span>{t('leftWords.line')}</span>
          <button type="button" className="bm-link" onClick={() => setIsOpen(true)}>
            {t('leftWords.show')}
          </button>
        </div>
      )}
      {isOpen && <LeftWordsDialog names={names} onClose={() => setIsOpen(false)} />}
    </>
  )
}
