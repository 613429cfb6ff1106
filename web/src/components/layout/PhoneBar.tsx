/*
 * Renders the phone's bar of favourite items, with a last button that opens the whole menu in a
 * MenuSheet.
 */
import { Menu } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { MenuSheet } from './MenuSheet.tsx'
import { NavDot, NavLinkItem } from './NavLinkItem.tsx'
import type { Navigation } from './useNavigation.ts'

interface PhoneBarProps {
  navigation: Navigation
}

export function PhoneBar({ navigation }: PhoneBarProps) {
  const { t } = useT()
  const { pathname } = useLocation()
  // The button only opens the sheet. It closes through its own `onClose` or through the effect
  // below, which does not run for a link to the path already shown.
  const [isOpen, setIsOpen] = useState(false)
  const { favourites, hasUnread, channelsToFix } = navigation
  // The menu button gets a dot only for matters whose item is not on the bar. Unread messages do
  // not light it when `inbox` is a favourite, because that link has a dot of its own.
  const needsAttention =
    (hasUnread && !favourites.includes('inbox')) ||
    (channelsToFix.length > 0 && !favourites.includes('channels'))

  // biome-ignore lint/correctness/useExhaustiveDependencies(pathname): every change of the screen closes the menu.
  useEffect(() => setIsOpen(false), [pathname])

  return (
    <>
      <nav className="bm-phone-bar" aria-label={t('nav.favourites')}>
        {favourites.map((item) => (
          <NavLinkItem key={item} item={item} navigation={navigation} isStacked />
        ))}
        <button type="button" className="bm-bar-item" aria-expanded={isOpen} onClick={() => setIsOpen(true)}>
          <Menu size={22} aria-hidden />
          <span className="bm-nav-label">{t('nav.menu')}</span>
          {needsAttention && <NavDot label={t('nav.menuAttention')} />}
        </button>
      </nav>
      {isOpen && <MenuSheet navigation={navigation} onClose={() => setIsOpen(false)} />}
    </>
  )
}
