/*
 * Makes the API key in step 2 of the setup. Before that it offers a name and a button; afterwards
 * it shows the key with a copy button in place of the button. The key itself lives in the parent's
 * newKey, because the next step needs it too.
 */
import { useState } from 'react'
import { KEY_NAME_MAX } from '../../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { StepRow } from '../StepRow.tsx'
import type { AgentApp } from './agentApps.ts'
import { detectDevice, isHandheld } from './detectDevice.ts'
import { SnippetBox } from './SnippetBox.tsx'
import type { NewKey } from './useNewKey.ts'

interface KeyStepProps {
  app: AgentApp
  scope: ApiScope
  newKey: NewKey
}

export function KeyStep({ app, scope, newKey: { createdKey, isLocked, create } }: KeyStepProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // Worked out once, when the step appears, so later renders can't change the suggestion. On a
  // handheld device the name is just the app's name; elsewhere it also has the device, or a
  // general word if the device isn't recognised.
  const [defaultName] = useState(() => {
    const device = detectDevice()
    if (isHandheld(device)) return t(`apps.${app.id}.name`)
    return t(`apps.${app.id}.keyName`, { device: device ?? t('apps.device.unknown') })
  })
  const [name, setName] = useState(defaultName)

  function handleCreate() {
    // An empty name, or one of spaces only, becomes the default again. " Laptop " is sent as
    // "Laptop".
    const given = name.trim() || defaultName
    // Shows the name that is really sent, since the field stays visible next to the finished key.
    setName(given)
    // The scope is the one chosen in step 1 at the time of the click.
    return attempt(() => create(given, scope))
  }

  const title = t('apps.setup.step2')
  return (
    <StepRow n={2} title={title} done={createdKey !== undefined}>
      <Field label={t('apps.setup.keyName')} hint={createdKey ? undefined : t('apps.setup.keyNameHint')}>
        <input
          maxLength={KEY_NAME_MAX}
          disabled={isLocked}
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
      </Field>
      {createdKey ? (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the styles of a form.
        <div
          ref={recoverFocus}
          tabIndex={-1}
          role="group"
          aria-label={t('apikeys.freshTitle', { name: createdKey.name })}
        >
          <SnippetBox text={createdKey.key} label={title} copyLabel={t('apps.setup.copyKey')} primary>
            <span className="bm-hint">{t('apps.setup.shownOnce')}</span>
          </SnippetBox>
        </div>
      ) : (
        <BusyButton className="bm-btn bm-btn-primary" onClick={handleCreate}>
          {t('apps.setup.make')}
        </BusyButton>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </StepRow>
  )
}
