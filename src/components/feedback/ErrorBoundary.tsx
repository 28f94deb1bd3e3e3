import { Component, type ReactNode } from 'react';

import { reportFault } from '@/services/reportFault';

import { Fault } from './Fault';

export type ErrorBoundaryProps = {
  /** Names the place in the report. */
  name: string;
  /** When it changes, the children get another try by themselves. */
  resetKey?: unknown;
  /** Stands in for the children; the error view with "Retry" unless given. */
  renderFallback?: (retry: () => void) => ReactNode;
  children: ReactNode;
};

type State = { hasFailed: boolean; resetKey: unknown };

/** Keeps a fault in drawing a screen, an overlay or a widget from taking the rest with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, State> {
  override state: State = { hasFailed: false, resetKey: this.props.resetKey };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ resetKey }: ErrorBoundaryProps, state: State) {
    return Object.is(resetKey, state.resetKey) ? null : { hasFailed: false, resetKey };
  }

  override componentDidCatch(error: unknown) {
    reportFault(this.props.name, error);
  }

  private retry = () => this.setState({ hasFailed: false });

  override render() {
    const { children, renderFallback } = this.props;
    if (!this.state.hasFailed) return children;
    return renderFallback ? renderFallback(this.retry) : <Fault onRetry={this.retry} />;
  }
}
