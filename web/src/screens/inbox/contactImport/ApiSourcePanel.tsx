/*
 * Takes an API key, loads the contact lists for it, and starts an import of the chosen one.
 * `showLists` fills `answer` and a default `list`, which makes the choice and the start button
 * appear; `start` then sends the key and the list together. Changing the key removes the answer,
 * so the lists of one key are not offered for another. Both requests can outlast the panel, so
 * each checks for that when it returns.
 */
import { ShieldCheck } from 'lucide-react'
import { useRef, useState } from 'react'
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { useIsMounted } from '../../../components/hooks/useIsMounted.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { StepList } from '../../../components/ui/StepList.tsx'
import {
  type ImportListsAnswer,
  listContactImportLists,
  startApiContactImport,
} from '../../../data/inbox/contactImport/imports.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { ApiListChoice } from './ApiListChoice.tsx'
import { chooseDefaultList, countOf, isTooBig } from './apiLists.ts'
import { sourceT } from './sourceT.ts'
import './ApiSourcePanel.css'

interface ApiSourcePanelProps {
  wsId: string
  source: ApiSource
  onStarted: (importId: string) => void
  onError: (error: unknown) => void
  clearError: () => void
}

const STEPS = [1, 2, 3] as const
const MIN_KEY_LENGTH = 8

/** The API key is never saved in the browser's storage. */
export function ApiSourcePanel({ wsId, source, onStarted, onError, clearError }: ApiSourcePanelProps) {
  const { t } = useT()
  const text = sourceT(t, source)
  const isShown = useIsMounted()
  const form = useRef<HTMLFormElement>(null)
  const [apiKey, setApiKey] = useState('')
  // A running `showLists` sees the `apiKey` of its own render. The ref tells it what the field
  // holds now.
  const latestKey = useRef(apiKey)
  /** The API key whose lists are being loaded. */
  const [loadingKey, setLoadingKey] = useState<string>()
  const [answer, setAnswer] = useState<ImportListsAnswer>()
  const [list, setList] = useState('')
  const isKeyComplete = apiKey.trim().length >= MIN_KEY_LENGTH
  // Compares keys instead of keeping a flag, so typing another key frees the button at once, even
  // while the old request is still running.
  const isLoading = loadingKey === apiKey

  function changeKey(key: string) {
    latestKey.current = key
    setApiKey(key)
    setAnswer(undefined)
  }

  async function showLists() {
    // Submitting the form calls this too, so the checks can't be left to the button alone.
    if (!isKeyComplete || isLoading) return
    clearError()
    setAnswer(undefined)
    setLoadingKey(apiKey)
    // If the key is changed and then typed again as before, the answer is still accepted, since it
    // belongs to that key.
    const isCurrent = () => isShown() && latestKey.current === apiKey
    try {
      const lists = await listContactImportLists({ wsId, source, apiKey })
      if (!isCurrent()) return
      setAnswer(lists)
      setList(chooseDefaultList(lists))
    } catch (error) {
      if (isCurrent()) onError(error)
    } finally {
      // If key B was asked for while A was running, `loadingKey` is B, and the end of A must not
      // clear it.
      setLoadingKey((asked) => (asked === apiKey ? undefined : asked))
    }
  }

  async function start() {
    clearError()
    // Not caught here: a failure is left to the start button, which gets `onError`. The key and
    // the choice stay for another try.
    const { importId } = await runUninterrupted(() => startApiContactImport({ wsId, source, apiKey, list }))
    if (!isShown()) return
    // Also removes the answer, so the choice and the start button disappear along with the key.
    changeKey('')
    onStarted(importId)
  }

  return (
    <>
      <p>{text('import.api.intro')}</p>
      <StepList keys={STEPS.map((n) => `import.api.${source}.step${n}` as const)} />
      <p className="bm-key-note">
        <ShieldCheck size={20} aria-hidden />
        {t(`import.api.${source}.note`)}
      </p>
      <form
        ref={form}
        className="bm-stack"
        onSubmit={(event) => {
          event.preventDefault()
          void showLists()
        }}
      >
        <Field label={text('import.api.key')}>
          <SecretInput value={apiKey} onChange={({ target }) => changeKey(target.value)} />
        </Field>
        <BusyButton disabled={!isKeyComplete} busy={isLoading} onClick={showLists}>
          {t('import.api.show')}
        </BusyButton>
        {source === 'brevo' && <p className="bm-hint">{t('import.api.brevo.ip')}</p>}
      </form>
      {answer && (
        <>
          <ApiListChoice source={source} answer={answer} value={list} onChange={setList} keyForm={form} />
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={isTooBig(countOf(answer, list))}
            onClick={start}
            onError={onError}
          >
            {t('import.api.start')}
          </BusyButton>
        </>
      )}
    </>
  )
}
