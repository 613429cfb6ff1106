/*
 * Makes an API key with a name and scope of the user's choice, without the steps for a certain
 * app. On success useNewKey holds the key, and FreshKey shows it above the form until it's
 * dismissed. The form stays usable meanwhile. As FreshKey has the key as its React key, a second
 * one mounts it afresh and moves the focus there again.
 */
import { KeyRound } from 'lucide-react'
import { useState } from 'react'
import { KEY_NAME_MAX } from '../../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { ScopeField } from '../ScopeField.tsx'
import { FreshKey } from './FreshKey.tsx'
import { useNewKey } from './useNewKey.ts'

export function ManualApiKeyForm() {
  const { t } = useT()
  const [name, setName] = useState('')
  const [scope, setScope] = useState<ApiScope>('draft')
  const { createdKey, create, dismiss } = useNewKey()

  // The name is cleared only if create succeeds, so after an error the user can send the same
  // entries again. The chosen scope is kept in both cases. A blank name is replaced by a default
  // one.
  const { busy, error, handleSubmit } = useSubmit(async () => {
    await create(name.trim() || t('apikeys.defaultName'), scope)
    // If the user has already typed a name for the next key, keep it.
    setName((typed) => (typed === name ? '' : typed))
  })

  return (
    <section className="bm-stack" aria-label={t('apikeys.title')}>
      <h3 className="bm-row">
        <KeyRound size={20} aria-hidden /> {t('apikeys.title')}
      </h3>
      <p className="bm-secondary">{t('apikeys.intro')}</p>
      {createdKey && <FreshKey key={createdKey.key} createdKey={createdKey} onDone={dismiss} />}
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('apikeys.name')}>
          <input
            maxLength={KEY_NAME_MAX}
            placeholder={t('apikeys.namePlaceholder')}
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
        </Field>
        <ScopeField label={t('apikeys.scope')} value={scope} onChange={setScope} />
        {error && <Message tone="danger">{error}</Message>}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy}>
          {t('apikeys.create')}
        </BusyButton>
      </form>
    </section>
  )
}
