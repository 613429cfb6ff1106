/*
 * Renders one navigation link, either as a row of the menu or as a stacked cell of the phone's
 * bar. The address joins the workspace and the item key, so `mail/automations` leads to
 * `/w/a/mail/automations`, and the current path decides whether the link is marked as the current
 * page.
 */
import { Link, useLocation } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { NavItemLabel } from './NavItemLabel.tsx'
import { isActiveItem, type NavItemKey } from './navItems.ts'
import type { Navigation } from './useNavigation.ts'

interface NavLinkItemProps {
  item: NavItemKey
  navigation: Navigation
  /** For the phone's navigation bar: a larger icon above the name, and no number of channels to fix. */
  isStacked?: boolean
}

export function NavLinkItem({ item, navigation, isStacked = false }: NavLinkItemProps) {
  const { t } = useT()
  const { pathname } = useLocation()
  const { wsId, channelsToFix, hasUnread } = navigation
  // Zero hides the count, so only the `channels` row of the menu can show one. With three channels
  // to fix, the eye sees 3 while a screen reader gets the whole sentence.
  const toFix = item === 'channels' && !isStacked ? channelsToFix.length : 0
  const fixText = t('channels.alert.nav', { n: toFix })
  return (
    <Link
      to={`/w/${wsId}/${item}`}
      className={isStacked ? 'bm-bar-item' : 'bm-nav-item'}
      aria-current={isActiveItem(item, wsId, pathname) ? 'page' : undefined}
    >
      <NavItemLabel item={item} navigation={navigation} iconSize={isStacked ? 22 : 20} />
      {toFix > 0 && (
        <span className="bm-nav-count" title={fixText}>
          <span aria-hidden="true">{toFix}</span>
          <span className="bm-sr-only">{fixText}</span>
        </span>
      )}
      {item === 'inbox' && hasUnread && <NavDot label={t('nav.unread')} />}
    </Link>
  )
}

interface NavDotProps {
  label: string
}

/**
 * The dot itself has no text, so the label is given twice: as a tooltip and as words for screen
 * readers.
 */
export function NavDot({ label }: NavDotProps) {
  return (
    <span className="bm-nav-dot" title={label}>
      <span className="bm-sr-only">{label}</span>
    </span>
  )
}
