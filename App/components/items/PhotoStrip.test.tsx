import {logEvent} from 'App/analytics/logEvent';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {ScrollView} from 'react-native';
import {Provider} from 'react-redux';
import {PhotoStrip} from './PhotoStrip';

jest.mock('App/analytics/logEvent', () => ({logEvent: jest.fn(), recordError: jest.fn()}));

test('loads the other photos when it is touched, and reports each one that is turned to', () => {
  const photos = ['https://example.com/1.jpg', {url_part: 'https://example.com/2/'}];
  render(
    <Provider store={startTestStore({}).store}>
      <PhotoStrip photos={photos} itemId={5} listType="mainScreen" />
    </Provider>,
  );
  expect(screen.getAllByTestId('itemImage')).toHaveLength(1);
  const strip = screen.UNSAFE_getByType(ScrollView);
  fireEvent(strip, 'touchStart');
  expect(screen.getAllByTestId('itemImage')).toHaveLength(2);

  for (const x of [40, 120, 180]) {
    fireEvent.scroll(strip, {
      nativeEvent: {contentOffset: {x, y: 0}, layoutMeasurement: {width: 180, height: 180}},
    });
  }
  expect(jest.mocked(logEvent).mock.calls).toEqual([
    ['swipe_image_from_list', {external: {listType: 'mainScreen', indexImage: 1, itemId: 5}}],
  ]);
});
