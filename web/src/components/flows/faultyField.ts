import type { MessageKey } from '../../i18n/messages.ts'

type Control = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement | HTMLButtonElement

/** What there is to write or to press where a fault lies. */
const CONTROLS: Partial<Record<MessageKey, string>> = {
  'flows.err.posts': '.bm-post-tiles button',
  // Some texts may stay empty.
  'flows.err.text': 'textarea:not([aria-required="false"])',
  'flows.err.textLong': 'textarea[aria-invalid]',
  'flows.err.button': '[name="button-text"]',
  'flows.err.buttonLong': '[name="button-text"][aria-invalid]',
  'flows.err.noLink': 'input[type="url"]',
  'flows.err.url': 'input[type="url"]',
  'flows.err.keywords': '[name="keywords"]',
  'flows.err.code': 'input',
  'flows.code.taken': 'input',
  'flows.err.hours': 'input[type="time"]',
  'flows.err.wait': 'input[type="number"]',
  'flows.err.tags': '.bm-tag-add',
  'flows.err.field': '[name="field-key"]',
  'flows.err.rule': '.bm-rule :is(select, input)',
  'flows.err.sameWay': '.bm-flow-pair > :last-child select',
  'flows.err.linkButtonMax': '.bm-entry:last-child input',
}

/** Brings the control with the fault into view, ready to use. A field stays marked until it is changed. */
export function showFaultyField(form: HTMLElement, fault: MessageKey): void {
  const step = form.querySelector<HTMLElement>('.bm-flow-step[data-faulty]')
  const selector = CONTROLS[fault]
  const controls = selector ? [...form.querySelectorAll<Control>(selector)] : []
  const control = faultyOf(controls.filter((one) => one.closest('.bm-flow-step') === step))
  if (control?.matches('.bm-input:not([aria-invalid])')) {
    control.setAttribute('aria-invalid', 'true')
    control.addEventListener('input', () => control.removeAttribute('aria-invalid'), { once: true })
  }
  const place = control ?? step
  place?.scrollIntoView({ block: 'center' })
  // On a phone the keyboard would cover what is to be done.
  if (!window.matchMedia('(pointer: coarse)').matches) control?.focus({ preventScroll: true })
}

const faultyOf = (controls: Control[]): Control | undefined =>
  controls.find(({ value, validity }) => value && !validity.valid) ??
  controls.find(({ value }) => !value.trim()) ??
  controls[0]
