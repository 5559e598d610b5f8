/*
 * Builds the icons for navigation, location and regional settings, each as one stroked path. Two
 * of them receive their colour as tintColor and use the function form to pass it on as color.
 */
import {Colors} from 'App/theme/Colors';
import {glyph} from './glyph';

export const Home = glyph(({tintColor = Colors.grey100}) => ({
  viewBox: '0 0 24 24',
  color: tintColor,
  lines:
    'M15 21v-8a1 1 0 0 0-1-1h-4a1 1 0 0 0-1 1v8M3 10a2 2 0 0 1 .71-1.53l7-6a2 2 0 0 1 2.58 0l7 6a2 2 0 0 1 .71 1.53v9a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2z',
}));

/**
 * The middle lines are shorter to clear the lens, which is centred on 16 13.5 with radius 4.5. The
 * handle starts on its rim at 45 degrees, near 19.2 16.7.
 */
export const CatalogSearch = glyph(({tintColor = Colors.grey100}) => ({
  viewBox: '0 0 24 24',
  color: tintColor,
  lines:
    'M3 4.5h18M3 9.5h6M3 14.5h5M3 19.5h8M11.5 13.5a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM19.2 16.7L22 19.5',
}));

export const LocationIcon = glyph({
  takes: ['color', 'size', 'style'],
  size: 16,
  color: Colors.white,
  lines:
    'M13.33 6.67c0 3.33-3.69 6.8-4.93 7.86a.67 .67 0 0 1-.8 0c-1.24-1.07-4.93-4.54-4.93-7.86a5.33 5.33 0 0 1 10.66 0M6 6.67a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
  lineWidth: 1.5,
  testID: 'locationIcon',
});

export const MyLocationIcon = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M10.03 15.76a3 3 0 0 0-1.8-1.8l-5.71-2.08a1 1 0 0 1 .1-1.8l17-7a1 1 0 0 1 1.3 1.3l-7 17a1 1 0 0 1-1.86-.04z',
});

/**
 * Six bumps and six dips share the radius 2.34; the sweep flag alone turns one into the other.
 */
export const CityAndCurrency = glyph({
  color: Colors.grey38,
  lines:
    'M9.67 4.14a2.34 2.34 0 0 1 4.66 0 2.34 2.34 0 0 0 3.32 1.91 2.34 2.34 0 0 1 2.33 4.03 2.34 2.34 0 0 0 0 3.83 2.34 2.34 0 0 1-2.33 4.04 2.34 2.34 0 0 0-3.32 1.91 2.34 2.34 0 0 1-4.66 0 2.34 2.34 0 0 0-3.32-1.91 2.34 2.34 0 0 1-2.33-4.04 2.34 2.34 0 0 0 0-3.83 2.34 2.34 0 0 1 2.33-4.03 2.34 2.34 0 0 0 3.32-1.91M9 12a3 3 0 1 0 6 0 3 3 0 1 0-6 0z',
});
