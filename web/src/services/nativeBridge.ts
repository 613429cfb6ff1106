import { config } from '../config.ts'
import { nativeShell, type ShellSubscription } from './nativeShell.ts'

/** The client also runs in a native mobile app, the native shell. The shell can open URLs and share texts itself. */

const APP_LINK_HOSTS = ['oauth-done']

export const isNativeApp = (): boolean => nativeShell() !== undefined

export const isFramed = (): boolean => window.self !== window.top

/** The native shell has its own copy of the client, and its own updates. */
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

/** Calls back when the person returns from the sign-in page that `openAuthPage` opened. */
export function watchOAuthWindow(callback: () => void): () => void {
  const browser = nativeShell()?.browser
  if (browser?.onFinished) return stopLater(browser.onFinished(callback))
  if (typeof window === 'undefined') return () => {}
  const handleShow = (event: PageTransitionEvent) => {
    // True if the Back button has restored this page, and false if the page was loaded normally.
    if (event.persisted) callback()
  }
  window.addEventListener('pageshow', handleShow)
  return () => window.removeEventListener('pageshow', handleShow)
}

/** Calls back with the route of an app link: "/oauth-done?x=1" for "brindlemark://oauth-done?x=1". */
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

/** The returned function unsubscribes, even if the shell has not confirmed the subscription yet. */
function stopLater(subscription: Promise<ShellSubscription>): () => void {
  const answered = subscription.catch(() => null)
  return () => void answered.then((handle) => handle?.remove())
}

export function parseAppLink(url: string | null | undefined): string | null {
  const [, host = '', query = ''] = /^brindlemark:\/\/([a-z-]+)\/?(\?[^#]*)?$/i.exec(url ?? '') ?? []
  const name = host.toLowerCase()
  return APP_LINK_HOSTS.includes(name) ? `/${name}${query}` : null
}

/** The client's public origin, also inside the native shell. */
export const appOrigin = (): string => (isNativeApp() ? config.appOrigin : window.location.origin)

/** Resolves to whether a share dialog was shown. Rejects if the person cancels it. */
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

interface TextFile {
  name: string
  text: string
  mime?: string
}

const REVOKE_AFTER_MS = 10_000

export async function saveTextFile({ name, text, mime = 'text/plain' }: TextFile): Promise<void> {
  const share = nativeShell()?.share
  if (share) {
    await share.share({ title: name, text })
    return
  }
  downloadBlob(new Blob([text], { type: `${mime};charset=utf-8` }), name)
}

export function downloadBlob(blob: Blob, name: string): void {
  const url = URL.createObjectURL(blob)
  const link = Object.assign(document.createElement('a'), { href: url, download: name, rel: 'noopener' })
  link.hidden = true
  document.body.append(link)
  link.click()
  link.remove()
  setTimeout(() => URL.revokeObjectURL(url), REVOKE_AFTER_MS)
}

export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelection(text)
  }
}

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

/** In a browser, the URL replaces the current history entry, so that Back does not return to this page. */
export async function replaceLocation(url: string): Promise<void> {
  const browser = nativeShell()?.browser
  if (browser) await browser.open({ url })
  else window.location.replace(url)
}

export function reloadApp(): void {
  window.location.reload()
}
