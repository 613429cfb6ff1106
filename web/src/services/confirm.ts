/*
 * Lets other code ask a yes-or-no question and await the answer. The dialog component registers
 * through `setConfirmHost`. `askConfirm` hands it the request and keeps the promise's resolver in
 * `resolvePending`, until `answerConfirm` closes the dialog and settles the promise. There is one
 * resolver, so one question can be pending at a time.
 */
import type { T } from '../i18n/useT.ts'
import { createStore } from '../utils/createStore.ts'

export interface ConfirmRequest {
  title?: string
  message?: string
  items?: string[]
  confirmLabel?: string
  cancelLabel?: string
  danger?: boolean
}

type OpenDialog = (request: ConfirmRequest) => void

let openDialog: OpenDialog | null = null
let resolvePending: ((answer: boolean) => void) | null = null

export const confirmOpen = createStore(false)

/** Also resolves to false if a newer question replaces this one. */
export function askConfirm(request: ConfirmRequest | string = {}): Promise<boolean> {
  const options = typeof request === 'string' ? { message: request } : request
  const open = openDialog
  // Without a mounted dialog component, the browser's own dialog asks.
  if (!open) return Promise.resolve(globalThis.confirm?.(options.message ?? '') ?? false)
  resolvePending?.(false)
  return new Promise((resolve) => {
    resolvePending = resolve
    confirmOpen.set(true)
    open(options)
  })
}

export const confirmDelete = (t: T, message: string): Promise<boolean> =>
  askConfirm({ message, confirmLabel: t('common.delete'), danger: true })

export function answerConfirm(answer: boolean): void {
  const resolve = resolvePending
  resolvePending = null
  confirmOpen.set(false)
  resolve?.(answer)
}

export function setConfirmHost(open: OpenDialog): () => void {
  openDialog = open
  // Answers a pending question with false, or its caller would wait forever. A newer host stays
  // registered.
  return () => {
    if (openDialog === open) openDialog = null
    if (resolvePending) answerConfirm(false)
  }
}
