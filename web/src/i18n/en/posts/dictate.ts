/**
 * Holds the English texts for dictating into a field: starting, recording, writing down and what
 * can go wrong. The three minutes in `dictate.startTitle` are written out, while the running
 * display takes its limit from `{max}`, so both have to agree when the limit changes. Error keys
 * contain hyphens, as in `dictate.error.mic-denied`, and a rename has to keep that exact spelling
 * wherever the key is used.
 */
export const dictate = {
  'dictate.cancel': 'Cancel the recording',
  'dictate.error.empty': 'No speech was heard. Try again, a little closer to the microphone.',
  'dictate.error.mic-denied':
    "Brindlemark may not use the microphone. Allow it in the browser's or the phone's settings, and try again.",
  'dictate.error.mic-failed': 'The recording failed. Try again.',
  'dictate.error.mic-missing': 'No microphone was found.',
  'dictate.error.too-short': 'The recording was too short. Speak a little longer.',
  'dictate.error.unsupported':
    'This browser cannot record sound. Open Brindlemark in a regular browser such as Safari or Chrome, not inside the Instagram or Facebook app, or type instead.',
  'dictate.recording': 'Recording {elapsed} of {max}',
  'dictate.sending': 'Writing it down',
  'dictate.start': 'Dictate',
  'dictate.startTitle':
    'Speak instead of typing, for up to three minutes. The text lands in the field, where you can change it.',
  'dictate.stop': 'Stop and write it down',
}
