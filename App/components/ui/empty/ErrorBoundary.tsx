import {reportCaughtError} from 'App/analytics/reportCaughtError';
import {Component, type PropsWithChildren} from 'react';

type ErrorBoundaryProps = PropsWithChildren<{
  /** Name of the component in the crash report. */
  name: string;
  /**
   * Data that the children render. After an error, the children render again when this data
   * changes.
   */
  data?: unknown;
}>;

type ErrorBoundaryState = {hasFailed: boolean; data?: unknown};

/** Hides and reports children that throw an error. The rest of the screen keeps working. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = {hasFailed: false, data: this.props.data};

  static getDerivedStateFromError = () => ({hasFailed: true});

  static getDerivedStateFromProps = ({data}: ErrorBoundaryProps, state: ErrorBoundaryState) =>
    data === state.data ? null : {hasFailed: false, data};

  componentDidCatch(error: Error) {
    reportCaughtError(error, this.props.name);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
