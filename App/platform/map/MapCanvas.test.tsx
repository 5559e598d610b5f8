import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {noop} from 'es-toolkit/function/noop';
import type {FeatureCollection, Point} from 'geojson';
import {createRef} from 'react';
import {MapCanvas} from './MapCanvas';
import type {MapHandle, MapProps} from './mapProps';

jest.mock('./useBaseMap', () => ({useBaseMap: () => 'style'}));

/** Width of one screen point, in degrees. */
const POINT = 0.00001;
/** Distance from a feature's centre to its edge in each source, in screen points. */
const RADIUS: Record<string, number> = {markers: 16, position: 28, chosen: 23};
const HITBOX = {left: 22, right: 22};

/**
 * Presses the map in the same way as the native library. The topmost source that has `onPress` and
 * a feature near the finger handles the press.
 */
const pressAt = (lon: number) => {
  const nativeEvent = {lngLat: [lon, 0]};
  const isNear = (center: number, reach: number) => Math.abs(center - lon) <= reach * POINT;
  for (const source of screen.UNSAFE_getAllByType('GeoJSONSource' as never).reverse()) {
    const {id, data, onPress, hitbox = HITBOX} = source.props;
    const features = (data as FeatureCollection<Point>).features.filter(({geometry}) =>
      isNear(geometry.coordinates[0] ?? 0, RADIUS[id] + hitbox.left),
    );
    if (onPress && features.length) {
      fireEvent.press(source, {nativeEvent: {...nativeEvent, features}, stopPropagation: noop});
      return;
    }
  }
  fireEvent.press(screen.UNSAFE_getByType('Map' as never), {nativeEvent});
};

test.each<Partial<MapProps> & {name: string; at: number; expected: unknown}>([
  {name: 'a marker at the user’s position', at: 0, position: {lat: 0, lon: 0}, expected: 1},
  {name: 'a marker next to the selected one', at: 40 * POINT, chosen: 1, expected: 2},
  {
    name: 'a place next to the user’s position',
    at: 100 * POINT,
    position: {lat: 0, lon: 90 * POINT},
    expected: {lat: 0, lon: 100 * POINT},
  },
])('a press on the map selects $name', ({at, expected, ...props}) => {
  const onPress = jest.fn();
  render(
    <MapCanvas
      {...props}
      start={{lat: 0, lon: 0}}
      markers={[0, 40].map((points, i) => ({id: i + 1, place: {lat: 0, lon: points * POINT}}))}
      isDarkMode={false}
      onReady={noop}
      onFail={noop}
      onPressMarker={onPress}
      onPressMap={onPress}
    />,
  );
  pressAt(at);
  expect(onPress.mock.calls).toEqual([[expected]]);
});

test('the map shows a place, and then the previous view, in the middle of the part that no sheet covers, but doesn’t move before it is ready or while the user drags it', () => {
  const map = createRef<MapHandle>();
  const easeTo = jest.fn();
  const createMap = (coveredHeight: number) => (
    <MapCanvas
      ref={map}
      start={{lat: 0, lon: 0}}
      coveredHeight={coveredHeight}
      isDarkMode={false}
      onReady={noop}
      onFail={noop}
    />
  );
  render(createMap(80), {createNodeMock: () => ({easeTo})});
  const library = screen.UNSAFE_getByType('Map' as never);
  const update = (run: () => void, coveredHeight: number) =>
    act(() => {
      run();
      screen.rerender(createMap(coveredHeight));
    });

  const currentView = {center: [3, 4], zoom: 11};
  fireEvent(library, 'regionDidChange', {nativeEvent: currentView});
  update(() => map.current?.moveTo({lat: 1, lon: 2}, 17), 372);
  // Before the style has loaded, Android would ignore the move.
  expect(easeTo).not.toHaveBeenCalled();
  fireEvent(library, 'didFinishLoadingStyle');
  const opened = {center: [2, 1], zoom: 16, padding: {bottom: 372}};
  expect(easeTo.mock.lastCall).toEqual([expect.objectContaining(opened)]);

  update(() => map.current?.moveBack(), 80);
  const before = {...currentView, padding: {bottom: 80}};
  expect(easeTo.mock.lastCall).toEqual([expect.objectContaining(before)]);

  // The map must not move while the user drags it.
  easeTo.mockClear();
  update(() => fireEvent(library, 'regionWillChange', {nativeEvent: {userInteraction: true}}), 372);
  expect(easeTo).not.toHaveBeenCalled();
});
