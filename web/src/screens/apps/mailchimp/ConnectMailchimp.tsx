/*
 * Form that connects a Mailchimp account by its API key. ConnectForm gets the `connect` function
 * and whether the field is filled; after a success the field is emptied and `onDone` gets the
 * message to show.
 */
import { useState } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { connectMailchimp } from '../../../data/apps/mailchimp.ts'
import { useT } from '../../../i18n/useT.ts'
import { ConnectForm, type ConnectServiceProps } from '../ConnectForm.tsx'

const KEY_HELP = 'https://mailchimp.com/help/about-api-keys/'

export function ConnectMailchimp({ wsId, onDone }: ConnectServiceProps) {
  const { t } = useT()
  const [apiKey, setApiKey] = useState('')

  async function connect() {
    // The same trim decides `isFilled`, so a key of spaces counts as empty. If this call rejects,
    // the lines below are skipped and the typed key stays.
    const { accountName } = await connectMailchimp({ wsId, apiKey: apiKey.trim() })
    setApiKey('')
    // An empty account name is replaced by the translated name of the service.
    onDone(t('integrations.mc.connected', { name: accountName || t('integrations.mc.name') }))
  }

  return (
    <ConnectForm isFilled={apiKey.trim() !== ''} connect={connect}>
      <Field
        label={t('integrations.mc.apiKey')}
        hint={
          <>
            {t('integrations.mc.keyHint')}{' '}
            <OutboundLink href={KEY_HELP}>{t('integrations.mc.keyHelp')}</OutboundLink>
          </>
        }
      >
        <SecretInput
          placeholder="0123456789abcdef0123456789abcdef-us21"
          value={apiKey}
          onChange={({ target }) => setApiKey(target.value)}
        />
      </Field>
    </ConnectForm>
  )
}
