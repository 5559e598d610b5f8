import {crash, logEvent} from 'App/analytics/logEvent';
import {RetryButton} from 'App/components/ui/RetryButton';
import {Component, type ErrorInfo, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';

/** Reports an error that drawing ended with. Where that doesn't end the app, the user can start it anew. */
export class CrashBoundary extends Component<PropsWithChildren, {hasCrashed: boolean}> {
  state = {hasCrashed: false};

  static getDerivedStateFromError = () => ({hasCrashed: true});

  componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    const [stack] = (error.stack ?? '').split('(');
    logEvent('app_crash', {
      external: {stack, componentStack},
      withFirebase: true,
      yMetrica: true,
    });
    crash();
  }

  restart = () => {
    if (Platform.OS === 'web') {
      // Code that didn't arrive comes only with the whole page.
      window.location.reload();
    } else {
      this.setState({hasCrashed: false});
    }
  };

  render() {
    return this.state.hasCrashed ? (
      <RetryButton withoutNavigation onPress={this.restart} />
    ) : (
      this.props.children
    );
  }
}
