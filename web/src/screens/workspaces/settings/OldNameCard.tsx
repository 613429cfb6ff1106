/*
 * Searches for places that still show a former name of the workspace and links each one to the
 * screen where it can be corrected. The search is tied to a key, which changes with the names and
 * with each return to the browser tab, so the list follows corrections made elsewhere. An owner
 * can also accept the old names as they are.
 */
import { useEffect, useState } from 'react'
import { Link } from 'react-router'
import type { NamedPlace } from '../../../../../shared/workspaces/oldNames.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import type { WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { acceptOldNames, findOldNames } from '../../../data/workspaces/workspaces.ts'
import { formatNumbers } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { useRequest } from '../../../services/useRequest.ts'

interface OldNameCardProps {
  workspace: WorkspaceEntry
  isOwner: boolean
}

/** Lists the places that still show a former name of the workspace. */
export function OldNameCard({ workspace, isOwner }: OldNameCardProps) {
  const { t } = useT()
  const { id: wsId, name, formerNames = [] } = workspace
  const returnCount = useReturnCount()
  // For example `["w1","New",["Old"],2]`. JSON keeps the parts apart whatever characters the names
  // contain. Without former names, the key is empty.
  const key = formerNames.length > 0 ? JSON.stringify([wsId, name, formerNames, returnCount]) : ''
  const { latest } = useRequest(key, () => findOldNames(wsId))
  // With an empty key, an earlier result is ignored, so the card cannot outlast the last former
  // name.
  const found = key ? latest : undefined
  // The answer may count more places than it lists: with a count of 25 and 20 places, the last
  // line speaks of 5 more.
  const unlistedCount = found ? found.count - found.places.length : 0
  const { error, attempt } = useAttempt()

  // This also hides the card while there is no answer yet.
  if (!found || found.count === 0) return null
  return (
    <AccountCard title={t('settings.oldName.title')}>
      <p className="bm-secondary">{t('settings.oldName.text', { names: found.names.join(', ') })}</p>
      <ul className="bm-named-places">
        {found.places.map((place) => (
          <li key={`${place.kind} ${place.id}`}>
            <Link to={`/w/${wsId}/${getEditPath(place)}`}>
              {t(`settings.oldName.${place.kind}`, { name: place.name || '…' })}
            </Link>
            {(place.kind === 'sendingAddress' || place.kind === 'pagesAddress') && (
              <p className="bm-hint">{t(`settings.oldName.${place.kind}Hint`)}</p>
            )}
          </li>
        ))}
        {unlistedCount > 0 && <li>{t('settings.oldName.more', formatNumbers({ n: unlistedCount }))}</li>}
      </ul>
      {isOwner && (
        <div className="bm-row">
          <BusyButton className="bm-btn bm-btn-secondary" onClick={() => attempt(() => acceptOldNames(wsId))}>
            {t('settings.oldName.keep')}
          </BusyButton>
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </AccountCard>
  )
}

/**
 * Counts how often the person returns to this tab. The list is then loaded again, because they may have corrected a
 * name elsewhere.
 */
function useReturnCount(): number {
  // The number has no meaning of its own; only its change matters, because it gives the request a
  // new key.
  const [count, setCount] = useState(0)

  useEffect(() => {
    // The event fires on leaving and on returning, and only the return counts. The handler is
    // registered once, so it needs the updater to see the latest count.
    const handleVisibility = () => !document.hidden && setCount((before) => before + 1)
    document.addEventListener('visibilitychange', handleVisibility)
    return () => document.removeEventListener('visibilitychange', handleVisibility)
  }, [])

  return count
}

/**
 * The path is relative to `/w/{wsId}/`, so the page "p1" leads to `/w/w1/pages/p1`. Kinds that are
 * edited on a shared screen ignore the id. There is no default case, so strict type checking
 * reports a new kind that has no path yet.
 */
function getEditPath({ kind, id }: NamedPlace): string {
  switch (kind) {
    case 'sender':
    case 'sendingAddress':
    case 'form':
      return 'email/settings'
    case 'pagesAddress':
      return 'pages'
    case 'page':
      return `pages/${id}`
    case 'mail':
      return `mail/${id}`
    case 'flow':
      return `flows/${id}`
    case 'reply':
      return 'chat/settings'
    case 'post':
      return `compose/${id}`
    case 'voice':
      return 'settings/brand'
  }
}
