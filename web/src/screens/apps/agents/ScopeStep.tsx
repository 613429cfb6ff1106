/*
 * Shows the access level in step 1 of the setup. With several scopes the user can choose, and the
 * recommended one has a badge; with a single scope it's only described. The parent holds the
 * choice, because the key is made with it in the next step.
 */
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { RadioList } from '../../../components/forms/RadioList.tsx'
import { useT } from '../../../i18n/useT.ts'
import { StepRow } from '../StepRow.tsx'
import type { AgentApp } from './agentApps.ts'
import type { NewKey } from './useNewKey.ts'

interface ScopeStepProps {
  app: AgentApp
  scope: ApiScope
  onChange: (scope: ApiScope) => void
  newKey: NewKey
}

/**
 * Disabling the fieldset also disables the form controls in it, so isLocked blocks the choice
 * without any prop on RadioList. The step counts as done once a key exists, not when a scope is
 * picked.
 */
export function ScopeStep({ app, scope, onChange, newKey: { createdKey, isLocked } }: ScopeStepProps) {
  const { t } = useT()
  const title = t('apps.setup.step1')
  return (
    <StepRow n={1} title={title} done={createdKey !== undefined}>
      {app.scopes.length > 1 ? (
        <fieldset className="bm-group" disabled={isLocked}>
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
    </StepRow>
  )
}
