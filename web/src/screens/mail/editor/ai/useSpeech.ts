/*
 * Turns the browser's speech recognition into a hook with `start`, `stop` and `abort`. A ref holds
 * the recognition that is running, and its handlers check that they still belong to it, so late
 * events from an earlier one are ignored.
 */
import { useEffect, useRef, useState } from 'react'

interface SpeechResults {
  results: ArrayLike<ArrayLike<{ transcript: string }>>
}

interface Recognition {
  lang: string
  interimResults: boolean
  onresult: ((event: SpeechResults) => void) | null
  onerror: ((event: { error: string }) => void) | null
  onend: (() => void) | null
  start(): void
  stop(): void
  abort(): void
}

interface SpeechWindow {
  SpeechRecognition?: new () => Recognition
  webkitSpeechRecognition?: new () => Recognition
}

function getSpeechRecognition() {
  const { SpeechRecognition, webkitSpeechRecognition } = window as SpeechWindow
  return SpeechRecognition ?? webkitSpeechRecognition
}

interface SpeechOptions {
  /** Gets the whole transcript so far, several times while somebody speaks. */
  onText: (text: string) => void
  /** Gets the browser's error code, such as "not-allowed". */
  onError: (reason: string) => void
}

export function useSpeech({ onText, onError }: SpeechOptions) {
  const active = useRef<Recognition | null>(null)
  const [isListening, setIsListening] = useState(false)

  /** Stops listening, and drops words that are not recognised yet. */
  function abort() {
    const recognition = active.current
    // Cleared before `abort()`, so that the events it causes no longer count as current and
    // `onError` isn't called for them.
    active.current = null
    setIsListening(false)
    recognition?.abort()
  }

  // Ends the recognition when the component goes away, without setting state.
  useEffect(
    () => () => {
      const recognition = active.current
      active.current = null
      recognition?.abort()
    },
    [],
  )

  function start(locale: string) {
    const Recognition = getSpeechRecognition()
    // A second start while one is running does nothing.
    if (!Recognition || active.current) return
    const recognition = new Recognition()
    const isCurrent = () => active.current === recognition
    recognition.lang = locale
    recognition.interimResults = true
    recognition.onresult = ({ results }) => {
      // Joins the first alternative of each result: " hello " and "world" give "hello world".
      // Empty ones are dropped.
      const heard = Array.from(results, (result) => result[0]?.transcript.trim()).filter(Boolean)
      if (isCurrent()) onText(heard.join(' '))
    }
    recognition.onerror = ({ error }) => {
      if (!isCurrent()) return
      // Before `onError`, so that the caller may start again from there.
      abort()
      onError(error)
    }
    recognition.onend = () => {
      if (isCurrent()) abort()
    }
    recognition.start()
    // Set after `start()`. If that throws, nothing counts as running and another try is possible.
    active.current = recognition
    setIsListening(true)
  }

  return {
    canListen: Boolean(getSpeechRecognition()),
    isListening,
    start,
    /** Stops listening, but still delivers the last words. */
    stop: () => active.current?.stop(),
    abort,
  }
}
