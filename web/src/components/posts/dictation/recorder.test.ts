// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { appendText } from './appendText.ts'
import { startRecording } from './recorder.ts'

/**
 * Shared by all tests: a call to its `stop` shows that the microphone was released.
 */
const track = { stop: vi.fn() }

/**
 * Stands in for the browser's `MediaRecorder`, which jsdom doesn't have.
 */
class FakeRecorder {
  /**
   * Supports only one format, which isn't the recorder's first choice, so the test shows that
   * unsupported ones are passed over.
   */
  static isTypeSupported = (type: string) => type === 'audio/mp4'
  static refusesToStart = false
  state = 'inactive'
  mimeType: string
  ondataavailable: (event: { data: Blob }) => void = () => {}
  onstop: (() => void) | null = null
  onerror: (event: unknown) => void = () => {}

  constructor(_stream: unknown, { mimeType }: { mimeType: string }) {
    this.mimeType = mimeType
    // Gives the tests access to the recorder that `startRecording` creates internally.
    last = this
  }

  start() {
    if (FakeRecorder.refusesToStart) throw new Error('busy')
    this.state = 'recording'
  }

  stop() {
    this.state = 'inactive'
    // The data comes before the stop event, as in a browser. The recorder relies on this order to
    // have all audio when it builds the result.
    this.ondataavailable({ data: new Blob(['hej']) })
    this.onstop?.()
  }
}

let last: FakeRecorder
const getUserMedia = vi.fn()

// The track and the static flag outlive a test, so both are reset here. The microphone also works
// again after a test that made it reject.
beforeEach(() => {
  track.stop.mockClear()
  FakeRecorder.refusesToStart = false
  getUserMedia.mockResolvedValue({ getTracks: () => [track] })
  vi.stubGlobal('MediaRecorder', FakeRecorder)
  Object.assign(navigator, { mediaDevices: { getUserMedia } })
})

test('a recording returns its audio, in the best format that the browser supports', async () => {
  const recording = await startRecording()
  expect(track.stop).not.toHaveBeenCalled()
  // "hej" is 3 bytes, so a size of 3 means that the chunk arrived once and whole.
  expect(await recording.stop()).toMatchObject({ mimeType: 'audio/mp4', blob: { size: 3 } })
  expect(track.stop).toHaveBeenCalled()
})

test.each<[string, () => Promise<unknown>]>([
  ['is cancelled', async () => (await startRecording()).cancel()],
  [
    'fails',
    async () => {
      const recording = await startRecording()
      // The recorder reports an error in place of stopping, as when the device disappears.
      last.stop = () => last.onerror(new Error('unplugged'))
      await expect(recording.stop()).rejects.toMatchObject({ code: 'mic-failed' })
    },
  ],
  [
    'has ended by itself',
    async () => {
      const recording = await startRecording()
      // The recording ended without a call to `stop`, so no stop event is left to wait for. The
      // promise must reject and not hang.
      last.state = 'inactive'
      await expect(recording.stop()).rejects.toMatchObject({ code: 'mic-failed' })
    },
  ],
  [
    'never starts',
    async () => {
      FakeRecorder.refusesToStart = true
      await expect(startRecording()).rejects.toMatchObject({ code: 'mic-failed' })
    },
  ],
])('the microphone is released after a recording that %s', async (_, end) => {
  // Every case ends the recording in its own way, and the shared check below must hold for all of
  // them.
  await end()
  expect(track.stop).toHaveBeenCalled()
})

test.each([
  ['NotAllowedError', 'mic-denied'],
  ['NotFoundError', 'mic-missing'],
  ['AbortError', 'mic-failed'],
])('%s means %s', async (name, code) => {
  getUserMedia.mockRejectedValue(Object.assign(new Error(), { name }))
  await expect(startRecording()).rejects.toMatchObject({ code })
})

test('a transcript is appended after one blank line', () => {
  // The first text is only whitespace, so no blank line comes before the added one.
  expect([appendText(' \n', 'Hej'), appendText('Hej\n\n\n', 'då')]).toEqual(['Hej', 'Hej\n\ndå'])
})
