import {crash, logEvent} from 'App/analytics/logEvent';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {reloadPage} from 'App/platform/reloadPage';
import {countCrash} from 'App/store/storage/crashCount';
import {Component, type ErrorInfo, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';

type AppErrorBoundaryProps = PropsWithChildren<{onCrash?: () => void}>;

/**
 * Reports an error that was thrown during rendering, and ends the app. Where this isn't possible,
 * such as in browsers, the user can restart the app. In browsers, they can also go to the home
 * page, in case the current page causes the error.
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
    // Native apps restart on the home page. In browsers, only a reload of the page fetches code
    // that failed to load.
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
