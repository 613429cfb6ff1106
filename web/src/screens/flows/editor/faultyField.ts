import type { MessageKey } from '../../../i18n/messages.ts'

type Control = HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement

/** What there is to write or to press where a fault lies. */
const CONTROLS: Partial<Record<MessageKey, string>> = {
  'flows.err.posts': '.bm-post-tiles button',
  'flows.err.text': 'textarea',
  'flows.err.button': 'input[maxlength="20"]',
  'flows.err.url': 'input[type="url"]',
  'flows.err.keywords': '.bm-keywords input',
  'flows.err.code': 'input',
  'flows.code.taken': 'input',
  'flows.err.hours': 'input[type="time"]',
  'flows.err.wait': 'input[type="number"]',
}

/** Brings the control with the fault into view, ready to use. A field stays marked until it is changed. */
export function showFaultyField(form: HTMLElement, fault: MessageKey): void {
  const selector = CONTROLS[fault]
  const controls = selector ? [...form.querySelectorAll<Control>(selector)] : []
  const control =
    controls.find(({ value, validity }) => value && !validity.valid) ??
    controls.find(({ value }) => !value.trim()) ??
    controls[0]
  if (!control) return
  if (control.matches('.bm-input')) {
    control.setAttribute('aria-invalid', 'true')
    control.addEventListener('input', () => control.removeAttribute('aria-invalid'), { once: true })
  }
  control.scrollIntoView({ block: 'center' })
  // On a phone the keyboard would cover what is to be done.
  if (!window.matchMedia('(pointer: coarse)').matches) control.focus({ preventScroll: true })
}
