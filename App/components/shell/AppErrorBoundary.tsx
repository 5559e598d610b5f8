import {crash, logEvent} from 'App/analytics/logEvent';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {reloadPage} from 'App/platform/reloadPage';
import {countCrash} from 'App/store/storage/crashCount';
import {Component, type ErrorInfo, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';

type AppErrorBoundaryProps = PropsWithChildren<{onCrash?: () => void}>;

/**
 * Reports an error that was thrown during rendering, and ends the app. Browsers and some Huawei
 * devices can't end it, so the user gets a retry button there.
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
    // In browsers, reload the page, because only this fetches code that failed to load. Without a
    // connection, and in native apps, render the app again.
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
          // Native apps restart on the home page. Browsers restart on the current page, which may have
          // caused the error, so also offer the home page there.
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
