/*
 * Decides which part of an import is on screen. A result from this visit shows ImportDone, a
 * finished stored import shows ImportSummary, and otherwise the steps are there, hidden during a
 * run. A run counts as running if it was started here or if the stored record says so. Errors go
 * into `attempts`, which ImportSteps shows and clears.
 */
import { useRef, useState } from 'react'
import type { MailchimpAudience, MailchimpImportResult } from '../../../../../shared/apps/mailchimp.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useNow } from '../../../components/hooks/useNow.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { runMailchimpImport, useLastMailchimpImport } from '../../../data/apps/mailchimp.ts'
import { useT } from '../../../i18n/useT.ts'
import { ImportDone, ImportSummary } from './ImportOutcome.tsx'
import { ImportSteps } from './ImportSteps.tsx'
import { getImportState } from './importState.ts'

interface MailchimpImportWizardProps {
  wsId: string
  /** Null while loading. */
  audiences: MailchimpAudience[] | null
  defaultAudienceId?: string
  tz: string
}

export function MailchimpImportWizard({
  wsId,
  audiences,
  defaultAudienceId,
  tz,
}: MailchimpImportWizardProps) {
  const { t } = useT()
  const last = useLastMailchimpImport(wsId)
  const now = useNow()
  const attempts = useAttempt()
  const section = useRef<HTMLElement>(null)
  const [isImporting, setIsImporting] = useState(false)
  // While this is set, ImportDone replaces everything else in the section. Closing it returns to
  // the view chosen by the stored import.
  const [result, setResult] = useState<MailchimpImportResult>()
  // Holds an id instead of a flag, so that only this summary stays hidden and a later import shows
  // its own.
  const [dismissedId, setDismissedId] = useState<string>()

  // Undefined is different from null here: null goes on to the steps. The return has to stay below
  // all hooks, since React needs them in the same order on every render.
  if (last === undefined) return null
  // The local flag goes first, so the running message doesn't have to wait for the stored record.
  const state = isImporting ? 'running' : getImportState(last, now)
  const finished = state === 'finished' && last?.id !== dismissedId ? last : null

  const startImport = (list: MailchimpAudience) =>
    attempts.attempt(async () => {
      // The long steps are replaced by a short message, so scroll up to it.
      section.current?.scrollIntoView()
      setIsImporting(true)
      try {
        // `result` is set only after a success. If the import rejects, it stays undefined and the
        // `finally` block brings the steps back.
        setResult(await runMailchimpImport({ wsId, listId: list.id, listName: list.name || null }))
      } finally {
        setIsImporting(false)
      }
    })

  // Hiding the summary mounts ImportSteps anew, without an earlier choice or preview.
  function importAgain() {
    attempts.fail('')
    setDismissedId(last?.id)
  }

  return (
    <section ref={section} className="bm-stack bm-card-part" aria-label={t('integrations.mcImport.title')}>
      {result ? (
        <ImportDone wsId={wsId} result={result} onClose={() => setResult(undefined)} />
      ) : (
        <>
          <header>
            <h4>{t('integrations.mcImport.title')}</h4>
            <p className="bm-secondary">{t('integrations.mcImport.text')}</p>
          </header>
          {state === 'running' && <Loading label={t('integrations.mcImport.running')} />}
          {state === 'stopped' && !attempts.error && (
            <Message tone="warn">{t('integrations.mcImport.stopped')}</Message>
          )}
          {finished ? (
            <ImportSummary wsId={wsId} run={finished} tz={tz} onImportAgain={importAgain} />
          ) : (
            // Hidden instead of removed. If the import fails, the chosen list and the result of its check are still
            // there.
            <div hidden={state === 'running'}>
              <ImportSteps {...{ wsId, audiences, defaultAudienceId, attempts }} onImport={startImport} />
            </div>
          )}
        </>
      )}
    </section>
  )
}
