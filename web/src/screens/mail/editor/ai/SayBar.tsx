/*
 * Takes a typed, spoken or suggested request, has the AI change the e-mail, and shows a summary
 * with buttons to undo or close it. `send` turns away empty and simultaneous requests and runs
 * `change` inside `attempt`, which shows errors. `change` works with three versions of the mail:
 * the one sent, the one the AI returned and the newest one, read through the `latest` ref. Speech
 * only fills the field, so the member still has to send it.
 */
import { ArrowUp, Mic, WandSparkles } from 'lucide-react'
import { type KeyboardEvent, useId, useLayoutEffect, useRef, useState } from 'react'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { truncate } from '../../../../../../shared/truncate.ts'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useIsMounted } from '../../../../components/hooks/useIsMounted.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { aiEditMail } from '../../../../data/mail/mailAi.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isEnter } from '../../../../utils/isEnter.ts'
import { SAY_CHIPS, SPEECH_LOCALES } from './aiTables.ts'
import { mergeAnswer } from './mergeAnswer.ts'
import { useSpeech } from './useSpeech.ts'
import './SayBar.css'

interface SayBarProps {
  wsId: string
  content: MailDocument
  selectedId: string | null
  onApply: (mail: MailDocument) => void
  /** Undoes the AI's last change of the e-mail, but keeps later changes. */
  onUndo: () => void
  /** Gets the ids of the blocks that the AI has changed, and null once the member closes the result. */
  onChanged: (ids: Set<string> | null) => void
  /** Hides the suggestions, for phones. */
  compact?: boolean
  /** Returns the e-mail including the text that is being typed. Defaults to `content`. */
  readNewest?: () => MailDocument
}

/**
 * The input enforces this limit for typing. Text from speech is set by code, so it is cut
 * separately.
 */
const MAX_REQUEST_LENGTH = 600

