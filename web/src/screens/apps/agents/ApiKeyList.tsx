/*
 * Lists the workspace's API keys and lets the user revoke them one at a time after a confirmation.
 * The rows come from useApiKeys, and a revoked key that is still in that data stays visible, but
 * muted and without its button. ApiKeyList makes the request and shows its error below the list,
 * while a row only reports the click.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { ApiKey } from '../../../../../shared/apps/apiKey.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { revokeApiKey, useApiKeys } from '../../../data/apps/apiKeys.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { AppsSection } from '../AppsSection.tsx'
import './ApiKeyList.css'
import { formatKeyDate } from './formatKeyDate.ts'

export function ApiKeyList() {
  const { t } = useT()
  const wsId = useWorkspace().current?.id ?? ''
  // The rest of the result goes to LoadingOrError, which is used only while there are no items.
  // Keys that are already listed therefore stay on screen whatever the loading state is.
  const { items, ...keys } = useApiKeys(wsId)
  const { error, attempt } = useAttempt()
  const title = t('apps.keys.title')
  // The id of the key whose revocation was requested last. It isn't cleared afterwards, because
  // the list may show the result some time after the error.
  const [revoking, setRevoking] = useState('')
  // A lost answer causes an error although the key may have been revoked. The error is hidden once the list shows that
  // it was.
  const isRevoked = items.some(({ id, revokedAt }) => id === revoking && revokedAt)

  async function revoke({ id, name }: ApiKey) {
    const confirmLabel = t('apikeys.revoke')
    const message = t('apikeys.revokeConfirm', { name })
    if (await askConfirm({ message, confirmLabel, danger: true })) {
      // Set only after the confirmation and before the request, so an error is matched with the
      // key it belongs to. Cancelling leaves the previous id in place.
      setRevoking(id)
      await attempt(() => revokeApiKey({ wsId, keyId: id }))
    }
  }

  return (
    <AppsSection title={title} text={t('apps.keys.text')}>
      <div className="bm-card bm-stack">
        {items.length === 0 && (
          <LoadingOrError list={keys}>
            <p className="bm-secondary">{t('apikeys.none')}</p>
          </LoadingOrError>
        )}
        {items.length > 0 && (
          <ul aria-label={title} className="bm-api-keys">
            {items.map((key) => (
              <ApiKeyRow key={key.id} item={key} onRevoke={() => revoke(key)} />
            ))}
          </ul>
        )}
        {error && !isRevoked && <Message tone="danger">{error}</Message>}
      </div>
    </AppsSection>
  )
}

interface ApiKeyRowProps {
  item: ApiKey
  /**
   * The row passes this straight to BusyButton, so it should return the promise of the request, as
   * the arrow function in ApiKeyList does.
   */
  onRevoke: () => unknown
}

function ApiKeyRow({ item, onRevoke }: ApiKeyRowProps) {
  const { t } = useT()
  const { name, scope, prefix, createdAt, lastUsedAt, revokedAt } = item
  return (
    <li className={revokedAt ? 'bm-muted' : undefined}>
      <div>
        <p className="bm-api-key-name">
          <strong>{name}</strong>
          <span className="bm-badge">{t(`apikeys.scope.${scope}`)}</span>
          {revokedAt && <span className="bm-badge bm-badge-danger">{t('apikeys.revoked')}</span>}
        </p>
        <p className="bm-hint">
          {prefix && <code>{prefix}…</code>}
          {createdAt && <span>{t('apps.keys.created', { when: formatKeyDate(createdAt) })}</span>}
          {!revokedAt && (
            <span>
              {lastUsedAt
                ? t('apikeys.lastUsed', { when: formatKeyDate(lastUsedAt, true) })
                : t('apikeys.neverUsed')}
            </span>
          )}
        </p>
      </div>
      {!revokedAt && (
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-small"
          icon={<Trash2 size={16} aria-hidden />}
          aria-label={t('apps.keys.revokeNamed', { name })}
          onClick={onRevoke}
        >
          {t('apikeys.revoke')}
        </BusyButton>
      )}
    </li>
  )
}
