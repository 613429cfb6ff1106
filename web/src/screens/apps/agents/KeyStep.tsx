import { useState } from 'react'
import { KEY_NAME_MAX } from '../../../../../shared/apps/apiKey.ts'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Field } from '../../../components/ui/Field.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { createApiKey } from '../../../data/apps/apiKeys.ts'
import { useT } from '../../../i18n/useT.ts'
import { StepHeading } from '../StepHeading.tsx'
import type { AgentApp } from './agentApps.ts'
import { detectDevice, isHandheld } from './detectDevice.ts'
import { SnippetBox } from './SnippetBox.tsx'

interface KeyStepProps {
  app: AgentApp
  scope: ApiScope
  /** The key, once it is made. */
  value: string
  onMade: (key: string) => void
}

export function KeyStep({ app, scope, value, onMade }: KeyStepProps) {
  const { t } = useT()
  const wsId = useWorkspace().current?.id ?? ''
  const { error, attempt } = useAttempt()
  const [defaultName] = useState(() => {
    const device = detectDevice()
    if (isHandheld(device)) return t(`apps.${app.id}.name`)
    return t(`apps.${app.id}.keyName`, { device: device ?? t('apps.device.unknown') })
  })
  const [name, setName] = useState(defaultName)

  const make = () =>
    attempt(async () => {
      const given = name.trim() || defaultName
      const { key } = await createApiKey({ wsId, name: given, scope })
      setName(given)
      onMade(key)
    })

  const title = t('apps.setup.step2')
  return (
    <div className="bm-agent-step">
      <StepHeading n={2} title={title} done={value !== ''} />
      <Field label={t('apps.setup.keyName')} hint={value ? undefined : t('apps.setup.keyNameHint')}>
        <input
          maxLength={KEY_NAME_MAX}
          disabled={value !== ''}
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
      </Field>
      {value ? (
        <SnippetBox text={value} label={title} copyLabel={t('apps.setup.copyKey')} primary>
          <span className="bm-hint">{t('apps.setup.shownOnce')}</span>
        </SnippetBox>
      ) : (
        <div>
          <BusyButton className="bm-btn bm-btn-primary" onClick={make}>
            {t('apps.setup.make')}
          </BusyButton>
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
