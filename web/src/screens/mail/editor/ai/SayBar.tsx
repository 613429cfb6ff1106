import { ArrowUp, Mic, WandSparkles } from 'lucide-react'
import { type KeyboardEvent, useEffect, useId, useLayoutEffect, useRef, useState } from 'react'
import { startOf } from '../../../../../../shared/cutText.ts'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { useKeptFields } from '../../../../components/forms/useKeptFields.ts'
import { takeLostFocus } from '../../../../components/hooks/takeLostFocus.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useIsShown } from '../../../../components/hooks/useIsShown.ts'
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
  campaignId: string
  content: MailDocument
  selectedId: string | null
  onApply: (mail: MailDocument) => void
  /** One step back. */
  onUndo: () => void
  /** Gets the blocks that an answer has changed, for as long as it is shown. */
  onChanged: (ids: Set<string> | null) => void
  /** For a phone, where there is little room. */
  compact?: boolean
  /** The e-mail with what is being typed in it at this moment. Without it, `content` is all that there is. */
  readNewest?: () => MailDocument
}

const LONGEST = 600

/** Changes the e-mail as somebody asks for in their own words. */
export function SayBar({
  wsId,
  campaignId,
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
  const isShown = useIsShown()
  const { error, fail, attempt } = useAttempt()
  const bar = useRef<HTMLElement>(null)
  // For this e-mail alone.
  const wish = useKeptFields(`mailWish.${wsId}`, { typed: '', campaignId })
  const typed = wish.fields.campaignId === campaignId ? wish.fields.typed : ''
  const setTyped = (words: string) => wish.change({ typed: words, campaignId })
  const [isWorking, setIsWorking] = useState(false)
  const [result, setResult] = useState<{ summary: string; applied: boolean } | null>(null)

  /** An answer takes its time, and meets the editor of then. */
  const latest = useRef({ onApply, onChanged, read: () => content })
  useLayoutEffect(() => {
    latest.current = { onApply, onChanged, read: readNewest ?? (() => content) }
  })

  /** What stood in the field before somebody began to speak. */
  const written = useRef('')
  const speech = useSpeech({
    onText: (heard) => setTyped(startOf(`${written.current} ${heard}`.trim(), LONGEST)),
    onError: (reason) => {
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
    written.current = typed.trim()
    void attempt(() => speech.start(SPEECH_LOCALES[content.lang] ?? 'en-US'))
  }

  async function send(words: string) {
    const requestText = words.trim()
    if (!requestText || isWorking) return
    speech.abort()
    setIsWorking(true)
    await attempt(() => change(requestText))
    setIsWorking(false)
  }

  async function change(requestText: string) {
    const sent = latest.current.read()
    const answer = await aiEditMail({ wsId, content: sent, requestText, selectedBlockId: selectedId })
    const changed = answer.content
    // Another e-mail may be open by now.
    if (!isShown()) return
    const merged = changed && mergeAnswer(sent, changed, latest.current.read())
    if (merged && !merged.content) {
      setResult({ summary: t('mail.editor.ai.missed'), applied: false })
      return
    }
    if (merged?.content) {
      latest.current.onApply(merged.content)
      latest.current.onChanged(new Set(answer.changedIds))
    }
    const summary = answer.summary || t(merged ? 'mail.say.done' : 'mail.say.nothing')
    setResult({
      summary: merged?.missed ? `${summary} ${t('mail.editor.ai.missed')}` : summary,
      applied: Boolean(merged),
    })
    // Whoever has gone on writing keeps that.
    wish.reset({ typed, campaignId })
  }

  function closeResult() {
    setResult(null)
    onChanged(null)
  }

  function handleKey(event: KeyboardEvent) {
    if (!isEnter(event) || event.shiftKey) return
    event.preventDefault()
    void send(typed)
  }

  // A button that was pressed may be gone with its row.
  useEffect(() => takeLostFocus(bar.current, bar.current))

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
          maxLength={LONGEST}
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
