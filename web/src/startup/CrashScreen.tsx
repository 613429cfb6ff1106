/*
 * Shows the message of the error it is given, and a button that reloads the app.
 */
import type { BrokenProps } from '../components/ui/ErrorBoundary.tsx'
import { reloadApp } from '../services/nativeBridge.ts'

/** In English, because the translations may be missing. */
export function CrashScreen({ error }: BrokenProps) {
  // Any value can be thrown. Null or an error with an empty message falls back to its string form,
  // such as "null" or "Error".
  return (
    <main className="bm-centre">
      <section className="bm-card bm-stack" role="alert">
        <h1>Something went wrong</h1>
        <p className="bm-secondary">{(error as Error | null)?.message || String(error)}</p>
        <button type="button" className="bm-btn bm-btn-primary" onClick={reloadApp}>
          Reload
        </button>
      </section>
    </main>
  )
}
