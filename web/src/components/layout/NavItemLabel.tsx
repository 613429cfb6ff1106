/*
 * Draws the icon and the name of one navigation item, inside whatever link wraps it.
 */
import { useT } from '../../i18n/useT.ts'
import { RuvoFace } from '../manager/RuvoFace.tsx'
import { NAV_ITEMS, type NavItemKey } from './navItems.ts'
import type { Navigation } from './useNavigation.ts'

interface NavItemLabelProps {
  item: NavItemKey
  navigation: Navigation
  iconSize?: number
}

/** The item `manager` is the AI agent, whose face and name the workspace can choose. */
export function NavItemLabel({ item, navigation, iconSize = 20 }: NavItemLabelProps) {
  const { t } = useT()
  // This lookup runs for `manager` as well, so that key needs its entry in NAV_ITEMS although its
  // icon and label are not drawn here.
  const { label, icon: Icon } = NAV_ITEMS[item]
  const isManager = item === 'manager'
  return (
    <>
      {isManager ? (
        <RuvoFace face={navigation.managerFace} size={iconSize} />
      ) : (
        <Icon size={iconSize} aria-hidden />
      )}
      <span className="bm-nav-label">{isManager ? navigation.managerName : t(label)}</span>
    </>
  )
}
