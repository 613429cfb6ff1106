import { Star } from 'lucide-react'
import { type MouseEvent, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { BottomSheet } from '../dialogs/BottomSheet.tsx'
import { FavouritesEditor } from './FavouritesEditor.tsx'
import { NavContent } from './NavContent.tsx'
import type { Navigation } from './useNavigation.ts'

interface MenuSheetProps {
  navigation: Navigation
  onClose: () => void
}

export function MenuSheet({ navigation, onClose }: MenuSheetProps) {
  const { t } = useT()
  const [isEditing, setIsEditing] = useState(false)

  /** Clicks in dialogs that were opened from the menu bubble up to here too. They must not close the menu. */
  function handleClick({ target, currentTarget }: MouseEvent) {
    const isLink = target instanceof Element && currentTarget.contains(target) && target.closest('a')
    if (isLink) onClose()
  }

  return (
    <BottomSheet title={t(isEditing ? 'nav.favourites' : 'nav.menu')} label={t('nav.menu')} onClose={onClose}>
      {isEditing ? (
        <FavouritesEditor navigation={navigation} onDone={() => setIsEditing(false)} />
      ) : (
        <>
          <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setIsEditing(true)}>
            <Star size={16} aria-hidden />
            {t('nav.favouritesEdit')}
          </button>
          {/* biome-ignore lint/a11y: only listens to clicks on the links inside, which the keyboard can press. */}
          <div className="bm-stack" onClick={handleClick}>
            <NavContent navigation={navigation} />
          </div>
        </>
      )}
    </BottomSheet>
  )
}
