import { useEffect, useRef, useState } from 'react'

interface SpeechResults {
  results: ArrayLike<ArrayLike<{ transcript: string }>>
}

/** What is used of the browser's speech recognition. */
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

function recognitionOfBrowser() {
  const { SpeechRecognition, webkitSpeechRecognition } = window as SpeechWindow
  return SpeechRecognition ?? webkitSpeechRecognition
}

interface SpeechOptions {
  /** Gets all that was heard so far, again and again. */
  onText: (text: string) => void
  /** Gets the browser's name for why it does not listen. */
  onError: (reason: string) => void
}

/** Hears what somebody says, where the browser can. */
export function useSpeech({ onText, onError }: SpeechOptions) {
  const current = useRef<Recognition | null>(null)
  const [isListening, setIsListening] = useState(false)

  /** Nothing more is heard, not even what was said last. */
  function abort() {
    const recognition = current.current
    current.current = null
    setIsListening(false)
    recognition?.abort()
  }

  useEffect(
    () => () => {
      const recognition = current.current
      current.current = null
      recognition?.abort()
    },
    [],
  )

  function start(locale: string) {
    const Recognition = recognitionOfBrowser()
    if (!Recognition || current.current) return
    const recognition = new Recognition()
    const isCurrent = () => current.current === recognition
    recognition.lang = locale
    recognition.interimResults = true
    recognition.onresult = ({ results }) => {
      const heard = Array.from(results, (result) => result[0]?.transcript.trim()).filter(Boolean)
      if (isCurrent()) onText(heard.join(' '))
    }
    recognition.onerror = ({ error }) => {
      if (!isCurrent()) return
      abort()
      onError(error)
    }
    recognition.onend = () => {
      if (isCurrent()) abort()
    }
    recognition.start()
    current.current = recognition
    setIsListening(true)
  }

  return {
    canListen: Boolean(recognitionOfBrowser()),
    isListening,
    start,
    /** What was said until now is still written down. */
    stop: () => current.current?.stop(),
    abort,
  }
}
