import {crash, logEvent} from 'App/analytics/logEvent';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {reloadPage} from 'App/platform/reloadPage';
import {countCrash} from 'App/store/storage/crashCount';
import {Component, type ErrorInfo, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';

type AppErrorBoundaryProps = PropsWithChildren<{onCrash?: () => void}>;

/**
 * Reports an error that drawing ended with. Where that doesn't end the app, the user can start it anew:
 * on the page that he saw, or on the home page if that one is the trouble.
 */
export class AppErrorBoundary extends Component<AppErrorBoundaryProps, {hasCrashed: boolean}> {
  state = {hasCrashed: false};

  static getDerivedStateFromError = () => ({hasCrashed: true});

  componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    this.props.onCrash?.();
    countCrash();
    const [stack] = (error.stack ?? '').split('(');
    logEvent('app_crash', {
      external: {stack, componentStack},
      withFirebase: true,
      yMetrica: true,
    });
    crash();
  }

  restart = async (address?: string) => {
    // A phone's app starts on the home page; in a browser, code that didn't arrive comes only with the whole page.
    if (!(await reloadPage(address))) {
      this.setState({hasCrashed: false});
    }
  };

  render() {
    return this.state.hasCrashed ? (
      <RetryButton
        withoutNavigation
        onPress={() => this.restart()}
        textButton={
          Platform.OS === 'web'
            ? {title: 'На главную', onPress: () => this.restart('/')}
            : undefined
        }
      />
    ) : (
      this.props.children
    );
  }
}
