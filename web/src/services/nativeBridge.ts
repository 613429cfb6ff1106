import { config } from '../config.ts'
import { nativeShell, type ShellSubscription } from './nativeShell.ts'

/** Every place where the browser and the native shell differ. Nothing here fails because a plugin is missing. */

const APP_LINK_HOSTS = ['oauth-done']

export const isNativeApp = (): boolean => nativeShell() !== undefined

export const isFramed = (): boolean => window.self !== window.top

/** The shell ships its own bundle of the client. */
export const wantsServiceWorker = (): boolean => !isNativeApp() && 'serviceWorker' in navigator

export async function openExternal(url: string): Promise<void> {
  const browser = nativeShell()?.browser
  if (browser) await browser.open({ url })
  else window.open(url, '_blank', 'noopener,noreferrer')
}

export async function openAuthPage(url: string): Promise<{ redirected: true; native: boolean }> {
  const browser = nativeShell()?.browser
  if (browser) await browser.open({ url, asSheet: true })
  else window.location.assign(url)
  return { redirected: true, native: browser !== undefined }
}

/** Calls back when the person leaves the sign-in page that `openAuthPage` showed. */
export function watchOAuthWindow(callback: () => void): () => void {
  const browser = nativeShell()?.browser
  if (browser?.onFinished) return stopLater(browser.onFinished(callback))
  if (typeof window === 'undefined') return () => {}
  const handleShow = (event: PageTransitionEvent) => {
    if (event.persisted) callback()
  }
  window.addEventListener('pageshow', handleShow)
  return () => window.removeEventListener('pageshow', handleShow)
}

/** Calls back with the route of each app link that the client accepts. */
export function onAppUrlOpen(callback: (route: string) => void): () => void {
  const { app, browser } = nativeShell() ?? {}
  if (!app) return () => {}
  const subscription = app.onUrlOpen(({ url }) => {
    const route = parseAppLink(url)
    if (!route) return
    browser?.close?.().catch(() => {})
    callback(route)
  })
  return stopLater(subscription)
}

/** The shell answers a subscription late: one that was stopped before then ends when it arrives. */
function stopLater(subscription: Promise<ShellSubscription>): () => void {
  const answered = subscription.catch(() => null)
  return () => void answered.then((handle) => handle?.remove())
}

export function parseAppLink(url: string | null | undefined): string | null {
  const [, host = '', query = ''] = /^brindlemark:\/\/([a-z-]+)\/?(\?[^#]*)?$/i.exec(url ?? '') ?? []
  const name = host.toLowerCase()
  return APP_LINK_HOSTS.includes(name) ? `/${name}${query}` : null
}

/** The origin for links that are meant for other people and devices. */
export const appOrigin = (): string => (isNativeApp() ? config.appOrigin : window.location.origin)

/** True when a share sheet was shown. A person who cancels it rejects the promise. */
export async function shareContent({ files, ...content }: ShareData): Promise<boolean> {
  const share = nativeShell()?.share
  if (share) {
    await share.share(content)
    return true
  }
  if (!('share' in navigator)) return false
  if (files && navigator.canShare?.({ files }) === false) return false
  await navigator.share({ ...content, ...(files && { files }) })
  return true
}

export interface TextFile {
  name: string
  text: string
  mime?: string
}

const RELEASE_AFTER_MS = 10_000

export async function saveTextFile({ name, text, mime = 'text/plain' }: TextFile): Promise<void> {
  const share = nativeShell()?.share
  if (share) {
    await share.share({ title: name, text })
    return
  }
  downloadBlob(new Blob([text], { type: `${mime};charset=utf-8` }), name)
}

export function downloadBlob(blob: Blob, name: string): void {
  const address = URL.createObjectURL(blob)
  const link = Object.assign(document.createElement('a'), { href: address, download: name, rel: 'noopener' })
  link.hidden = true
  document.body.append(link)
  link.click()
  link.remove()
  setTimeout(() => URL.revokeObjectURL(address), RELEASE_AFTER_MS)
}

export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelection(text)
  }
}

/** For browsers that refuse the clipboard to this page. */
function copyBySelection(text: string): boolean {
  const area = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  area.style.cssText = 'position:fixed;opacity:0'
  try {
    document.body.append(area)
    area.select()
    return document.execCommand('copy')
  } catch {
    return false
  } finally {
    area.remove()
  }
}

/** Leaves the client for good, without a way back in the history. */
export async function replaceLocation(url: string): Promise<void> {
  const browser = nativeShell()?.browser
  if (browser) await browser.open({ url })
  else window.location.replace(url)
}

export function reloadApp(): void {
  window.location.reload()
}
