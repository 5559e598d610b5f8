/*
 * Drives a hidden strip through two scroll events, then makes it visible and checks both the
 * reports and the visibility flag passed to `renderBanner`.
 */
import {renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {BannerStrip} from './BannerStrip';

const banners = [{id: 1}, {id: 2}, {id: 3}];

test('if a strip of banners scrolls while it is hidden, the banners are reported as seen when the strip becomes visible', () => {
  const onSeeBanner = jest.fn();
  const isBannerVisible: Record<number, boolean> = {};
  const renderStrip = (isVisible: boolean) => (
    <BannerStrip
      banners={banners}
      isVisible={isVisible}
      onSeeBanner={onSeeBanner}
      renderBanner={(_banner, index, isShown) => {
        isBannerVisible[index] = isShown;
        return <View />;
      }}
      testID="strip"
    />
  );
  // Each event lists the complete set of items in view, so a second call replaces the first one
  // for `isShown`.
  const scrollTo = (...indexes: number[]) =>
    fireEvent(screen.getByTestId('strip'), 'viewableItemsChanged', {
      viewableItems: indexes.map(index => ({index})),
    });
  const {rerender} = renderInApp(renderStrip(false));
  scrollTo(0);
  scrollTo(1);
  expect(onSeeBanner).not.toHaveBeenCalled();

  rerender(renderStrip(true));
  expect(onSeeBanner.mock.calls).toEqual([
    [{id: 1}, 0],
    [{id: 2}, 1],
  ]);
  // Banner 0 was reported but isn't visible now, because the last event listed only index 1.
  expect(isBannerVisible).toEqual({0: false, 1: true, 2: false});
});
