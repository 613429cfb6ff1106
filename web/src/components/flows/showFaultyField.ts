/*
 * Leads from an error key to the control that needs attention. The key picks a selector, the
 * matches are narrowed to the step marked `data-faulty`, and one of them is marked invalid,
 * scrolled to the centre and, unless the pointer is coarse, focused. If no control is found, the
 * step itself is scrolled into view.
 */
import type { MessageKey } from '../../i18n/messages.ts'

type Control = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement | HTMLButtonElement

/** CSS selectors of the controls that can cause an error. */
const CONTROLS: Partial<Record<MessageKey, string>> = {
  'flows.err.posts': '.bm-post-tiles button',
  // An optional text may stay empty, so it can't cause this error.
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
  'flows.err.linkButtonMax': '.bm-entry:last-child input',
}

export function showFaultyField(form: HTMLElement, errorKey: MessageKey): void {
  const step = form.querySelector<HTMLElement>('.bm-flow-step[data-faulty]')
  const selector = CONTROLS[errorKey]
  const controls = selector ? [...form.querySelectorAll<Control>(selector)] : []
  // Without a marked step, `step` is null, and only controls outside any `.bm-flow-step` remain.
  const control = findFaultyControl(controls.filter((one) => one.closest('.bm-flow-step') === step))
  // A control that already has `aria-invalid` is left alone, so the listener below removes only a
  // mark that was set here.
  if (control?.matches('.bm-input:not([aria-invalid])')) {
    control.setAttribute('aria-invalid', 'true')
    control.addEventListener('input', () => control.removeAttribute('aria-invalid'), { once: true })
  }
  const target = control ?? step
  target?.scrollIntoView({ block: 'center' })
  // On a touch screen, the focus could open the keyboard.
  if (!window.matchMedia('(pointer: coarse)').matches) control?.focus({ preventScroll: true })
}

/**
 * Prefers a filled-in value that the browser finds invalid, then a blank one, then the first
 * control. Of two url inputs, one empty and one with `abc`, the second wins.
 */
const findFaultyControl = (controls: Control[]): Control | undefined =>
  controls.find(({ value, validity }) => value && !validity.valid) ??
  controls.find(({ value }) => !value.trim()) ??
  controls[0]
