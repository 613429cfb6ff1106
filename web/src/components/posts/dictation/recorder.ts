/**
 * Records the microphone and returns the audio as one blob. `startRecording` opens the stream,
 * creates the recorder and collects chunks, and the returned `stop` or `cancel` ends it. Failures
 * become errors with a `code`, so that callers can choose a message without knowing the browser's
 * own names. Nothing here stops at the time limit: the caller has to do that.
 */
export const DICTATE_MAX_SECONDS = 180

/**
 * In order of preference: the first type that the browser supports is used.
 */
const RECORDER_MIME_TYPES = ['audio/webm;codecs=opus', 'audio/mp4', 'audio/ogg;codecs=opus', 'audio/webm']
const BITS_PER_SECOND = 32_000
const CHUNK_MS = 1000

const DICTATE_ERROR_CODES = [
  'unsupported',
  'mic-denied',
  'mic-missing',
  'mic-failed',
  'too-short',
  'empty',
] as const

type DictateErrorCode = (typeof DICTATE_ERROR_CODES)[number]

export const dictateError = (code: DictateErrorCode, cause?: unknown): Error =>
  Object.assign(new Error(code, { cause }), { code })

/**
 * Accepts any thrown value, even null. A `code` that isn't in the list, such as one from another
 * library, gives undefined.
 */
export function dictateErrorCode(error: unknown): DictateErrorCode | undefined {
  const { code } = (error ?? {}) as { code?: unknown }
  return DICTATE_ERROR_CODES.find((one) => one === code)
}

export interface RecordedAudio {
  blob: Blob
  mimeType: string
  seconds: number
}

export interface Recording {
  stop(): Promise<RecordedAudio>
  cancel(): void
}

export const canRecord = (): boolean =>
  typeof MediaRecorder !== 'undefined' && Boolean(navigator.mediaDevices?.getUserMedia)

/** The caller must end the recording with `stop` or `cancel`, which release the microphone. */
export async function startRecording(): Promise<Recording> {
  if (!canRecord()) throw dictateError('unsupported')
  const stream = await openMicrophone()
  // Stopping the tracks is what turns the microphone off. Stopping only the recorder would leave
  // it open.
  const release = () => {
    for (const track of stream.getTracks()) track.stop()
  }
  const recorder = attempt('unsupported', release, () => {
    // If no type is supported, this is undefined and the browser chooses its own format.
    const mimeType = RECORDER_MIME_TYPES.find((type) => MediaRecorder.isTypeSupported?.(type))
    return new MediaRecorder(stream, { mimeType, audioBitsPerSecond: BITS_PER_SECOND })
  })
  const chunks: Blob[] = []
  recorder.ondataavailable = ({ data }) => {
    if (data.size > 0) chunks.push(data)
  }
  // Audio arrives in pieces of about a second. The data handler is set before this, so no piece is
  // missed.
  attempt('mic-failed', release, () => recorder.start(CHUNK_MS))
  const startedAt = Date.now()

  function stop(): Promise<RecordedAudio> {
    return new Promise((resolve, reject) => {
      const fail = (cause?: unknown) => {
        release()
        reject(dictateError('mic-failed', cause))
      }
      // An inactive recorder sends no further stop event, so waiting for one would leave the
      // promise pending forever.
      if (recorder.state === 'inactive') {
        fail()
        return
      }
      recorder.onerror = fail
      recorder.onstop = () => {
        release()
        // The recorder's own type comes first, because the browser may have chosen it. An empty
        // one falls back to the type of the first chunk.
        const mimeType = recorder.mimeType || chunks[0]?.type || 'audio/webm'
        const seconds = (Date.now() - startedAt) / 1000
        resolve({ blob: new Blob(chunks, { type: mimeType }), mimeType, seconds })
      }
      recorder.stop()
    })
  }

  function cancel(): void {
    // Detached first, so that stopping doesn't build a result that nobody wants.
    recorder.onstop = null
    try {
      if (recorder.state !== 'inactive') recorder.stop()
    } catch {
      // The microphone is released below anyway.
    }
    release()
  }

  return { stop, cancel }
}

/**
 * Translates the browser's error names into codes: a refusal gives "mic-denied", no suitable
 * device gives "mic-missing", and anything else "mic-failed".
 */
async function openMicrophone(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({
      audio: { echoCancellation: true, noiseSuppression: true },
    })
  } catch (error) {
    const { name } = error as Error
    if (name === 'NotAllowedError' || name === 'SecurityError') throw dictateError('mic-denied', error)
    const isMissing = name === 'NotFoundError' || name === 'OverconstrainedError'
    throw dictateError(isMissing ? 'mic-missing' : 'mic-failed', error)
  }
}

/**
 * Runs a step that comes after the microphone was opened. If it throws, the microphone is released
 * before the error is passed on, because the caller never gets a `Recording` to end.
 */
function attempt<Result>(code: DictateErrorCode, release: () => void, action: () => Result): Result {
  try {
    return action()
  } catch (error) {
    release()
    throw dictateError(code, error)
  }
}
