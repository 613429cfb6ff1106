import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { RadioList } from '../../../components/ui/RadioList.tsx'
import { useT } from '../../../i18n/useT.ts'
import { StepHeading } from '../StepHeading.tsx'
import type { AgentApp } from './agentApps.ts'

interface ScopeStepProps {
  app: AgentApp
  scope: ApiScope
  onChange: (scope: ApiScope) => void
  /** The key is made: what it may do is decided. */
  isDone: boolean
}

export function ScopeStep({ app, scope, onChange, isDone }: ScopeStepProps) {
  const { t } = useT()
  const title = t('apps.setup.step1')
  return (
    <div className="bm-agent-step">
      <StepHeading n={1} title={title} done={isDone} />
      {app.scopes.length > 1 ? (
        <fieldset className="bm-group" disabled={isDone}>
          <RadioList
            aria-label={title}
            choices={app.scopes}
            value={scope}
            onChange={onChange}
            text={(one) => (
              <>
                {t(`apikeys.scope.${one}`)}{' '}
                {one === app.recommended && (
                  <span className="bm-badge bm-badge-ok">{t('apps.setup.recommended')}</span>
                )}
              </>
            )}
            hint={(one) => t(`apps.level.${one}`)}
          />
        </fieldset>
      ) : (
        <>
          <p>
            <span className="bm-badge">{t(`apikeys.scope.${scope}`)}</span> {t(`apps.level.${scope}`)}
          </p>
          {app.id === 'muse' && <p className="bm-hint">{t('apps.muse.levelNote')}</p>}
        </>
      )}
    </div>
  )
}
