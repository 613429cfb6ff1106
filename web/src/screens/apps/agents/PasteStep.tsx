/*
 * Shows the instructions of step 3, with the setup text placed inside the one it belongs to. The
 * variant and the key come from the panel, so choosing another variant changes both the
 * instructions and the text at once. An app without variants has no choice buttons.
 */
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { appOrigin } from '../../../services/nativeBridge.ts'
import { StepRow } from '../StepRow.tsx'
import { type AgentApp, type ClaudeVariant, getAppSetup } from './agentApps.ts'
import { agentSetupSnippet } from './agentSetupSnippet.ts'
import { SnippetBox } from './SnippetBox.tsx'

interface PasteStepProps {
  app: AgentApp
  variant?: ClaudeVariant
  onVariant: (variant: ClaudeVariant) => void
  apiKey: string
}

export function PasteStep({ app, variant, onVariant, apiKey }: PasteStepProps) {
  const { t } = useT()
  const workspaceName = useWorkspace().current?.name
  // snippet counts from 1, unlike the index of the list: with the value 2, the box appears in the
  // second instruction, at index 1.
  const { steps, snippet } = getAppSetup(app, variant)
  // The texts for Muse and ChatGPT don't contain the key, so they can be copied before it exists.
  const isReady = app.id === 'muse' || app.id === 'chatgpt' || apiKey !== ''
  // Only the host, with its port if there is one, goes into the instructions, without the scheme.
  const { host } = new URL(appOrigin())

  return (
    <StepRow n={3} title={t('apps.setup.step3', { app: t(`apps.${app.id}.name`) })}>
      {app.variants && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the styles of a form.
        <div role="group" aria-label={t('apps.claude.which')} className="bm-choices">
          {app.variants.map((one) => (
            <button
              key={one}
              type="button"
              className="bm-choice"
              aria-pressed={one === variant}
              onClick={() => onVariant(one)}
            >
              {t(`apps.claude.${one}.name`)}
            </button>
          ))}
        </div>
      )}
      <ol className="bm-steps">
        {steps.map((step, index) => (
          <li key={step}>
            {t(step, { host })}
            {index + 1 === snippet && (
              <SnippetBox
                text={agentSetupSnippet(app.id, { key: apiKey, workspaceName, variant })}
                label={t('apps.setup.pasteThis')}
                ready={isReady}
              >
                {!isReady && <span className="bm-hint">{t('apps.setup.keyFirst')}</span>}
              </SnippetBox>
            )}
          </li>
        ))}
      </ol>
    </StepRow>
  )
}
