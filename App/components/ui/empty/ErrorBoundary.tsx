import {reportCrash} from 'App/analytics/reportCrash';
import {Component, type PropsWithChildren} from 'react';

type ErrorBoundaryProps = PropsWithChildren<{
  /** Names the part in the report. */
  name: string;
  /** What the part is drawn from: with something else it gets another try. */
  data?: unknown;
}>;

type ErrorBoundaryState = {hasFailed: boolean; data?: unknown};

/** A part that can't be drawn takes no room and is reported; nothing around it notices. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = {hasFailed: false, data: this.props.data};

  static getDerivedStateFromError = () => ({hasFailed: true});

  static getDerivedStateFromProps = ({data}: ErrorBoundaryProps, state: ErrorBoundaryState) =>
    data === state.data ? null : {hasFailed: false, data};

  componentDidCatch(error: Error) {
    reportCrash(error, this.props.name);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
