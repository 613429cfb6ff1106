import type { ChangeEvent } from 'react'
import { useNavigate } from 'react-router'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'

const NEW = 'new'

export function WorkspaceSwitcher() {
  const { t } = useT()
  const { workspaces, current, setDefaultWorkspace } = useWorkspace()
  const navigate = useNavigate()

  function handleChange({ target }: ChangeEvent<HTMLSelectElement>) {
    if (target.value === NEW) {
      navigate('/onboarding?new=1')
      return
    }
    // The switch never waits for the setting.
    setDefaultWorkspace(target.value).catch((error) => console.warn('[switcher] setDefaultWorkspace', error))
    navigate(`/w/${target.value}/calendar`)
  }

  return (
    <select
      className="bm-input bm-switcher"
      aria-label={t('nav.workspace')}
      value={current?.id ?? ''}
      onChange={handleChange}
    >
      {workspaces.map(({ id, name, role }) => (
        <option key={id} value={id}>
          {`${name || id} · ${t(`role.${role}`)}`}
        </option>
      ))}
      <option value={NEW}>{t('nav.newWorkspace')}</option>
    </select>
  )
}
