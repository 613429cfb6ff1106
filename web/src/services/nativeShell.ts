export interface ShellSubscription {
  remove(): void
}

/** A build of the web client that the native app can start. */
export interface ShellBundle {
  id?: string
  version?: string
  status?: string
}

/**
 * What the native mobile app offers to the web client that runs in it. Any property may be missing, for example in an
 * older app.
 */
export interface NativeShell {
  browser?: {
    open(page: { url: string; asSheet?: boolean }): Promise<void>
    close?(): Promise<void>
    onFinished?(callback: () => void): Promise<ShellSubscription>
  }
  app?: {
    onUrlOpen(callback: (event: { url: string }) => void): Promise<ShellSubscription>
    info(): Promise<{ build: string }>
  }
  share?: { share(content: { title?: string; text?: string; url?: string }): Promise<unknown> }
  google?: { signIn(): Promise<{ credential?: { idToken?: string } }> }
  updater?: {
    notifyReady(): Promise<unknown>
    lastFailed(): Promise<{ bundle?: ShellBundle } | null>
    list(): Promise<{ bundles: ShellBundle[] }>
    current(): Promise<{ bundle?: ShellBundle }>
    download(bundle: { url: string; version: string; checksum: string }): Promise<ShellBundle>
    set(bundle: { id: string }): Promise<unknown>
    delete(bundle: { id: string }): Promise<unknown>
  }
}

declare global {
  var brindlemarkShell: NativeShell | undefined
}

/** The native app sets this global before the page loads. Undefined in a normal browser. */
export const nativeShell = (): NativeShell | undefined => globalThis.brindlemarkShell
