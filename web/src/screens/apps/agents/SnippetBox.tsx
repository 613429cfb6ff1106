/*
 * Shows a text exactly as it is, line breaks included, next to a button that copies the same text.
 */
import type { ReactNode } from 'react'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import './SnippetBox.css'

interface SnippetBoxProps {
  text: string
  label: string
  /**
   * If this is false, only copying is disabled and the text stays visible. The children sit beside
   * the button, where a caller can say what is still needed.
   */
  ready?: boolean
  copyLabel?: string
  primary?: boolean
  children?: ReactNode
}

export function SnippetBox({ text, label, ready = true, copyLabel, primary, children }: SnippetBoxProps) {
  const { t } = useT()
  return (
    <div className="bm-snippet">
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the styles of a form. */}
      <pre role="group" aria-label={label}>
        {text}
      </pre>
      <div className="bm-row">
        <CopyButton
          text={text}
          label={copyLabel ?? t('settings.copy')}
          copiedLabel={t('apikeys.copied')}
          disabled={!ready}
          className={`bm-btn bm-btn-small ${primary ? 'bm-btn-primary' : 'bm-btn-secondary'}`}
        />
        {children}
      </div>
    </div>
  )
}
