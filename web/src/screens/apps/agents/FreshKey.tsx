/*
 * Shows a key that was just made, both within a ready command for Claude Code and, folded away, on
 * its own. It moves the focus to itself when it appears, since it's rendered above the form that
 * made the key.
 */
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { agentSetupSnippet } from './agentSetupSnippet.ts'
import './FreshKey.css'
import { SnippetBox } from './SnippetBox.tsx'
import type { CreatedKey } from './useNewKey.ts'

interface FreshKeyProps {
  createdKey: CreatedKey
  onDone: () => void
}

/**
 * Defined outside the component so that the ref stays the same function. React would call a new
 * function after every render and take the focus back each time. On removal it's called with null,
 * which the optional chaining skips. The focus call must not scroll, or it could undo the smaller
 * scroll before it.
 */
const scrollAndFocus = (element: HTMLElement | null) => {
  element?.scrollIntoView({ block: 'nearest' })
  element?.focus({ preventScroll: true })
}

/** Shows a new API key for an AI app. The key can't be shown again later. */
export function FreshKey({ createdKey: { name, key }, onDone }: FreshKeyProps) {
  const { t } = useT()
  const workspaceName = useWorkspace().current?.name
  return (
    <section ref={scrollAndFocus} tabIndex={-1} className="bm-fresh-key" aria-labelledby="bm-fresh-key">
      <h4 id="bm-fresh-key">{t('apikeys.freshTitle', { name })}</h4>
      <p>{t('apikeys.freshText')}</p>
      <p className="bm-label">{t('apikeys.claudeCode')}</p>
      <SnippetBox
        text={agentSetupSnippet('claude', { key, workspaceName, variant: 'code' })}
        label={t('apikeys.claudeCode')}
      />
      <p className="bm-hint">{t('apikeys.claudeCodeHint')}</p>
      <details>
        <summary>{t('apikeys.onlyKey')}</summary>
        <SnippetBox text={key} label={t('apikeys.onlyKey')} />
      </details>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={onDone}>
        {t('apikeys.done')}
      </button>
    </section>
  )
}
