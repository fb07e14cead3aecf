import { Component, type ReactNode } from 'react'
import { reportError } from '@/platform/crashReports'

interface ErrorBoundaryProps {
  /** `retry` mounts the children anew. */
  renderFailure: (retry: () => void) => ReactNode
  children: ReactNode
}

/** An error while drawing would leave an empty page for good. Here it ends, and is reported. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    reportError(error)
  }

  private retry = () => this.setState({ hasFailed: false })

  override render() {
    return this.state.hasFailed ? this.props.renderFailure(this.retry) : this.props.children
  }
}
