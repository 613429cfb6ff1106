/*
 * Stacks the parts of the navigation menu, which the sidebar and the phone's menu sheet share, so
 * a change here shows up in both. The button for creating something new appears only for members
 * who can edit.
 */
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { NavFoot } from './NavFoot.tsx'
import { NavGroups } from './NavGroups.tsx'
import { NewButton } from './NewButton.tsx'
import type { Navigation } from './useNavigation.ts'
import { WorkspaceSwitcher } from './WorkspaceSwitcher.tsx'

interface NavContentProps {
  navigation: Navigation
}

export function NavContent({ navigation }: NavContentProps) {
  const { canEdit } = useWorkspace()
  return (
    <>
      <WorkspaceSwitcher />
      {canEdit && <NewButton wsId={navigation.wsId} />}
      <NavGroups navigation={navigation} />
      <NavFoot wsId={navigation.wsId} />
    </>
  )
}
