/*
 * Renders the navigation menu as sections, one for each group in the navigation object that the
 * caller passes. A group's items become links through NavLinkItem, and a group may end with a
 * disabled row that announces a part still to come.
 */
import { LayoutPanelTop } from 'lucide-react'
import type { CSSProperties } from 'react'
import { useT } from '../../i18n/useT.ts'
import { NavLinkItem } from './NavLinkItem.tsx'
import type { Navigation } from './useNavigation.ts'

interface NavGroupsProps {
  navigation: Navigation
}

/**
 * The badge of a closed group sits inside its heading, so a closed group without a title shows no
 * badge. A group without a colour sets no `--part` at all, which leaves the property to whatever
 * it inherits.
 */
export function NavGroups({ navigation }: NavGroupsProps) {
  const { t } = useT()
  return (
    <nav className="bm-nav" aria-label={t('nav.menu')}>
      {navigation.groups.map(({ id, title, colour, items, isClosed, soon }) => (
        <section
          key={id}
          className="bm-nav-group"
          style={colour ? ({ '--part': colour } as CSSProperties) : undefined}
        >
          {title && (
            <h2>
              {t(title)}
              {isClosed && <span className="bm-badge">{t('nav.inTesting')}</span>}
            </h2>
          )}
          {items.map((item) => (
            <NavLinkItem key={item} item={item} navigation={navigation} />
          ))}
          {soon && (
            <span className="bm-nav-item" aria-disabled="true">
              <LayoutPanelTop size={20} aria-hidden />
              <span className="bm-nav-label">{t(soon)}</span>
              <span className="bm-badge">{t('nav.soon')}</span>
            </span>
          )}
        </section>
      ))}
    </nav>
  )
}
