/*
 * Evaluates the import rows again whenever `rows` or `options` change, and stores each outcome
 * with the options it belongs to. Options are compared by identity, so the caller has to pass a
 * stable object: a new one on each render would start a new evaluation each time.
 */
import { useEffect, useState } from 'react'
import type { ContactImportPreview, ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'

type PreviewOptions = Parameters<ImportRows['preview']>[0]

export interface PreviewOutcome {
  options: PreviewOptions
  /** Undefined if the rows could not be evaluated. */
  preview?: ContactImportPreview
}

/** Returns the previous outcome until the new one is ready. */
export function useImportPreview(rows: ImportRows, options: PreviewOptions | null) {
  const [outcome, setOutcome] = useState<PreviewOutcome>()

  useEffect(() => {
    if (!options) return
    // The cleanup clears this, so a slow older evaluation can't overwrite a newer one.
    let isNewest = true
    rows.preview(options).then(
      (preview) => isNewest && setOutcome({ options, preview }),
      (error) => {
        if (!isNewest) return
        console.warn('[contactImport] could not judge the rows', error)
        setOutcome({ options })
      },
    )
    return () => {
      isNewest = false
    }
  }, [rows, options])

  // While `options` is null this stays true, as no outcome is ever stored for null.
  return { outcome, isUpdating: outcome?.options !== options }
}
