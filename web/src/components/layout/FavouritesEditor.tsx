/*
 * Lets a member choose which navigation items stand in the phone bar, and in which order. Choices
 * live in local state until they are saved, so cancelling just calls `onDone` and drops them. The
 * order of tapping is the order of the favourites, and each chosen item shows its place.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { savePhoneBar } from '../../data/account/phoneBar.ts'
import { useT } from '../../i18n/useT.ts'
import { MAX_PHONE_BAR_ITEMS } from '../../utils/maxPhoneBarItems.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { NavItemLabel } from './NavItemLabel.tsx'
import type { NavItemKey } from './navItems.ts'
import type { Navigation } from './useNavigation.ts'

interface FavouritesEditorProps {
  navigation: Navigation
  onDone: () => void
}

export function FavouritesEditor({ navigation, onDone }: FavouritesEditorProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  // Only the starting value: a later change of `navigation.favourites` doesn't overwrite what is
  // being chosen here.
  const [chosen, setChosen] = useState(navigation.favourites)
  const { error, attempt } = useAttempt()

  // A new item goes to the end, and removing one moves the later ones up: without b, [a, b, c]
  // becomes [a, c] and c shows 2 instead of 3.
  const toggle = (item: NavItemKey) =>
    setChosen((earlier) =>
      earlier.includes(item) ? earlier.filter((key) => key !== item) : [...earlier, item],
    )

  async function handleSave() {
    // Favourites that this workspace doesn't have may be available in others.
    await savePhoneBar(uid, [...chosen, ...navigation.favouritesElsewhere])
    // Reached only once saving has worked. If it fails, the editor stays open with the choice
    // intact.
    onDone()
  }

  return (
    <>
      <p className="bm-secondary">{t('nav.favouritesHint', { n: MAX_PHONE_BAR_ITEMS })}</p>
      <div className="bm-favourites">
        {navigation.available.map((item) => {
          // `indexOf` gives -1 for an item that isn't chosen, so 0 means "not chosen" and places
          // count from 1. At the maximum, only items at 0 are disabled: chosen ones must stay
          // pressable, or no place could be freed.
          const position = chosen.indexOf(item) + 1
          return (
            <button
              key={item}
              type="button"
              className="bm-nav-item"
              aria-pressed={position > 0}
              disabled={position === 0 && chosen.length >= MAX_PHONE_BAR_ITEMS}
              onClick={() => toggle(item)}
            >
              <NavItemLabel item={item} navigation={navigation} />
              {position > 0 && (
                <span className="bm-favourite-place">
                  {position} <Check size={16} aria-hidden />
                </span>
              )}
            </button>
          )
        })}
      </div>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onDone}>
          {t('common.cancel')}
        </button>
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={chosen.length === 0}
          onClick={() => attempt(handleSave)}
        >
          {t('nav.favouritesSave')}
        </BusyButton>
      </div>
    </>
  )
}
