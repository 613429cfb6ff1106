import { Component, type ComponentType, type ErrorInfo, type ReactNode } from 'react'

export interface BrokenProps {
  error: unknown
  /** Draws what broke once more. */
  retry: () => void
  /** Leaves it, where it lies over something else. */
  onClose?: () => void
}

interface ErrorBoundaryProps extends Pick<BrokenProps, 'onClose'> {
  /** Stands in for what broke. */
  Broken: ComponentType<BrokenProps>
  /** Another value, such as that of the next screen, leaves the failure behind. */
  place?: string
  children: ReactNode
}

interface ErrorBoundaryState {
  failure: { error: unknown } | null
  place?: string
}

/** Keeps what breaks inside from taking everything around it along. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = { failure: null, place: this.props.place }

  static getDerivedStateFromError(error: unknown): Partial<ErrorBoundaryState> {
    return { failure: { error } }
  }

  static getDerivedStateFromProps({ place }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return place === state.place ? null : { failure: null, place }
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