/** An input for requests to the AI, such as "make the heading bigger", which then changes the e-mail. */
export function SayBar({
  wsId,
  content,
  selectedId,
  onApply,
  onUndo,
  onChanged,
  compact = false,
  readNewest,
}: SayBarProps) {
  const { t } = useT()
  const id = useId()
  const isMounted = useIsMounted()
  const { error, fail, attempt } = useAttempt()
  const bar = useRef<HTMLElement>(null)
  const [typed, setTyped] = useState('')
  const [isWorking, setIsWorking] = useState(false)
  // `applied` selects the buttons: "Undo" and "Keep" for a change, or just "Close" if the mail
  // stayed as it was.
  const [result, setResult] = useState<{ summary: string; applied: boolean } | null>(null)

  /** The newest props. The AI takes a while to answer, and the e-mail may have changed by then. */
  const latest = useRef({ onApply, onChanged, read: () => content })
  // Runs after each render, without dependencies. A request that is still waiting thus uses the
  // current callbacks and content, not those of the render in which it began.
  useLayoutEffect(() => {
    latest.current = { onApply, onChanged, read: readNewest ?? (() => content) }
  })

  // What the field held when listening began. `heard` is put after it each time instead of after
  // the current text, so "Please" followed by "bigger" and then "bigger heading" becomes "Please
  // bigger heading", with nothing repeated.
  const textBeforeSpeech = useRef('')
  const speech = useSpeech({
    onText: (heard) => setTyped(truncate(`${textBeforeSpeech.current} ${heard}`.trim(), MAX_REQUEST_LENGTH)),
    onError: (reason) => {
      // Just a refused or missing microphone is reported. Other reasons end without a message
      // here.
      if (reason === 'not-allowed' || reason === 'service-not-allowed')
        fail(i18nError('dictate.error.mic-denied', 'The microphone is refused'))
      if (reason === 'audio-capture') fail(i18nError('dictate.error.mic-missing', 'There is no microphone'))
    },
  })

  function toggleSpeech() {
    if (speech.isListening) {
      speech.stop()
      return
    }
    // Has to be stored before speech starts, because the first words heard are already joined to
    // it.
    textBeforeSpeech.current = typed.trim()
    // A mail language without an entry in the table is heard as American English.
    void attempt(() => speech.start(SPEECH_LOCALES[content.lang] ?? 'en-US'))
  }

  async function send(text: string) {
    const requestText = text.trim()
    // The check of `isWorking` is needed for the Enter key, which still works in the field while
    // the buttons are disabled.
    if (!requestText || isWorking) return
    // Ends listening, so that speech does not go on filling the field during the request.
    speech.abort()
    setIsWorking(true)
    await attempt(() => change(requestText))
    // Also reached after a failed request, because `attempt` shows the error instead of throwing
    // it. Without that, the bar would stay busy.
    setIsWorking(false)
  }

  async function change(requestText: string) {
    // Must be read before waiting for the answer. This version is the base that shows which
    // changes are the AI's and which are the member's.
    const sentMail = latest.current.read()
    const answer = await aiEditMail({ wsId, content: sentMail, requestText, selectedBlockId: selectedId })
    const changedMail = answer.content
    // The member may have opened another e-mail meanwhile.
    if (!isMounted()) return
    // Reads the mail a second time, now with the edits made while waiting. If "one, two" was sent,
    // the AI returns "one, TWO" and the member has "mine, two" by now, the result is "mine, TWO".
    // An answer without a mail skips the merge and leaves `merged` empty.
    const merged = changedMail && mergeAnswer(sentMail, changedMail, latest.current.read())
    // The AI changed something, but none of it could be merged. Returning here keeps the request
    // in the field, so the member can send it again.
    if (merged && !merged.content) {
      setResult({ summary: t('mail.editor.ai.missed'), applied: false })
      return
    }
    if (merged?.content) {
      // Goes through the ref, because the `onApply` of this closure may be from an older render.
      latest.current.onApply(merged.content)
      latest.current.onChanged(new Set(answer.changedIds))
    }
    // The AI's own summary comes first. Otherwise the text depends on whether there was a mail to
    // merge.
    const summary = answer.summary || t(merged ? 'mail.say.done' : 'mail.say.nothing')
    // If only part of the answer could be merged, it counts as applied and can be undone, but the
    // summary also says that something was left out.
    setResult({
      summary: merged?.hasConflict ? `${summary} ${t('mail.editor.ai.missed')}` : summary,
      applied: Boolean(merged),
    })
    // Clears the field, unless the member has typed something new meanwhile.
    setTyped((latest) => (latest === typed ? '' : latest))
  }

  function closeResult() {
    setResult(null)
    onChanged(null)
  }

  // Enter sends the request, but not together with Shift.
  function handleKey(event: KeyboardEvent) {
    if (!isEnter(event) || event.shiftKey) return
    event.preventDefault()
    void send(typed)
  }

  // If the pressed button has disappeared, the bar takes its focus.
  useLayoutEffect(() => recoverFocus(bar.current, bar.current))

  return (
    <section ref={bar} className="bm-say" tabIndex={-1} aria-label={t('mail.say.label')}>
      <div className={result ? 'bm-say-result' : undefined}>
        {result && <WandSparkles size={18} aria-hidden />}
        <span role="status">{result?.summary}</span>
        {result && (
          <>
            {result.applied && (
              <BusyButton
                className="bm-btn bm-btn-ghost bm-btn-small"
                onClick={() => {
                  // Comes before `closeResult`, which then removes the summary and reports null to
                  // `onChanged`.
                  onUndo()
                  closeResult()
                }}
              >
                {t('mail.say.undo')}
              </BusyButton>
            )}
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={closeResult}>
              {t(result.applied ? 'mail.say.keep' : 'mail.say.close')}
            </BusyButton>
          </>
        )}
      </div>
      <div className="bm-say-row">
        <label htmlFor={id} className="bm-sr-only">
          {t('mail.say.label')}
        </label>
        <input
          id={id}
          maxLength={MAX_REQUEST_LENGTH}
          autoComplete="off"
          enterKeyHint="send"
          placeholder={t(selectedId ? 'mail.say.placeholderBlock' : 'mail.say.placeholder')}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
          onKeyDown={handleKey}
        />
        {speech.canListen && (
          <button
            type="button"
            className="bm-btn bm-btn-ghost bm-btn-icon"
            aria-pressed={speech.isListening}
            aria-label={t(speech.isListening ? 'mail.say.stop' : 'mail.say.speak')}
            title={t(speech.isListening ? 'mail.say.stop' : 'mail.say.speak')}
            disabled={isWorking}
            onClick={toggleSpeech}
          >
            <Mic size={20} aria-hidden />
          </button>
        )}
        <BusyButton
          className="bm-btn bm-btn-icon bm-say-send"
          icon={<ArrowUp size={20} aria-hidden />}
          aria-label={t('mail.say.send')}
          title={t('mail.say.send')}
          busy={isWorking}
          disabled={!typed.trim()}
          onClick={() => send(typed)}
        />
      </div>
      {!compact && !result && (
        <div className="bm-say-chips">
          {SAY_CHIPS.map((chip) => (
            <BusyButton
              key={chip}
              className="bm-choice"
              disabled={isWorking}
              onClick={() => void send(t(`mail.say.chip.${chip}`))}
            >
              {t(`mail.say.chip.${chip}`)}
            </BusyButton>
          ))}
        </div>
      )}
      {error && (
        <p className="bm-hint-error" role="alert">
          {error}
        </p>
      )}
    </section>
  )
}
