/*
 * A button that records speech and hands back its transcript. The state goes from idle to
 * starting, recording and sending, then back to idle, and decides which controls are shown. The
 * running recording lives in a ref, so that stopping, cancelling and unmounting all reach the same
 * one. Errors from the recorder, the length check and the transcription all end in `report`, which
 * turns them into text for the parent.
 */
import { Mic, Square, X } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { aiTranscribe } from '../../../data/posts/aiText.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { pad2 } from '../../../utils/pad2.ts'
import { useIsMounted } from '../../hooks/useIsMounted.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import {
  canRecord,
  DICTATE_MAX_SECONDS,
  dictateError,
  dictateErrorCode,
  type RecordedAudio,
  type Recording,
  startRecording,
} from './recorder.ts'
import './DictateButton.css'

interface DictateButtonProps {
  wsId: string
  onText: (text: string) => void
  /** Also called with an empty text when a recording starts, to clear an earlier error. */
  onError: (text: string) => void
  disabled?: boolean
}

const TICK_MS = 250
const SHORTEST_SECONDS = 1
const SMALLEST_BYTES = 200

/**
 * 75 seconds are shown as "1:15".
 */
const formatSeconds = (seconds: number) => `${Math.floor(seconds / 60)}:${pad2(Math.floor(seconds % 60))}`

export function DictateButton({ wsId, onText, onError, disabled = false }: DictateButtonProps) {
  const { t } = useT()
  const isShown = useIsMounted()
  const recording = useRef<Recording | null>(null)
  const [state, setState] = useState<'idle' | 'starting' | 'recording' | 'sending'>('idle')
  const [elapsed, setElapsed] = useState(0)
  /** The latest `onText`. An older one would overwrite text that was typed during the transcription. */
  const onTextRef = useRef(onText)
  useEffect(() => {
    onTextRef.current = onText
  })

  // Releases the microphone if the component goes away while recording. The ref is read at that
  // moment, not when the effect was set up.
  useEffect(() => () => recording.current?.cancel(), [])

  function report(error: unknown) {
    const code = dictateErrorCode(error)
    // Recorder errors have a text for each code. Others go through `errorText`, and if that gives
    // nothing, the member still sees a general microphone error.
    onError(code ? t(`dictate.error.${code}`) : errorText(t, error) || t('dictate.error.mic-failed'))
  }

  async function start() {
    onError('')
    setState('starting')
    try {
      const started = await startRecording()
      // The browser may ask for permission first, and the component can be gone by the time the
      // member answers. The cleanup above has then already run without finding a recording, so it
      // must be cancelled here.
      if (!isShown()) {
        started.cancel()
        return
      }
      recording.current = started
      setElapsed(0)
      setState('recording')
    } catch (error) {
      setState('idle')
      report(error)
    }
  }

  async function stop() {
    const current = recording.current
    if (!current) return
    // Cleared before the first `await`, so a second call returns early. A click and the time limit
    // can otherwise both stop the same recording.
    recording.current = null
    setState('sending')
    try {
      const text = await transcribe(wsId, await current.stop())
      // The transcript is dropped if the component has gone. The ref gives the `onText` of the
      // latest render, not that of the render in which the button was pressed.
      if (isShown()) onTextRef.current(text)
    } catch (error) {
      report(error)
    }
    // Reached after success and failure alike, so the button can be used again.
    setState('idle')
    setElapsed(0)
  }

  function cancel() {
    recording.current?.cancel()
    recording.current = null
    setState('idle')
    setElapsed(0)
  }

  // An effect event sees the latest props and state, so the interval below needs no restart when
  // `wsId` or a callback changes.
  const tick = useEffectEvent((seconds: number) => {
    setElapsed(seconds)
    // At the limit, the recording is sent for transcription, not thrown away.
    if (seconds >= DICTATE_MAX_SECONDS) void stop()
  })

  useEffect(() => {
    if (state !== 'recording') return
    const startedAt = Date.now()
    // Time is measured from the clock, because intervals can be delayed and counting ticks would
    // drift. With a tick every 250 ms, the shown second is rarely late.
    const timer = setInterval(() => tick(Math.floor((Date.now() - startedAt) / 1000)), TICK_MS)
    return () => clearInterval(timer)
  }, [state])

  if (state === 'idle' || state === 'starting') {
    return (
      <button
        type="button"
        className="bm-btn bm-btn-secondary"
        title={t('dictate.startTitle')}
        disabled={disabled || state === 'starting'}
        onClick={canRecord() ? start : () => report(dictateError('unsupported'))}
      >
        <Mic size={18} aria-hidden />
        <span>{t('dictate.start')}</span>
      </button>
    )
  }
  const isSending = state === 'sending'
  return (
    <>
      <BusyButton busy={isSending} icon={<Square size={16} aria-hidden />} onClick={stop}>
        {t(isSending ? 'dictate.sending' : 'dictate.stop')}
      </BusyButton>
      {!isSending && (
        <span className="bm-recording">
          <span className="bm-recording-dot" />
          <span role="timer">
            {t('dictate.recording', {
              elapsed: formatSeconds(elapsed),
              max: formatSeconds(DICTATE_MAX_SECONDS),
            })}
          </span>
          <button
            type="button"
            className="bm-btn bm-btn-ghost bm-btn-icon"
            aria-label={t('dictate.cancel')}
            title={t('dictate.cancel')}
            onClick={cancel}
          >
            <X size={18} aria-hidden />
          </button>
        </span>
      )}
    </>
  )
}

/**
 * Checks the audio before sending it, so a slip of the finger costs no request. An answer that is
 * only whitespace counts as empty and also throws, so `onText` never gets an empty transcript.
 */
async function transcribe(wsId: string, { blob, mimeType, seconds }: RecordedAudio): Promise<string> {
  if (seconds < SHORTEST_SECONDS || blob.size < SMALLEST_BYTES) throw dictateError('too-short')
  const answer = await aiTranscribe({ wsId, audio: await base64Of(blob), mimeType, seconds })
  const text = (answer.text ?? '').trim()
  if (!text) throw dictateError('empty')
  return text
}

function base64Of(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onerror = () => reject(reader.error)
    // A data URL looks like "data:audio/mp4;base64,AAAA". Everything up to the first comma is
    // removed, which leaves the bare base64 text.
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''))
    reader.readAsDataURL(blob)
  })
}
