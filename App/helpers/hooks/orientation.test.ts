import {deviceConfig} from 'App/config/deviceConfig';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {act, renderHook} from '@testing-library/react-native';
import {Dimensions, type ScaledSize} from 'react-native';
import {OrientationProvider, useOrientation} from './orientation';

const isTablet = deviceConfig.isTablet;

afterEach(() => {
  deviceConfig.isTablet = isTablet;
});

const rotate = (width: number, height: number) => {
  const size: ScaledSize = {width, height, scale: 2, fontScale: 1};
  act(() => Dimensions.set({window: size, screen: size}));
};

/** Records the orientation and a shared width in each render. */
const recordRenders = () => {
  const renders: {isLandscape: boolean; width: number}[] = [];
  const recordRender = () => {
    const {isLandscape} = useOrientation();
    renders.push({isLandscape, width: ApplicationStyles.sortWidth.width});
  };
  renderHook(recordRender, {wrapper: OrientationProvider});
  return renders;
};

test('after a rotation, components on a tablet render with the new widths', () => {
  deviceConfig.isTablet = true;
  rotate(800, 1280);
  const renders = recordRenders();
  rotate(1280, 800);
  rotate(800, 1280);
  expect(renders.map(({isLandscape}) => isLandscape)).toEqual([false, true, false]);
  expect(renders[1]?.width).toBeGreaterThan(renders[2]?.width ?? 0);
});

test("rotating a phone doesn't re-render components", () => {
  deviceConfig.isTablet = false;
  rotate(390, 844);
  const renders = recordRenders();
  rotate(844, 390);
  expect(renders).toHaveLength(1);
});
