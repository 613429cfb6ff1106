import { Star } from 'lucide-react'
import { type MouseEvent, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Backdrop } from '../dialogs/Backdrop.tsx'
import { useFocusTrap } from '../dialogs/useFocusTrap.ts'
import { CloseButton } from '../ui/CloseButton.tsx'
import { FavouritesEditor } from './FavouritesEditor.tsx'
import { NavContent } from './NavContent.tsx'
import type { Navigation } from './useNavigation.ts'

interface MenuSheetProps {
  navigation: Navigation
  onClose: () => void
}

/** Everything that a wide screen's sidebar holds, on a phone. */
export function MenuSheet({ navigation, onClose }: MenuSheetProps) {
  const { t } = useT()
  const [isEditing, setIsEditing] = useState(false)
  const ref = useFocusTrap<HTMLDivElement>(onClose)

  /** A dialog opened from here is drawn elsewhere, but its presses arrive here too. */
  function handleClick({ target, currentTarget }: MouseEvent) {
    const isLink = target instanceof Element && currentTarget.contains(target) && target.closest('a')
    if (isLink && !isEditing) onClose()
  }

  return (
    <Backdrop className="bm-sheet-backdrop" onPress={onClose}>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the links inside take the keys. */}
      <div
        ref={ref}
        className="bm-sheet"
        role="dialog"
        aria-modal="true"
        aria-label={t('nav.menu')}
        onClick={handleClick}
      >
        <div className="bm-dialog-head">
          <h2>{t(isEditing ? 'nav.favourites' : 'nav.menu')}</h2>
          <CloseButton onClick={onClose} />
        </div>
        <div className="bm-sheet-body">
          {isEditing ? (
            <FavouritesEditor navigation={navigation} onDone={() => setIsEditing(false)} />
          ) : (
            <>
              <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setIsEditing(true)}>
                <Star size={16} aria-hidden />
                {t('nav.favouritesEdit')}
              </button>
              <NavContent navigation={navigation} />
            </>
          )}
        </div>
      </div>
    </Backdrop>
  )
}
