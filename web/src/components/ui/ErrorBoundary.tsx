import { Component, type ErrorInfo, type ReactNode } from 'react'
import { reloadApp } from '../../services/nativeBridge.ts'

interface ErrorBoundaryProps {
  children: ReactNode
}

interface ErrorBoundaryState {
  failure: { error: unknown } | null
}

/** The last resort around the whole client. It speaks English because nothing else can be relied on here. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = { failure: null }

  static getDerivedStateFromError(error: unknown): ErrorBoundaryState {
    return { failure: { error } }
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[ui] render error', error, componentStack)
  }

  render() {
    const { failure } = this.state
    if (!failure) return this.props.children
    const { error } = failure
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
}
