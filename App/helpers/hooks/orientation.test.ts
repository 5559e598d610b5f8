import {deviceConfig} from 'App/config/deviceConfig';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {act, renderHook} from '@testing-library/react-native';
import {Dimensions, type ScaledSize} from 'react-native';
import {OrientationProvider, useOrientation} from './orientation';

const isTablet = deviceConfig.isTablet;

afterEach(() => {
  deviceConfig.isTablet = isTablet;
});

const turn = (width: number, height: number) => {
  const size: ScaledSize = {width, height, scale: 2, fontScale: 1};
  act(() => Dimensions.set({window: size, screen: size}));
};

/** Records the orientation and a shared width in each render. */
const draw = () => {
  const drawn: [isLandscape: boolean, width: number][] = [];
  const note = () => {
    drawn.push([useOrientation().isLandscape, ApplicationStyles.sortWidth.width]);
  };
  renderHook(note, {wrapper: OrientationProvider});
  return drawn;
};

test('after a rotation, components on a tablet render with the new widths', () => {
  deviceConfig.isTablet = true;
  turn(800, 1280);
  const drawn = draw();
  turn(1280, 800);
  turn(800, 1280);
  expect(drawn.map(([isLandscape]) => isLandscape)).toEqual([false, true, false]);
  expect(drawn[1]?.[1]).toBeGreaterThan(drawn[2]?.[1] ?? 0);
});

test('a phone ignores a rotation', () => {
  deviceConfig.isTablet = false;
  turn(390, 844);
  const drawn = draw();
  turn(844, 390);
  expect(drawn).toHaveLength(1);
});
