import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {findBlockType} from 'App/components/blocks/blockTypes';
import {useBannerImpressions} from 'App/components/blocks/useBannerImpressions';
import {renderHook} from '@testing-library/react-native';
import {homeBlockTypes} from './homeBlockTypes';

test.each([
  {content: 'a banner', type: 'SingleBanner', data: {banner: {id: 1}}},
  {content: 'items', type: 'RowProducts', data: {items: [{id: 1}]}},
])('the home page shows a block with $content', ({type, data}) => {
  expect(findBlockType(homeBlockTypes, type, data)).toBeDefined();
});

test.each([
  {content: 'an empty list of items', type: 'RowProducts', data: {title: 'Хиты', items: []}},
  {content: 'no data', type: 'SingleBanner', data: null},
  {content: 'data for the header', type: 'SearchInput', data: {title: 'Дни подарков'}},
])('the home page skips a block with $content', ({type, data}) => {
  expect(findBlockType(homeBlockTypes, type, data)).toBeUndefined();
});

test.each(['Hologram', 'toString'])(
  'the home page skips a block of an unknown type and logs a warning: %s',
  type => {
    const warn = jest.spyOn(console, 'warn').mockReturnValue();
    expect(findBlockType(homeBlockTypes, type, {items: [{id: 1}]})).toBeUndefined();
    expect(warn).toHaveBeenCalledWith(expect.stringContaining(type));
  },
);

const setup = () => {
  const bannerView = jest.spyOn(IvuAnalytics, 'bannerView').mockReset();
  const rsView = jest.spyOn(IvuAnalytics, 'rsView').mockReset();
  const {current: seeBanner} = renderHook(() => useBannerImpressions(1)).result;
  return {
    seeBanner,
    rsView,
    getBanners: () => bannerView.mock.calls.map(([{id}, index]) => [id, index]),
  };
};

test('on the home page, analytics gets each banner once, but items each time they appear, except at the end of the page', () => {
  const {seeBanner, rsView, getBanners} = setup();
  const {HorizontalOffers, RowProducts} = homeBlockTypes;
  const banners = {id: 1, type: 'HorizontalOffers', data: {banners: [{id: 5}, {id: 6}]}};
  const items = {id: 2, type: 'RowProducts', data: {items: [{id: 7, sid: 70}]}};
  for (const isAtEnd of [false, false, true]) {
    HorizontalOffers.onSee?.(banners, {isAtEnd, seeBanner});
    RowProducts.onSee?.(items, {isAtEnd, seeBanner});
  }
  expect(getBanners()).toEqual([
    [5, 0],
    [6, 1],
  ]);
  expect(rsView.mock.calls.map(([algo, sids]) => [algo, sids])).toEqual([
    ['block-2', [70]],
    ['block-2', [70]],
  ]);
});

test('analytics gets each banner of a carousel on the home page once', () => {
  const {seeBanner, getBanners} = setup();
  for (const id of [5, 8, 5]) {
    seeBanner({id}, 0);
  }
  expect(getBanners()).toEqual([
    [5, 0],
    [8, 0],
  ]);
});
