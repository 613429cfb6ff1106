/*
 * Lets a person move to another workspace, or start a new one, from a single select. Each pick
 * goes through handlePick, which stores the choice and navigates only after the current screen may
 * be left.
 */
import { useNavigate } from 'react-router'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { confirmLeaving } from '../../services/leaving.ts'
import { ActionSelect } from '../forms/ActionSelect.tsx'

/**
 * Shares the option values with the workspace ids, so no workspace may have this id.
 */
const NEW = 'new'

export function WorkspaceSwitcher() {
  const { t } = useT()
  const { workspaces, current, setDefaultWorkspace } = useWorkspace()
  const navigate = useNavigate()

  async function handlePick(id: string) {
    // A refusal ends here, before anything is stored or the screen changes.
    if (!(await confirmLeaving())) return
    // Otherwise the next arrow key would choose another workspace instead of scrolling the new screen.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
    if (id === NEW) {
      navigate('/onboarding?new=1')
      return
    }
    // Not awaited: the calendar opens at once, and a failed save leaves only a warning in the
    // console.
    setDefaultWorkspace(id).catch((error) => console.warn('[switcher] setDefaultWorkspace', error))
    navigate(`/w/${id}/calendar`)
  }

  return (
    <ActionSelect
      className="bm-input bm-switcher"
      aria-label={t('nav.workspace')}
      value={current?.id ?? ''}
      onPick={handlePick}
    >
      {workspaces.map(({ id, name, role }) => (
        <option key={id} value={id}>
          {`${name || id} · ${t(`role.${role}`)}`}
        </option>
      ))}
      <option value={NEW}>{t('nav.newWorkspace')}</option>
    </ActionSelect>
  )
}
