/*
 * Shows the given lines with a button that copies them as one text, one line each, and a button
 * that leaves the discarding to the caller. It keeps no state of its own.
 */
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LostChangesProps {
  /**
   * Each text also serves as its React key, so the lines should differ from one another. With an
   * empty array, the copy button is left out.
   */
  lines: string[]
  onDiscard: () => void
}

/** Lists the unsaved changes to an automation that was archived meanwhile. The member can copy or discard them. */
export function LostChanges({ lines, onDiscard }: LostChangesProps) {
  const { t } = useT()
  return (
    <div className="bm-card bm-stack" role="status">
      <p>{t('seq.editor.lost')}</p>
      <ul>
        {lines.map((line) => (
          <li key={line}>{line}</li>
        ))}
      </ul>
      <div className="bm-row">
        {lines.length > 0 && (
          <CopyButton
            staysCopied
            text={lines.join('\n')}
            label={t('settings.copy')}
            copiedLabel={t('settings.copied')}
          />
        )}
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={onDiscard}>
          {t('unsavedChanges.discard')}
        </button>
      </div>
    </div>
  )
}
