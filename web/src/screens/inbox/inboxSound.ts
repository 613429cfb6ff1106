import { useEffect, useRef } from 'react'
import { roundHalfUp } from '../../../../shared/roundHalfUp.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'

/** Stored per browser, not per member. */
const INBOX_SOUND_KEY = 'bm_inbox_sound'

export const readInboxSound = (): boolean => readStorage(INBOX_SOUND_KEY) === '1'

export function writeInboxSound(isOn: boolean): void {
  writeStorage(INBOX_SOUND_KEY, isOn ? '1' : '0')
}

/**
 * Rings when the inbox opens with unread messages, and when more arrive. `unread` is undefined until the conversations
 * have loaded.
 */
export function useInboxChime(unread: number | undefined, isOn: boolean): void {
  const lastUnread = useRef(0)

  useEffect(() => {
    if (unread === undefined) return
    if (isOn && unread > lastUnread.current) playChime()
    lastUnread.current = unread
  }, [unread, isOn])
}

function playChime(): void {
  // Browsers may refuse to play sounds before the first interaction with a page.
  new Audio(inboxChimeUri()).play().catch(() => {})
}

let inboxChimeCache = ''

export function inboxChimeUri(): string {
  inboxChimeCache ||= `data:audio/wav;base64,${btoa(String.fromCharCode(...buildWavFile()))}`
  return inboxChimeCache
}

const SAMPLE_RATE = 8000
const SAMPLE_COUNT = 1440
const FREQUENCY_HZ = 880
const HEADER_BYTES = 44

/** Builds a WAV file: mono, with 8 bits per sample. */
function buildWavFile(): Uint8Array {
  const file = new Uint8Array(HEADER_BYTES + SAMPLE_COUNT)
  const header = new DataView(file.buffer)
  const write = (offset: number, text: string) => file.set(new TextEncoder().encode(text), offset)
  write(0, 'RIFF')
  header.setUint32(4, file.length - 8, true)
  write(8, 'WAVEfmt ')
  header.setUint32(16, 16, true)
  header.setUint16(20, 1, true)
  header.setUint16(22, 1, true)
  header.setUint32(24, SAMPLE_RATE, true)
  header.setUint32(28, SAMPLE_RATE, true)
  header.setUint16(32, 1, true)
  header.setUint16(34, 8, true)
  write(36, 'data')
  header.setUint32(40, SAMPLE_COUNT, true)
  for (let i = 0; i < SAMPLE_COUNT; i += 1) {
    // Fade in and out, because a sudden start or end clicks.
    const envelope = Math.min(1, i / 200, (SAMPLE_COUNT - i) / 400)
    file[HEADER_BYTES + i] = roundHalfUp(
      128 + 60 * envelope * Math.sin((2 * Math.PI * FREQUENCY_HZ * i) / SAMPLE_RATE),
    )
  }
  return file
}
