import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {renderHook} from '@testing-library/react-native';
import type {ShownBlock} from './homeBlocks';
import {useHomeImpressions} from './useHomeImpressions';

const setup = () => {
  const bannerView = jest.spyOn(IvuAnalytics, 'bannerView').mockReset();
  const rsView = jest.spyOn(IvuAnalytics, 'rsView').mockReset();
  const {current} = renderHook(() => useHomeImpressions()).result;
  return {...current, rsView, getBanners: () => bannerView.mock.calls.map(([{id}, i]) => [id, i])};
};

test('banners are reported once, goods each time that they are seen', () => {
  const {seeBlock, rsView, getBanners} = setup();
  const banners: ShownBlock = {
    id: 1,
    type: 'HorizontalOffers',
    data: {banners: [{id: 5}, {id: 6}]},
  };
  const goods: ShownBlock = {id: 2, type: 'RowProducts', data: {items: [{id: 7, sid: 70}]}};
  for (const isAtEnd of [false, false, true]) {
    seeBlock(banners, isAtEnd);
    seeBlock(goods, isAtEnd);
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

test('a banner that takes the place of another in a strip is reported too', () => {
  const {seeBanner, getBanners} = setup();
  for (const id of [5, 8, 5]) {
    seeBanner({id}, 0);
  }
  expect(getBanners()).toEqual([
    [5, 0],
    [8, 0],
  ]);
});
