/*
 * Replaces a screen that threw an error with an alert offering two ways on: `retry`, which the
 * error boundary passes in, and a reload of the app. A `ScreenLoadError` gets texts of its own, as
 * the screen's code didn't load, while other errors count as a broken screen.
 */
import { useEffect } from 'react'
import { useT } from '../../i18n/useT.ts'
import { reloadApp } from '../../services/nativeBridge.ts'
import type { BrokenProps } from '../ui/ErrorBoundary.tsx'
import { ScreenLoadError } from '../ui/onDemand.ts'

export function BrokenScreen({ error, retry }: BrokenProps) {
  const { t } = useT()
  const isMissing = error instanceof ScreenLoadError

  // Runs after the alert has rendered, so `forget` has been called before anyone can press the
  // button that retries. It runs again if a retry ends in a new error.
  useEffect(() => {
    if (error instanceof ScreenLoadError) error.forget()
  }, [error])

  return (
    <section className="bm-card bm-stack" role="alert">
      <h1>{t(isMissing ? 'error.screenMissing' : 'error.screenBroken')}</h1>
      <p className="bm-secondary">{t(isMissing ? 'error.screenMissingText' : 'error.screenBrokenText')}</p>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-primary" onClick={retry}>
          {t('common.tryAgain')}
        </button>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={reloadApp}>
          {t('error.reload')}
        </button>
      </div>
    </section>
  )
}

/** `BrokenScreen` for a page without navigation. */
export function BrokenPage(props: BrokenProps) {
  // `BrokenScreen` renders only a section, because `Layout` shows it inside its own `main`. A page
  // without that layout needs the landmark from here.
  return (
    <main className="bm-centre">
      <BrokenScreen {...props} />
    </main>
  )
}
