/*
 * Catches an error thrown while its children render, and shows `Broken` in their place. The error
 * stays in the state until `retry` clears it or `resetKey` changes; then the children are mounted
 * afresh.
 */
import { Component, type ComponentType, type ErrorInfo, type ReactNode } from 'react'

export interface BrokenProps {
  error: unknown
  retry: () => void
  onClose?: () => void
}

interface ErrorBoundaryProps extends Pick<BrokenProps, 'onClose'> {
  Broken: ComponentType<BrokenProps>
  resetKey?: string
  children: ReactNode
}

interface ErrorBoundaryState {
  /**
   * The wrapping object makes a thrown `null` or `undefined` count as a failure too.
   */
  failure: { error: unknown } | null
  resetKey?: string
}

export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = { failure: null, resetKey: this.props.resetKey }

  static getDerivedStateFromError(error: unknown): Partial<ErrorBoundaryState> {
    return { failure: { error } }
  }

  /**
   * Runs before each render, so the state keeps the last key to tell a new one from a mere
   * rerender.
   */
  static getDerivedStateFromProps({ resetKey }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return resetKey === state.resetKey ? null : { failure: null, resetKey }
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[ui] render error', error, componentStack)
  }

  render() {
    const { Broken, onClose, children } = this.props
    const { failure } = this.state
    if (!failure) return children
    return <Broken error={failure.error} retry={() => this.setState({ failure: null })} onClose={onClose} />
  }
}
