import type { MessageKey } from '../../../i18n/messages.ts'

type TextInput = HTMLInputElement | HTMLTextAreaElement

/** Where the faults are that lie in a text. */
const FIELDS: Partial<Record<MessageKey, string>> = {
  'flows.err.text': 'textarea',
  'flows.err.button': 'input[maxlength="20"]',
  'flows.err.url': 'input[type="url"]',
  'flows.err.keywords': '.bm-keywords input',
  'flows.err.code': 'input',
  'flows.code.taken': 'input',
  'flows.err.hours': 'input[type="time"]',
  'flows.err.wait': 'input[type="number"]',
}

/** Brings the field with the fault into view, marked until it is changed, and ready to write in. */
export function showFaultyField(form: HTMLElement, fault: MessageKey): void {
  const selector = FIELDS[fault]
  const fields = selector ? [...form.querySelectorAll<TextInput>(selector)] : []
  const field =
    fields.find(({ value, validity }) => value && !validity.valid) ??
    fields.find(({ value }) => !value.trim()) ??
    fields[0]
  if (!field) return
  field.setAttribute('aria-invalid', 'true')
  field.addEventListener('input', () => field.removeAttribute('aria-invalid'), { once: true })
  field.scrollIntoView({ block: 'center' })
  // On a phone the keyboard would cover what is to be done.
  if (!window.matchMedia('(pointer: coarse)').matches) field.focus({ preventScroll: true })
}
