/*
 * Replaces the web view with a fake that records its props, then plays the page's part by calling
 * those callbacks directly.
 */
import {renderInApp} from 'App/components/renderInApp';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import type {WebPageProps} from 'App/platform/WebPage';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {EmbeddedSitePage} from './EmbeddedSitePage';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockProps: WebPageProps = {};
jest.mock('App/platform/WebPage', () => ({
  WebPage: (props: WebPageProps) => {
    mockProps = props;
    // The error view is rendered all the time, so the retry link can be pressed without a real
    // failure.
    return props.renderError?.(undefined, 0, '');
  },
}));

const post = (data: object) =>
  act(() => mockProps.onMessage?.({nativeEvent: {data: JSON.stringify(data)}} as never));

test('an embedded page gets the height that it reports, and the retry link reloads the page after a failure', () => {
  renderInApp(
    <EmbeddedSitePage
      source={{uri: 'https://site.example/'}}
      initialHeight={150}
      renderError={retry => <RetryLine text="Не удалось" onPress={retry} />}
    />,
  );
  expect(screen.getByTestId('sitePart')).toHaveStyle({height: 150});
  post({height: 600});
  expect(screen.getByTestId('sitePart')).toHaveStyle({height: 600});

  // Without `isTopFrame`, the request counts as one of the page itself, so the result depends only
  // on whether the page has loaded.
  const startsLoading = () => mockProps.onShouldStartLoadWithRequest?.({} as never);
  act(() => mockProps.onLoadEnd?.({} as never));
  expect(startsLoading()).toBe(false);
  fireEvent.press(screen.getByText(/Попробовать/));
  expect(startsLoading()).toBe(true);
});
