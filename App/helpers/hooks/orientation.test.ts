import {deviceConfig} from 'App/config/deviceConfig';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {act, renderHook} from '@testing-library/react-native';
import {Dimensions, type ScaledSize} from 'react-native';
import {OrientationProvider, useOrientation, useOrientationEffect} from './orientation';

const isTablet = deviceConfig.isTablet;

afterEach(() => {
  deviceConfig.isTablet = isTablet;
});

const turn = (width: number, height: number) => {
  const size: ScaledSize = {width, height, scale: 2, fontScale: 1};
  act(() => Dimensions.set({window: size, screen: size}));
};

const drawWith = (onTurn: () => void) => {
  const drawn: boolean[] = [];
  const draw = () => {
    useOrientationEffect(onTurn);
    drawn.push(useOrientation().isLandscape);
  };
  renderHook(draw, {wrapper: OrientationProvider});
  return drawn;
};

test('on a tablet whoever hears of a rotation finds the new widths', () => {
  deviceConfig.isTablet = true;
  turn(800, 1280);
  const widths: number[] = [];
  const drawn = drawWith(() => widths.push(ApplicationStyles.sortWidth.width));
  turn(1280, 800);
  turn(800, 1280);
  expect(widths).toHaveLength(2);
  expect(widths[0]).toBeGreaterThan(widths[1] ?? 0);
  expect(drawn).toEqual([false, true, false]);
});

test('a phone does not follow a rotation', () => {
  deviceConfig.isTablet = false;
  turn(390, 844);
  const onTurn = jest.fn();
  const drawn = drawWith(onTurn);
  turn(844, 390);
  expect(onTurn).not.toHaveBeenCalled();
  expect(drawn).toEqual([false]);
});
